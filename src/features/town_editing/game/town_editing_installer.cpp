#include "features/town_editing/game/town_editing_installer.h"

#include "features/town_editing/game/shop/shop_alert_managers.h"
#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallTownEditing(Container& container) {
    container.Bind<LivingBuildingsAlertManager>();
    container.Bind<FieldAlertManager>();
}

}  // namespace Ombrel::Tuppet
