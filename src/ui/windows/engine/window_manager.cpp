/*
 * Turns window signals into windows that open and close in order. A request enters the model's
 * queue, its view is loaded, and a pass over the queue opens what may open. `_openingInProcess`
 * keeps a second pass from starting, and `_itemBeingOpened` marks the item whose opening is still
 * awaited. A request that still waits is closed by a cancel mark, which the pass acts on later; an
 * open window is closed through its behaviour, and then the queue is tried again. Changes of the
 * game state also start a pass.
 */
#include "ui/windows/engine/window_manager.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "assets/engine/localisation/lockits_manager.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/image.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/device/app_events.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "ui/components/engine/buttons/way_back.h"
#include "ui/components/engine/hud/hud_controller.h"
#include "ui/windows/engine/behaviours/base_window_behaviour.h"
#include "ui/windows/engine/connection_windows.h"
#include "ui/windows/engine/controllers/exit_game_windows.h"
#include "ui/windows/engine/missing_subject.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

namespace {

constexpr auto CanvasKey = "Windows/GUI";
constexpr double SecondsToRead = 0.4;

}  // namespace

// Listening begins here and not in `InitializeAsync`, so requests that come before the canvas
// exists are queued instead of lost.
WindowManager::WindowManager() {
    _subscriptions += _signals->On<OpenWindowSignal>([this](auto& signal) { OnOpenWindow(signal); });
    _subscriptions += _signals->On<CloseWindowSignal>([this](auto& signal) { OnCloseWindow(signal); });
    _subscriptions += _signals->On<CloseAllWindowsSignal>([this](auto& signal) { OnCloseAllWindows(signal); });
    _subscriptions += _signals->On<ChangeGameStateSignal>(
        [this](auto& signal) { _tasks.Start(OnGameStateChanged(signal.GameState)); });
    _subscriptions +=
        _signals->On<CloseLastOpenedWindowSignal>([this](auto& signal) { OnCloseLastOpenedWindow(signal); });
    _subscriptions += _signals->On<BootFailedSignal>([this] { _tasks.Start(OnBootFailed()); });
    // The HUD has heeded nothing behind the loading screen.
    _subscriptions += _signals->On<LocationScreenCompleteSignal>([this] { CallHudState(TopHudState()); });

    // After the interface, where a text field may want the key.
    _subscriptions += _input->Map.Keyboard.On([this](KeyEvent& event) { OnKey(event); });
    _app->MayClose = [this] { return MayQuit(); };
}

BootDependencies WindowManager::Dependencies() const { return DependsOn<LockitsManager>(); }

Task<> WindowManager::InitializeAsync() {
    const auto source = co_await _assetService->GetAssetAsync<ViewTemplate>(CanvasKey, TypeOf<WindowManager>());
    if (!source) throw std::runtime_error("The canvas of the windows can't be loaded");

    SceneObject& canvas = source->Instantiate(_stage->Root());
    canvas.SetName("GUI");
    _gui = canvas.Get<Canvas>();
    _faderPool.SetTemplate(Ref(canvas.FindBelow("FaderTemplate"))->Get<Image>());
    const SafeArea* safeArea = canvas.FindInChildren<SafeArea>();
    _windowsParent = safeArea ? safeArea->Object() : canvas;
}

void WindowManager::Dispose() {
    // The signals are cut off first, so none of them can start a new task once the running ones
    // are cleared.
    _subscriptions.Clear();
    _tasks.Clear();
}

WindowManagerModel& WindowManager::Model() const {
    // Made on first use, because a virtual call from the constructor would not reach a subclass's
    // `CreateModel`.
    if (!_model) _model = CreateModel();
    return *_model;
}

std::unique_ptr<WindowManagerModel> WindowManager::CreateModel() const {
    return std::make_unique<WindowManagerModel>();
}

// ---- Requests

Task<bool> WindowManager::OpenAsync(OpenWindowSignal request, double patienceSeconds) {
    const std::string name = request.WindowName;
    _signals->Fire(request);
    // The result is read from the model after the wait, so running out of patience gives false
    // unless the window is open by then.
    co_await Until([&] { return !Model().IsAwaited(name); }, patienceSeconds);
    co_return Model().IsWindowOpened(name);
}

void WindowManager::OnOpenWindow(OpenWindowSignal signal) {
    // From here on a request has parameters, which the later steps read without a check for null.
    if (!signal.CustomParams) signal.CustomParams = std::make_shared<BaseWindowParams>();
    // The behaviour made here is only a test and is thrown away. A type that yields none ends the
    // request before anything is queued.
    if (const TypeId type = signal.CustomParams->WindowBehaviourType; type && !Model().CreateBehaviour(type)) {
        return Log::Error("WindowBehaviourType must be subclass of {0}, not a {1}", TypeOf<BaseWindowBehaviour>()->Name,
                          type->Name);
    }

    // A cancelled request has been answered already, so it must not swallow the new one.
    const QueueItem* waiting = Model().GetWindowFromQueue(signal.WindowName);
    // The item being opened stays even when it is cancelled, since `OpenItemAsync` is still at
    // work on it; the pass closes it afterwards.
    if (waiting && waiting->CancelOpening && waiting != _itemBeingOpened)
        Model().RemoveWindowFromQueue(signal.WindowName);
    if (Model().AlreadyOpeningOrOpened(signal.WindowName)) {
        if (TakesThePlace(signal)) _tasks.Start(OpenInsteadAsync(std::move(signal)));
        return;
    }

    Model().AddWindowToQueue(signal);
    _tasks.Start(ServeRequestAsync(signal.WindowName));
}

// One that must be answered takes the place of one that could be sent away. One that is to open over the others does
// not wait below them for their end.
bool WindowManager::TakesThePlace(const OpenWindowSignal& request) const {
    if (request.CustomParams->MustBeAnswered() && !Model().MustBeAnswered(request.WindowName)) return true;
    const std::shared_ptr<BaseWindowBehaviour> open = Model().GetOpenedWindow(request.WindowName);
    return open && open->IsHidden() &&
           Model().CreateBehaviour(request.CustomParams->WindowBehaviourType)->CanOpenOverOtherWindows();
}

Task<> WindowManager::OpenInsteadAsync(OpenWindowSignal request) {
    const auto isBeingOpened = [&] { return _itemBeingOpened && _itemBeingOpened->WindowName == request.WindowName; };
    // A close sent during the opening would only mark the item, and the new request would then
    // find the old one still in the queue.
    if (isBeingOpened()) co_await Until([&] { return !isBeingOpened(); });
    OnCloseWindow({request.WindowName});
    OnOpenWindow(std::move(request));
}

Task<> WindowManager::ServeRequestAsync(std::string name) {
    if (!IsInitialised()) co_await Until([this] { return IsInitialised(); });
    co_await LoadViewAsync(name);
    _tasks.Start(TryOpenWindowFromQueueAsync());
    // The pass may be one that an earlier request began, so its end is read from the flag.
    if (_openingInProcess) co_await Until([this] { return !_openingInProcess; });
    if (!HasOpenWindow()) CallHudState({HudGroup::All});
}

Task<> WindowManager::LoadViewAsync(std::string name) {
    // The insertion fails when this view is already being loaded, so several requests for a window
    // share one load.
    if (Model().HasInstance(name) || !_viewsBeingLoaded.insert(name).second) co_return;
    try {
        co_await Model().InstantiateWindowAsync(name, GUITransform());
    } catch (...) {
        Log::Exception("The window " + name + " can't be made", std::current_exception());
    }
    // Reached after a failure too. A name left in the set would keep the view from ever being
    // loaded again.
    _viewsBeingLoaded.erase(name);

    // An item without a view is always held back, and holds back lighter ones as well, so after a
    // failed load it must leave the queue.
    if (Model().HasInstance(name)) {
        Model().SetInstanceToQueueItem(name);
    } else if (Model().RemoveWindowFromQueue(name)) {
        _signals->FireGuarded(WindowClosedSignal{{name}});
    }
}

// ---- Opening

Task<> WindowManager::TryOpenWindowFromQueueAsync() {
    // No await lies between this check and the setting of the flag, so two calls can't both get
    // past it.
    if (!IsInitialised() || !HasWindowInQueue() || _openingInProcess) co_return;
    _openingInProcess = true;

    // So that all requests of this frame compete by weight.
    co_await EndOfFrame();
    // The choice is made anew after each window, so requests queued or views loaded meanwhile
    // count, and so does a window that now allows nothing over it.
    while (const std::shared_ptr<QueueItem> item = NextToOpen()) {
        if (item->CancelOpening) {
            Model().RemoveWindowFromQueue(item->WindowName);

            // The last window to close has left the HUD to this one.
            if (!HasOpenWindow() && !HasWindowInQueue()) CallHudState({HudGroup::All});
            continue;
        }
        // The loop's shared pointer keeps the item alive after `OpenItemAsync` has taken it out of
        // the queue. This raw pointer is cleared before that one lets go.
        _itemBeingOpened = item.get();
        co_await OpenItemAsync(*item);
        _itemBeingOpened = nullptr;
        // The mark may come from a close request during the opening or from a failed opening.
        // `IsAnswered` gets the close past the check for windows that must be answered. An
        // exception must not escape here, or `_openingInProcess` would stay set and later passes
        // would end at once.
        if (item->CancelOpening)
            Guarded("Cancelling a window",
                    [&] { OnCloseWindow({.WindowName = item->WindowName, .IsAnswered = true}); });
    }
    _openingInProcess = false;
}

// A single open window that allows nothing over it stops the whole queue, cancelled items
// included. Otherwise the first item in the queue's order that is not held back is taken.
std::shared_ptr<QueueItem> WindowManager::NextToOpen() const {
    for (const OpenedWindow& window : Model().OpenedWindows)
        if (!window.Behaviour->AllowOpenWindowsOver()) return nullptr;
    for (const auto& item : Model().WindowQueue)
        if (!IsHeldBack(*item)) return item;
    return nullptr;
}

bool WindowManager::IsHeldBack(const QueueItem& item) const {
    if (!item.WindowController) return true;
    // During a lesson, requests queued before it wait for its end, while those queued within it
    // may open. A window that must be answered gets past this and past `AwaitsAnswer`.
    const bool waitsForLesson = _gameManager->IsTutorialState() && !item.QueuedWhileTutorial;
    if ((waitsForLesson || AwaitsAnswer()) && !Model().MustBeAnswered(item.WindowName)) return true;
    if (HasOpenWindow() && !item.WindowBehaviour->CanOpenOverOtherWindows()) return true;

    // Its last opening has not ended yet.
    if (IsWindowOpened(item.WindowName) || item.WindowController->State() != WindowStatesEnum::Closed) return true;

    const auto isHeavierAndLoading = [&](const auto& other) {
        return !other->WindowController && other->Weight > item.Weight;
    };
    // A ready item of weight 5 waits for one of weight 10 whose view is still loading, but not for
    // another of weight 5.
    return std::ranges::any_of(Model().WindowQueue, isHeavierAndLoading);
}

// A `MissingSubject` ends the opening without a log entry, and other exceptions are logged. Both
// then go on to the cancelling after the catch blocks.
Task<> WindowManager::OpenItemAsync(QueueItem& item) {
    try {
        co_await item.WindowBehaviour->OpenWindowAsync({.Signals = &*_signals,
                                                        .Model = &Model(),
                                                        .Fader = PlaceView(item),
                                                        .CustomParams = item.CustomParams,
                                                        .MissClickBehaviour = item.MissClickBehaviour,
                                                        .HudState = item.HudState,
                                                        .SetHudState = [this](auto& state) { CallHudState(state); }});
        // It joins the open windows before it leaves the queue, so it is never missing from both.
        Model().OpenedWindows.push_back({item.WindowName, item.WindowBehaviour});
        Model().RemoveWindowFromQueue(item.WindowName);
        _lastOpening = FrameLoop::Current().RealTime();
        item.WindowController->CompleteOpen();
        co_return;
    } catch (const MissingSubject&) {
    } catch (...) {
        Log::Error("Windows manager queue break on: {0}. Exception: {1}", item.WindowName,
                   MessageOf(std::current_exception()));
    }

    // A window that got as far as being open is closed in the usual way.
    item.CancelOpening = true;
    if (IsWindowOpened(item.WindowName)) co_return;
    try {
        // This stands outside the handlers above because C++ allows no `co_await` inside a catch
        // block.
        co_await item.WindowBehaviour->UndoOpeningAsync();
    } catch (...) {
        Log::Exception("Bringing back the windows below " + item.WindowName, std::current_exception());
    }
}

Ref<Image> WindowManager::PlaceView(const QueueItem& item) {
    const IWindowController& controller = *item.WindowController;
    SceneObject& view = controller.Object();
    // The parent comes first, because the move to the back or front is meant for the place under
    // the new parent. The fader follows last, when the view lies where it will stay.
    if (item.CustomParams->Parent) view.SetParent(*item.CustomParams->Parent);
    if (item.CustomParams->IgnoreSafeArea) {
        view.MoveToBack();
    } else {
        view.MoveToFront();
    }

    const bool blocks = HasFlag(controller.DefaultMissClickEffect(), WindowMissClickEffect::Block);
    return blocks && !controller.DisableDefaultFader() ? &_faderPool.PlaceBehind(view) : nullptr;
}

// ---- Closing

void WindowManager::OnCloseWindow(const CloseWindowSignal& signal) {
    if (!signal.IsAnswered && Model().MustBeAnswered(signal.WindowName)) return;
    QueueItem* item = Model().GetWindowFromQueue(signal.WindowName);
    if (!item) return _tasks.Start(CloseAsync(signal));

    // The item is marked and not removed, as it may be the very one that `OpenItemAsync` is
    // working on. The pass, or a new request for the same window, takes it out.
    item->CancelOpening = true;
    item->IsAnswered = signal.IsAnswered;
    // The marked item still counts in the queue, so a size of 1 means that nothing else waits.
    // With no window open and others waiting, the HUD is left to them.
    if (HasOpenWindow() || Model().WindowQueue.size() == 1) CallHudState(TopHudState());
    _signals->FireGuarded(WindowClosedSignal{{signal.WindowName}});
}

void WindowManager::OnCloseLastOpenedWindow(const CloseWindowSignal& signal) {
    if (_openingInProcess || !HasOpenWindow() || Model().OpenedWindows.back().Name != signal.WindowName) return;
    if (!Model().MustBeAnswered(signal.WindowName)) _tasks.Start(CloseAsync(signal));
}

void WindowManager::OnCloseAllWindows(const CloseAllWindowsSignal& signal) {
    // Without `CloseInQueue` only windows in the state `Opened` are asked to close. With it, views
    // that are loaded but not open are asked too.
    for (const Ref<IWindowController>& window : Model().WindowInstances.Values())
        if (window && (signal.CloseInQueue || window->State() == WindowStatesEnum::Opened)) window->FireClose();
}

Task<> WindowManager::CloseAsync(CloseWindowSignal signal) {
    // The signal is taken by value, so this reference points into the coroutine's own copy and
    // stays valid across the awaits.
    const std::string& name = signal.WindowName;
    const std::shared_ptr<BaseWindowBehaviour> behaviour = Model().GetOpenedWindow(name);
    // When the game ends, the views go before those who would close them.
    if (!behaviour || behaviour->HasBegunToClose()) co_return;

    CloseDialogsOf(*behaviour);
    const bool releases = signal.ReleaseWindowAfterClose || behaviour->WindowController->ReleaseWindowAfterClose();
    try {
        co_await behaviour->CloseWindowAsync(signal.IsPlayCloseAnimation, signal.ShowHud);
    } catch (...) {
        Log::Exception("Closing " + name, std::current_exception());
    }
    // The window leaves the list even when its closing threw, or it would go on counting as open
    // and could block the queue.
    std::erase_if(Model().OpenedWindows, [&](const OpenedWindow& window) { return window.Behaviour == behaviour; });
    if (releases) Model().ReleaseWindowInstance(name);
    _signals->FireGuarded(WindowClosedSignal{{name}});

    // A request that came during the closing needs a new view.
    if (releases && Model().IsWindowOpening(name)) _tasks.Start(ServeRequestAsync(name));
    // The window now gone may have been what held the others back.
    co_await TryOpenWindowFromQueueAsync();
}

void WindowManager::CloseDialogsOf(const BaseWindowBehaviour& opener) {
    // The names are gathered first, because a close signal can change both lists while they are
    // being walked.
    std::vector<std::string> dialogs;
    for (const auto& item : Model().WindowQueue)
        if (item->WindowBehaviour->GoesWith(opener)) dialogs.push_back(item->WindowName);
    for (const OpenedWindow& window : Model().OpenedWindows)
        if (window.Behaviour->GoesWith(opener)) dialogs.push_back(window.Name);
    for (const std::string& name : dialogs) _signals->FireGuarded(CloseWindowSignal{name});
}

// ---- The game around the windows

Task<> WindowManager::OnGameStateChanged(GameState state) {
    co_await TryOpenWindowFromQueueAsync();
    if (state == GameState::Tutorial) co_return _signals->Fire(SetHudStateSignal{{HudGroup::None}});

    // The next lesson asks for its turn in this frame. The HUD would only begin to come, and go again.
    constexpr double LongestWait = 1;
    co_await NextFrame();
    if (const ScreenOwner* screen = _screen.TryGet())
        co_await Until([screen] { return !screen->IsLessonNext(); }, LongestWait);
    // A window that is just opening has asked for its own state, maybe while the lesson still refused it.
    const QueueItem* opening = _itemBeingOpened;
    // For an item being opened, the state given in its request goes before that of its controller.
    // Otherwise the top window decides.
    CallHudState(opening ? opening->HudState.value_or(opening->WindowController->HudState()) : TopHudState());
}

Task<> WindowManager::OnBootFailed() {
    // The start-up may have stopped before it came to the windows.
    if (!IsInitialised()) {
        co_await InitializeAsync();
        // The failure is told through a window, and `ServeRequestAsync` would hold that back until
        // the manager counts as initialised.
        MakeInitialised();
    }
    TellStartFailed(*_signals);
}

void WindowManager::OnKey(KeyEvent& event) {
    if (event.Code != Key::Back || !event.IsDown || event.IsRepeat) return;
    // Set before the checks below, so the press counts as taken even where it has no effect.
    event.Taken = true;
    // A lesson is left by its own steps, and what must be answered meanwhile by its buttons.
    if (_gameManager->IsTutorialState()) return;

    IWindowController* top = GetTopWindow();
    // If the last opening was at 10.0 seconds, input from 10.3 is ignored, and input from 10.5
    // reaches `OnBackKey`.
    if (top && top->MustBeAnswered()) {
        // A press that was meant for what lay there before answers nothing.
        if (FrameLoop::Current().EarliestInput() >= _lastOpening + SecondsToRead) top->OnBackKey();
        return;
    }
    // Listeners get this very object and can set `IsTaken` on it, which keeps the press from the
    // windows.
    BackKeySignal press;
    _signals->Fire(press);
    if (press.IsTaken) return;

    // The question would come when the window that is on its way has closed.
    if (!top && HasWindowInQueue()) return;
    if (WayBack::Tap(top ? top->Object() : _stage->Root())) return;
    top ? top->OnBackKey() : _signals->Fire(OpenWindowSignal{ExitGameWindowController::WindowName});
}

// The cross of the program's own window asks what the crosses of ours would. Where no question could be seen or
// answered, it ends the game.
bool WindowManager::MayQuit() const {
    // As a press anywhere else, it ends the typing, so what stands in the field counts.
    _pointers->Select(nullptr);
    if (AwaitsAnswer() || _gameManager->IsTutorialState()) return true;
    // The walk ends at the first window that asks, so one attempt to quit brings up no second
    // question. The callback lets that window request the quit again.
    return std::ranges::none_of(Model().OpenedWindows, [this](const OpenedWindow& window) {
        return window.Controller().AsksBeforeLeaving([app = &*_app] { app->RequestQuit(); });
    });
}

// An item still being opened is not counted here, which is why `OnGameStateChanged` looks at it
// first.
HudState WindowManager::TopHudState() const {
    const auto top = Model().TopWindow();
    return top ? top->GetHudState() : Engine::HudState{HudGroup::All};
}

void WindowManager::CallHudState(const HudState& state) { HudController::Ask(*_signals, state); }

}  // namespace Ombrel::Engine
