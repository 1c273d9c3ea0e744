#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// A station on a line of progress: empty, or full with a check mark.
class ProgressBarDotComponent : public Component {
public:
    struct Params {
        SpriteRef EmptyView;
        SpriteRef FullView;
        bool IsFull = false;
        std::function<void()> OnClick;
    };

    void Setup(Params params);

    // These three do nothing before `Setup`. Only `DoFull` animates: a bump, and then the check mark pops up.
    void SetFull(bool isFull);
    void DoFull();
    void DoEmpty() { SetFull(false); }

    void PlayBumpAnimation();

    /// Fades over to the full picture for a direction above 0, else to the empty one. The tween is playing.
    Tween DoValue(int direction);

private:
    void OnCreate() override;
    bool IsFull() const { return _params && _params->IsFull; }
    Tween Bump(SceneObject& object, float peak, float rest) const;

    Ref<Image> _emptyView;
    Ref<Image> _fullView;
    Ref<Button> _button;  // may be missing
    float _bumpDownScale = 0.8f;
    float _bumpDownTime = 0.5f;
    float _bumpUpScale = 1;
    float _bumpUpTime = 0.5f;
    Ease _scaleUpEaseType = DefaultEase;
    Ease _scaleDownEaseType = DefaultEase;
    Ref<SceneObject> _checkMark;
    float _animDuration = 0.5f;

    std::optional<Params> _params;
    Tween _bumpAnimation;

    RECORD_FRIEND(ProgressBarDotComponent);
};
RECORD(ProgressBarDotComponent, _emptyView, _fullView, _button, _bumpDownScale, _bumpDownTime, _bumpUpScale,
       _bumpUpTime, _scaleUpEaseType, _scaleDownEaseType, _checkMark, _animDuration)

}  // namespace Ombrel::Tuppet
