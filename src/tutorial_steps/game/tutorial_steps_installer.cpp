#include "tutorial_steps/game/tutorial_steps_installer.h"

#include "kit/base/wiring/container.h"
#include "tutorial_steps/engine/reminder_focus.h"

namespace Ombrel::Tuppet {

void InstallTutorialSteps(Container& container) { container.Bind<ReminderFocus>(); }

}  // namespace Ombrel::Tuppet
