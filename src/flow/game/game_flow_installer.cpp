/*
 * Registers this game's analysis, dialog, daily-task and tutorial services in the container; it
 * makes bindings and nothing more.
 */
#include "flow/game/game_flow_installer.h"

#include "flow/game/analysis/complex_analysis_manager.h"
#include "flow/game/daily_tasks/daily_tasks_manager.h"
#include "flow/game/dialogs/dialog_manager.h"
#include "flow/game/tutorial/tutorial_ui_service.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallGameFlow(Container& container) {
    container.Bind<ComplexAnalysisManager>();
    container.Bind<DialogManager>();
    container.Bind<DailyTasksManager>();
    // One service stands behind all four interfaces, because they work on the same layer and its
    // overlays.
    container.Bind<TutorialUIService>()
        .As<ITutorialUIService>()
        .As<ICentralClickBlokerService>()
        .As<ITutorialFocusService>()
        .As<ITutorialUIReplicatorService>();
}

}  // namespace Ombrel::Tuppet
