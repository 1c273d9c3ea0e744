/*
 * Binds the manager of the HUD's mechanical icons to the given container, so that it can be
 * injected.
 */
#include "ui/components/game/game_components_installer.h"

#include "flow/engine/hud/base_hud_mechanical_icons_manager.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallGameComponents(Container& container) { container.Bind<BaseHudMechanicalIconsManager>(); }

}  // namespace Ombrel::Tuppet
