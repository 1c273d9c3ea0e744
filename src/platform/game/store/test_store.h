#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/files.h"
#include "kit/base/records/record.h"
#include "platform/engine/store/i_purchase_adapter.h"
#include "platform/engine/store/i_store_review.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}

namespace Ombrel::Tuppet {

struct OpenPayment {
    std::string OrderId;
    std::string ProductId;
    /// None from an older version.
    std::optional<SoldProduct> Product;
};
RECORD(OpenPayment, OrderId, ProductId, Product)

/// Stands where a phone's store would, and takes no money: a dialog lets the player pay, cancel, or have the payment
/// declined. The price is the last piece of a product's token, in dollars: "tuppet.bucks_2.5" costs 5.
///
/// A payment is written to a file in the player's folder before anyone hears of it, and stays there until it is
/// finished. What is left there is delivered again when the game has started.
class TestStore : public BaseAsyncBootable, public IPurchaseAdapter {
public:
    static constexpr auto FileName = "open_payments.json";

    /// Misbehaviour on purpose, to show that the game copes: a payment is taken, but not delivered in this run.
    void StallAfterPayment() { _isStalling = true; }

    Task<> InitializeAsync() override;
    void SetHandlers(SuccessHandler onSuccess, FailureHandler onFailure) override;

    Observable<bool>& Ready() override { return _isReady; }
    bool IsPurchaseInProgress() const override { return _isInProgress; }

    std::optional<ProductMeta> GetProductMeta(std::string_view token) const override;
    std::string GetLocalizedPrice(std::string_view token) const override;

    bool Purchase(const SoldProduct& product) override;
    void FinishPayment(std::string_view orderId) override;

    const std::vector<OpenPayment>& OpenPayments() const { return _open; }

private:
    Task<> DeliverAgain();
    Task<> Sell(SoldProduct product);
    Task<std::expected<OpenPayment, PurchaseErrorCode>> TakePayment(SoldProduct product);

    Path File() const;
    /// Changes nothing when the file cannot be written.
    bool Keep(std::vector<OpenPayment> open);

    Inject<Files> _files;
    Inject<DeviceInfo> _device;

    SuccessHandler _onSuccess;
    FailureHandler _onFailure;
    std::vector<OpenPayment> _open;
    Observable<bool> _isReady;
    bool _isInProgress = false;
    bool _isStalling = false;
    Subscription _gameStarted;
    TaskScope _tasks;
};

/// Its review dialog. The stars go nowhere.
class TestStoreReview : public IStoreReview {
public:
    Task<Result<>> ShowAsync() override;
};

}  // namespace Ombrel::Tuppet
