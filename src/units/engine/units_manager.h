#pragma once

#include "kit/base/wiring/lifecycle.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class BaseUnitService;
class NotificationsManager;
class StockUnitsModel;
class UnitPlacement;
class UnitsModel;
class UnitsPool;

/// Owns the units of the town that is shown: brings them onto the map, finds them, sees to it that their changes are
/// pushed, and takes them away again. For buying one, and placing one from storage, see `UnitPlacement`.
class UnitsManager : public IInitializable, public IDisposable {
public:
    using Record = std::shared_ptr<UnitScheme>;

    void Initialize() override;
    void Dispose() override;

    // ---- Coming

    /// All that stand in the model's location; the model must last until the next call. A unit that fails is logged,
    /// its record stays as it is, and the others still come.
    Task<> SpawnUnits(Engine::UnitsModel& model, LocationMode mode);

    /// With `isSaveApplied` the behaviours get the record and the unit claims its cells. Null when it has no template.
    Task<Ref<UnitController>> SpawnUnitOnMapAsync(Record record, bool isSaveApplied, LocationMode mode);

    /// A unit that the game itself adds to the town. The caller gives it its place, with `PlaceOnGrid` and then
    /// `SaveBaseData`. Throws, and adds nothing, when it cannot be made.
    Task<Ref<UnitController>> SpawnNewUnit(std::string unitId, int instance, LocationMode mode);

    // ---- Finding them, in the order of coming

    /// The live list: take a copy for a loop in which units come or go.
    const UnitList& GetAllUnitsOnMap() const;
    UnitList GetAllUnits(const std::string& unitId) const;

    /// Null when there is none.
    UnitController* GetFirstUnitById(const std::string& unitId) const;
    UnitController* Get(int index) const;

    /// Of each unit its first behaviour that is a `T`.
    template <class T>
    std::vector<T*> GetBehaviourInstancesByInterface() const {
        std::vector<T*> found;
        for (const auto& unit : GetAllUnitsOnMap())
            if (T* behaviour = unit->GetBehaviourByInterface<T>()) found.push_back(behaviour);
        return found;
    }

    /// The unit of that index, or else the newest of that id. Throws when there is neither.
    UnitController& FindUnitForTutor(int index, const std::string& unitId) const;

    /// The game runs, and all units of the town are there.
    bool DoesTownStand() const { return _hasGameStarted && _isTownLoaded; }

    /// Of the town that was spawned last.
    Engine::UnitsModel& UnitsModel() const;

    /// The one unit with an outline, or none.
    UnitController* HighlightedUnit() const { return _highlightedUnit.Get(); }
    void SetHighlightedUnit(UnitController* unit);

    /// Whether a bought or stored unit waits for the player to accept its place.
    bool RelocateNewUnit() const;

    /// The unit that is lifted. The lifting behaviour sets and clears it.
    Ref<UnitController> HoveredUnit;

    // ---- Going

    /// Without `isSaved` the unit is back at the next load; with it, one that is aside can go too.
    void DeleteUnit(int index, bool isSaved);
    /// Takes it away for good. What it earns is the shop's matter.
    void SellUnit(UnitController& unit);
    /// It flies to the storage as a reward, which stores it.
    void PutOnStockUnit(int index, bool isSaved);
    /// Stores it without any show.
    void PlaceUnitToStock(int index);

    /// All go back to the pool, as the town is left.
    void ReleaseUnits();
    /// As above, and frees the views that this town does not need.
    void DeleteUnits();

private:
    Task<> SpawnSavedUnit(Record record, LocationMode mode);
    void PutDown(UnitController& unit);
    Task<> LetTownBegin();

    Inject<SignalBus> _signals;
    Inject<UnitsPool> _unitsPool;
    Inject<BaseUnitService> _unitService;
    Inject<UnitPlacement> _placement;
    Inject<StockUnitsModel> _stockUnitsModel;
    Inject<BasePlayerModel> _player;
    Inject<NotificationsManager> _reminders;

    Engine::UnitsModel* _unitsModel = nullptr;
    Ref<UnitController> _highlightedUnit;
    bool _hasGameStarted = false;
    bool _isTownLoaded = false;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
