#pragma once

#include <functional>

#include "kit/base/wiring/event.h"

namespace Ombrel::Kit {

/// The life cycle of the program. A minimised or hidden window counts as paused; nothing is raised at a cold start.
/// Listeners run to their end before the program may be stopped, so they can save.
class AppEvents {
public:
    Event<bool> PauseChanged;
    Event<bool> FocusChanged;
    Event<> Quitting;
    /// No frames run during a pause; this comes about once a second in their place.
    Event<> StillPaused;

    bool IsPaused() const { return _isPaused; }
    bool IsQuitRequested() const { return _isQuitRequested; }

    /// The program ends after the current frame.
    void RequestQuit() { _isQuitRequested = true; }

    /// The player has closed the window. It stays if there is a `MayClose`, and that says no.
    void CloseWindow() {
        if (!MayClose || MayClose()) RequestQuit();
    }
    std::function<bool()> MayClose;

    /// For the window system and for tests. Only a change is reported.
    void SetPaused(bool isPaused);
    void SetFocus(bool hasFocus);

    /// Reports the end: a pause first, as phones do, so that whatever is saved on pause is saved on exit too.
    void AnnounceQuit();

private:
    bool _isPaused = false;
    bool _hasFocus = true;
    bool _isQuitRequested = false;
};

}  // namespace Ombrel::Kit
