#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/lifecycle.h"
#include "offers/engine/specials/i_offer_icons.h"
#include "offers/engine/unlimited/unlimited_offers_observer.h"

namespace Ombrel::Engine {

class ILevelAvailable;
class IWindowManager;
class OfferRewards;
class ScreenOwner;
class UnlimitedOffersBooking;
class UnlimitedOffersPublicModel;
struct DebugOptions;
struct UnlimitedOfferPublicScheme;

/// Decides which chains of gifts the player sees: those that the balance has switched on, that are for the player's
/// level, and that still have a step to take. A new level that opens some also opens the window of the first, unless
/// the player has looked at it by then.
class UnlimitedOffersManager : public BaseAsyncBootable, public IOfferIcons, public IDisposable {
public:
    using Offer = UnlimitedOffersObserver::Offer;

    /// Once, when it is known which run.
    Event<> ObservationStarted;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override;

    /// Those that run now; what ends first comes first.
    std::vector<Offer> GetRunningOffers() const;
    int GetRunningOffersCount() const { return static_cast<int>(GetRunningOffers().size()); }
    /// Null when it does not run.
    Offer GetRunningOffer(std::string_view id) const;
    const UnlimitedOfferPublicScheme* GetOfferPublicScheme(std::string_view id) const;
    /// In the order of `GetRunningOffers`.
    std::vector<const UnlimitedOfferPublicScheme*> GetOfferIconsData() const;
    std::vector<OfferIcon> GetOfferIcons() const override;

    /// Whatever shows a chain says so here.
    void NoteSeen(const std::string& offerId) { std::erase(_news, offerId); }

    /// Puts a chain away when its last step is taken, and tells whether it is.
    bool TryHandlePurchasedOffer(const UnlimitedOfferPublicScheme& scheme);
    void HandlePurchaseSuccess(const Offer& offer);

    /// Starts an offer that a situation sets off, and opens the window of all chains on it.
    void StartTriggerAction(const UnlimitedOfferPublicScheme& scheme);

private:
    using Schemes = std::vector<const UnlimitedOfferPublicScheme*>;

    void OnGameStarted();
    Task<> EndWhenTaken(std::string offerId);
    void OnLevelUp();
    /// A free step belongs to the price before it, and does not lapse with its chain.
    void GiveWhatIsPaid();
    bool IsOver(const UnlimitedOfferPrivateScheme& offer, const UnlimitedOfferPublicScheme& scheme) const;
    void RemoveInactiveOffers();
    std::vector<Offer> StartOffers(bool onlyNew);
    bool CanStart(const UnlimitedOfferPublicScheme& scheme);
    UnlimitedOfferRun BuildOfferDataForSave(const UnlimitedOfferPublicScheme& scheme, DateTime now) const;
    void CloseOffersOfOtherLevels();
    Task<> OpenWindowWhenFree();
    Task<> OpenAllOffers(std::string offerId);

    Inject<UnlimitedOffersObserver> _observer;
    Inject<UnlimitedOffersPublicModel> _balance;
    Inject<UnlimitedOffersPrivateModel> _saved;
    Inject<OfferRewards> _rewards;
    Inject<UnlimitedOffersBooking> _booking;
    Inject<ILevelAvailable> _player;
    Inject<TimeManager> _time;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<DebugOptions> _options;

    /// The chains that new levels have opened, and the player has yet to see.
    std::vector<std::string> _news;
    Subscriptions _subscriptions;
    TaskScope _opening;
    TaskScope _ending;
};

}  // namespace Ombrel::Engine
