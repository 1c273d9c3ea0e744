#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/animation/skeleton.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

enum class CharacterView { Normal, Bust, Portrait };

/// A person of the town in a window, beside the `Skeleton` of its object. It idles until it is given an emotion:
/// "Normal", "Tutorial", "Happy", "Sad" or "Surprised".
class DialogCharacter : public Component, public IPoolableView {
public:
    std::string Id() const override { return _characterName; }
    int Index() const override { return Object().Id(); }
    void Release() override;

    /// Places it below `parent`, at full size and opaque. Only the whole figure plays its idle clips.
    void Normalize(SceneObject& parent, CharacterView view = CharacterView::Normal);

    /// Loops the emotion. An unknown one leaves a playing one in its place.
    void PlayAnimation(std::string_view key);
    void StopAnimation();
    void StartIdleLoop();

    /// Pops in, tinted as it is unless told.
    Task<> InAnimation(std::optional<Color> color = {});
    /// Pops out, and switches its object off.
    Task<> OutAnimation();

protected:
    void OnEnable() override;

private:
    Skeleton& Figure() const { return *Ref(Object().Get<Skeleton>()); }
    void Idle();
    Task<> IdleLoop();
    Tween Pop(float scale, float alpha, float seconds, Ease ease);

    std::string _characterName;
    Ref<SceneObject> _bustAnchor;  // each stands where the view goes for that framing; may be missing
    Ref<SceneObject> _portraitAnchor;

    // Clips of the skeleton.
    std::string _breathIdleAnimationIn;  // may be empty, as may the one out
    std::string _breathIdleAnimations;
    std::string _breathIdleAnimationOut;
    std::vector<std::string> _idleAnimations;  // at least one
    OrderedMap<std::string, std::string> _emotionAnimations;

    float _inDuration = 0.35f;
    Ease _inEase = Ease::OutBack;
    float _outDuration = 0.15f;
    Ease _outEase = Ease::InQuad;
    bool _idleEnabled = true;

    bool _playingSpecificAnim = false;
    Tween _pop;

    RECORD_FRIEND(DialogCharacter);
};
RECORD(DialogCharacter, _characterName, _bustAnchor, _portraitAnchor, _breathIdleAnimationIn, _breathIdleAnimations,
       _breathIdleAnimationOut, _idleAnimations, _emotionAnimations, _inDuration, _inEase, _outDuration, _outEase,
       _idleEnabled)

}  // namespace Ombrel::Tuppet
