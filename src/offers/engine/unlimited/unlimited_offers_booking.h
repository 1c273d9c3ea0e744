#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class IAdsAdapter;
class IStockService;
class ITill;
class OfferRewards;
class PurchasePrivateModel;
class UnlimitedOffersPrivateModel;
class UnlimitedOffersPublicModel;
struct DebugOptions;
struct UnlimitedOfferPublicScheme;
struct UnlimitedOfferRewardsPublicScheme;

/// Takes the steps of the chains of gifts, each exactly once: the price is paid, the goods are given and the step is
/// counted in one go, whatever becomes of the window that asked for it.
class UnlimitedOffersBooking : public IPurchaseBooking {
public:
    using Step = UnlimitedOfferRewardsPublicScheme;
    /// Where the icon of each of the step's items flies from. It is asked when the goods are given.
    using Places = std::function<std::vector<Vec2>()>;

    static constexpr auto MechanicTag = "UnlimitedOffers";
    static constexpr auto Placement = "unlimited_offer";
    static constexpr float SecondsBetweenIcons = 0.2f;

    /// With the ids of the chain and of the step, once it is counted.
    Event<const std::string&, const std::string&> StepTaken;
    /// A step that was asked for is not taken: no money, no advert, or no payment.
    Event<const std::string&> StepRefused;

    /// Asks for the payment that the step wants, and takes the step when it is there. One of the two events follows.
    void Take(const std::string& stepId, Places places);

    /// For a chain that ends: takes its next free steps, if they follow one that had its price.
    void GiveWhatIsPaid(const UnlimitedOfferPublicScheme& offer);

    void Book(const IPurchaseProduct& product) override;

private:
    struct Found {
        const UnlimitedOfferPublicScheme* Offer = nullptr;
        const Step* Reward = nullptr;
        int Index = 0;
    };

    Found Find(std::string_view stepId) const;
    /// Whether it is the step that comes next.
    bool IsNext(const Found& found) const;
    void Buy(const std::string& stepId);
    void WatchAdvert(const std::string& stepId, Places places);
    void PayBucks(const Step& step, const Places& places);
    void Give(const std::string& stepId, const Places& places);
    void Count(const Found& found);

    Inject<UnlimitedOffersPublicModel> _balance;
    Inject<UnlimitedOffersPrivateModel> _saved;
    Inject<PurchasePrivateModel> _purchases;
    Inject<IPurchaseManager> _store;
    Inject<IAdsAdapter> _ads;
    Inject<OfferRewards> _rewards;
    Inject<ITill> _till;
    Inject<IStockService> _stockService;
    Inject<DebugOptions> _options;
    Inject<SignalBus> _signals;
    Subscriptions _payment;
};

}  // namespace Ombrel::Engine
