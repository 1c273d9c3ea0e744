/*
 * Draws a sawmill's slot with two crates, one for Crafting and one for the other unlocked states,
 * and runs the saw. StartAnimation sets the log's flag and starts the shaking loop; StopAnimation
 * ends both and has the sawdust from OnParticleStart removed.
 */
#include "features/production/game/feeding/sawmill_views.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(SawmillWindowSlot)
COMPONENT(SawmillAnimationController, OnParticleStart, OnParticlePause)

void SawmillWindowSlot::ShowProduct(State state, const Icons& icons) {
    // The base version is not called, so its normal look has to be switched off here.
    normalSlot->SetActive(false);
    craftingSlot->SetActive(state == State::Crafting);
    // Free and WaitCraft show this crate too, but without the product icon.
    craftedSlot->SetActive(state >= State::Free && state != State::Crafting);
    craftingSlotIcon->SetSprite(icons.Progress);
    craftedSlotIcon->SetSprite(icons.Ready);
    craftedSlotIcon->Object().SetActive(state == State::Crafted);
    for (const Ref<Image>& crate : {craftingSlotCrateIcon, craftedSlotCrateIcon})
        icons.Empty ? crate->SetSprite(icons.Empty) : crate->SetAlpha(0.1f);
}

void SawmillWindowSlot::OnProgres(float share) {
    PaddockWindowSlot::OnProgres(share);
    itemCraftProgress->SetFill(share);
}

void SawmillAnimationController::StartAnimation() {
    // A second start while running would add another loop that moves the same parts.
    if (std::exchange(animate, true)) return;
    _logAnimator->SetFlag("TurnOn", true);
    Routines().Start(ShakeCutterAsync());
}

void SawmillAnimationController::StopAnimation() {
    animate = false;
    _logAnimator->SetFlag("TurnOn", false);
    Routines().Clear();
    OnParticlePause();
}

// The log's clip does not go on in a hidden window, so nobody else would take the sawdust away.
void SawmillAnimationController::OnDisable() {
    // Without this reset the guard in StartAnimation would return early when the window is shown
    // again.
    animate = false;
    if (currentSawdust) currentSawdust->Destroy();
}

void SawmillAnimationController::OnParticleStart() {
    if (currentSawdust) currentSawdust->Destroy();
    currentSawdust = _templates->Instantiate(_sawdust, *_sawdustContainer);
}

Task<> SawmillAnimationController::ShakeCutterAsync() {
    co_await Delay(0.5);
    for (;;) {
        const Vec2 axis = _random->Range(0, 2) == 1 ? Vec2{0, 1} : Vec2{1, 0};
        const Vec2 way = axis * (_random->Range(0, 2) == 1 ? -cutterMovementAmplitude : cutterMovementAmplitude);
        for (const Ref<SceneObject>& part : _cutterParts)
            MoveTo(*part, part->LocalPosition() + way, cutterAnimDuration)
                .Eased(Ease::Linear)
                .Loops(2, Looping::BackAndForth)
                .Play();
        // A move goes out and back, 2 * 0.05 = 0.1 s at the default duration, so the wait is 0.2
        // s. It is never shorter than the move, so the next round starts from parts at rest and
        // they do not drift.
        co_await Delay(std::max(0.2f, 2 * cutterAnimDuration));
    }
}

// Holds its own Ref, so sawdust that OnParticleStart makes during the ten frames is left alone.
Task<> SawmillAnimationController::RemoveSawdustAsync(Ref<SceneObject> sawdust) {
    co_await Frames(10);
    if (sawdust) sawdust->Destroy();
}

}  // namespace Ombrel::Tuppet
