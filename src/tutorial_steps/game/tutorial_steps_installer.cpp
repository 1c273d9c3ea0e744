/*
 * Binds the reminder focus and the opening film in the container, from which the tutorial's steps
 * can get them.
 */
#include "tutorial_steps/game/tutorial_steps_installer.h"

#include "kit/base/wiring/container.h"
#include "tutorial_steps/engine/reminder_focus.h"
#include "tutorial_steps/game/opening_film.h"

namespace Ombrel::Tuppet {

void InstallTutorialSteps(Container& container) {
    container.Bind<ReminderFocus>();
    container.Bind<OpeningFilm>();
}

}  // namespace Ombrel::Tuppet
