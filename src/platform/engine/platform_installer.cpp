#include "platform/engine/platform_installer.h"

#include "kit/base/container.h"
#include "platform/engine/firebase_connector.h"

namespace Ombrel::Engine {

void InstallPlatform(Container& container) {
    // The start-up waits for the connector, so it comes before every bootable.
    container.Bind<FirebaseConnector>().As<IBootAnalytics>().Order(-10);
}

}  // namespace Ombrel::Engine
