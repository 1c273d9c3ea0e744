#pragma once

#include "core/engine/time/countdown.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/label.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class RichTextCurvingTool;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The icon of a timed offer: its picture, and the time that is left. Its templates lie in `Actions/`.
class ActionIconController : public Component {
public:
    /// Makes the icon of this template below `parent`. Null, with an error in the log, when there is none.
    static ActionIconController* Make(const std::string& iconPath, SceneObject& parent);

    void Init(DateTime endDate, std::function<void()> onClick);

private:
    void OnDestroy() override { _timer.Stop(); }

    Ref<Label> _timerField;
    Ref<RichTextCurvingTool> _curvingTool;  // optional
    Ref<Button> _button;

    Countdown _timer;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(ActionIconController);
};
RECORD(ActionIconController, _timerField, _curvingTool, _button)

}  // namespace Ombrel::Tuppet
