#pragma once

#include "kit/canvas/label.h"
#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Tuppet {

/// Pops up the speech bubble in which a character speaks, or names a level.
class MessageBubbleController {
public:
    explicit MessageBubbleController(SceneObject& bubble, Ref<Label> text = nullptr) : _bubble(bubble), _text(text) {}

    void Show() {
        _popUp.Kill();
        _popUp = ScaleTo(*_bubble, {1, 1}, 0.3f).Eased(Ease::OutBack).After(0.1f).Play();
    }
    void Hide() {
        _popUp.Kill();
        _bubble->SetLocalScale({});
    }
    void ChangeLevelText(std::string_view text) { _text->SetText(text); }

private:
    Ref<SceneObject> _bubble;
    Ref<Label> _text;
    Tween _popUp;
};

}  // namespace Ombrel::Tuppet
