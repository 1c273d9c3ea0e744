/*
 * Binds the asset classes in the container, with one function for each area, so that a caller can
 * choose what to install. As lists the interfaces that a class is bound to.
 */
#include "assets/engine/assets_installer.h"

#include "assets/engine/loading/content_asset_service.h"
#include "assets/engine/loading/content_downloads.h"
#include "assets/engine/loading/shipped_content.h"
#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/pictures/picture_deliveries.h"
#include "assets/engine/pictures/picture_loader_service.h"
#include "assets/engine/sound/sound_adapter.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

void InstallAssetService(Container& container) {
    container.Bind<ContentDownloads>();
    container.Bind<ShippedContent>().As<IContentDelivery>();
    // One class serves both interfaces. CachedPublicModel injects ITextAssetSource to read the
    // shipped copies, so that binding has to stay even if nothing else here seems to need it.
    container.Bind<ContentAssetService>().As<IAssetService, ITextAssetSource>();
}

void InstallLocalisation(Container& container) { container.Bind<LockitsManager>().As<ILockitsReceiver>(); }

void InstallPictures(Container& container) {
    container.Bind<PictureDeliveryFromSpriteAtlasManager>();
    container.Bind<PictureDeliverySocialAvatarsLoader>();
    // Of the three delivery classes, only this one is bound to the interface.
    container.Bind<PictureAvatarsDeliveryService>().As<IPictureDeliveryService>();
    container.Bind<PictureLoaderService>();
}

void InstallSound(Container& container) { container.Bind<SoundAdapter>().As<ISoundAdapter>(); }

}  // namespace Ombrel::Engine
