#include "assets/engine/assets_installer.h"

#include "assets/engine/loading/content_asset_service.h"
#include "assets/engine/loading/shipped_content.h"
#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallAssetService(Container& container) {
    container.Bind<ShippedContent>().As<IContentDelivery>();
    container.Bind<ContentAssetService>().As<IAssetService>();
}

}  // namespace Ombrel::Engine
