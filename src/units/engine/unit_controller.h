#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/base/color.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Engine {

class BaseUnitBasementController;
class TilemapGridService;
class UnitComponentsPool;
class VisibleObserverUnitComponent;

/// What a unit is and where it stands right now. It differs from its record while a move is not saved.
struct UnitData {
    std::string Id;
    int Instance = 0;
    int Index = 0;
    bool Flipped = false;
    Vec2Int Position;
    int Level = 0;
};

struct UnitBounds {
    float Width = 0;
    float Height = 0;

    std::string ToText() const { return Format("[Width: {0}, Height: {1}]", Width, Height); }
};
RECORD(UnitBounds, Width, Height)

/// One thing on the map, at the root of the template "Units/<id>". Its object stands on the lowest corner of its
/// footprint. `UnitsManager` hands units out and takes them back; hold one by `Ref`.
class UnitController : public Component, public IPoolableView {
public:
    UnitData Data;
    /// Set by the states that allow or forbid moving, whatever the balance says.
    std::optional<bool> IsUnitMovableOverride;

    Event<> OnFlipped;
    Event<> OnPositionOnCell;
    /// With false when the basement has taken the unit's place.
    Event<bool> OnChangeVisibleEvent;

    // ---- What it is

    std::string Id() const override { return Object().Name(); }
    int Index() const override { return Data.Index; }
    int State() const { return StateMachine().State(); }
    std::string ToText() const { return Format("[Id: {0}, instanceId: {1}]", Id(), Index()); }

    UnitStateMachine& StateMachine() const;
    /// Null while it is in its pool.
    const std::shared_ptr<Engine::UnitScheme>& UnitScheme() const { return _record; }
    const BaseUnitPublicScheme& UnitPublicData() const { return *_publicData; }

    template <class T>
    T* GetBehaviourByInterface() const {
        return StateMachine().GetBehaviourByInterface<T>();
    }

    const std::string& Type() const;
    bool CanPlaceOnWater() const;
    bool CanPlaceOnGround() const;
    bool IsGropableUnit() const;
    bool IsInBuilding() const { return StateMachine().ContainsBehaviour("Build"); }
    std::string_view PressButtonSfx() const;

    // ---- What the player may do with it

    bool IsUnitMovable() const;
    bool CanPutOnStock() const;
    bool IsItSell() const;
    /// Movable, and not on locked land.
    bool IsUnitManagable() const;
    bool IsInteractable() const;
    bool IsInteractableOnClosedZone() const { return _isInteractableOnClosedZone; }
    /// Only the cell of its origin counts.
    bool IsOnOpenedZone() const;

    // ---- Its place

    /// In cells, as it stands and as it would unturned.
    Vec2Int Size() const { return Data.Flipped ? Vec2Int{_footprint.Y, _footprint.X} : _footprint; }
    Vec2Int DefaultSize() const { return _footprint; }

    /// Claims the cells at `Data.Position` and moves there. An invisible unit claims none.
    void PlaceOnGrid();
    void PlaceOnGrid(Vec2Int cell);
    void FreeCells();
    /// Only moves the picture.
    void PositionOnCell(Vec2Int cell);

    /// Only turns the picture: who turns the unit also sets `Data.Flipped`, first.
    void SetFliped(bool isFlipped);
    bool GetIsFlipedState() const { return _isShownFlipped; }

    /// Writes the cell, the flip and the level into the record.
    void SaveBaseData();
    void IncreaseLevel();
    /// Goes back to the place that the record holds.
    void DiscardAndApplyPreviousUnitScheme();

    /// The relocation behaviour, which only a movable unit gets.
    void CreateManageBehaviours();
    void RemoveManageBehaviours() { StateMachine().RemoveBehaviour("Relocate", BehaviourSet::Independent); }

    // ---- Its shape, in the world

    /// Around its pictures, without shadows and particles; none when nothing shows.
    std::optional<Rect> CalculateUnitVisualBounds() const;
    Vec2 CalculateUnitVisualCenter() const;
    Vec2 CalculateUnitVisualTop() const;

    /// From its origin to the middle of its footprint.
    Vec2 GetUnitRelativeCenterPosition() const;
    Vec2 GetUnitBaseCenterPosition() const { return Object().WorldPosition() + GetUnitRelativeCenterPosition(); }
    /// The far corner of its footprint, if it stood at `origin`.
    Vec2 GetUnitBaseUpPosition(std::optional<Vec2> origin = {}) const;
    /// Left, top, right and bottom.
    std::array<Vec2, 4> GetUnitBaseCornerPoints() const;
    static std::array<Vec2Int, 4> GetGroupableSides() { return {{{0, -1}, {0, 1}, {-1, 0}, {1, 0}}}; }

    VisibleObserverUnitComponent& VisibleObserver();

    // ---- Its looks

    /// Behind a flat basement, so that the player sees what stands further back.
    void HideUnit();
    void ShowUnit();
    bool UnitHiden() const { return _isHidden; }

    /// An outline, white unless told. While it is on, its colour stays.
    void Highlight(bool isOn, Color color = {0, 0, 0, 0});
    void SetActiveStatesRenderer(bool isActive);

    /// Taps the unit a second from now, unless a finger comes down by then.
    void AutoClickOnUnitAfterOpenBoxAsync();

    // ---- For the units manager

    /// Without `isSaveApplied` the behaviours get no record, as for a unit that is not bought yet. Whatever it
    /// throws, the unit is whole enough to be shown, placed and released.
    Task<> InitAsync(const BaseUnitPublicScheme& publicData, std::shared_ptr<Engine::UnitScheme> record,
                     bool isSaveApplied, LocationMode mode);
    Task<> ApplySaveAsync(std::shared_ptr<Engine::UnitScheme> record) {
        return StateMachine().ApplySaveAsync(std::move(record));
    }
    void Release() override;

private:
    void DropMissingViews();
    void EndBumps();
    Task<> HideBehindBasementAsync();
    void DestroyBasement();

    Vec2Int _footprint{1, 1};
    /// When both sides are above zero, this box stands for the pictures.
    UnitBounds _visualBounds;
    bool _isInteractableOnClosedZone = false;
    std::string _clickSound = "button_press";
    std::string _basementKey = "UnitBasement";

    Inject<SignalBus> _signals;
    Inject<UnitComponentsPool> _componentsPool;
    Inject<TilemapGridService> _grid;
    Inject<DebugOptions> _debugOptions;

    const BaseUnitPublicScheme* _publicData = nullptr;
    std::shared_ptr<Engine::UnitScheme> _record;
    mutable UnitStateMachine* _stateMachine = nullptr;
    Ref<BaseUnitBasementController> _basement;
    Ref<VisibleObserverUnitComponent> _visibleObserver;
    bool _isHidden = false;
    bool _isHighlighted = false;
    bool _isShownFlipped = false;
    TaskScope _hiding;
    Subscriptions _whileBound;

    RECORD_FRIEND(UnitController);
};
RECORD(UnitController, _footprint, _visualBounds, _isInteractableOnClosedZone, _clickSound, _basementKey)

using UnitList = std::vector<Ref<UnitController>>;

}  // namespace Ombrel::Engine
