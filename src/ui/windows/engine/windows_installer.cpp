#include "ui/windows/engine/windows_installer.h"

#include "kit/base/wiring/container.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "ui/windows/engine/window_manager.h"

namespace Ombrel::Engine {

void InstallWindows(Container& container) {
    // The map editor brings its own.
    if (!container.Has<IWindowManager>()) container.Bind<WindowManager>().As<IWindowManager>();
    // It has to hear that the town is shown.
    container.Bind<ScreenOwner>().Eager();
}

}  // namespace Ombrel::Engine
