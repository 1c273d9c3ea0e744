/*
 * Drops, swings and hides a title plate with tween sequences. `_motion` holds the current sequence
 * and is killed before another takes its place, so two never pull at the plate together.
 */
#include "ui/windows/game/decorations/title_plate_ropes_animation.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TitlePlateRopesAnimation, ShowTitlePlate, HideTitlePlate)

// The hiding lasts longer than a window's closing, so it may still run at the next opening.
void TitlePlateRopesAnimation::SetStartPosition(Vec2 position) {
    _motion.Kill();
    _titlePlate->SetLocalPosition(position);
}

// This stops nothing itself. A hiding that still runs would go on scaling the plate, so call
// `SetStartPosition` first.
void TitlePlateRopesAnimation::SetStartScale(Vec2 scale) { _titlePlate->SetLocalScale(scale); }

void TitlePlateRopesAnimation::ShowTitlePlate(float delay) {
    _motion.Kill();
    // After the delay come 0.1 s to 360, 0.2 s back to 280 and 0.2 s to hang straight, 0.5 s in
    // all. Scale is not touched, so after a hiding it stays at 2 until `SetStartScale`.
    _motion = Tween::Sequence()
                  .Then(MoveYTo(*_titlePlate, 360, 0.1f))
                  .With(Swing(4, 0.1f))
                  .Then(MoveYTo(*_titlePlate, 280, 0.2f))
                  .With(Swing(-5, 0.2f))
                  .Then(Swing(0, 0.2f))
                  .After(delay)
                  .Play();
}

void TitlePlateRopesAnimation::HideTitlePlate(float delay) {
    constexpr float Seconds = 2;
    _motion.Kill();
    _motion = Tween::Sequence()
                  .Then(ScaleTo(*_titlePlate, {2, 2}, Seconds))
                  .With(MoveYTo(*_titlePlate, 543, Seconds))
                  .After(delay)
                  .Play();
}

Tween TitlePlateRopesAnimation::Swing(float degrees, float seconds) const {
    return Tween::Sequence()
        .Then(RotateTo(*_bgLeft, degrees, seconds))
        .With(RotateTo(*_bgRight, degrees, seconds))
        .With(RotateTo(*_title, degrees, seconds));
}

}  // namespace Ombrel::Tuppet
