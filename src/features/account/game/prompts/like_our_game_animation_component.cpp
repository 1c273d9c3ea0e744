/*
 * Lays the pieces of the window out where they enter from, tweens them into place, and on closing
 * sends most of them back the way they came. The tweens go through one helper that keeps them in a
 * shared list, so that a reset or a closing can stop whatever still runs. The title plate and the
 * stars are animated by components of their own and are only told when to start. Opening begins
 * with a reset, so it does not depend on the state in which the last closing left the pieces.
 */
#include "kit/animation/state_animator.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"
#include "ui/windows/game/decorations/title_plate_ropes_animation.h"

namespace Ombrel::Tuppet {

/// The entrance of the rating prompt: the view draws back from a close-up, the title drops in, and the answers jump up.
class LikeOurGameAnimationComponent : public BaseWindowAnimationComponent {
public:
    void ForcedClose() override { Object().SetLocalScale({}); }

    void Reset() override {
        // Comes first, since a tween that still runs would pull the pieces away from the places
        // set below.
        StopMotions();
        // Undoes the scale that ForcedClose leaves on the whole window.
        Object().SetLocalScale(Whole);
        Put(*_background, {}, 1.5f);
        _background->GetOrAdd<OpacityGroup>().SetAlpha(0);
        Put(*_characters, {0, CharactersAway}, 6);
        Put(*_explorer, ExplorerAway, 1.5f);
        _titlePlate->SetStartPosition({0, 543});
        _titlePlate->SetStartScale(Whole);
        Put(*_likeButton, {150, ButtonsAway});
        Put(*_dislikeButton, {-150, ButtonsAway});
        _leftCloud->SetLocalPosition({-600, -200});
        _rightCloud->SetLocalPosition({500, -270});
        for (const Ref<SceneObject>& piece : {_closeButton, _stars, _lamp, _rays, _circles}) piece->SetActive(false);
    }

private:
    static constexpr Vec2 Whole{1, 1};
    static constexpr Vec2 ExplorerAway{-380, -250};
    static constexpr float CharactersAway = -2800;
    static constexpr float ButtonsAway = -530;

    Task<> AnimateOpenAsync() override {
        Reset();
        // Brings the background from the 1.5 scale and zero opacity of Reset to full size and full
        // opacity within two seconds.
        MoveScene(1, 1, 0);
        Move(*_characters, {0, -365}, 1, 2, 0);
        Move(*_explorer, {}, 1, 1.35f, 0.65f);
        _titlePlate->ShowTitlePlate(1.5f);
        // The answers jump one after the other: this one starts at 2 s, the other at 2.1 s, and
        // each needs 0.4 s to land.
        Jump(*_dislikeButton, -290, 2);
        Jump(*_likeButton, -290, 2.1f);
        // The pulse starts at 2.4 s, while the button is still landing until 2.5 s. The two do not
        // disturb each other, since the jump changes only the height and the pulse only the scale.
        Play(ScaleTo(*_likeButton, Whole * 1.25f, 1)
                 .AtSpeed(1)
                 .Loops(Tween::Endless, Looping::BackAndForth)
                 .After(2.4f));
        // The clouds start from the places set in Reset and cross 3000 units in 1000 seconds,
        // about 3 units a second, in opposite directions. The start values here must follow those
        // in Reset.
        Play(MoveXTo(*_leftCloud, -600 + 3000, 1000));
        Play(MoveXTo(*_rightCloud, 500 - 3000, 1000));

        co_await Delay(1.5f);
        for (const Ref<SceneObject>& piece : {_closeButton, _lamp, _rays, _circles}) piece->SetActive(true);
        // The two waits make 2.5 s, so the stars appear just as the like button lands.
        co_await Delay(1);
        _stars->SetActive(true);
        _stars->Get<StateAnimator>()->PlayState("Start");
    }

    Task<> AnimateCloseAsync(bool disable) override {
        // The pulse never ends by itself and the clouds drift for many minutes, so they have to be
        // stopped before the exit moves the same pieces.
        StopMotions();
        _closeButton->SetActive(false);
        _lamp->SetActive(false);
        _stars->Get<StateAnimator>()->PlayState("End");
        // The pulse may have been stopped halfway, at any scale up to 1.25.
        _likeButton->SetLocalScale(Whole);
        Jump(*_dislikeButton, ButtonsAway, 0);
        Jump(*_likeButton, ButtonsAway, 0.1f);
        Move(*_characters, {0, CharactersAway}, 6, 2, 0.3f);
        Move(*_explorer, ExplorerAway, 1.5f, 1.35f, 0.3f);
        MoveScene(1.5f, 0, 0.3f);
        _titlePlate->HideTitlePlate(0.3f);

        co_await Delay(0.5f);
        _rays->SetActive(false);
        _circles->SetActive(false);
        // Together with the half second above this makes 3 s. The slowest tweens of the exit end
        // at 0.3 + 2 = 2.3 s, so the window is not switched off while they still move.
        co_await Delay(2.5f);
        _stars->SetActive(false);
        if (disable) Object().SetActive(false);
    }

    static void Put(SceneObject& piece, Vec2 place, float scale = 1) {
        piece.SetLocalPosition(place);
        piece.SetLocalScale(Whole * scale);
    }

    void MoveScene(float scale, float alpha, float delay) {
        Play(ScaleTo(*_background, Whole * scale, 2).After(delay));
        Play(FadeTo(*_background->Get<OpacityGroup>(), alpha, 2).After(delay));
    }

    void Move(SceneObject& piece, Vec2 place, float scale, float seconds, float delay) {
        Play(MoveTo(piece, place, seconds).After(delay));
        Play(ScaleTo(piece, Whole * scale, seconds).After(delay));
    }

    void Jump(SceneObject& button, float landing, float delay) {
        // Both halves take 0.2 s: first to the height of -190, then to the landing. The same move
        // therefore serves the entrance, which lands at -290, and the exit, which drops to -530.
        Play(Tween::Sequence().Then(MoveYTo(button, -190, 0.2f)).Then(MoveYTo(button, landing, 0.2f)).After(delay));
    }

    void Play(Tween motion) { _motions.push_back(motion.Play()); }

    void StopMotions() {
        // Taking the list out leaves it empty for the tweens that follow. Finished ones stay in it
        // until then as well.
        for (const Tween& motion : std::exchange(_motions, {})) motion.Kill();
    }

    Ref<SceneObject> _background, _characters, _explorer, _likeButton, _dislikeButton, _leftCloud, _rightCloud;
    Ref<SceneObject> _closeButton, _stars, _lamp, _rays, _circles;
    Ref<TitlePlateRopesAnimation> _titlePlate;
    std::vector<Tween> _motions;

    RECORD_FRIEND(LikeOurGameAnimationComponent);
};
RECORD_DERIVED(LikeOurGameAnimationComponent, BaseWindowAnimationComponent, _background, _characters, _explorer,
               _likeButton, _dislikeButton, _leftCloud, _rightCloud, _closeButton, _stars, _lamp, _rays, _circles,
               _titlePlate)
COMPONENT(LikeOurGameAnimationComponent)

}  // namespace Ombrel::Tuppet
