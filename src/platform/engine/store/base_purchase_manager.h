#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/utility/item_pairs.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Engine {

class IPurchaseCatalog;
class PurchasePrivateModel;
class TimeManager;

/// Opens payments, and is the one place that books them.
///
/// A payment is credited exactly once, wherever the game may stop. Its order id goes into the player's state together
/// with the goods, and the store is only told to forget it when the server has both. Until then the store delivers it
/// at each start, and the state that was pulled says whether it still has to be credited.
///
/// What it will give is settled when it begins, and kept with it. So the player gets what was on sale then, whatever
/// the balance says when the payment arrives.
class BasePurchaseManager : public BaseAsyncBootable, public IPurchaseManager {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    void Purchase(const std::string& productId) override;
    bool IsPurchaseInProgress() const override { return _store->IsPurchaseInProgress(); }
    Observable<bool>& Initialized() override { return _store->Ready(); }

    std::optional<ProductMeta> GetProductMeta(std::string_view productId) const override;
    std::string GetLocalizedPrice(std::string_view productId) const override;
    std::string GetLocalizedPriceByToken(std::string_view token) const override {
        return _store->GetLocalizedPrice(token);
    }

protected:
    /// What the player gets for it. None where the game cannot tell: it is not sold then.
    virtual std::optional<ItemPairs> GoodsOf(const IPurchaseProduct& product) const = 0;
    /// The same for a payment that an older version has begun, which kept no goods.
    virtual std::optional<ItemPairs> GoodsOfOldPayment(const IPurchaseProduct& product) { return GoodsOf(product); }
    /// Gives the goods, all in this frame. It may only throw while it has given nothing: the payment is then kept for a
    /// later run.
    virtual void Credit(const SoldProduct& product, bool isRestored) = 0;

    Inject<IPurchaseCatalog> _catalog;

private:
    /// Whether every booking would know what to record it for.
    bool CanBook(const IPurchaseProduct& product) const;
    void OnPaid(const Payment& payment);
    /// None where nobody knows any more what was sold.
    std::optional<SoldProduct> ProductOf(const Payment& payment);
    /// Says no when no goods could be given. Then nothing is recorded either.
    bool TryBook(const Payment& payment, const SoldProduct& product);
    void Announce(const Payment& payment, const IPurchaseProduct& product);
    void OnFailed(PurchaseErrorCode code, const std::string& productId, const std::string& token);
    void FinishSavedPayments();

    Inject<Container> _container;
    Inject<IPurchaseAdapter> _store;
    Inject<PurchasePrivateModel> _purchases;
    Inject<TimeManager> _time;

    /// The order ids of what is credited here, but perhaps not yet on the server.
    std::vector<std::string> _unfinished;
    Subscription _pushed;
};

}  // namespace Ombrel::Engine
