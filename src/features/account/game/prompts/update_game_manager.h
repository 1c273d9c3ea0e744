#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/utility/item_pairs.h"
#include "platform/engine/remote_config/i_remote_config.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class BasePlayerModel;
class IRewardTemplateProvider;
class IWindowManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Holds the start-up behind a window while the store has a newer version, for good when this one is too old. After an
/// update it pays the reward that the window has promised.
///
/// Where the start fails, as with a balance that this version cannot read, a newer version is the first cure to offer.
class UpdateGameManager : public BaseAsyncBootable {
public:
    static constexpr auto UpdateRewardKey = "Install_1";

    UpdateGameManager();

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// Ends when the player may go on.
    Task<> CheckVersion(AppVersion least, AppVersion inStore);

private:
    void PayReward();
    Task<> OfferCure();

    Inject<IRemoteConfig> _remoteConfig;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<IWindowManager> _windows;
    Inject<BasePlayerModel> _player;
    Inject<DeviceInfo> _device;

    ItemPairs _reward;
    Subscription _startFailed;
    Subscription _loadingScreenClosed;
    TaskScope _cure;
};

}  // namespace Ombrel::Tuppet
