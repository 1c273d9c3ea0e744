#pragma once

#include "kit/scene/motion/tween.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

struct DebugOptions;
class IModesTemporaryBufferStockStorage;
class RelocateArrowController;
class TilemapGridService;
class UnitComponentsPool;
class UnitsManager;

/// Lifts its unit after a long press; and on a tap while another is lifted, the units are hidden or the edit mode is
/// on. Every unit at home has one.
class UpUnitBehaviour : public BaseUnitBehaviour {
public:
    /// Also while a unit is being moved, since a tap then goes over to this one.
    bool IsAllowedInputState(InputGameState state) const override {
        return (state & ~InputGameState::UnitManage) == InputGameState::MapOverview;
    }
    void OnTouchDown() override;
    void OnClick() override;

protected:
    void Release() override;

private:
    Task<> PressAsync();
    void StopPress();
    bool IsEditMode() const;
    /// An unseen unit only by testers and designers.
    bool CanBePicked() const;
    void Raise();
    void Refuse();

    Inject<UnitsManager> _unitsManager;
    Inject<UnitComponentsPool> _componentsPool;
    Inject<TilemapGridService> _tilemapService;
    Inject<IModesTemporaryBufferStockStorage> _editModes;
    Inject<DebugOptions> _debugOptions;

    bool _isPressed = false;
    Subscriptions _whilePressed;
    Ref<RelocateArrowController> _arrow;
    Tween _flash;
};

}  // namespace Ombrel::Engine
