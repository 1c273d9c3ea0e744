/*
 * Stores each new state before telling the listeners, so they can already ask for it; quitting
 * during a pause fires only the quit.
 */
#include "kit/device/app_events.h"

namespace Ombrel::Kit {

void AppEvents::SetPaused(bool isPaused) {
    if (std::exchange(_isPaused, isPaused) != isPaused) PauseChanged.FireGuarded(isPaused);
}

void AppEvents::SetFocus(bool hasFocus) {
    if (std::exchange(_hasFocus, hasFocus) != hasFocus) FocusChanged.FireGuarded(hasFocus);
}

void AppEvents::AnnounceQuit() {
    SetPaused(true);
    Quitting.FireGuarded();
}

}  // namespace Ombrel::Kit
