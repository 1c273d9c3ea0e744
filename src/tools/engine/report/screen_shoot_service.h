#pragma once

#include "kit/base/files.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Stage;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Writes what is on the screen into the folder of the reports.
class ScreenShootService {
public:
    /// Takes the picture at the end of this frame. `success` is called once the file is there.
    void MakeScreenShoot(std::string screenshotName, std::function<void()> success);

    /// The folder of the last picture; empty before the first.
    const Path& ScreenShotPath() const { return _screenShotPath; }

private:
    Task<> ScreenshotCaptureCo(std::string name, std::function<void()> success);

    Inject<Stage> _stage;
    Inject<DeviceInfo> _device;
    Inject<Files> _files;
    Path _screenShotPath;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
