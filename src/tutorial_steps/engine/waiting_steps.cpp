// The steps that hold a script until something has happened.
#include "balance/engine/missions/filter_public_scheme.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "flow/engine/tutorial/lost_window.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/records/json.h"
#include "net/engine/socket/socket_service.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/window_watch.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Engine {
namespace {

// AwaitWindowOpenTutorialCommand adds this limit to the one below: a window that neither opens nor
// queues is given up after about 1 + 5 = 6 seconds.
constexpr double SecondsToBegin = 5;
constexpr double SecondsInTheQueue = 1;

/// Sets the blocker, and leaves it so for the steps that follow.
class AwaitEventTutorialCommand : public BaseTutorialCommand {
    void Configure() override {
        _eventName = RequiredText("name");
        _timeoutSeconds = Optional("timeout", 999);
        // The raw setting is checked before anything is subscribed or switched, so a missing or
        // non-boolean value stops the step while the blocker is still as it was.
        if (!Setting("toogleClickBlocker") || !Setting("toogleClickBlocker")->IsBool())
            throw std::runtime_error("\"toogleClickBlocker\" has to be true or false");
        // Listening begins here and not in RunAsync, so an event that comes between the two is
        // kept. The |= holds the result when events of other names follow.
        _subscriptions +=
            _signals->On<GameEventSignal>([this](auto& event) { isCompleted |= event.Eventname == _eventName; });
        _blocker->ToggleBlocker(Required<bool>("toogleClickBlocker"));
    }

    Task<int> RunAsync() override {
        // A blocked player with no "timeout" written in the script may be unable to cause the
        // event, so that case takes the fail exit when the wait gives up. With "timeout": 30 the
        // first wait is skipped, and CompletionAsync alone applies the 30 seconds.
        const bool isShutOut = _blocker->IsBlocking() && !Setting("timeout");
        if (isShutOut && !co_await ComesTrueAsync([this] { return isCompleted; })) co_return FailExit();
        co_await CompletionAsync(_timeoutSeconds, "Timeout while waiting for event: " + _eventName);
        co_return SuccessExit();
    }

    std::string _eventName;
    int _timeoutSeconds = 0;
    Inject<ICentralClickBlokerService> _blocker;
};
REGISTER_TYPE(ICommand, AwaitEventTutorialCommand, "AwaitEventTutorialCommand")

class GameEventCompleteCommand : public BaseTutorialCommand {
    void Configure() override {
        _eventName = TextSetting("eventName");
        // Filter values are compared as text, so anything else is turned into its JSON form first:
        // the number 3 becomes "3", and true becomes "true".
        if (const Value* filter = Setting("filter"))
            for (const auto& [name, value] : filter->AsMap())
                _eventFilter.push_back({name, value.IsText() ? value.AsText() : ToJson(value)});
        _subscriptions += _signals->On<GameEventSignal>([this](auto& event) { isCompleted |= Compare(event); });
    }

    Task<int> RunAsync() override {
        co_return co_await ComesTrueAsync([this] { return isCompleted; }) ? SuccessExit() : FailExit();
    }

    bool Compare(const GameEventSignal& event) const {
        // An absent "eventName" leaves the optional empty, which equals no actual name, so no such
        // event completes the step. The event's values are gathered only once the name fits.
        return event.Eventname == _eventName && FilterExtension::Satisfy(_eventFilter, event.GetAll());
    }

    std::optional<std::string> _eventName;
    std::vector<FilterPublicScheme> _eventFilter;
};
REGISTER_TYPE(ICommand, GameEventCompleteCommand, "GameEventCompleteCommand")

class AwaitLocationLoadedTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        // Subscribed before the delay, so that a loading which ends during it is not missed.
        _subscriptions += _signals->On<LocationLoadedSignal>([this] { isCompleted = true; });
        // The delay runs to its end even if the signal comes early: a loading that ends after 2
        // seconds still holds the script for 5.
        co_await Delay(SecondsToBegin);
        // Done without a signal means that the location was loaded before this step began, and no
        // signal is to be expected. A loading still under way passes on to the wait below.
        if (!isCompleted && _locations->LoadingState() == LoadingStatus::Done)
            throw std::runtime_error("Trying to wait for location loading but loading is not in progress");
        co_await CompletionAsync();
        co_return SuccessExit();
    }

    Inject<LocationManager> _locations;
};
REGISTER_TYPE(ICommand, AwaitLocationLoadedTutorialCommand, "AwaitLocationLoadedTutorialCommand")

class TutorialDelayCommand : public BaseTutorialCommand {
    void Configure() override { _milliseconds = Optional("delay", 10); }

    Task<int> RunAsync() override {
        // The division has to be in floating point: the default of 10 gives 0.01 seconds, where
        // whole numbers would give 0.
        co_await Delay(_milliseconds / 1000.0);
        co_return SuccessExit();
    }

    int _milliseconds = 0;
};
REGISTER_TYPE(ICommand, TutorialDelayCommand, "TutorialDelayCommand")

// ---- Windows

struct AwaitedWindow {
    std::string Window;
    // Read by CheckWindowOpenedCommand for its first look alone; the watches take a part of the
    // name regardless.
    bool Substring = false;
    /// What follows begins over the last picture of the window.
    bool Overlap = false;
};
RECORD(AwaitedWindow, Window, Substring, Overlap)

class BaseWindowWaitCommand : public BaseTutorialCommand {
protected:
    void Configure() override { _params = ConfigAs<AwaitedWindow>(); }
    // The braces build the watch directly in the caller's variable. It can't be copied, and its
    // signal handlers keep its address.
    WindowWatch Watch() const { return {_params.Window, WindowWatch::Match::PartOfName}; }

    AwaitedWindow _params;
    Inject<ICentralClickBlokerService> _blocker;
};

class AwaitWindowOpenTutorialCommand : public BaseWindowWaitCommand {
    Task<int> RunAsync() override {
        if (Optional("disableBlocker", false)) FreePlayer();

        const WindowWatch watch = Watch();
        // A window open at the start counts even if it closes soon after. One that opens later is
        // remembered by the watch, so a short appearance between two checks is not lost.
        const auto hasOpened = [&watch, wasOpen = watch.IsOpen()] { return wasOpen || watch.HasOpened(); };
        // It may wait behind another window, which only the player can close.
        if (!co_await Until(hasOpened, SecondsInTheQueue) && watch.IsQueued()) FreePlayer();
        // Without the server, another window tells the player why this one does not come.
        if (Optional("needsServer", false) && !_socket->Connected() && !hasOpened()) co_return FailExit();
        // A window that is on its way after the second wait gets no further time limit, since its
        // turn may depend on the player. The wait ends when it opens or drops out of the queue,
        // and the latter leads to the throw below.
        if (!co_await Until(hasOpened, SecondsToBegin) && watch.IsOpenOrQueued()) {
            FreePlayer();
            co_await Until([&] { return hasOpened() || !watch.IsOpenOrQueued(); });
        }
        if (!hasOpened()) throw LostWindow("Window was not opened or queued before timeout");
        co_return SuccessExit();
    }

    void FreePlayer() {
        // Several places may ask for this in one run; the exchange lets only the first reach the
        // blocker, and leaves the mark that CleanUp reads.
        if (!std::exchange(_hasFreedPlayer, true)) _blocker->ToggleBlocker(false);
    }

    void CleanUp() override {
        // A step that never freed the player leaves the blocker as it found it.
        if (_hasFreedPlayer) _blocker->ToggleBlocker(true);
    }

    bool _hasFreedPlayer = false;
    Inject<SocketService> _socket;
};
REGISTER_TYPE(ICommand, AwaitWindowOpenTutorialCommand, "AwaitWindowOpenTutorialCommand")

/// The player is free to use the window meanwhile.
class AwaitWindowCloseTutorialCommand : public BaseWindowWaitCommand {
    Task<int> RunAsync() override {
        _focus->Disable();
        Lead(false);
        const WindowWatch watch = Watch();
        constexpr auto Complaint = "Awaiting for window close while it is not queued or opened";
        // With Overlap the step ends as soon as the window begins to close, otherwise when its
        // closed signal has come. Either way the window has one frame to be open or queued, or the
        // complaint is thrown.
        co_await (_params.Overlap ? watch.ClosingAsync(1, Complaint) : watch.ClosedAsync(1, Complaint));
        co_return SuccessExit();
    }

    void CleanUp() override { Lead(true); }

    // Focus button and blocker are switched together: false hands control to the player, true
    // takes it back in CleanUp.
    void Lead(bool isLed) {
        _focus->ToggleFocusButtonInteraction(isLed);
        _blocker->ToggleBlocker(isLed);
    }

    Inject<ITutorialFocusService> _focus;
};
REGISTER_TYPE(ICommand, AwaitWindowCloseTutorialCommand, "AwaitWindowCloseTutorialCommand")

/// A fork: the fail exit is for a window that is neither open nor on its way.
class CheckWindowOpenedCommand : public BaseWindowWaitCommand {
    Task<int> RunAsync() override {
        if (_windows->IsWindowOpened(_params.Window, _params.Substring)) co_return SuccessExit();
        const WindowWatch watch = Watch();
        if (!watch.IsQueued()) co_return FailExit();
        // There is no time limit. A queued window either opens or leaves the queue, and the look
        // after this wait tells which exit to take.
        co_await Until([&] { return watch.IsOpen() || !watch.IsQueued(); });
        co_return watch.IsOpen() ? SuccessExit() : FailExit();
    }

    Inject<IWindowManager> _windows;
};
REGISTER_TYPE(ICommand, CheckWindowOpenedCommand, "CheckWindowOpenedCommand")

}  // namespace
}  // namespace Ombrel::Engine
