/*
 * Runs the game within the test's own process and plays its user: frames, touches, keys, jumps in
 * time and trouble with the server. A run begins in `RunToTown`, which opens the application and
 * sets its switches before starting it, and ends in `Quit` or `EndAbruptly`. Time passes through
 * `RunFrames`, which also keeps the date for the next start and ends the state of rest that
 * `Settle` sets. The place of the one finger is kept between calls, so it has to go down before it
 * can move or lift; `Pinch` posts its own two fingers and leaves that one alone.
 */
#include "stories/runner/game_driver.h"

#include "app/game_home.h"
#include "app/lockstep.h"
#include "app/start_watch.h"
#include "balance/engine/events/events_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/controls/button.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/input.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "server/local_server.h"
#include "stories/runner/sight.h"
#include "stories/runner/vocabulary.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// A Monday noon.
const DateTime FirstDay(2027, 1, 4, 12);

constexpr int FramesToSettle = 15;
// In seconds. Where it runs out the driver goes on without an error, as the callers do not look at
// what `RunUntil` returns.
constexpr double LongestTransition = 5;

/// Slow enough to touch every cell of the map on the way.
constexpr float PixelsPerFrame = 20;
/// A finger that rests before it lifts flings nothing.
constexpr int RestingFrames = 5;

// Rounds up, so that even the shortest time above zero gets a frame.
int FramesIn(double seconds) { return static_cast<int>(std::ceil(seconds * Application::HeadlessFramesPerSecond)); }

PointerEvent Finger(PointerPhase phase, Vec2 point, int id) { return {phase, point, id}; }

}  // namespace

// `folder` is declared before `options` and so exists by the time its path is used here.
GameDriver::GameDriver() : options{.DataFolder = folder / "data", .Seed = 1, .Date = FirstDay, .IsHeadless = true} {}

// Members go in the reverse order of their declaration, so the game is gone before its folder is.
GameDriver::~GameDriver() = default;

Application& GameDriver::Running() {
    if (!game) throw std::runtime_error("the game is not running");
    return *game;
}

// ---- Runs

void GameDriver::StartGame() {
    RunToTown();
    // In trouble, or at a question to the player, the loading screen may stay, so there is no
    // waiting for it.
    bool isInView = HasTrouble() || Get<StartWatch>().AwaitsPlayer();
    const Subscription loadingScreenGone = Get<SignalBus>().On<LocationScreenCompleteSignal>([&] { isInView = true; });
    RunUntil([&] { return isInView; }, LongestTransition);
    Settle();

    // A finger would stop the opening zoom half-way.
    const Ref<CameraController> camera = Get<CamerasManager>().CurrentCameraController();
    RunUntil([&] { return !camera || !camera->IsMoving(); }, LongestTransition);
}

void GameDriver::StartPrepared(int level) {
    // The first run has everything asleep, so that nothing starts by itself while the parts
    // prepare the player. What was asked for is put back before `StartGame` quits that run and
    // opens the one to be played.
    const Awake wanted = std::exchange(awake, {});
    RunToTown();
    awake = wanted;
    for (const auto& [name, prepare] : Registered<PreparedPart>()) prepare(*this, level);
    StartGame();
}

void GameDriver::RunToTown() {
    Quit();
    auto opened = Application::Open(options);
    if (!opened) throw std::runtime_error(opened.error());
    game = std::move(*opened);
    // A finger still down in the run before is unknown to the new application; if it were kept,
    // the next `FingerDown` would throw.
    _finger.reset();
    ++*options.Seed;
    Get<DeviceInfo>().Language = language;
    // The switches belong to the application just opened, so they are set anew in each run, and
    // before `Start`, when things could begin by themselves.
    Get<DebugOptions>().FreezesTriggers = !awake.Triggers;
    Get<DebugOptions>().SkipsDailyBonus = !awake.Triggers;
    Get<DebugOptions>().SkipsSmartTips = !awake.Triggers;
    Get<DebugOptions>().SkipsTutorials = !awake.Tutorials;
    Get<DebugOptions>().SkipsOpeningFilm = !awake.Film;
    Get<DebugOptions>().FreezesEvents = !awake.Events;
    Get<DebugOptions>().FreezesOffers = !awake.Offers;
    Get<DebugOptions>().SkipsBackgrounds = !isWatched;
    // The new application does not know of trouble set earlier, so it is told before it starts.
    ApplyTrouble();
    Opened.Fire();

    Result<> outcome = game->Start();
    if (outcome) outcome = game->RunToTown();
    options.Date = Now();
    // In trouble, or while the player is asked something, a run may stop short of the town;
    // otherwise that is an error.
    if (!outcome && !HasTrouble() && !Get<StartWatch>().AwaitsPlayer()) throw std::runtime_error(outcome.error());
}

// The whole calendar comes anew with each pull.
void GameDriver::KeepOnlyEvents(std::set<std::string> kinds) {
    // Entries without an event entity are left out too.
    const auto isLeftOut = [kinds = std::move(kinds)](const auto& entry) {
        return !entry.second.EventEntity() || !kinds.contains(entry.second.EventEntity()->Collection);
    };
    const auto cut = [this, isLeftOut] {
        const auto calendar = std::make_shared<EventsPublicScheme>(Get<EventsPublicModel>().Content());
        calendar->RemoveIf(isLeftOut);
        Get<EventsPublicModel>().Update(calendar);
    };
    // `Opened` belongs to the driver and outlives the runs, while the signal bus is that of one
    // run, so each opening subscribes again. A second call adds its cut to the first, and then
    // only kinds named in both remain.
    Opened.On([this, cut] { Get<SignalBus>().On<PushDataSuccessSignal>(cut).Detach(); }).Detach();
}

void GameDriver::Quit() {
    if (!game) return;
    Get<Lockstep>().CatchUp();
    // Announced while the game still exists, so that its listeners can act on it.
    Get<AppEvents>().AnnounceQuit();
    game.reset();
}

void GameDriver::Pause() {
    Get<Lockstep>().CatchUp();
    Get<AppEvents>().SetPaused(true);
}

void GameDriver::Kill() {
    Pause();
    EndAbruptly();
}

void GameDriver::Crash() { EndAbruptly(); }

// The objects have to be destroyed all the same, so whatever they save on their way out is undone.
void GameDriver::EndAbruptly() {
    Get<Lockstep>().CatchUp();
    // Comes before the copy and the end, so that nothing the objects send on their way out
    // arrives.
    CutServerOff();
    // The path comes from the game and has to be read before the reset. The last step renames
    // `kept` away, so the next abrupt end finds that place free.
    const Path files = Get<GameHome>().PlayerFolder(), kept = folder / "kept";
    std::filesystem::copy(files, kept, std::filesystem::copy_options::recursive);
    game.reset();
    std::filesystem::remove_all(files);
    std::filesystem::rename(kept, files);
}

void GameDriver::Skip(TimeSpan span) {
    // Set for a closed game too, whose next start then begins at the later date. A running one has
    // its clock moved as well.
    options.Date = Now() + span;
    if (!game) return;
    Get<Lockstep>().CatchUp();
    Get<SharedClock>().Skip(span);
}

DateTime GameDriver::Now() { return game ? Get<SharedClock>().UtcNow() : options.Date.value(); }

void GameDriver::SetTrouble(std::optional<Trouble> trouble) {
    _trouble = std::move(trouble);
    if (!game) return;
    Get<Lockstep>().CatchUp();
    ApplyTrouble();
}

void GameDriver::ApplyTrouble() {
    // No trouble is applied as a default one, with no lag and not offline, which also undoes what
    // was set before.
    const Trouble trouble = _trouble.value_or(Trouble());
    Get<Lockstep>().SetLag(trouble.Lag);
    Get<Lockstep>().SetOffline(trouble.IsOffline);
    if (trouble.Faults.Kind == Server::Fault::CutOff) return CutServerOff();
    if (Server::LocalServer* server = Get<GameHome>().OwnServer()) server->SetFaults(trouble.Faults);
}

void GameDriver::DropConnections() {
    if (!game) return;
    Get<Lockstep>().CatchUp();
    Get<GameHome>().OwnServer()->DropConnections();
    Get<Lockstep>().AwaitLossOfSocket();
}

void GameDriver::CutServerOff() {
    Server::LocalServer* server = Get<GameHome>().OwnServer();
    if (!server) return;
    server->SetFaults({Server::Fault::CutOff});
    Get<Lockstep>().AwaitLossOfSocket();
}

// ---- Frames

void GameDriver::RunFrames(int count) {
    // Cleared even for a count of 0.
    _isAtRest = false;
    for (int frame = 0; frame < count; ++frame) Running().RunFrame();
    // Kept up to date here, so that `Now` has an answer once the game has ended, however it ended.
    options.Date = Now();
}

void GameDriver::RunSeconds(double seconds) { RunFrames(FramesIn(seconds)); }

bool GameDriver::RunUntil(FunctionRef<bool()> condition, double seconds) {
    // The condition is tested before the first frame and once more after the last: two frames
    // allow three looks, and 0 seconds just one. The time must not be negative, as the countdown
    // stops only at exactly 0.
    for (int framesLeft = FramesIn(seconds); !condition(); RunFrames(1))
        if (framesLeft-- == 0) return false;
    return true;
}

void GameDriver::Settle() {
    // A window asked for just now may not be moving yet; without these frames the wait below could
    // be over before it begins to open.
    RunFrames(FramesToSettle);
    RunUntil([this] { return !AreWindowsMoving(); }, LongestTransition);
    // Has to follow the waiting, since each `RunFrames` clears it.
    _isAtRest = true;
    isHasty = false;
}

bool GameDriver::AreWindowsMoving() {
    return std::ranges::any_of(Get<IWindowManager>().Model().WindowInstances.Values(), [](const auto& window) {
        using enum WindowStatesEnum;
        const WindowStatesEnum state = window ? window->State() : Closed;
        return state == Opening || state == Closing || state == Hiding || state == Showing;
    });
}

// ---- Fingers and keys

Button* GameDriver::ButtonAt(Vec2 point) {
    const SceneObject* hit = Get<CanvasPlanes>().HitAt(point).Object;
    return hit ? hit->FindInParents<Button>() : nullptr;
}

bool GameDriver::IsButtonResting(Vec2 point) {
    const Button* button = ButtonAt(point);
    return button && button->IsResting();
}

void GameDriver::Press(Vec2 point, int frames) {
    FingerDown(point);
    // `FingerDown` has already run one frame. A press of 3 frames runs 2 more here, and lifting
    // takes another.
    RunFrames(frames - 1);
    FingerUp();
}

void GameDriver::Drag(std::span<const Vec2> way, double secondsBeforeMoving) {
    // The way needs at least one point, as the first is read unchecked.
    FingerDown(way.front());
    RunSeconds(secondsBeforeMoving);
    for (const Vec2 point : way.subspan(1)) MoveFingerTo(point);
    FingerUp();
}

void GameDriver::FingerDown(Vec2 point) {
    if (_finger) throw std::runtime_error("the finger is down already");
    // Waits 2 seconds at most, then presses all the same.
    if (!isHasty) RunUntil([&] { return !IsButtonResting(point); }, 2);
    Get<Input>().Post(Finger(PointerPhase::Down, point, pointerId));
    _finger = point;
    RunFrames(1);
}

void GameDriver::MoveFingerTo(Vec2 point) {
    if (!_finger) throw std::runtime_error("no finger is down");
    const Vec2 from = *std::exchange(_finger, point);
    // A way of 300 pixels takes 15 frames, one of 40 the least, which is 5. The rest at the end
    // comes on top.
    const int frames = std::max(static_cast<int>((point - from).Length() / PixelsPerFrame), RestingFrames);
    for (int frame = 1; frame <= frames; ++frame) {
        Get<Input>().Post(Finger(PointerPhase::Move, Lerp(from, point, static_cast<float>(frame) / frames), pointerId));
        RunFrames(1);
    }
    RunFrames(RestingFrames);
}

void GameDriver::Flick(std::span<const Vec2> way) {
    // The same for each stretch, however long, so the speed follows from the distance: 300 pixels
    // go by at 100 a frame.
    constexpr int Frames = 3;
    FingerDown(way.front());
    for (const Vec2 point : way.subspan(1)) {
        const Vec2 from = *_finger;
        for (int frame = 1; frame <= Frames; ++frame) {
            // Kept up with each step, so that `FingerUp` lifts where the finger really is.
            _finger = Lerp(from, point, static_cast<float>(frame) / Frames);
            Get<Input>().Post(Finger(PointerPhase::Move, *_finger, pointerId));
            RunFrames(1);
        }
    }
    FingerUp();
}

void GameDriver::FingerUp() {
    if (!_finger) throw std::runtime_error("no finger is down");
    const Vec2 point = *std::exchange(_finger, std::nullopt);
    // Button and price are looked up before the lift, because the tap itself may change what lies
    // there.
    const Ref<Button> button = ButtonAt(point);
    const bool hasPrice = button && button->HasPrice();
    bool isPaid = false;
    const Subscription spent = Get<SignalBus>().On<SpentSignal>([&](const SpentSignal& signal) {
        // Several signals may come in the frame of the lift, and one that costs money is enough.
        // Goods, or a cost of 0, do not count as paying.
        isPaid |= std::ranges::any_of(signal.Materials, [](const ItemPair& cost) {
            return cost.second > 0 && CurrencyName::IsCurrencySoftOrHard(cost.first);
        });
    });
    Get<Input>().Post(Finger(PointerPhase::Up, point, pointerId));
    RunFrames(1);

    // Of all buttons only deeds rest after a tap. Those of a lesson's shade stand for others.
    if (!isPaid || !button || PathOf(button->Object()).contains("TutorialCanvas")) return;
    const std::string takesMoney = PathOf(button->Object()) + " takes money, so ";
    // A tap that cost money has to leave its button resting, and the button must have had a price
    // before the tap. Stories thus fail at the first button that lacks either.
    if (!button->IsResting()) throw std::runtime_error(takesMoney + "its template has to call it a deed");
    if (!hasPrice) throw std::runtime_error(takesMoney + "it has to be told its price");
}

// No hand sets two fingers down, or lifts them, in the same frame, and the first moves already as the second comes.
void GameDriver::Pinch(Vec2 centre, float factor, double secondsApart) {
    constexpr int Frames = 12;
    constexpr float WidestReach = 160, FirstDrift = 12;
    // Keeps both ends within the widest reach. A factor of 2 goes from 80 to 160 pixels off the
    // centre, a factor of 0.5 from 160 to 80.
    const float first = WidestReach / std::max(factor, 1.f);
    const auto post = [&](PointerPhase phase, int finger, float reach) {
        Get<Input>().Post(Finger(phase, centre + Vec2{finger == 0 ? -reach : reach, 0}, finger));
    };
    post(PointerPhase::Down, 0, first + FirstDrift);
    RunFrames(1);
    post(PointerPhase::Move, 0, first);
    RunFrames(1);
    RunSeconds(secondsApart);
    post(PointerPhase::Down, 1, first);
    RunFrames(1);
    for (int frame = 1; frame <= Frames; ++frame) {
        for (const int finger : {0, 1})
            post(PointerPhase::Move, finger, Lerp(first, first * factor, static_cast<float>(frame) / Frames));
        RunFrames(1);
    }
    // Even pinches lift finger 0 first, odd ones finger 1.
    const int liftedFirst = _pinches++ % 2;
    for (const int finger : {liftedFirst, 1 - liftedFirst}) {
        post(PointerPhase::Up, finger, first * factor);
        RunFrames(1);
    }
}

void GameDriver::PressKey(Key key) {
    // Down and up get a frame each, so the game sees the key held for one frame.
    for (const bool isDown : {true, false}) {
        Get<Input>().Post(KeyEvent{.Code = key, .IsDown = isDown});
        RunFrames(1);
    }
}

void GameDriver::Type(std::string text) {
    // The whole text arrives as one event in one frame, without any key events.
    Get<Input>().Post(TextEvent{std::move(text)});
    RunFrames(1);
}

}  // namespace Ombrel::Tuppet
