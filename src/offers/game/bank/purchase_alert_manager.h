#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "economy/engine/buying/bank_window_params.h"

namespace Ombrel::Engine {
class ILevelAvailable;
}

namespace Ombrel::Tuppet {

class BankAds;
class BankPurchasesPublicModel;

/// The badges on the HUD's currencies: the bank has a free bonus or a pack that is new at this level.
class PurchaseAlertManager : public BaseAsyncBootable {
public:
    static constexpr int FirstLevel = 7;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// The player has seen that page, so only a bonus that still waits keeps its badge.
    void OnPageOpened(PageContentType page);
    /// The player has got the page's bonus.
    void HandleAdsComplete(PageContentType page) { Hide(page); }

private:
    void ShowAlerts();
    bool HasOffer(PageContentType page);
    void Hide(PageContentType page);

    Inject<BankAds> _ads;
    Inject<BankPurchasesPublicModel> _bank;
    Inject<ILevelAvailable> _player;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
