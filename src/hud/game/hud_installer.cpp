/*
 * Binds the icons manager and the toast manager in the container, then lets the toast observers
 * install themselves there.
 */
#include "hud/game/hud_installer.h"

#include "hud/engine/base_hud_mechanical_icons_manager.h"
#include "hud/game/toasts/toast_observers.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallHud(Container& container) {
    container.Bind<BaseHudMechanicalIconsManager>();
    container.Bind<ToastManager>();
    InstallToastObservers(container);
}

}  // namespace Ombrel::Tuppet
