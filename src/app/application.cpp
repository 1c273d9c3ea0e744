#include "app/application.h"

#include <malloc.h>

#include <thread>

#include "app/engine_installer.h"
#include "app/game_home.h"
#include "app/game_installer.h"
#include "app/lockstep.h"
#include "app/start_watch.h"
#include "core/engine/debug_options.h"
#include "core/engine/utility/undeterminated_dice.h"
#include "kit/base/clock.h"
#include "kit/base/random.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/event_pump.h"
#include "kit/device/input.h"
#include "kit/device/pictures/atlases.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "platform/game/reminders/reminder_program.h"
#include "tools/game/debug_panel/debug_panel.h"
#include "tools/game/editor/map_editor.h"
#include "tools/view_preview.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;

constexpr auto Title = "Tuppet";
constexpr auto Version = "1.0.0";

/// At half the size for which the interface is drawn, its texts can still be read.
constexpr int LeastWidth = 640, LeastHeight = 360;

/// The loading screen and then the town show these, so the disk may as well read them while the game boots.
constexpr std::array FirstAtlases{"ui", "loading", "tiles", "units", "crops", "ui_icons", "items"};

/// Long enough for a window to open and settle.
constexpr int FramesToSettle = 60;

/// After a hitch the game goes on from where it was, rather than leaping.
constexpr std::chrono::duration<double> LongestFrame = 250ms;

}  // namespace

Result<std::unique_ptr<Application>> Application::Open(const LaunchOptions& options) {
    // What the pool's threads allocate, the main thread often frees. In one common heap that room is used again; with a
    // heap for each thread the game would grow with every town that it loads.
    mallopt(M_ARENA_MAX, 1);

    auto display = Display::Open({.Title = Title,
                                  .Width = options.Width,
                                  .Height = options.Height,
                                  .IsHeadless = options.IsHeadless,
                                  .LeastWidth = LeastWidth,
                                  .LeastHeight = LeastHeight,
                                  .Icon = ContentFolder() / "BigSprites" / "window_icon.png"});
    if (!display)
        return Failure(display.error() + ".\nWithout a display, ./play --shot FILE.png draws the game into a picture.");
    Result<DeviceInfo> device = DeviceInfo::Find("Ombrel", Title, options.DataFolder);
    if (!device) return Failure(device.error());
    device->AppVersion = Version;
    // The editor shows what the sources say, and touches no player's town.
    if (!options.Edit.empty()) {
        device->DataFolder /= "editor";
        if (const Result<> cleared = Files().Remove(device->DataFolder); !cleared) return Failure(cleared.error());
    }
    if (!options.Language.empty()) device->Language = device->LanguageOfRun = options.Language;

    auto home = options.View.empty() ? GameHome::Open(device->DataFolder, options) : nullptr;
    if (!home) return Failure(home.error());
    if (*home) device->DataFolder = (*home)->PlayerFolder();
    return std::unique_ptr<Application>(
        new Application(options, std::move(*display), std::move(*device), std::move(*home)));
}

Application::Application(const LaunchOptions& options, std::unique_ptr<Display> display, DeviceInfo device,
                         std::unique_ptr<GameHome> home)
    : _options(options), _display(std::move(display)), _home(std::move(home)) {
    _loop.SetTimeScale(_options.Speed);

    _container.BindInstance(_options);
    _container.BindInstance(_loop);
    _container.BindInstance(*_display);
    _container.Bind<DeviceInfo>(std::move(device));
    _container.Bind<Files>();
    if (_home)
        _container.BindInstance(_home->GetClock()).As<Clock>();
    else
        _container.Bind<SystemClock>().As<Clock>();
    _container.Bind<Random>(_options.Seed ? Random(*_options.Seed) : Random());
    UndeterminatedDice::FollowSeed(_options.Seed);
    if (_options.IsHeadless) Lockstep::Install(_container);
    _container.Bind<SignalBus>();
    InstallStage(_container);
    if (_home && _options.IsTester) DebugPanel::Install(_container);
    InstallCanvas(_container);
    if (_home)
        InstallGame();
    else
        _container.Bind<ViewPreview>();
    if (_options.Watch) _container.Bind<TemplateWatcher>();

    _pump = std::make_unique<EventPump>(*_display, _container.Get<Input>(), *_app);
}

Application::~Application() { UndeterminatedDice::FollowSeed(std::nullopt); }

void Application::InstallGame() {
    _container.BindInstance(*_home).As<ITownsElsewhere>();
    _container.Bind<StartWatch>().Eager();
    if (!_options.Edit.empty()) Constructor::MapEditor::Install(_container, _options.Edit);
    EngineInstaller::InstallBindings(_container);
    GameInstaller::InstallBindings(_container, _home->Settings());
    _container.Get<DebugOptions>().SkipsOpeningFilm = _options.IsHeadless;
    if (_options.IsTester) SwitchDetailedLogsOn();
}

void Application::SwitchDetailedLogsOn() {
    auto& debug = _container.Get<DebugOptions>();
    debug.ExtendedLogHTTP = debug.ExtendedLogEvents = debug.ExtendedLogAnalytics = true;
}

Result<> Application::Run() {
    if (HasPlayer()) ReminderProgram::End(_home->PlayerFolder());
    if (const Result<> started = Start(); !started) return started;
    Result<> outcome = RunFrames();
    if (outcome && !_options.Shot.empty()) outcome = _stage->TakePicture().SavePng(_options.Shot);
    _app->AnnounceQuit();
    if (HasPlayer()) LeaveReminders();
    return outcome;
}

bool Application::HasPlayer() const {
    return _home && !_options.IsHeadless && !_options.Frames && _options.Edit.empty();
}

void Application::LeaveReminders() const {
    std::vector<std::string> game = _options.Again;
    game.insert(game.begin(), std::filesystem::read_symlink("/proc/self/exe"));
    ReminderProgram::Leave(
        {_home->PlayerFolder(), _home->GetClock().UtcNow() - SystemClock().UtcNow(), std::move(game)});
}

Result<> Application::Start() {
    for (const char* atlas : FirstAtlases) _container.Get<Atlases>().Preload(atlas);

    // Nobody sees the frames on the way to a screenshot.
    _stage->SetDrawing(!_options.IsHeadless);
    _container.Start();
    _lastFrame = std::chrono::steady_clock::now();
    return _home ? Result<>() : _container.Get<ViewPreview>().Show(_options.View);
}

Result<> Application::RunFrames() {
    if (_options.Shot.empty() || _options.Frames) {
        while (!IsOver()) RunFrame();
        return {};
    }
    if (const Result<> shown = _home ? RunToTown() : Result<>(); !shown) return shown;
    Settle();
    return {};
}

Result<> Application::RunToTown() {
    while (!_startWatch->IsTownShown()) {
        RunFrame();
        if (const Result<> hope = _startWatch->Check(); !hope) return hope;
    }
    return {};
}

void Application::Settle() {
    for (int frame = 0; frame < FramesToSettle; ++frame) RunFrame();
}

void Application::RunFrame() {
    ++_framesRun;
    if (!_options.IsHeadless) return RunFrameInWindow();

    // The server's answers tell the time, so they must be there before the clock moves on.
    _lockstep->CatchUp();
    Step(1.0 / HeadlessFramesPerSecond);
}

void Application::RunFrameInWindow() {
    _pump->Pump();
    if (_app->IsPaused()) {
        _app->StillPaused.FireGuarded();
        _pump->Wait(1s);
        _lastFrame = std::chrono::steady_clock::now();
        return;
    }

    StepByRealClock();

    // Each frame comes a little later than it was due. Counted from when it came, that would add up, and now and then a
    // picture would miss the screen's beat. After a slow one the beat begins anew.
    _nextFrame =
        std::max(_nextFrame + std::chrono::microseconds(1s) / _display->FrameRate(), std::chrono::steady_clock::now());
    if (IsGameStarting()) HurryStartUntil(_nextFrame);
    std::this_thread::sleep_until(_nextFrame);
}

// The start is a long chain of requests, each of which takes a frame or two however quick the server is. So it gets
// frames that are not drawn between those that are.
void Application::HurryStartUntil(Time end) {
    constexpr int LeastFrames = 4;  // where drawing leaves no time
    _stage->SetDrawing(false);
    for (int frame = 0; IsGameStarting() && (frame < LeastFrames || std::chrono::steady_clock::now() < end); ++frame) {
        std::this_thread::sleep_for(1ms);
        StepByRealClock();
    }
    _stage->SetDrawing(true);
}

void Application::StepByRealClock() {
    const Time now = std::chrono::steady_clock::now();
    Step(std::min<std::chrono::duration<double>>(now - std::exchange(_lastFrame, now), LongestFrame).count());
}

void Application::Step(double realSeconds) {
    if (_home) _home->GetClock().PassFrame(realSeconds, _options.Speed);
    _loop.Step(realSeconds);
}

bool Application::IsGameStarting() const { return _home && !_startWatch->HasGameStarted(); }

bool Application::IsOver() const {
    return _app->IsQuitRequested() || (_options.Frames && _framesRun >= *_options.Frames);
}

}  // namespace Ombrel::Tuppet
