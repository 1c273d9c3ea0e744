#pragma once

#include "app/launch_options.h"
#include "kit/base/container.h"
#include "kit/base/frame_loop.h"

namespace Ombrel::Kit {
class AppEvents;
class Display;
class EventPump;
class Stage;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// One run of the game: the frame loop, and the container with everything bound in it.
class Application {
public:
    /// Opens the screen and the player's folder, and binds everything. Nothing has started yet.
    static Result<std::unique_ptr<Application>> Open(const LaunchOptions& options);
    ~Application();

    Container& GetContainer() { return _container; }

    /// Starts what is bound, runs frames until the player or the options end them, and writes the screenshot.
    Result<> Run();

    /// The steps of `Run`, for tests that look in between. Without a display each frame is a thirtieth of a second.
    Result<> Start();
    void RunFrame();

private:
    using Time = std::chrono::steady_clock::time_point;

    Application(const LaunchOptions& options, std::unique_ptr<Display> display, DeviceInfo device);
    void RunFrameInWindow();
    bool IsOver() const;

    LaunchOptions _options;
    std::unique_ptr<Display> _display;
    FrameLoop _loop;
    Container _container;
    Inject<AppEvents> _app;
    Inject<Stage> _stage;
    std::unique_ptr<EventPump> _pump;
    Time _lastFrame;
};

}  // namespace Ombrel::Tuppet
