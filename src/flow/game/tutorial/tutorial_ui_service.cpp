/*
 * Keeps the tutorial's overlays, one for the focus, one for the replicator and one that blocks the
 * pointer, on a canvas of their own. Initialize builds them and has to come before Focus and
 * Replicate; Release destroys them and closes the tutorial's windows. The overlays are siblings,
 * so the one moved to the front last lies on top: Focus and Replicate raise their own, and
 * NextCommand raises the blocker again.
 */
#include "flow/game/tutorial/tutorial_ui_service.h"

#include "core/engine/signals/window_signals.h"
#include "core/engine/views/canvas_orders.h"
#include "flow/engine/tutorial/layer/tutorial_overlays.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/pointer/pointer_area.h"
#include "kit/device/input.h"

namespace Ombrel::Tuppet {

void TutorialUIService::Initialize(SceneObject& parent, SceneObject& canvas) {
    // Each part is built only if it is missing, so a repeated call moves the layer to the new
    // parent instead of building a second one.
    if (!_tutorialContainer) {
        _tutorialContainer = parent.AddChild("TutorialCanvas");
        _tutorialContainer->Add<CanvasPlane>().SetOrder(CanvasOrder::Tutorial);
    }
    _tutorialContainer->SetParent(parent);
    _tutorialContainer->GetOrAdd<CanvasRect>().FillParent();
    _guiContainer = canvas.Get<CanvasRect>();

    if (!_focus) _focus = AddOverlay("TutorialFocus").Add<TutorialFocus>();
    _focus->Disable();
    if (!_replicator) {
        _replicator = AddOverlay("TutorialReplicator").Add<TutorialUIReplicator>();
        _replicator->Disable();
    }
    // Only a blocker that has just been made ends the presses; a repeated call stops here.
    if (_clickBloker) return;
    _clickBloker = AddOverlay("CentralClickBloker").Add<PointerArea>().Object();
    EndPresses();
}

// The layer keeps to the safe area, but what covers the screen must also reach beside a notch.
SceneObject& TutorialUIService::AddOverlay(std::string name) {
    // Negative margins make the overlay larger than its parent: a container 1000 units wide gets
    // an overlay of 1300, 150 more on either side.
    constexpr Vec2 Beyond{-150, -150};
    SceneObject& overlay = Container().AddChild(std::move(name));
    overlay.Add<CanvasRect>().FillParent(Beyond, Beyond);
    return overlay;
}

void TutorialUIService::NextCommand() {
    if (_clickBloker) _clickBloker->MoveToFront();
}

// What lay in the dark can be pressed from now on.
void TutorialUIService::Lighten() {
    if (_guiContainer) Button::OfferAll(_guiContainer->Object());
}

// Destroys the overlays but leaves the container, which a later Initialize can fill again.
void TutorialUIService::Release() {
    Lighten();
    if (_focus) _focus->Object().Destroy();
    if (_replicator) _replicator->Object().Destroy();
    if (_clickBloker) _clickBloker->Destroy();

    // A phrase that stayed open would hold back every other window for good.
    if (!_tutorialContainer) return;
    using Pointers = TutorialPointerToolParams;
    // Fired for each of the four names, whether or not that window is open.
    for (const char* tool : {TutorialDialogParams::WindowName, ChoiseTutorToolParams::WindowName, Pointers::ArrowWindow,
                             Pointers::FingerWindow})
        _signals->Fire(CloseWindowSignal{tool});
}

// A finger that is still down would otherwise go on: a building that it holds would be lifted in the middle of a step.
void TutorialUIService::EndPresses() {
    // Two fingers give two events, each with its own id and position, so that whoever follows a
    // press sees that very one end.
    for (const Press& press : _input->Presses()) {
        _input->Post(
            PointerEvent{.Phase = PointerPhase::Up, .Position = press.Position, .Id = press.Id, .IsCancelled = true});
    }
}

void TutorialUIService::ToggleBlocker(bool value) {
    // Nothing happens unless the state changes, so a second call with true ends no presses.
    if (!_clickBloker || _clickBloker->IsActive() == value) return;
    _clickBloker->SetActive(value);
    if (value) EndPresses();
}

bool TutorialUIService::IsBlocking() const { return _clickBloker && _clickBloker->IsActive(); }

void TutorialUIService::Focus(std::shared_ptr<ITutorialFocusParams> params, bool update) {
    // The blocker or the replicator may have been raised since the last call.
    _focus->Object().MoveToFront();
    _focus->Focus(std::move(params), update);
}

void TutorialUIService::Disable() {
    if (!_focus) return;
    // The buttons are offered only if the focus was really shown, so a call to be on the safe side
    // costs nothing.
    if (_focus->IsShown()) Lighten();
    _focus->Disable();
}

void TutorialUIService::ToggleFocusButtonInteraction(bool value) {
    if (_focus) _focus->ToggleButtonInteraction(value);
}

void TutorialUIService::PlayAnim() {
    if (_focus) _focus->PlayAnim();
}

void TutorialUIService::SetIntensity(int value) {
    if (_focus) _focus->SetIntensity(static_cast<float>(value));
}

void TutorialUIService::Replicate(TutorialReplicatorParams params) {
    _replicator->Object().MoveToFront();
    _replicator->Replicate(std::move(params));
}

void TutorialUIService::DisableReplicator() {
    if (!_replicator) return;
    // As with the focus, a replicator that is not shown has darkened nothing.
    if (_replicator->IsShown()) Lighten();
    _replicator->Disable();
}

}  // namespace Ombrel::Tuppet
