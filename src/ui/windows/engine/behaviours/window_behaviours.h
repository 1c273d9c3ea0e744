// The ways in which a window can fit among the others. A request names one by its type, a script by its key.
#pragma once

#include "ui/windows/engine/behaviours/base_window_behaviour.h"

namespace Ombrel::Engine {

/// Waits until no window is open.
class NormalWindowBehaviour : public BaseWindowBehaviour {
public:
    static constexpr auto Key = "NormalBehaviour";
};

/// Opens over the others, and closes with the window from which it was opened.
class PopUpWindowBehaviour : public BaseWindowBehaviour {
public:
    static constexpr auto Key = "PopUpBehaviour";

    bool CanOpenOverOtherWindows() const override { return true; }
    bool GoesWithOpener() const override { return true; }
};

/// Opens over the others and belongs to none of them: for what the player has to see whatever becomes of those, as a
/// reward, and for what comes by itself.
class GuestWindowBehaviour : public BaseWindowBehaviour {
public:
    static constexpr auto Key = "GuestBehaviour";

    bool CanOpenOverOtherWindows() const override { return true; }
    bool TakesDialogsAlong() const override { return false; }
};

/// Waits until no window is open, and closes as soon as another is asked for.
class CowardlyWindowBehaviour : public BaseWindowBehaviour {
public:
    static constexpr auto Key = "CowardlyBehaviour";

    void OtherWindowAddedToQueue() override { RequestClose(); }
};

/// Opens over the others, and closes after the whole seconds of the option "DelayClose", or after one.
class AutoCloseWindowBehaviour : public GuestWindowBehaviour {
public:
    static constexpr auto Key = "AutoCloseBehaviour";
    static constexpr auto DelayOption = "DelayClose";

    Task<> OpenWindowAsync(WindowOpening opening) override;

private:
    Task<> DelayClose();

    TaskScope _countdown;
};

/// Hides the others until it closes. It always closes with its animation and restores the HUD.
class HideOtherWindowBehaviour : public PopUpWindowBehaviour {
public:
    static constexpr auto Key = "HideOtherBehaviour";

    bool GoesWithOpener() const override { return false; }
    Task<> CloseWindowAsync(bool isPlayCloseAnimation, bool showHud) override;

protected:
    Task<> MakeRoomAsync() override;
};

/// Closes the others, but for those that must be answered. Their hooks run, but no `WindowClosedSignal` is fired for
/// them and their views are not released.
class CloseOtherWindowBehaviour : public PopUpWindowBehaviour {
public:
    static constexpr auto Key = "CloseOtherBehaviour";

    bool GoesWithOpener() const override { return false; }

protected:
    Task<> MakeRoomAsync() override;
};

/// Goes to the front of the queue, closes the others, and lets nothing open over it.
class ForcedWindowBehaviour : public CloseOtherWindowBehaviour {
public:
    static constexpr auto Key = "ForcedBehaviour";

    bool AllowOpenWindowsOver() const override { return false; }
    void AddWindowToQueue(WindowManagerModel& model, const OpenWindowSignal& signal, bool tutorialActive) override;
};

/// Closes the others; but of several, the lowest is only hidden until this one closes.
class LeaveLowestWindowBehaviour : public PopUpWindowBehaviour {
public:
    static constexpr auto Key = "LeaveLowestBehaviour";

    bool GoesWithOpener() const override { return false; }
    Task<> CloseWindowAsync(bool isPlayCloseAnimation, bool showHud) override;

protected:
    Task<> MakeRoomAsync() override;
};

}  // namespace Ombrel::Engine
