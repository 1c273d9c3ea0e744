/*
 * Registers two shop alert managers and the controller of stock storage modes with the container,
 * the last one also under `IModesTemporaryBufferStockStorage`, for code that knows only the
 * interface.
 */
#include "features/town_editing/game/town_editing_installer.h"

#include "features/town_editing/game/shop/shop_alert_managers.h"
#include "kit/base/wiring/container.h"
#include "units/engine/relocation/i_modes_temporary_buffer_stock_storage.h"

namespace Ombrel::Tuppet {

void InstallTownEditing(Container& container) {
    container.Bind<LivingBuildingsAlertManager>();
    container.Bind<FieldAlertManager>();
    container.Bind<BufferStockStorageModesController>().As<IModesTemporaryBufferStockStorage>();
}

}  // namespace Ombrel::Tuppet
