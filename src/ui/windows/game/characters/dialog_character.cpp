/*
 * Plays a character's skeleton clips and its pops in and out. Two things decide what plays: a flag
 * set while an emotion loops, which holds idling back, and the framing chosen by `Normalize`,
 * which picks between the full idle cycle and a single breathing loop. Scale and fade go through
 * one stored tween, so a new pop replaces the last.
 */
#include "ui/windows/game/characters/dialog_character.h"

#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

namespace {

// Where the pop in starts and the pop out ends.
constexpr float PoppedOutScale = 0.7f;

}  // namespace

COMPONENT(DialogCharacter, StopAnimation)

void DialogCharacter::Release() {
    // Cleared for the next user of the pooled view; left set, it would keep `Idle` from doing
    // anything.
    _playingSpecificAnim = false;
    _pop.Kill();
    Figure().SetTint({1, 1, 1, 1});
}

void DialogCharacter::Normalize(SceneObject& parent, CharacterView view) {
    _idleEnabled = view == CharacterView::Normal;
    const Ref<SceneObject>& anchor = view == CharacterView::Bust ? _bustAnchor : _portraitAnchor;
    Object().SetParent(parent);
    // The whole figure stands at zero, as does a framing whose anchor is missing.
    Object().SetLocalPosition(!_idleEnabled && anchor ? anchor->LocalPosition() : Vec2{});
    Object().SetLocalScale({1, 1});
    Figure().SetAlpha(1);
}

void DialogCharacter::OnEnable() { Idle(); }

void DialogCharacter::PlayAnimation(std::string_view key) {
    const std::string* clip = _emotionAnimations.Find(key);
    if (!clip) return Idle();
    // Stops the idle cycle, which would otherwise put its next clip over the emotion.
    Routines().Clear();
    Figure().Play(*clip, {.Loops = true});
    _playingSpecificAnim = true;
}

void DialogCharacter::StopAnimation() {
    // Has to come before `Idle`, which returns at once while the flag is set.
    _playingSpecificAnim = false;
    Idle();
}

void DialogCharacter::Idle() {
    if (_playingSpecificAnim) return;
    if (_idleEnabled) return StartIdleLoop();
    Routines().Clear();
    Figure().Play(_breathIdleAnimations, {.Loops = true});
}

void DialogCharacter::StartIdleLoop() {
    if (!IsRunning() || _playingSpecificAnim) return;
    Routines().Clear();
    Routines().Start(IdleLoop());
}

Task<> DialogCharacter::IdleLoop() {
    // Of its own, so that looking at a person never changes what the game draws by lot.
    Random random(Index());
    while (true) {
        // `at` throws on an empty list, hence the need for at least one idle clip.
        const std::string idle = _idleAnimations.at(random.Range(0, static_cast<int>(_idleAnimations.size())));
        const std::array cycle{_breathIdleAnimationIn, _breathIdleAnimations, _breathIdleAnimationOut, idle};
        for (const std::string& clip : cycle)
            if (!clip.empty()) co_await EndOf(Figure().Play(clip, {.Loops = false}));
        // Makes each round wait at least once, even if every clip name in it is empty.
        co_await NextFrame();
    }
}

Task<> DialogCharacter::InAnimation(std::optional<Color> color) {
    Object().SetActive(true);
    Object().SetLocalScale({PoppedOutScale, PoppedOutScale});
    Figure().SetTint(color.value_or(Figure().Tint()).WithAlpha(0));
    co_await Pop(1, 1, _inDuration, _inEase);
}

Task<> DialogCharacter::OutAnimation() {
    Object().SetLocalScale({1, 1});
    Figure().SetAlpha(1);
    // On false the object stays on and its tint is left as it is.
    if (!co_await Pop(PoppedOutScale, 0, _outDuration, _outEase)) co_return;
    // Back to white, so that a colour given to one pop in isn't taken up by a later one that names
    // none.
    Figure().SetTint({1, 1, 1, 0});
    Object().SetActive(false);
}

Tween DialogCharacter::Pop(float scale, float alpha, float seconds, Ease ease) {
    // Two running pops would fight over the same scale and alpha. The new one is stored so that
    // `Release` or the next pop can stop it.
    _pop.Kill();
    return _pop = Tween::Sequence()
                      .Then(ScaleTo(Object(), {scale, scale}, seconds).Eased(ease))
                      .With(FadeTo(Figure(), alpha, seconds).Eased(Ease::Linear))
                      .Play();
}

}  // namespace Ombrel::Tuppet
