// Fences that join up. Each is a post, with a piece of fence towards a neighbour at -X (on its left) and one at -Y (on
// its right); the neighbours on the other two sides draw theirs towards it.
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/behaviours/name_cloud_behaviours.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

class FenceUnitComponent : public Component {
public:
    void SetLeft(bool isVisible) { fenceL->SetActive(isVisible); }
    void SetRight(bool isVisible) { fenceR->SetActive(isVisible); }

private:
    // Both are switched off in the template.
    Ref<SceneObject> fenceL;
    Ref<SceneObject> fenceR;

    RECORD_FRIEND(FenceUnitComponent);
};
RECORD(FenceUnitComponent, fenceL, fenceR)
COMPONENT(FenceUnitComponent)

class FenceUnitBehaviour : public DecorUnitBehaviour, public IClumsy {
    void Init() override {
        _cell = GetPosition();
        const auto ifOwn = [this](const auto& signal) {
            if (signal.UnitStateMachine == &StateMachine()) OnChanged();
        };
        On<RaisedUnitSignal>(ifOwn);
        On<GotDownUnitSignal>(ifOwn);
        On<LocationLoadedSignal>([this] { CalculateFence(); });
        // The edit mode also puts a fence back without lifting it.
        Keep(Unit().OnPositionOnCell.On([this] { OnChanged(); }));
    }

    void Release() override {
        if (_grid->IsInitialized()) TellNeighbours();
    }

    void OnChanged() {
        if (!std::exchange(_isStale, true)) Tasks().Start(FollowAsync());
    }

    // By the next frame, every unit that moves in this one has taken or left its cell.
    Task<> FollowAsync() {
        co_await NextFrame();
        _isStale = false;
        CalculateFence();
        const bool isLifted = IsLifted();
        if (_isKnownToStand != isLifted && _cell == GetPosition()) co_return;

        TellNeighbours();
        _cell = GetPosition();
        _isKnownToStand = !isLifted;
        TellNeighbours();
    }

    void TellNeighbours() {
        for (const Vec2Int side : {Vec2Int{1, 0}, Vec2Int{0, 1}})
            if (FenceUnitBehaviour* neighbour = FenceAt(_cell + side)) neighbour->OnChanged();
    }

    void CalculateFence() {
        auto* fence = StateMachine().Object().FindInChildren<FenceUnitComponent>(Search::InactiveToo);
        if (!fence) return;
        bool left = !IsLifted() && FenceAt(GetPosition() + Vec2Int{-1, 0});
        bool right = !IsLifted() && FenceAt(GetPosition() + Vec2Int{0, -1});
        // A mirrored view has its left piece on the right.
        if (Unit().GetIsFlipedState()) std::swap(left, right);
        fence->SetLeft(left);
        fence->SetRight(right);
    }

    bool IsLifted() const { return _units->HoveredUnit == &Unit(); }

    FenceUnitBehaviour* FenceAt(Vec2Int cell) const {
        for (const int index : _grid->GetUnits(cell))
            if (const UnitController* unit = _units->Get(index))
                if (auto* fence = unit->GetBehaviourByInterface<FenceUnitBehaviour>()) return fence;
        return nullptr;
    }

    Inject<UnitsManager> _units;
    Inject<TilemapGridService> _grid;
    /// What the neighbours were last told.
    Vec2Int _cell;
    bool _isKnownToStand = false;
    bool _isStale = false;
};
UNIT_BEHAVIOUR(FenceUnitBehaviour, "Fence", Both)

}  // namespace Ombrel::Engine
