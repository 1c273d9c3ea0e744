/*
 * Keeps the player's item counts and the list of grants that are still pending, and moves amounts
 * between them. Every change of a count goes through `Book`, which tells only the `Booked`
 * listeners; `Announce` then marks the items dirty and fires the game event, and
 * `StockChangedSignal` comes last unless the call is silent. Pending grants become counts through
 * `Land`, either because they are submitted or because `Spend` needs them for a price. Checks that
 * can throw come before the first change, so a refused call leaves the stock as it was.
 */
#include "state/engine/stock/stock_model.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
namespace {

/// One grant for all those of the same item with the same tag.
std::vector<StockTransaction> Summed(const std::vector<StockTransaction>& grants) {
    // The sums stand in the order of first appearance: gold 5 "quest", gold 2 "shop" and gold 3
    // "quest" become gold 8 "quest" and gold 2 "shop".
    std::vector<StockTransaction> sums;
    for (const StockTransaction& grant : grants) {
        const auto isAlike = [&](const auto& sum) { return sum.Id == grant.Id && sum.Tag == grant.Tag; };
        const auto alike = std::ranges::find_if(sums, isAlike);
        if (alike == sums.end())
            sums.push_back(grant);
        else
            AddTo(alike->Count, grant.Count);
    }
    return sums;
}

}  // namespace

void StockModel::Merge(Reader& from) {
    BaseRuntimeModel::Merge(from);
    // Only possible once the pulled data is in place. It is silent, so the single signal below
    // stands for all new counts, and that one is fired even when nothing was pending.
    SubmitAllPendingItems();
    // The signal only ever tells of a list's first pair.
    Signals().FireGuarded(StockChangedSignal(Items().empty() ? ItemPairs() : ItemPairs{*Items().begin()}));
}

int StockModel::PendingCount(std::string_view id) const {
    int sum = 0;
    for (const StockTransaction& grant : PendingItems())
        if (grant.Id == id) AddTo(sum, grant.Count);
    return sum;
}

// Added in 64 bits and then clamped: 2,000,000,000 held and 1,000,000,000 pending would overflow
// an int.
int StockModel::TotalCount(std::string_view id) const { return ClampToInt(std::int64_t{Count(id)} + PendingCount(id)); }

bool StockModel::HasItem(std::string_view id, int count) const { return count < 1 || TotalCount(id) >= count; }

bool StockModel::HasItems(const ItemPairs& items) const {
    // Running sums per id, in 64 bits. With 5 wood in total, the pairs wood 3 and wood 3 pass at 3
    // and fail at 6, though each alone could be paid.
    OrderedMap<std::string, std::int64_t> sums;
    for (const auto& [id, count] : items)
        if (count > 0 && (sums[id] += count) > TotalCount(id)) return false;
    return true;
}

void StockModel::AddItem(std::string id, int count, std::string mechanickTag, bool silent, bool isPlayTakeSound) {
    // The count is booked before anything is fired, so listeners already see the new amount.
    // `silent` holds back only the stock signal, not the game event.
    Book(id, count);
    Announce(BaseGameEvents::ItemGet, id, count, mechanickTag);
    if (!silent) Signals().FireGuarded(StockChangedSignal(id, count, isPlayTakeSound));
}

void StockModel::AddItems(ItemPairs items, std::string mechanickTag, bool isPlayTakeSound) {
    // Two loops on purpose: with a single one, a listener to the first item's event would see, or
    // push, a half-booked list.
    for (const auto& [id, count] : items) Book(id, count);
    for (const auto& [id, count] : items) Announce(BaseGameEvents::ItemGet, id, count, mechanickTag);
    Signals().FireGuarded(StockChangedSignal(items, isPlayTakeSound));
}

void StockModel::TakeItem(std::string id, int count, std::string mechanickTag, bool silent, bool isPlayTakeSound) {
    if (count < 1) return;
    // Pending grants count as available here. The message depends on whether the id has an entry,
    // not on its amount: an item spent down to 0 keeps its entry and gives the first text, one
    // that is only pending gives the second.
    if (!HasItem(id, count))
        throw std::logic_error(Format(Items().Contains(id)
                                          ? "There is not enough requested quantity for '{0}' in stock in items"
                                          : "There is no required item '{0}' in the stock in items",
                                      id));
    Spend({{id, count}}, mechanickTag);
    if (!silent) Signals().FireGuarded(StockChangedSignal(id, count, isPlayTakeSound));
}

void StockModel::TakeItems(ItemPairs items, std::string mechanickTag, bool isPlayTakeSound) {
    if (!HasItems(items)) throw std::logic_error("There are not enough items in stock!");
    Spend(items, mechanickTag);
    Signals().FireGuarded(StockChangedSignal(items, isPlayTakeSound));
}

// Expects that the caller has checked the price against the total counts; it does not check again.
void StockModel::Spend(const ItemPairs& items, const std::string& mechanickTag) {
    const auto price = ToDictionary(items);
    std::vector<StockTransaction> needed = PendingItems();
    // Keeps the grants of those items whose price is above what is held, and then all grants of
    // such an item, not just enough of them. With 3 held, a price of 5 and grants of 1 and 4, both
    // land: 8 are held, and 3 remain after the debit.
    std::erase_if(needed, [&](const auto& grant) { return price.GetOr(grant.Id) <= Count(grant.Id); });
    const std::vector<StockTransaction> landed = Land(std::move(needed));

    // Credits are booked before debits, so a count does not dip below zero in between, and the
    // events follow only when both are done.
    for (const auto& [id, count] : items)
        if (count > 0) Book(id, -count);
    for (const StockTransaction& grant : landed) Announce(BaseGameEvents::ItemGet, grant.Id, grant.Count, grant.Tag);
    for (const auto& [id, count] : items)
        if (count > 0) Announce(BaseGameEvents::ItemSpent, id, count, mechanickTag);
}

void StockModel::AddPendingItem(std::string id, int count, std::string mechanickTag) {
    AddPendingItems({{std::move(id), count}}, std::move(mechanickTag));
}

void StockModel::AddPendingItems(ItemPairs items, std::string mechanickTag) {
    // Equal pairs stay separate grants, since each is later submitted or removed by its exact id,
    // count and tag.
    for (const auto& [id, count] : items) Data().PendingItems.push_back({id, count, mechanickTag});
    if (!items.empty()) SetKeyDirty(&Scheme::PendingItems);
}

void StockModel::SubmitPendingItem(std::string id, int count, std::string mechanickTag, bool silent) {
    Submit({{std::move(id), count, std::move(mechanickTag)}}, silent);
}

void StockModel::SubmitPendingItems(ItemPairs items, std::string mechanickTag) {
    // A first look at id and count only. Tags and repeated pairs are checked in `RemovePending`,
    // which also throws before anything has changed.
    if (!HasPendingItems(items)) throw std::logic_error("There are not enough pending items in stock!");
    std::vector<StockTransaction> grants;
    for (const auto& [id, count] : items) grants.push_back({id, count, mechanickTag});
    Submit(std::move(grants), false);
}

void StockModel::RemovePendingItem(std::string id, int count, std::string mechanickTag) {
    RemovePending({{std::move(id), count, std::move(mechanickTag)}});
}

void StockModel::HandIn(const std::string& id, int count, std::string mechanickTag) {
    if (count < 1 || !HasItem(id, count)) return;
    // The sum is raised and quietly marked before `TakeItem`, whose announcement may set off a
    // push: that push then carries both the sum and the reduced count.
    AddTo(Data().HandedIn[id], count);
    SetKeyDirty(&Scheme::HandedIn, Notify::No);
    TakeItem(id, count, std::move(mechanickTag));
}

bool StockModel::HasPendingItem(std::string_view id, int count) const {
    return std::ranges::any_of(PendingItems(),
                               [&](const auto& grant) { return grant.Id == id && grant.Count == count; });
}

bool StockModel::HasPendingItems(const ItemPairs& items) const {
    return std::ranges::all_of(items, [this](const ItemPair& item) { return HasPendingItem(item.first, item.second); });
}

void StockModel::Book(const std::string& id, int change) {
    // An unknown id gets an entry that starts at 0. Nothing is marked dirty here, so each caller
    // has to do that after its bookings.
    int& count = Data().Items[id];
    const int before = count;
    // Listeners get the difference between the new and the old count, and the new one is already
    // stored when they are called.
    Booked.Fire(id, AddTo(count, change) - before);
}

void StockModel::Submit(std::vector<StockTransaction> grants, bool silent) {
    if (grants.empty()) return;
    grants = Land(std::move(grants));
    // Both keys are marked before a listener can push: one without the other would lose the grant or double it.
    SetKeysDirty(&Scheme::PendingItems, &Scheme::Items);
    for (const StockTransaction& grant : grants) {
        Announce(BaseGameEvents::ItemGet, grant.Id, grant.Count, grant.Tag);
        if (!silent) Signals().FireGuarded(StockChangedSignal(grant.Id, grant.Count));
    }
}

std::vector<StockTransaction> StockModel::Land(std::vector<StockTransaction> grants) {
    if (grants.empty()) return grants;
    // Removal comes first because it may throw, and it needs the grants unsummed: pending grants
    // of 5 and 3 would not match a single one of 8.
    RemovePending(grants);
    grants = Summed(grants);
    for (const StockTransaction& grant : grants) Book(grant.Id, grant.Count);
    return grants;
}

void StockModel::RemovePending(const std::vector<StockTransaction>& grants) {
    std::vector<StockTransaction>& pending = Data().PendingItems;
    for (const StockTransaction& grant : grants) {
        // Compares how often a grant is asked for with how often it is pending: two equal requests
        // against one pending grant give 1 < 2 and throw. Without this, `find` below could return
        // the end, which must not be erased.
        if (std::ranges::count(pending, grant) < std::ranges::count(grants, grant))
            throw std::logic_error("StockModel: No equal transaction");
    }
    for (const StockTransaction& grant : grants) pending.erase(std::ranges::find(pending, grant));
    // Marked without a notification, because `Land` has yet to book the counts; a push at this
    // point would lose the grant.
    SetKeyDirty(&Scheme::PendingItems, Notify::No);
}

void StockModel::Announce(std::string_view eventName, const std::string& id, int count,
                          const std::string& mechanickTag) {
    // Comes after the booking, since this mark may notify listeners. `count` is the positive
    // amount for a debit too; the event's name tells the direction.
    SetKeyDirty(&Scheme::Items);
    Signals().FireGuarded(GameEventSignal(eventName)
                              .Add(EventParams::Amount, count)
                              .Add(EventParams::ID, id)
                              .Add(EventParams::Mechanick, mechanickTag)
                              .Add(EventParams::AchievementAmount, count));
}

}  // namespace Ombrel::Engine
