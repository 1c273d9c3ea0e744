#include "ui/windows/engine/windows_installer.h"

#include "kit/base/wiring/container.h"
#include "ui/windows/engine/window_manager.h"

namespace Ombrel::Engine {

void InstallWindows(Container& container) {
    // The map editor brings its own.
    if (!container.Has<IWindowManager>()) container.Bind<WindowManager>().As<IWindowManager>();
}

}  // namespace Ombrel::Engine
