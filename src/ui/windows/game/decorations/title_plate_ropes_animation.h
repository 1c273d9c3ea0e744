#pragma once

#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// A title plate that drops on its ropes and swings out. Showing and hiding replace each other.
class TitlePlateRopesAnimation : public Component {
public:
    void SetStartPosition(Vec2 position);
    void SetStartScale(Vec2 scale);

    /// Delays are seconds.
    void ShowTitlePlate(float delay);
    void HideTitlePlate(float delay);

private:
    Tween Swing(float degrees, float seconds) const;

    Ref<SceneObject> _titlePlate, _bgLeft, _bgRight, _title;
    Tween _motion;

    RECORD_FRIEND(TitlePlateRopesAnimation);
};
RECORD_KEYS(TitlePlateRopesAnimation, (_titlePlate, "titlePlate"), (_bgLeft, "bgLeft"), (_bgRight, "bgRight"),
            (_title, "title"))

}  // namespace Ombrel::Tuppet
