/*
 * Plays tutorials one at a time, each a script of steps that are run as commands. Signals lead to
 * `Run`, which opens a tutorial in `_model`; `LaunchAsync` then waits until the screen is free,
 * and `PlayFromAsync` runs step after step, each giving the offset to the next. The step reached
 * is kept in `_model`, so `ResumeAsync` can go on after the loading screen from the last safe
 * step. A lost window leads back to that step too, while other errors go to `HandleFailure`.
 * `CloseActiveTutorial` undoes the tutorial's state and launches the next in the queue.
 */
#include "flow/engine/tutorial/tutorial_manager.h"

#include "balance/engine/progress/tutorials_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/value_reading.h"
#include "economy/engine/levels/base_level_manager.h"
#include "flow/engine/commands/command_service.h"
#include "flow/engine/tutorial/lost_window.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/canvas/canvas.h"
#include "kit/device/input.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/crashes/crash_reports.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/runtime_model_provider.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Engine {
namespace {

constexpr int FramesBetweenSteps = 5;
// An offset meant to leave the script: `PlayFromAsync` clamps it to the end, and the next round
// closes the lesson.
constexpr int PastTheEnd = 9999;
/// From one step. What has not come by then never will, and the lesson must not hold the player.
constexpr int MostReturns = 2;
/// Of a main lesson. In a sound balance no step fails. In another one might fail for ever, and hold the player.
constexpr int MostFailures = 6;
constexpr std::size_t LongestReportedError = 254;
/// Under which a step names the window that it deals with.
constexpr std::array WindowSettings{"window", "Window"};
// The pause before a failed step is tried again doubles from 0.5 over 1, 2 and 4 to 8 seconds.
constexpr double FirstRetrySeconds = 0.5, LongestRetrySeconds = 8;

using Script = std::vector<TutorialCommandScheme>;

GameEventSignal EventOf(std::string_view name, const std::string& tutorialId) {
    return GameEventSignal(name).Add(EventParams::ID, tutorialId);
}

int LastSafeStep(const Script& script, int reached) {
    // With safe steps 0 and 3, a reached step 5 leads to 3. Step 0 is taken even if it is not
    // safe, and an empty script gives 0.
    int index = std::min(reached, static_cast<int>(script.size()) - 1);
    while (index > 0 && !script[index].Safe) --index;
    return std::max(index, 0);
}

/// Counts characters, so that none is cut in two.
std::string Shortened(const std::string& text) {
    std::size_t characters = 0;
    // In UTF-8 the bytes after a character's first have the form 10xxxxxx and are not counted. The
    // text ends before the first byte of character 255.
    const auto isTooFar = [&](char byte) { return (byte & 0xC0) != 0x80 && ++characters > LongestReportedError; };
    return {text.begin(), std::ranges::find_if(text, isTooFar)};
}

}  // namespace

TutorialManager::TutorialManager() {
    // Already here, so that a HUD announced before `InitializeAsync` is noticed too.
    _subscriptions += _signals->On<HudInitializedSignal>([this](auto& signal) { HudController = signal.Controller; });
}

BootDependencies TutorialManager::Dependencies() const { return DependsOn<RuntimeModelProvider, SyncManager>(); }

Task<> TutorialManager::InitializeAsync() {
    _model->Forget([this](const std::string& id) { return !(*_balance)[id]; });
    // Earlier versions left no note of it.
    for (const std::string& id : _model->Steps().Keys())
        if (!IsActiveTutorial(id) && HasReachedLastStep(id)) _model->SetCompleted(id);
    _subscriptions += _signals->On<InvokeTriggerSignal>([this](const InvokeTriggerSignal& signal) {
        for (const TriggerEntity& entity : signal.Entities)
            if (entity.Collection == "tutorials") Run(entity.Item, signal.State);
    });
    _subscriptions +=
        _signals->On<StartTutorialSignal>([this](auto& signal) { Run(signal.TutorialId, TriggerState::OPEN); });
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] { OnLoadingScreenClosed(); });
    co_return;
}

void TutorialManager::Dispose() {
    // Signals first, so that none starts a tutorial again. `_model` keeps the active one, which
    // can then be resumed.
    _subscriptions.Clear();
    _playing.Clear();
}

bool TutorialManager::IsActiveTutorial(std::string_view tutorialId) const { return _model->Active() == tutorialId; }

bool TutorialManager::TutorialCompleted(std::string_view tutorialId) const { return _model->IsCompleted(tutorialId); }

bool TutorialManager::HasReachedLastStep(const std::string& tutorialId) const {
    const std::vector<int>* history = _model->Steps().Find(tutorialId);
    const TutorialPublicScheme* tutorial = (*_balance)[tutorialId];
    // The history notes steps when they are entered: for a script of 5 it must end with 4. A
    // lesson broken off earlier is thus not taken for completed.
    return tutorial && history && !history->empty() && history->back() + 1 == std::ssize(tutorial->Script);
}

// ---- Beginning

void TutorialManager::Run(const std::string& id, TriggerState state) {
    if (!(*_balance)[id]) return;
    // A close signal for a tutorial that is not the active one does nothing here. Closing works
    // even where tutorials are skipped; only opening is held back by that.
    if (state == TriggerState::CLOSE && IsActiveTutorial(id)) CloseActiveTutorial();
    if (state != TriggerState::OPEN || (_debugOptions.TryGet() && _debugOptions->SkipsTutorials)) return;
    if (!_model->Open(id)) return;
    // One that was taken back may still wait for its turn.
    _playing.Clear();
    _playing.Start(LaunchAsync(ActiveTutorial()));
}

void TutorialManager::OnLoadingScreenClosed() {
    // A tutorial that still waits in `LaunchAsync` is in `_playing` too, so it is not started
    // twice.
    if (!_playing.IsEmpty() || TutorialState == TutorialStates::InProcess) return;
    // Some may wait behind one that the balance has dropped.
    if (!_model->IsRunning()) return LaunchNextInQueue();
    // Active in `_model` but not playing: it was left unfinished, so it goes on from its saved
    // step.
    _playing.Start(ResumeAsync(ActiveTutorial()));
}

void TutorialManager::LaunchNextInQueue() {
    if (_model->TryOpenNextTutotial()) _playing.Start(LaunchAsync(ActiveTutorial()));
}

// One that a newer balance has dropped meanwhile has no steps, and so ends at once.
TutorialManager::Tutorial TutorialManager::ActiveTutorial() const {
    static const TutorialPublicScheme empty;
    const TutorialPublicScheme* scheme = (*_balance)[*_model->Active()];
    return {*_model->Active(), scheme ? *scheme : empty};
}

Task<> TutorialManager::LaunchAsync(Tutorial tutorial) {
    if (_levels->IsNeedLevelUp() && _extraLocations->HasAnActiveLocation()) {
        TutorialState = TutorialStates::WaitingForLevelUp;
        co_await Until([this] { return !_levels->IsNeedLevelUp(); });
    }
    const ScreenGuest guest = IsAboutVisit(tutorial) ? ScreenGuest::VisitLesson : ScreenGuest::Lesson;
    co_await _screen->TurnOf(guest, [&] { return !_locations->KeepsOut(guest) && IsAboutOpenWindow(tutorial); });
    // Whoever has asked for it may have taken it back meanwhile.
    if (!IsActiveTutorial(tutorial.Id)) co_return LaunchNextInQueue();
    // The next visit brings it again.
    if (guest == ScreenGuest::VisitLesson && _locations->Mode() == LocationMode::Home) co_return CloseActiveTutorial();

    _oneFinger = _input->KeepToOneFinger();
    EnterTutorialState();
    Log::Message("<color=cyan>Start tutorial - {0}</color>", tutorial.Id);
    _signals->FireGuarded(EventOf(BaseGameEvents::TutorialOpened, tutorial.Id));
    if (!tutorial.Scheme.SendAnalytics)
        _signals->FireGuarded(EventOf(BaseGameEvents::AnalyticSecondTutorialOpened, tutorial.Id));
    if (!IsActiveTutorial(tutorial.Id)) co_return;
    InitializeUi();
    co_await PlayFromAsync(tutorial, 0);
}

bool TutorialManager::IsAboutVisit(const Tutorial& tutorial) const {
    return std::ranges::any_of(tutorial.Scheme.Script, [](const TutorialCommandScheme& step) {
        return TryGetValue<bool>(step.Config, "visiting").value_or(false);
    });
}

// Opening it may be what has brought the lesson.
bool TutorialManager::IsAboutOpenWindow(const Tutorial& tutorial) const {
    const IWindowController* top = _windows->GetTopWindow();
    return top && std::ranges::any_of(tutorial.Scheme.Script, [&](const TutorialCommandScheme& step) {
               return std::ranges::any_of(WindowSettings, [&](const char* setting) {
                   // Part of the name is enough: a step's "Shop" fits an object named
                   // "ShopWindow".
                   const Value* name = step.Config.Find(setting);
                   return name && name->IsText() && top->Object().Name().contains(name->AsText());
               });
           });
}

// Unlike `LaunchAsync` it waits for no turn and does not announce the opening again.
Task<> TutorialManager::ResumeAsync(Tutorial tutorial) {
    EnterTutorialState();
    InitializeUi();

    co_await Frames(FramesBetweenSteps);
    const int index = co_await ReturnToSafeStepAsync(tutorial, _model->Step());
    co_await PlayFromAsync(tutorial, index);
}

Task<int> TutorialManager::ReturnToSafeStepAsync(const Tutorial& tutorial, int reached) {
    const Script& script = tutorial.Scheme.Script;
    const int index = LastSafeStep(script, reached);
    const TutorialCommandScheme waitForWindows{.Command = "WaitCloseAllWindow"};
    // No step of the script has the index -1, so windows lost here are counted apart from those of
    // the steps.
    co_await RunStepAsync(tutorial, waitForWindows, -1);
    for (const int offset : script.empty() ? std::vector<int>() : script[index].Dependency) {
        // Dependencies are offsets from the safe step: with -2, step 6 has step 4 run before it.
        // Those that fall outside the script are left out.
        const int needed = index + offset;
        if (needed >= 0 && needed < std::ssize(script)) co_await RunStepAsync(tutorial, script[needed], needed);
    }
    co_return index;
}

// Also what waits for its turn. Windows that were asked for before the lesson go on waiting for its end.
void TutorialManager::CloseLessonWindows() {
    // Over a copy, as the signal's listeners may change the queue meanwhile.
    for (const auto& item : std::vector(_windows->Model().WindowQueue))
        if (item->QueuedWhileTutorial) _signals->FireGuarded(CloseWindowSignal{item->WindowName});
    _signals->FireGuarded<CloseAllWindowsSignal>();
}

void TutorialManager::EnterTutorialState() {
    TutorialState = TutorialStates::InProcess;
    // All counts start anew with each run, also when a lesson is resumed, so a restart gives it
    // its full number of tries.
    _lastEndedStep = -1;
    _returns.clear();
    _failures = 0;
    _retrySeconds = FirstRetrySeconds;
    _signals->FireGuarded(ChangeGameStateSignal{GameState::Tutorial});
}

void TutorialManager::InitializeUi() { _ui->Initialize(_windows->GUITransform(), _windows->GUI().Object()); }

// ---- Steps

Task<> TutorialManager::PlayFromAsync(const Tutorial& tutorial, int index) {
    const Script& script = tutorial.Scheme.Script;
    bool hasBegunEarly = false;
    while (IsActiveTutorial(tutorial.Id)) {
        _signals->FireGuarded(SetHudStateSignal{{HudGroup::None}});
        co_await Frames(FramesBetweenSteps);
        co_await AnsweredAsync();
        Log::Message("<color=cyan>Step: {0}</color>", index);
        if (index >= std::ssize(script)) {
            // An offset like `PastTheEnd` leads here from any step, but only a lesson that has
            // entered its last step is noted as completed.
            if (HasReachedLastStep(tutorial.Id)) _model->SetCompleted(tutorial.Id);
            co_return CloseActiveTutorial();
        }

        _ui->NextCommand();
        // A safe step begun together with the one before is in the history already, so `EnterStep`
        // denies that it is new. The flag makes up for that once, and `ReportStep` still gets it.
        const bool isNew = EnterStep(index) || std::exchange(hasBegunEarly, false);
        const std::optional<int> offset = co_await RunStepAsync(tutorial, script[index], index);
        if (!IsActiveTutorial(tutorial.Id)) co_return;
        if (!offset) {
            co_await AnsweredAsync();
            CloseLessonWindows();
            index = co_await ReturnToSafeStepAsync(tutorial, index);
            continue;
        }
        // Also set after a failure that gave an offset, which lets `HandleFailure` notice when the
        // same step fails again.
        _lastEndedStep = index;
        if (isNew) ReportStep(tutorial, index);
        // Keeps the index from 0 to the script's size. In a script of 10 at step 3, an offset of
        // -5 leads to 0 and `PastTheEnd` to 10.
        index += std::clamp(*offset, -index, static_cast<int>(script.size()) - index);
        // Together with the deed, so that a restart does not ask for it again.
        hasBegunEarly = index < std::ssize(script) && script[index].Safe && EnterStep(index);
    }
}

// Such a window holds others back, so steps would give up on theirs one after the other.
Task<> TutorialManager::AnsweredAsync() {
    if (_windows->AwaitsAnswer()) co_await Until([this] { return !_windows->AwaitsAnswer(); });
}

bool TutorialManager::EnterStep(int index) {
    const bool isNew = !_model->HasStep(index);
    if (isNew) _retrySeconds = FirstRetrySeconds;
    if (isNew || _model->Step() != index) _model->SetStep(index);
    return isNew;
}

Task<std::optional<int>> TutorialManager::RunStepAsync(const Tutorial& tutorial, const TutorialCommandScheme& step,
                                                       int index) {
    // Failures are noted in the handlers and dealt with after them, as C++ allows no `co_await`
    // inside a handler.
    std::string error;
    bool isWindowLost = false;
    try {
        const auto command =
            _commands->CreateTutorialCommandByKey(step.Command, {{"config", step.Config}, {"flow", step.Flow}});
        if (!command) throw std::runtime_error(step.Command + " is no step of a tutorial");
        Log::Message("<color=cyan>Launch command: {0}</color>", step.Command);
        const int offset = co_await command->LaunchStepAsync();
        Log::Message("<color=cyan>Command complete, next: {0}</color>", offset);
        co_return offset;
    } catch (const LostWindow& lost) {
        error = lost.what();
        isWindowLost = true;
    } catch (const VainDeed& deed) {
        Log::Message("The lesson ends: {0}", deed.what());
        CloseLessonWindows();
        co_return PastTheEnd;
    } catch (...) {
        error = MessageOf(std::current_exception());
    }

    // Behind a window that must be answered, a step can only fail.
    if (_windows->AwaitsAnswer() || (isWindowLost && _returns[index]++ < MostReturns)) {
        Log::Message("<color=cyan>Going back for a window: {0}</color>", error);
        co_return std::nullopt;
    }

    // What fails again and again must not fill the log and the saved history.
    const int offset = HandleFailure(tutorial, step, index, error);
    // Only for an offset that repeats the step or goes back; `std::exchange` gives the present
    // pause and stores the doubled one.
    if (offset <= 0) co_await Delay(std::exchange(_retrySeconds, std::min(2 * _retrySeconds, LongestRetrySeconds)));
    co_return offset;
}

int TutorialManager::HandleFailure(const Tutorial& tutorial, const TutorialCommandScheme& step, int index,
                                   const std::string& error) {
    Log::Error("Exception in command {0}. TutorialID: {1}. CommandIndex: {2} \n {3}", step.Command, tutorial.Id, index,
               error);
    const bool isMain = tutorial.Scheme.SendAnalytics;
    // A step that fails several times in a row is sent to the crash reports and as an event only
    // the first time.
    if (index != _lastEndedStep) {
        if (CrashReports* reports = _crashReports.TryGet()) reports->RecordException(error);
        const auto name = isMain ? BaseGameEvents::MainTutorialException : BaseGameEvents::SecondTutorialException;
        _signals->FireGuarded(
            EventOf(name, tutorial.Id).Add(EventParams::Stage, index).Add(EventParams::State, Shortened(error)));
    }
    // Main lessons survive five failures in all, whatever the steps: they go on by the flow's
    // "fail", or without it try the same step again. The sixth ends them, as the first does for
    // other lessons.
    if (isMain && ++_failures < MostFailures) return TryGetValue<int>(step.Flow, "fail").value_or(0);

    _signals->FireGuarded<CloseAllWindowsSignal>();
    return PastTheEnd;
}

void TutorialManager::ReportStep(const Tutorial& tutorial, int index) {
    _signals->FireGuarded(EventOf(BaseGameEvents::TutorialStep, tutorial.Id).Add(EventParams::TutorialStep, index));
    const TutorialCommandScheme& step = tutorial.Scheme.Script[index];
    if (!step.SendToAnalytics) return;
    const auto name = tutorial.Scheme.SendAnalytics ? BaseGameEvents::AnalyticMainTutorialStep
                                                    : BaseGameEvents::AnalyticSecondTutorialStep;
    _signals->FireGuarded(EventOf(name, tutorial.Id).Add(EventParams::TutorialStep, step.AnalyticsStepID));
}

// ---- The end

void TutorialManager::CloseActiveTutorial() {
    // The signals below may lead here again while the model still counts the tutorial as running;
    // the flag stops that second call.
    if (!_model->IsRunning() || std::exchange(_isClosing, true)) return;
    const std::string id = *_model->Active();

    // First of all, so that the running step cleans up while the tutorial's layer is still there.
    _playing.Clear();
    _oneFinger.Reset();
    TutorialState = TutorialStates::None;
    _signals->FireGuarded(ChangeGameStateSignal{GameState::Default});
    Log::Message("<color=cyan>Complete tutorial - {0}</color>", id);
    // Fired also for a lesson that was broken off; it is `SetCompleted` that marks one as
    // completed in `_model`.
    _signals->FireGuarded(EventOf(BaseGameEvents::TutorialCompleted, id));
    _model->Close();
    _isClosing = false;

    _commands->ClearActiveTutorialCommands();
    _ui->Release();
    // After `Release`, so that this does not take away the layer of the tutorial that begins here.
    LaunchNextInQueue();
    _signals->FireGuarded(ChangeCameraStateSignal().SetForcedNoneState());
}

}  // namespace Ombrel::Engine
