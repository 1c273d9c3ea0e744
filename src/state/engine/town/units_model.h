#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/stored_forms.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Engine {

class StockUnitsModel;

/// One record that does not fit is no reason to keep the player out of the town: it is logged and marked as unreadable.
/// As it is never pushed, the server keeps it as it was. Only a record without an "Id" fails the reading.
struct TownUnits : SharedList<UnitScheme> {
    using SharedList::SharedList;
    void ReadFrom(Reader& from);
};

struct UnitsScheme {
    TownUnits Units;
    /// The version of the location's grid against which the list was last patched.
    int GridVersion = 0;

    /// A unit without a location stands in the home town.
    void AfterReading();
};
RECORD(UnitsScheme, Units, GridVersion)

/// The units on the map. The player's model holds those of all the player's locations; a friend's town has a
/// read-only model of its own.
///
/// A unit's record is changed in place and then reported with `UnitChanged`. The dirty keys are instance ids, and a
/// push carries only those units. Never change the `Index` of a record that the model holds.
class UnitsModel : public BaseRuntimeModel<UnitsScheme> {
public:
    using Unit = std::shared_ptr<UnitScheme>;
    using BaseRuntimeModel::BaseRuntimeModel;
    using BaseRuntimeModel::Replace;

    std::string_view DataName() const override { return "units"; }

    /// Also drops the records whose deletion the server now knows.
    void ChangesPushed(const ModelChanges& pushed) override;

    void InitializeAsEmpty() { Replace(UnitsScheme()); }

    /// Takes over a location's first units: unless the model is read-only, all move to `LocationId` and are pushed.
    /// Data that does not fit throws and changes nothing.
    void Replace(const Value& document);

    /// Deleted records and ghosts count too.
    bool IsEmpty() const { return Data().Units.empty(); }

    /// The new version goes out with the next changed unit.
    int Version() const { return Data().GridVersion; }
    void SetVersion(int version) { Set(&Scheme::GridVersion, version, Notify::No); }

    /// By instance id, whatever its flags and location; null when there is none.
    Unit Get(int index) const;
    bool Exists(int index) const { return _places.Contains(index); }

    /// These two see only what really stands in `LocationId`.
    SharedList<UnitScheme> GetAllUnits() const;
    Unit GetUnit(std::string_view id) const;
    /// With those in storage.
    int CountOwned(std::string_view id) const;

    /// Above all that are on the map or in storage.
    int GetNewIndex();
    /// New ones come above this too.
    void KeepClearOf(int index) { _highestIndex = std::max(_highestIndex, index); }

    /// Gives a record that is not added yet a new index if a live unit has its own.
    void MakeIndexUnique(UnitScheme& unit);

    /// A record that is not added yet. It stands where the first ghost of its kind stands, if there is one.
    Unit Create(std::string id, int instance);

    /// Puts the unit into `LocationId`, and retires the first ghost or deleted record of its kind. A unit whose
    /// instance id is taken gets a new one.
    void Add(Unit unit);

    void Delete(int index);
    void UnitChanged(int index) { SetKeyDirty(std::to_string(index)); }

    /// The whole state, for a location file. Nothing is dirty afterwards.
    Value GetEditorSerializeData();

    /// Set by whoever loads a location.
    std::string LocationId;

protected:
    ModelChanges GetDirtyData() const override;
    void OnDataReplaced() override;

private:
    bool StandsHere(const UnitScheme& unit) const;
    void RebuildPlaces();

    /// Instance id to the place of its first record in the list.
    OrderedMap<int, std::size_t> _places;
    int _highestIndex = 1;
    Inject<StockUnitsModel> _storage;
};

}  // namespace Ombrel::Engine
