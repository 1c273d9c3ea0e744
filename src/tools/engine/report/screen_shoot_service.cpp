/*
 * Writes a picture of the stage as a PNG into the folder of the reports. `MakeScreenShoot` only
 * starts a task; the picture is taken and written later, when the frame has ended.
 */
#include "tools/engine/report/screen_shoot_service.h"

#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/stage.h"
#include "tools/engine/report/report_files.h"

namespace Ombrel::Engine {

void ScreenShootService::MakeScreenShoot(std::string screenshotName, std::function<void()> success) {
    _tasks.Start(ScreenshotCaptureCo(std::move(screenshotName), std::move(success)));
}

// Both parameters are taken by value, because the coroutine goes on after its caller has returned.
Task<> ScreenShootService::ScreenshotCaptureCo(std::string name, std::function<void()> success) {
    // Before the end of the frame the picture could lack what this frame has yet to draw.
    co_await EndOfFrame();
    _screenShotPath = _device->DataFolder / ReportFolderName;
    const Result<> written = _files->Write(_screenShotPath / name, _stage->TakePicture().EncodePng());
    if (!written) Log::Error("The screenshot is lost: {0}", written.error());
    if (success) success();
}

}  // namespace Ombrel::Engine
