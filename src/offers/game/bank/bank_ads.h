#pragma once

#include "economy/engine/buying/bank_window_params.h"
#include "kit/base/wiring/event.h"
#include "platform/game/ads/base_ads_bridge.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
}

namespace Ombrel::Tuppet {

/// The free bonus on one page of the bank, once a day.
class BankAdsBridge : public BaseAdsBridge {
public:
    explicit BankAdsBridge(std::string mechanicKey) : BaseAdsBridge(std::move(mechanicKey)) {}

    bool CheckCap() const { return GetShoots() < 1; }
    /// For a bonus that is given without an advert.
    void ManualDebitAd() { DebitAd(); }
};

/// Gives the bonuses of both pages, for an advert or, while there is none, for nothing. Each is counted and given in
/// one go when it is earned, whatever has become of the window that asked for it.
class BankAds {
public:
    /// With the page, after the reward was given.
    Event<PageContentType> OnAdsSuccess;

    /// Whether today's bonus is still there.
    bool IsAvailable(PageContentType page) { return BridgeOf(page).CheckCap(); }
    bool CanShowAd(PageContentType page) { return BridgeOf(page).CanShowAd(); }
    void Take(PageContentType page);

private:
    BankAdsBridge& BridgeOf(PageContentType page) { return page == PageContentType::coins ? _soft : _hard; }
    void Give(PageContentType page, const std::string& templateId);

    BankAdsBridge _soft{"bankBonusSoft"};
    BankAdsBridge _hard{"bankBonusHard"};
    Inject<IRewardTemplateProvider> _rewards;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Tuppet
