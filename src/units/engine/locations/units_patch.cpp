#include "units/engine/locations/units_patch.h"

#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Engine {
namespace {

using Unit = UnitsModel::Unit;

void Move(UnitScheme& saved, const UnitScheme& newest, UnitsModel& units) {
    if (saved.Position == newest.Position && saved.Flipped == newest.Flipped) return;
    saved.Position = newest.Position;
    saved.Flipped = newest.Flipped;
    units.UnitChanged(saved.Index);
}

}  // namespace

void PatchUnits(const UnitsScheme& newest, const GridModel& grid, UnitsModel& units) {
    const auto isInClosedZone = [&](const Unit& unit) { return !grid.IsGameZoneOpened(unit->Position); };
    std::vector<Unit> missing, unclaimed;
    std::ranges::copy_if(units.GetAllUnits(), std::back_inserter(unclaimed), isInClosedZone);

    for (const Unit& unit : newest.Units) {
        const Unit saved = units.Get(unit->Index);
        const bool isKnown = saved && saved->Id == unit->Id;
        // What stands on the player's land stays there: it may be one that was bought, and has this index by chance.
        const bool mayMove = isKnown && std::erase(unclaimed, saved) > 0;
        if (!isInClosedZone(unit)) continue;
        if (mayMove) Move(*saved, *unit, units);
        if (!isKnown) missing.push_back(unit);
    }

    // A unit whose index the player had used came under another one, so only its kind tells it now. Those that have
    // kept their cell are found first, lest another of the kind be taken for them.
    for (const bool onItsCell : {true, false}) {
        std::erase_if(missing, [&](const Unit& unit) {
            const auto saved = std::ranges::find_if(unclaimed, [&](const Unit& held) {
                return held->Id == unit->Id && (!onItsCell || held->Position == unit->Position);
            });
            if (saved == unclaimed.end()) return false;
            Move(**saved, *unit, units);
            unclaimed.erase(saved);
            return true;
        });
    }

    for (const Unit& unit : missing) {
        const auto added = std::make_shared<UnitScheme>(*unit);
        if (units.Exists(added->Index)) added->Index = units.GetNewIndex();
        units.Add(added);
    }
}

}  // namespace Ombrel::Engine
