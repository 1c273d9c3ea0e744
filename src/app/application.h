#pragma once

#include "app/launch_options.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Kit {
class AppEvents;
class Display;
class EventPump;
class Stage;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

class GameHome;
class Lockstep;
class StartWatch;

/// One run of the game: its server, the frame loop, and the container with everything bound in it. With `--view` there
/// is only the stage, and no game.
class Application {
public:
    /// Opens the screen, the player's folder and the local server, and binds everything. Nothing has started yet.
    static Result<std::unique_ptr<Application>> Open(const LaunchOptions& options);
    ~Application();

    static constexpr int HeadlessFramesPerSecond = 30;

    Container& GetContainer() { return _container; }

    /// Starts what is bound, runs frames until the player or the options end them, writes the screenshot, and pushes
    /// what has changed.
    Result<> Run();

    /// The steps of `Run`, for tests that look in between. Without a display each frame is a thirtieth of a second and
    /// takes no time: the clock follows the frames, and these wait for the server and the pool (see `Lockstep`).
    Result<> Start();
    void RunFrame();
    /// Runs frames until the loading screen has gone or is going.
    Result<> RunToTown();

private:
    using Time = std::chrono::steady_clock::time_point;

    Application(const LaunchOptions& options, std::unique_ptr<Display> display, DeviceInfo device,
                std::unique_ptr<GameHome> home);
    void InstallGame();
    void SwitchDetailedLogsOn();
    Result<> RunFrames();
    void Settle();
    void RunFrameInWindow();
    void HurryStartUntil(Time end);
    void StepByRealClock();
    void Step(double realSeconds);
    bool IsGameStarting() const;
    bool IsOver() const;
    /// Somebody plays, rather than a script that wants a picture or so many frames.
    bool HasPlayer() const;
    void LeaveReminders() const;

    LaunchOptions _options;
    std::unique_ptr<Display> _display;
    /// Null for a view alone. It outlives the container, whose last act is a push.
    std::unique_ptr<GameHome> _home;
    FrameLoop _loop;
    Container _container;
    Inject<AppEvents> _app;
    Inject<Stage> _stage;
    Inject<Lockstep> _lockstep;
    Inject<StartWatch> _startWatch;
    std::unique_ptr<EventPump> _pump;
    Time _lastFrame;
    Time _nextFrame;
    std::int64_t _framesRun = 0;
};

}  // namespace Ombrel::Tuppet
