/*
 * Computes where the hole of the tutorial's shade lies and sets up the button in it, for fixed
 * places and for targets that move. Constructors fill `ButtonParams`; afterwards `Update`, which
 * `SetScale` also runs, works out the button's size anew from the current scale. For moving
 * targets it asks `TargetOnScreen` for their box, and the hole and the button follow the last box
 * found.
 */
#include "flow/engine/tutorial/layer/tutorial_focus_params.h"

#include "kit/scene/world/camera.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Engine {

TutorialNonTargetCircleFocusParams::TutorialNonTargetCircleFocusParams(Vec2 position, float radius,
                                                                       TutorialFocusActions actions)
    : _position(position), _radius(radius) {
    ButtonParams = {std::move(actions), position, Vec2{2, 2} * radius};
}

TutorialNonTargetRectFocusParams::TutorialNonTargetRectFocusParams(Rect rect, std::function<void()> onClick)
    : _rect(rect) {
    if (onClick) ButtonParams = {{.OnClick = std::move(onClick)}, rect.Centre(), rect.Size()};
}

void TutorialNonTargetRectFocusParams::Update() {
    if (ButtonParams) ButtonParams->SizeDelta = Size();
}

// For a circle, X carries the radius, hence the half: a target 80 pixels wide at scale 0.5 with an
// offset of 10 units is 50 units wide, so the radius is 25.
Vec2 TutorialTargetFocusParams::Size() const { return FullSize() * Vec2{_form.IsSquare ? 1 : 0.5f, 1}; }

void TutorialTargetFocusParams::Update() {
    _onScreen = TargetOnScreen().value_or(_onScreen);
    if (!ButtonParams) return;
    ButtonParams->Position = _onScreen.Centre() + _form.PositionOffset;
    ButtonParams->SizeDelta = FullSize();
}

TutorialUITargetFocusParams::TutorialUITargetFocusParams(CanvasRect& target, Form form, TutorialFocusActions actions)
    : TutorialTargetFocusParams(form), _target(target) {
    if (actions.OnClick) ButtonParams = {std::move(actions)};
    // Must run here and not in the base constructor, where `TargetOnScreen` is still pure virtual.
    Update();
}

TutorialUITargetFocusParams::TutorialUITargetFocusParams(const IUITutorialTarget& target, TutorialFocusActions actions)
    : TutorialUITargetFocusParams(
          target.TargetRect(), {target.PositionOffset(), target.SizeOffset(), target.IsSquare()}, std::move(actions)) {}

std::optional<Rect> TutorialUITargetFocusParams::TargetOnScreen() const {
    return _target ? std::optional(_target->WorldBounds()) : std::nullopt;
}

TutorialWorldTargetFocusParams::TutorialWorldTargetFocusParams(Rect target, Camera& camera, Form form,
                                                               TutorialFocusActions actions)
    : TutorialTargetFocusParams(form), _target(target), _camera(camera) {
    Falloff = 100;
    ButtonParams = {std::move(actions)};
    Update();
}

std::optional<Rect> TutorialWorldTargetFocusParams::TargetOnScreen() const {
    if (!_camera) return std::nullopt;
    return Rect{_camera->WorldToScreen(_target.Min), _camera->WorldToScreen(_target.Max)};
}

}  // namespace Ombrel::Engine
