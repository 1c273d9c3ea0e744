/*
 * Binds the networking classes in three groups, so that the account and the sync step can be
 * installed apart from the services that reach the real network.
 */
#include "net/engine/net_installer.h"

#include "kit/base/wiring/container.h"
#include "kit/device/network/beast_web_socket.h"
#include "kit/device/network/curl_http_client.h"
#include "net/engine/auth/auth_manager.h"
#include "net/engine/auth/auth_model.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/http/http_service.h"
#include "net/engine/http/internet_reachability_service.h"
#include "net/engine/socket/socket_service.h"
#include "net/engine/sync/sync_manager.h"

namespace Ombrel::Engine {

void InstallSigningIn(Container& container) {
    container.Bind<AuthModel>();
    container.Bind<AuthManager>().As<IPlayerIdentity>();
}

void InstallSyncManager(Container& container) { container.Bind<SyncManager>(); }

void InstallNetServices(Container& container) {
    container.Bind<CurlHttpClient>().As<IHttpClient>();
    // `SocketService` injects the interface, so it does not depend on this choice of transport.
    container.Bind<BeastWebSocket>().As<IWebSocket>();
    container.Bind<InternetReachabilityService>();
    container.Bind<HttpService>();
    // `SocketService` injects `AuthService` by its class, so the binding must serve that type as
    // well as the interface.
    container.Bind<AuthService>().As<IAuthService>();
    container.Bind<SocketService>();
}

}  // namespace Ombrel::Engine
