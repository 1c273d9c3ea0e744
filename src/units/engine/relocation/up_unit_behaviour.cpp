/*
 * Answers a touch on a unit with `Raise` or `Refuse`. A touch starts `PressAsync`, which waits,
 * fills an arrow and then gives the answer; a finger let go or a window opened before that leads
 * to `StopPress`, which cancels the tasks. A tap ends a running press and decides at once.
 * `_isPressed` is set for as long as a press lasts, so it is neither started nor cleaned up twice.
 */
#include "units/engine/relocation/up_unit_behaviour.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/curve.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/relocation/i_modes_temporary_buffer_stock_storage.h"
#include "units/engine/relocation/relocate_arrow_controller.h"
#include "units/engine/unit_pools.h"
#include "units/engine/unit_windows.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

constexpr float SecondsBeforeArrow = 0.25f;

/// Reddish twice, and white again at the end.
Tween FlashRed(Ref<Referable> owner, std::vector<Ref<SpriteView>> pictures) {
    static const Curve redness(
        {{0, 0}, {0.15f, 0.42f}, {0.35f, 0.06f}, {0.6f, 0.3f}, {0.8f, 0.06f, -0.6f, -0.6f}, {1, 0, -0.23f, -0.23f}});
    const auto tint = [pictures = std::move(pictures)](float time) {
        // Green and blue sink by the redness. At 0.3 of the 2 seconds the share is 0.15, the curve
        // gives 0.42, and both stand at 0.58.
        const float rest = 1 - redness.Evaluate(time);
        for (const Ref<SpriteView>& picture : pictures)
            if (picture && picture->GetSortingLayer() != SortingLayer::Shadow)
                picture->SetTint({1, rest, rest, picture->Tint().A});
    };
    // Linear, since the curve already holds the timing.
    return Tween::Over(std::move(owner), 2, tint).Eased(Ease::Linear);
}

}  // namespace

UNIT_BEHAVIOUR(UpUnitBehaviour, "Up", Home)

void UpUnitBehaviour::Release() {
    StopPress();
    _flash.Complete();
}

// ---- The long press

void UpUnitBehaviour::OnTouchDown() {
    // While any unit hovers, holding does nothing, and a tap is the way to pick another.
    if (_isPressed || _unitsManager->HoveredUnit || !CanBePicked()) return;
    _isPressed = true;
    _whilePressed += _signals->On<HoldFinishSignal>([this] { StopPress(); });
    _whilePressed += _signals->On<TouchFinishSignal>([this] { StopPress(); });
    // Lifting the unit now would push aside a window that has come by itself, such as a new level's.
    _whilePressed += _signals->On<OpenWindowSignal>([this] { StopPress(); });
    Tasks().Start(PressAsync());
}

Task<> UpUnitBehaviour::PressAsync() {
    co_await RealDelay(SecondsBeforeArrow);
    _arrow = co_await _componentsPool->Attach<RelocateArrowController>("RelocateArrow", Unit().Object());
    if (_arrow) {
        _arrow->Object().SetLocalPosition(Unit().GetUnitRelativeCenterPosition());
        co_await _arrow->Fill();
    }

    // `Raise` opens a window itself, and its signal would otherwise call `StopPress` and clear
    // this very task before the unit is lifted.
    _whilePressed.Clear();
    if (Unit().IsUnitManagable())
        Raise();
    else
        Refuse();
    // Last, because it clears the tasks, and this coroutine is one of them.
    StopPress();
}

void UpUnitBehaviour::StopPress() {
    if (!std::exchange(_isPressed, false)) return;
    _whilePressed.Clear();
    Tasks().Clear();
    _componentsPool->Return(_arrow);
}

// ---- The tap

void UpUnitBehaviour::OnClick() {
    StopPress();
    if (_unitsManager->RelocateNewUnit() || !CanBePicked()) return;
    const bool isAnotherLifted = _unitsManager->HoveredUnit && _unitsManager->HoveredUnit != &Unit();
    if (isAnotherLifted && !Unit().IsUnitManagable()) return Refuse();

    // In the erase mode this signal takes the unit off the map.
    const Ref self(this);
    _signals->Fire(UnitControllerClickSignal{Unit()});
    // The unit may have gone with the signal and taken this behaviour along, so no member is
    // touched before this test.
    if (!self) return;

    const bool isPickedInEditMode = IsEditMode() && !_editModes->IsEraseMode() && Unit().IsUnitManagable();
    // In plain play, with no other unit lifted and nothing hidden, the tap ends with the signal
    // alone.
    if (isPickedInEditMode || Unit().UnitHiden() || isAnotherLifted) Raise();
}

// False where no modes are bound, so callers ask this before they use `_editModes` directly.
bool UpUnitBehaviour::IsEditMode() const { return _editModes.TryGet() && _editModes->IsTemporaryRelocationMode(); }

bool UpUnitBehaviour::CanBePicked() const { return !UnitPublicData().IsInvisible() || IsGoodMode(_debugOptions); }

// ---- The answer

void UpUnitBehaviour::Raise() {
    // A unit that already hovers would otherwise get a second window.
    if (StateMachine().ContainsBehaviour("Hovering")) return;

    const auto window = std::make_shared<UnitManageWindowParams>();
    window->StateMachine = StateMachine();
    window->WindowBehaviourType = IsEditMode() ? TypeOf<PopUpWindowBehaviour>() : TypeOf<HideOtherWindowBehaviour>();
    window->IsHideHideableObjects = window->IsModeBufferRelocation = IsEditMode();
    window->IgnoreSafeArea = true;
    window->hiden = Unit().UnitHiden();
    _signals->Fire(OpenWindowSignal{UnitManageWindowParams::WindowName, window});
    // Runs among the unit's tasks, since `StopPress` clears those of this behaviour right after a
    // long press.
    Unit().Tasks().Start(StateMachine().AddBehaviour("Hovering", BehaviourSet::Independent));
}

void UpUnitBehaviour::Refuse() {
    // A unit of 4 by 3 cells at (10, 5) shows the text at cell (12, 6).
    const Vec2Int size = Unit().Size();
    ShowFlyText("smpl_msg:cant_move_unit",
                _tilemapService->CellToWorld(GetPosition() + Vec2Int{size.X / 2, size.Y / 2}));

    // The earlier flash is completed first, as both would tint the same pictures.
    _flash.Complete();
    if (const auto* view = Unit().GetBehaviourByInterface<IUnitViewBehaviour>())
        _flash = FlashRed(*this, view->Renderers()).Play();
}

}  // namespace Ombrel::Engine
