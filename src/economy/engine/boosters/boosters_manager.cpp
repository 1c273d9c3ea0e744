/*
 * Starts and ends boosters and tells which are running, by joining three sources under one id: the
 * booster objects from the container, their balance entries and the player's records of
 * activations. `InitializeAsync()` has to run first, because until then no booster object is known
 * and the lists come out empty. Whether a booster is on is not stored here but worked out from its
 * activation times at each question. `BoosterService` takes the boosters active at a given time
 * and passes a value through those with the wanted tag.
 */
#include "economy/engine/boosters/boosters_manager.h"

#include "balance/engine/features/boosters_public_model.h"
#include "balance/engine/i_base_item_provider.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/time/seconds_left.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/raw_data_converter.h"
#include "kit/base/numbers.h"
#include "kit/base/wiring/container.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/progress/boosters_model.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {
namespace {

// The text holds parts separated by ';', and one part can give several pairs. An item that occurs
// twice stays two pairs.
ItemPairs PriceOf(const BoosterPublicScheme& booster) {
    ItemPairs price;
    for (const auto entry : std::views::split(booster.Price, ';'))
        for (ItemPair& pair : RawDataConverter::ToStringIntPairs({entry.begin(), entry.end()}))
            price.push_back(std::move(pair));
    return price;
}

bool IsOfKind(const BoosterPublicScheme& booster, std::string_view kind) {
    return kind.empty() || booster.Type == kind;
}

}  // namespace

// Needs `PublicData`, so it works on cards from `GetBoosterCards()` but not on one made from an id
// alone, as in `BuyAndActivate()`.
ItemPairs BoosterCard::Price() const { return PriceOf(*PublicData); }

std::string BoosterCard::ToText() const {
    return Format("[Id: {0}, IsActivated: {1}, TitleKey: {2}, PublicData: {3}]", Id, IsActivated, TitleKey,
                  PublicData->ToText());
}

BootDependencies BoostersManager::Dependencies() const { return DependsOn<SyncManager, RuntimeModelProvider>(); }

Task<> BoostersManager::InitializeAsync() {
    for (const IBooster& booster : _container->All<IBooster>()) _boosters.TryAdd(booster.Id(), &booster);
    return {};
}

std::vector<BoosterCard> BoostersManager::GetBoosterCards(std::string_view kind) const {
    std::vector<BoosterCard> cards;
    for (const std::string& id : _boosters.Keys()) {
        const BoosterPublicScheme* entry = BalanceOf(id);
        if (!entry || !IsOfKind(*entry, kind)) continue;
        BoosterCard& card = cards.emplace_back(BoosterCard{.Id = id, .PublicData = entry});
        card.TitleKey = _items->GetTitle(card.ItemId());
        card.DescriptionKey = _items->GetDescription(card.ItemId());
    }
    return cards;
}

const BoosterScheme* BoostersManager::GetBoosterPrivateScheme(std::string_view boosterId) const {
    return _records->Boosters().Find(boosterId);
}

std::optional<BoosterRun> BoostersManager::GetRun(std::string_view boosterId) const {
    const BoosterScheme* record = GetBoosterPrivateScheme(boosterId);
    const BoosterPublicScheme* entry = record ? BalanceOf(boosterId) : nullptr;
    const BoosterTimestamps* latest = entry ? record->LatestUnended() : nullptr;
    if (!latest) return {};
    // Activated at 1000 with a natural end of 1600, the run is {1000, 600}. Once no seconds are
    // left it is not reported, though its record remains.
    const BoosterRun run{latest->ActivateTime, latest->NaturalEnd(entry->Duration) - latest->ActivateTime};
    return SecondsLeft(_time->CurrentTime(), run.Start, run.Seconds) > 0 ? std::optional(run) : std::nullopt;
}

int BoostersManager::GetIngotsCountOnStock(std::string_view itemId) const { return _stock->TotalCount(itemId); }

// Loops because several activations can be open at once and `GetRun()` reports one at a time. It
// ends when `GetRun()` finds nothing more, so it relies on `Deactivate()` closing what was found.
void BoostersManager::DeactivateByUser(std::string_view boosterId) {
    while (GetRun(boosterId)) _records->Deactivate(boosterId, _time->CurrentTime());
}

bool BoostersManager::ActivateFromStock(const std::string& itemId) {
    if (!_stock->HasItem(itemId)) return false;
    _stock->TakeItem(itemId, 1, "BoostersManager");
    Activate(itemId);
    return true;
}

void BoostersManager::Activate(const std::string& itemId) {
    for (const std::string& id : BoostersOf(itemId)) _records->Activate(itemId, id, {_time->CurrentTime()});
    _signals->FireGuarded(ActiveBoosterChangeStatusSignal{});
}

// Each booster of the item is paid for on its own, and true means that at least one was activated.
// With two at 10 coins each and 15 in stock, the first is bought, the second is skipped for the 5
// left, and the result is true.
bool BoostersManager::BuyAndActivate(const std::string& boosterId, bool isFree) {
    bool hasActivated = false;
    for (const std::string& id : BoostersOf(BoosterCard{boosterId}.ItemId())) {
        const BoosterPublicScheme* entry = BalanceOf(id);
        // The null test must stay first, since `PriceOf()` reads the entry; a free activation
        // needs an entry too.
        if (!entry || (!isFree && !_stock->HasItems(PriceOf(*entry)))) continue;
        if (!isFree) _stock->TakeItems(PriceOf(*entry), "");
        _records->Activate(boosterId, id, {_time->CurrentTime()});
        hasActivated = true;
    }
    return hasActivated;
}

// Gives one entry for each activation that covers the moment, so a booster with two overlapping
// activations is listed twice.
std::vector<const IBooster*> BoostersManager::GetActivatedBoosters(bool denyIfDeactivated, std::optional<int> time,
                                                                   std::string_view kind) const {
    const int now = _time->CurrentTime();
    const int moment = time.value_or(now);
    std::vector<const IBooster*> active;
    for (const auto& [id, record] : _records->Boosters()) {
        const BoosterPublicScheme* entry = BalanceOf(id);
        // A record whose id has no booster object is skipped, as `At(id)` below needs one.
        if (!entry || !IsOfKind(*entry, kind) || !_boosters.Contains(id)) continue;
        for (const BoosterTimestamps& activation : record.ActivatedTimes) {
            if (denyIfDeactivated && activation.DeactivateTime) continue;
            // Activations that were switched off are already left out in the first case, so the
            // natural end holds. In the second they count, up to an end that takes the switching
            // off into account.
            const int end = denyIfDeactivated ? activation.NaturalEnd(entry->Duration)
                                              : activation.GetClampedDurationDeactivatedTime(now, entry->Duration);
            // Both ends are included: from 1000 to 1600, the moments 1000 and 1600 match and 1601
            // does not.
            if (activation.ActivateTime <= moment && moment <= end) active.push_back(_boosters.At(id));
        }
    }
    return active;
}

// For a time in the past the answer is that of `BoosterService`: a booster that was switched off later still counts.
bool BoostersManager::TryGetBoosterById(std::string_view boosterId, std::optional<int> time) const {
    // Leaving out `time` also leaves out activations that were switched off; passing a time, even
    // the current one, counts them up to their end.
    return std::ranges::count(GetActivatedBoosters(!time, time), boosterId, &IBooster::Id) > 0;
}

std::vector<std::string> BoostersManager::BoostersOf(std::string_view itemId) const {
    std::vector<std::string> ids;
    for (const auto& [collection, id] : _items->GetLink(itemId))
        if (collection == "boosters") ids.push_back(id);
    return ids;
}

const BoosterPublicScheme* BoostersManager::BalanceOf(std::string_view boosterId) const {
    const BoosterPublicScheme* entry = (*_balance)[boosterId];
    // `emplace` reports true just the first time, so a missing id is logged once however often it
    // is asked for.
    if (!entry && _reportedMissing.emplace(boosterId).second) Log::Error("The balance has no booster '{0}'", boosterId);
    return entry;
}

// Each matching booster gets the result of the one before, so their order can matter: doubling 10
// and then adding 5 gives 25, the reverse 30. Without a match the value comes back unchanged.
// Reading `Tags` relies on `GetActivatedBoosters()` leaving out boosters that have no balance
// entry.
float BoosterService::Boost(std::string_view tag, int time, float value, std::string_view filter) const {
    for (const IBooster* booster : _manager->GetActivatedBoosters(false, time))
        if (std::ranges::count((*_balance)[booster->Id()]->Tags, tag) > 0) value = booster->Boost(value, filter);
    return value;
}

}  // namespace Ombrel::Engine
