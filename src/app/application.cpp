#include "app/application.h"

#include <thread>

#include "kit/base/clock.h"
#include "kit/base/random.h"
#include "kit/base/signal_bus.h"
#include "kit/base/thread_pool.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/device/app_events.h"
#include "kit/device/atlases.h"
#include "kit/device/bitmap.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/event_pump.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "tools/view_preview.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;

constexpr auto Title = "Tuppet";
constexpr auto Version = "1.0.0";

/// The town shows these, so the disk may as well read them while the game boots.
constexpr std::array FirstAtlases{"units", "items", "ui_icons", "tiles", "crops", "ui"};

constexpr double HeadlessFrameSeconds = 1.0 / 30;

/// Long enough for a window to open and settle.
constexpr int FramesBeforeShot = 60;

/// After a hitch the game goes on from where it was, rather than leaping.
constexpr std::chrono::duration<double> LongestFrame = 250ms;

}  // namespace

Result<std::unique_ptr<Application>> Application::Open(const LaunchOptions& options) {
    auto display = Display::Open({Title, options.Width, options.Height, options.IsHeadless});
    if (!display)
        return Failure(display.error() + ".\nWithout a display, ./play --shot FILE.png draws the game into a picture.");
    Result<DeviceInfo> device = DeviceInfo::Find("Ombrel", Title, options.DataFolder);
    if (!device) return Failure(device.error());
    device->AppVersion = Version;
    if (!options.Language.empty()) device->Language = device->LanguageOfRun = options.Language;
    return std::unique_ptr<Application>(new Application(options, std::move(*display), std::move(*device)));
}

Application::Application(const LaunchOptions& options, std::unique_ptr<Display> display, DeviceInfo device)
    : _options(options), _display(std::move(display)) {
    if (!_options.Shot.empty() && !_options.Frames) _options.Frames = FramesBeforeShot;
    _loop.SetTimeScale(_options.Speed);

    _container.BindInstance(_options);
    _container.BindInstance(_loop);
    _container.BindInstance(*_display);
    _container.Bind<DeviceInfo>(std::move(device));
    _container.Bind<Files>();
    _container.Bind<SystemClock>().As<Clock>();
    _container.Bind<Random>();
    _container.Bind<SignalBus>();
    InstallStage(_container);
    InstallCanvas(_container);
    _container.Bind<ViewPreview>();
    if (_options.Watch) _container.Bind<TemplateWatcher>();

    _pump = std::make_unique<EventPump>(*_display, _container.Get<Input>(), *_app);
}

Application::~Application() = default;

Result<> Application::Run() {
    if (const Result<> started = Start(); !started) return started;

    // Nobody sees the frames on the way to a screenshot.
    _stage->SetDrawing(!_options.IsHeadless);
    while (!IsOver()) RunFrame();

    const Result<> outcome = _options.Shot.empty() ? Result<>() : _stage->TakePicture().SavePng(_options.Shot);
    _app->AnnounceQuit();
    return outcome;
}

Result<> Application::Start() {
    for (const char* atlas : FirstAtlases) _container.Get<Atlases>().Preload(atlas);
    _container.Start();
    _lastFrame = std::chrono::steady_clock::now();
    return _container.Get<ViewPreview>().Show(_options.View.empty() ? "Samples/Town" : _options.View);
}

void Application::RunFrame() {
    if (!_options.IsHeadless) return RunFrameInWindow();

    // Frames take no time here, so work on the pool would otherwise miss all of them.
    _loop.Pool().WaitUntilIdle();
    _loop.Step(HeadlessFrameSeconds);
}

void Application::RunFrameInWindow() {
    _pump->Pump();
    if (_app->IsPaused()) {
        _pump->Wait(1s);
        _lastFrame = std::chrono::steady_clock::now();
        return;
    }

    const Time now = std::chrono::steady_clock::now();
    _loop.Step(std::min<std::chrono::duration<double>>(now - std::exchange(_lastFrame, now), LongestFrame).count());

    // A frame that draws nothing is not held back by the screen's own rhythm.
    std::this_thread::sleep_until(now + std::chrono::microseconds(1s) / _display->FrameRate() - 1ms);
}

bool Application::IsOver() const {
    return _app->IsQuitRequested() || (_options.Frames && _loop.Frame() >= *_options.Frames);
}

}  // namespace Ombrel::Tuppet
