#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/behaviour_roles.h"

namespace Ombrel::Kit {
class Sorted;
}

namespace Ombrel::Engine {

class IModesTemporaryBufferStockStorage;
struct InputModel;
class ISoundAdapter;
class RelocateUnitGridController;
class TilemapGridService;
class UnitComponentsPool;
class UnitShadowController;

/// Lets a lifted unit follow the finger from cell to cell, and shows where it may stand. The unit's own data keeps
/// the old cell until the move is accepted. Removed without a decision, it keeps a good place and undoes a bad one.
class RelocateUnitBehaviour : public BaseUnitBehaviour, public IRelocateUnitBehaviour {
public:
    bool IsAllowedInputState(InputGameState state) const override { return HasFlag(state, InputGameState::UnitManage); }
    void OnTouchDown() override { SetDragging(true); }

    void AcceptRelocate() override;
    void DiscardRelocate() override;
    void RotateUnit() override;
    bool CanBePlacedHere() const override;
    Vec2 GetUnitCenterPosition() const override;
    Vec2 GetUnitUpPosition() const override;

    void MoveUnitToTouchPosition();

protected:
    Task<> InitAsync() override;
    void Release() override;

private:
    void OnUpdate() override;
    Task<> ListenToInputAsync();
    bool IsUnderFinger() const;
    void SetDragging(bool isDragging);
    Task<> MoveToClickAsync();
    void MoveTo(Vec2Int cell);
    Vec2 PointerInWorld() const;

    void BringToFront();
    void BuildUnderlay();
    void Refresh();
    void SetFlip(bool isFlipped);
    void PutDown();
    void TellObservers(void (IRelocationObserver::*news)());

    Inject<InputModel> _input;
    Inject<TilemapGridService> _tilemapService;
    Inject<UnitComponentsPool> _componentsPool;
    Inject<IModesTemporaryBufferStockStorage> _editModes;
    Inject<ISoundAdapter> _sound;

    Ref<RelocateUnitGridController> _grid;
    Ref<UnitShadowController> _shadow;
    std::vector<Ref<Sorted>> _inFront;
    Vec2Int _startPosition;
    Vec2Int _currentPosition;
    Vec2Int _positionBeforeDrag;
    bool _wasFlipped = false;
    bool _isDecided = false;
    bool _isDragging = false;
    /// From the finger to the middle of the cell of the unit's origin.
    Vec2 _dragOffset;
};

}  // namespace Ombrel::Engine
