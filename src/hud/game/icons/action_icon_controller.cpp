/*
 * Makes an offer's icon from a template and runs its countdown. `Make` creates the view and
 * returns its component; the caller then has to call `Init`, which sets the tap's action and
 * starts the timer. The timer is stopped when the component is destroyed.
 */
#include "hud/game/icons/action_icon_controller.h"

#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/wiring/container.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/components/engine/layout/rich_text_curving_tool.h"

namespace Ombrel::Tuppet {

COMPONENT(ActionIconController)

ActionIconController* ActionIconController::Make(const std::string& iconPath, SceneObject& parent) {
    SceneObject* view = Inject<ViewTemplates>()->Instantiate(iconPath, parent);
    auto* icon = view ? view->Get<ActionIconController>() : nullptr;
    if (!icon) Log::Error("An offer has no icon \"{0}\"", iconPath);
    return icon;
}

void ActionIconController::Init(DateTime endDate, std::function<void()> onClick) {
    _button->SetOnlyListener(std::move(onClick));
    const int now = _time->CurrentTime();
    const auto seconds = static_cast<int>(endDate.UnixSeconds() - now);
    // An offer that has already ended counts from zero: with an end of 1000 and a clock at 1060,
    // the difference of -60 becomes 0.
    _timer.Start(
        now, std::max(seconds, 0),
        [this](int left) {
            _timerField->SetText(_timeConvert->SecondsToStringLocalized(left, true));
            if (_curvingTool) _curvingTool->RebuildMesh();
        },
        nullptr, nullptr);
}

}  // namespace Ombrel::Tuppet
