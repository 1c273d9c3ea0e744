/*
 * Keeps the list of units and finds them by instance id through _places, which maps an id to a
 * place in that list. A change marks the id as dirty, GetDirtyData turns the marks into records
 * for a push, and ChangesPushed drops deleted records once they have gone out. Whatever removes or
 * reorders records must call RebuildPlaces afterwards, or lookups land on the wrong unit.
 */
#include "state/engine/town/units_model.h"

#include "kit/base/log.h"
#include "state/engine/stock/stock_units_model.h"

namespace Ombrel::Engine {

void TownUnits::ReadFrom(Reader& from) {
    clear();
    if (from.IsNull() || !from.ExpectList()) return;
    reserve(from.Size());
    std::vector<ReadProblem>& problems = from.Session().Problems;
    from.ForEach([&](Reader& saved) {
        if (saved.IsNull()) return;
        const std::size_t known = problems.size();
        UnitScheme& unit = *emplace_back(std::make_shared<UnitScheme>());
        Codec<UnitScheme>::Read(saved, unit);
        // Without an Id the problems stay in the session, where ThrowProblems finds them and fails
        // the whole reading.
        if (problems.size() == known || unit.Id.empty()) return;

        Log::Error("The saved unit {0} \"{1}\" is left out. {2}: {3}", unit.Index, unit.Id, problems[known].Path,
                   problems[known].Message);
        unit.IsUnreadable = true;
        // Cutting the list back to its earlier length forgives this record alone and keeps the
        // problems found before it. The log line reads them, so it has to come first.
        problems.resize(known);
    });
}

void UnitsScheme::AfterReading() {
    for (const auto& unit : Units)
        if (unit->LocationId.empty()) unit->LocationId = HomeLocationId;
}

ModelChanges UnitsModel::GetDirtyData() const {
    std::vector<std::size_t> places;
    // The key of the grid version is no number and drops out here, so a new version alone yields
    // no changes.
    for (const std::string& key : Dirty().Keys())
        if (const auto index = ParseInt(key); index && Exists(*index) && !Get(*index)->IsUnreadable)
            places.push_back(_places.At(*index));
    if (places.empty()) return {};
    std::ranges::sort(places);

    ModelChanges changes;
    Value::List units;
    for (const std::size_t place : places) {
        const UnitScheme& unit = *Data().Units[place];
        units.push_back(ToValue(unit));
        changes.Keys.push_back(std::to_string(unit.Index));
    }
    changes.Data.Set(KeyOf(&Scheme::Units), std::move(units));
    // The version is not named in Keys, because ChangesPushed parses whatever stands there as an
    // instance id.
    if (const auto key = KeyOf(&Scheme::GridVersion); Dirty().Contains(key)) changes.Data.Set(key, Version());
    return changes;
}

void UnitsModel::ChangesPushed(const ModelChanges& pushed) {
    if (!SendsChanges()) return;
    // This must come first: it takes away the pushed marks, so a key that is dirty afterwards was
    // marked again in the meantime.
    BaseRuntimeModel::ChangesPushed(pushed);

    // A unit that was deleted while this push was under way is dirty still, and stays for the next.
    std::unordered_set<const UnitScheme*> gone;
    for (const std::string& key : pushed.Keys) {
        const Unit unit = Get(ParseInt(key).value());
        if (unit && unit->Deleted && !Dirty().Contains(key)) gone.insert(unit.get());
    }
    if (gone.empty()) return;
    std::erase_if(Data().Units, [&](const Unit& unit) { return gone.contains(unit.get()); });
    RebuildPlaces();
}

void UnitsModel::Replace(const Value& document) {
    Reading reading{std::string(DataName())};
    UnitsScheme scheme;
    ReadValue(document, scheme, reading);
    ThrowProblems(reading);

    Replace(scheme);
    if (IsReadonly()) return;
    for (const Unit& unit : scheme.Units) unit->LocationId = LocationId;
    // All units have moved before the first signal goes out, since listeners read the model at
    // once.
    for (const Unit& unit : scheme.Units) UnitChanged(unit->Index);
}

UnitsModel::Unit UnitsModel::Get(int index) const {
    const std::size_t* place = _places.Find(index);
    return place ? Data().Units[*place] : nullptr;
}

SharedList<UnitScheme> UnitsModel::GetAllUnits() const {
    return Data().Units.Where([this](const UnitScheme& unit) { return StandsHere(unit); });
}

UnitsModel::Unit UnitsModel::GetUnit(std::string_view id) const {
    return Data().Units.First([&](const UnitScheme& unit) { return unit.Id == id && StandsHere(unit); });
}

int UnitsModel::CountOwned(std::string_view id) const {
    const auto standing =
        std::ranges::count_if(Data().Units, [&](const Unit& unit) { return unit->Id == id && StandsHere(*unit); });
    const StockUnitsModel* storage = _storage.TryGet();
    return static_cast<int>(standing) + (storage && storage->HasData() ? storage->GetCount(id) : 0);
}

// With 7 the highest index on the map and 12 in storage, the result is 13. The limit is tested
// before the increment, which would overflow.
int UnitsModel::GetNewIndex() {
    if (const StockUnitsModel* storage = _storage.TryGet(); storage && storage->HasData())
        for (const Unit& stored : storage->GetAll()) _highestIndex = std::max(_highestIndex, stored->Index);
    if (_highestIndex == std::numeric_limits<int>::max()) throw std::overflow_error("No instance id is left");
    return ++_highestIndex;
}

void UnitsModel::MakeIndexUnique(UnitScheme& unit) {
    // A deleted holder does not count, so that Add can reuse its place. An unreadable one does,
    // which keeps its id taken.
    if (const Unit held = Get(unit.Index); held && held.get() != &unit && !held->Deleted) unit.Index = GetNewIndex();
}

UnitsModel::Unit UnitsModel::Create(std::string id, int instance) {
    const Unit ghost =
        Data().Units.First([&](const auto& held) { return held.Id == id && held.Ghost && !held.Deleted; });
    return std::make_shared<UnitScheme>(UnitScheme{.Id = std::move(id),
                                                   .Index = GetNewIndex(),
                                                   .Instance = instance,
                                                   .Position = ghost ? ghost->Position : Vec2Int(),
                                                   .Flipped = ghost && ghost->Flipped,
                                                   .LocationId = LocationId});
}

void UnitsModel::Add(Unit unit) {
    const Unit retired =
        Data().Units.First([&](const auto& held) { return held.Id == unit->Id && (held.Deleted || held.Ghost); });
    // The retired record may be this very unit coming back, so the deletion has to precede the
    // clearing of Deleted below.
    if (retired) Delete(retired->Index);

    unit->LocationId = LocationId;
    unit->Deleted = false;
    // The server keeps one record for an instance id. So a unit that comes back before its deletion was pushed takes
    // the old record's place, and one whose id has gone to another unit meanwhile gets a new id.
    MakeIndexUnique(*unit);
    // With four records held, a new id gets place 4, exactly where push_back puts the unit. If the
    // id is known, its holder is a deleted record or this unit itself, and the slot is
    // overwritten.
    if (_places.TryAdd(unit->Index, Data().Units.size()))
        Data().Units.push_back(unit);
    else
        Data().Units[_places.At(unit->Index)] = unit;
    _highestIndex = std::max(_highestIndex, unit->Index);
    UnitChanged(unit->Index);
}

void UnitsModel::Delete(int index) {
    const Unit unit = Get(index);
    if (!unit) return;
    unit->Deleted = true;
    UnitChanged(index);
}

Value UnitsModel::GetEditorSerializeData() {
    ClearDirtyKeys();
    return Serialize();
}

void UnitsModel::OnDataReplaced() {
    RebuildPlaces();
    // The count starts over, so a number set aside earlier with KeepClearOf no longer holds.
    _highestIndex = 1;
    for (const auto& [index, place] : _places) _highestIndex = std::max(_highestIndex, index);
}

bool UnitsModel::StandsHere(const UnitScheme& unit) const {
    return !unit.Deleted && !unit.Ghost && !unit.IsUnreadable && unit.LocationId == LocationId;
}

void UnitsModel::RebuildPlaces() {
    const auto& units = Data().Units;
    _places.Clear();
    _places.Reserve(units.size());
    // Among equal ids TryAdd keeps the first: the ids 5, 8, 5 give 5 the place 0 and 8 the place
    // 1, and Get does not reach the third record.
    for (std::size_t place = 0; place < units.size(); ++place) _places.TryAdd(units[place]->Index, place);
}

}  // namespace Ombrel::Engine
