/*
 * Counts purchases per product, and works out from these counts and the stored payment date
 * whether and when the player paid. `IncreaseBuyOffer` finds or makes the record of a product by
 * its id and passes it to `SavePurchasedOffer`, which takes any kind of record and does the
 * counting for both ways. Credited orders are kept apart from the counts, in a list of limited
 * length.
 */
#include "state/engine/offers/purchase_private_model.h"

#include "core/engine/time/time_manager.h"
#include "state/engine/offers/payments_private_model.h"

namespace Ombrel::Engine {

void PurchaseRecords::ReadFrom(Reader& from) {
    // Read as plain records first, because the interface is abstract and the kind is known only
    // once `OfferType` has been read.
    SharedList<PurchaseScheme> stored;
    stored.ReadFrom(from);

    clear();
    for (const std::shared_ptr<PurchaseScheme>& record : stored) {
        // An action's offer is copied into its own kind: `IncreaseBuy` on a plain `PurchaseScheme`
        // would set `OfferType` to `BankOffer`, and the offer would then count as real money.
        if (record->OfferType == OfferTypes::ActionOffer)
            push_back(std::make_shared<ActionOfferPrivateScheme>(*record));
        else
            push_back(record);
    }
}

Value PurchaseRecords::ToValue() const {
    Value::List list;
    for (const std::shared_ptr<IPurchaseScheme>& record : *this) list.push_back(record->Serialize());
    return list;
}

std::shared_ptr<IPurchaseScheme> PurchasePrivateModel::GetOffer(std::string_view productId) const {
    return GetAllOffers().First([&](const IPurchaseScheme& record) { return record.Id == productId; });
}

void PurchasePrivateModel::IncreaseBuyOffer(std::string_view productId) {
    std::shared_ptr<IPurchaseScheme> record = GetOffer(productId);
    if (!record) {
        record = std::make_shared<PurchaseScheme>();
        record->Id = productId;
    }
    SavePurchasedOffer(record);
}

void PurchasePrivateModel::SavePurchasedOffer(const std::shared_ptr<IPurchaseScheme>& record) {
    const int now = _time->CurrentTime();
    // Counted before the lookup, so a new record enters the history with its purchase included,
    // and a record shared with the history is not counted a second time below.
    record->IncreaseBuy(now, 1);

    // After a pull the history has a record of its own for the same offer.
    const std::shared_ptr<IPurchaseScheme> known = GetOffer(record->Id);
    // Two separate records of one offer each rise by one: counts of 2 here and 5 in the history
    // become 3 and 6.
    if (!known)
        Data().PurchasesList.push_back(record);
    else if (known != record)
        known->IncreaseBuy(now, 1);
    SetKeyDirty(&Scheme::PurchasesList, Notify::No);
}

void PurchasePrivateModel::ResetPurchasedOffer(std::string_view productId) {
    const std::shared_ptr<IPurchaseScheme> known = GetOffer(productId);
    if (!known || known->BuyCount == 0) return;
    known->BuyCount = 0;
    SetKeyDirty(&Scheme::PurchasesList, Notify::No);
}

void PurchasePrivateModel::ForgetHistory() {
    Data().PurchasesList.clear();
    Data().PurchasedTrailPasses.clear();
    SetKeyDirty(&Scheme::PurchasesList, Notify::No);
    SetKeyDirty(&Scheme::PurchasedTrailPasses, Notify::No);
}

bool PurchasePrivateModel::IsPlayerDonate() const {
    const auto costsMoney = [](const IPurchaseScheme& record) { return record.CostsMoney(); };
    return _payments->HasEverPaid() || GetAllOffers().First(costsMoney);
}

SavedMoment PurchasePrivateModel::GetLastBuyTime() const {
    const int now = _time->CurrentTime();
    SavedMoment latest;
    const auto note = [&](SavedMoment moment) {
        if (moment.IsSince(latest.Seconds(), now)) latest = moment;
    };
    if (_payments->HasEverPaid()) note(SavedMoment(_payments->LastPaymentDate()));
    for (const std::shared_ptr<IPurchaseScheme>& record : GetAllOffers())
        if (record->CostsMoney()) note(record->LastBuyTime);
    return latest;
}

void PurchasePrivateModel::SetTrailPassPurchased(int calendarId) {
    Data().PurchasedTrailPasses.push_back(calendarId);
    SetKeyDirty(&Scheme::PurchasedTrailPasses);
}

std::optional<int> PurchasePrivateModel::TakePromisedBonus(std::string_view productId) {
    const int* promised = Data().PromisedBonuses.Find(productId);
    if (!promised) return std::nullopt;
    // Copied before `Remove`, which ends the entry that `promised` points into.
    const int percent = *promised;
    Data().PromisedBonuses.Remove(productId);
    SetKeyDirty(&Scheme::PromisedBonuses);
    return percent;
}

void PurchasePrivateModel::SetOrderCredited(std::string orderId) {
    // An order is only needed until its store has forgotten it, which is at the latest at the next start on its device.
    constexpr std::size_t MostOrders = 100;
    std::vector<std::string>& orders = Data().CreditedOrders;
    // A full list of 100 loses its oldest order at the front and ends at 100 again.
    if (orders.size() >= MostOrders) orders.erase(orders.begin());
    orders.push_back(std::move(orderId));
    SetKeyDirty(&Scheme::CreditedOrders);
}

bool PurchasePrivateModel::IsOrderCredited(std::string_view orderId) const {
    return std::ranges::count(Data().CreditedOrders, orderId) > 0;
}

bool PurchasePrivateModel::IsOrderSaved(std::string_view orderId) const {
    // The whole list shares one key, so crediting a newer order makes the older ones count as
    // unsaved too, until that key is no longer dirty.
    return IsOrderCredited(orderId) && !Dirty().Contains(KeyOf(&Scheme::CreditedOrders));
}

bool PurchasePrivateModel::IsTrailPassPurchased(int calendarId) const {
    return std::ranges::count(Data().PurchasedTrailPasses, calendarId) > 0;
}

}  // namespace Ombrel::Engine
