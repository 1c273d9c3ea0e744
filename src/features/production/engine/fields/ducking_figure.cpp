#include "features/production/engine/fields/ducking_figure.h"

#include "kit/device/input.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

/// A tap may tremble so far, in pixels of the screen.
constexpr float LongestTremble = 16;

bool IsDrag(const Press& press) {
    return !press.EndedThisFrame && (press.Position - press.Start).Length() > LongestTremble;
}

}  // namespace

COMPONENT(DuckingFigure)

void DuckingFigure::OnCreate() { _standingY = Object().LocalPosition().Y; }

void DuckingFigure::OnUpdate() {
    // A finger that hesitates near its start still drags.
    const bool isDown = _isDown ? !_input->Presses().empty() : std::ranges::any_of(_input->Presses(), IsDrag);
    if (std::exchange(_isDown, isDown) == isDown) return;
    _moving.Kill();
    _moving = MoveYTo(Object(), _standingY - (isDown ? _depth : 0), 0.2f).Eased(Ease::OutQuad).Play();
}

void DuckingFigure::OnDisable() {
    _moving.Kill();
    _isDown = false;
    SceneObject& object = Object();
    object.SetLocalPosition({object.LocalPosition().X, _standingY});
}

}  // namespace Ombrel::Engine
