#include "platform/game/store/test_store.h"

#include "core/engine/signals/boot_signals.h"
#include "kit/base/numbers.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "net/engine/guid.h"
#include "platform/game/store/test_store_dialog.h"

namespace Ombrel::Tuppet {

Path TestStore::File() const { return _device->DataFolder / FileName; }

// With a file that cannot be read the store stays shut: a new payment would overwrite those in it.
Task<> TestStore::InitializeAsync() {
    const Result<std::string> json = _files->Exists(File()) ? _files->Read(File()) : "[]";
    auto open = json ? ParseJson<std::vector<OpenPayment>>(*json, File().string()) : Failure(json.error());
    if (!open) {
        Log::Error("The store stays shut: {0}", open.error());
        return {};
    }
    _open = std::move(*open);
    _gameStarted = _signals->On<GameStartedSignal>([this] { _tasks.Start(DeliverAgain()); });
    return {};
}

void TestStore::SetHandlers(SuccessHandler onSuccess, FailureHandler onFailure) {
    _onSuccess = std::move(onSuccess);
    _onFailure = std::move(onFailure);
}

Task<> TestStore::DeliverAgain() {
    // All who listen to purchases from the game's start on are there by the next frame.
    co_await NextFrame();
    for (const OpenPayment& payment : std::vector(_open))
        _onSuccess({payment.OrderId, payment.ProductId, payment.Product, true});
    _isReady.Set(true);
}

std::optional<ProductMeta> TestStore::GetProductMeta(std::string_view token) const {
    const std::optional<double> price = ParseDouble(Split(token, '.').back());
    if (!price || *price <= 0) return std::nullopt;
    return ProductMeta{"USD", *price};
}

std::string TestStore::GetLocalizedPrice(std::string_view token) const {
    const std::optional<ProductMeta> meta = GetProductMeta(token);
    return meta ? Format("{0} {1:0.00}", meta->IsoCurrencyCode, meta->Price) : std::string();
}

bool TestStore::Purchase(const SoldProduct& product) {
    if (!_isReady.Get() || _isInProgress || !GetProductMeta(product.Token())) return false;
    _tasks.Start(Sell(product));
    return true;
}

Task<> TestStore::Sell(SoldProduct product) {
    _isInProgress = true;
    const std::expected<OpenPayment, PurchaseErrorCode> paid = co_await TakePayment(product);
    if (paid && _isStalling) co_return;

    _isInProgress = false;
    if (paid)
        _onSuccess({paid->OrderId, paid->ProductId, std::move(product), false});
    else
        _onFailure(paid.error(), product.ProductID(), product.Token());
}

Task<std::expected<OpenPayment, PurchaseErrorCode>> TestStore::TakePayment(SoldProduct product) {
    // No outcome comes before the buyer knows that the payment is open.
    co_await NextFrame();
    auto* dialog = SystemOverlay::Show<TestStoreDialog>("Services/TestStore");
    if (!dialog) co_return std::unexpected(PurchaseErrorCode::PurchasingUnavailable);
    if (const auto refusal = co_await dialog->Ask(product.ProductID(), GetLocalizedPrice(product.Token())))
        co_return std::unexpected(*refusal);

    std::vector<OpenPayment> open = _open;
    open.push_back({NewGuid(), product.ProductID(), product});
    if (!Keep(std::move(open))) co_return std::unexpected(PurchaseErrorCode::PurchasingUnavailable);
    co_return _open.back();
}

void TestStore::FinishPayment(std::string_view orderId) {
    std::vector<OpenPayment> open = _open;
    if (std::erase_if(open, [&](const OpenPayment& payment) { return payment.OrderId == orderId; }) > 0)
        Keep(std::move(open));
}

bool TestStore::Keep(std::vector<OpenPayment> open) {
    const Result<> written = _files->Write(File(), ToJson(open));
    if (written)
        _open = std::move(open);
    else
        Log::Error(written.error());
    return written.has_value();
}

Task<Result<>> TestStoreReview::ShowAsync() {
    const auto* dialog = SystemOverlay::Show<SystemNotice>("Services/StoreReview");
    if (!dialog) co_return Failure("the dialog is missing");
    co_await dialog->Dismissed;
    co_return Result<>();
}

}  // namespace Ombrel::Tuppet
