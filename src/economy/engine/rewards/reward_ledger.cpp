/*
 * Keeps the books of a reward from its sorting until its pieces have landed. `Sort` splits the raw
 * list into items and units, `Record` writes both down before anything flies, and the credit
 * methods turn pending pieces into stock. The steps meet in the list of pending transactions: a
 * landed piece counts only if its id, count and tag all match an entry there. `CreditLanded`
 * gathers pieces in `_landed`, which one task empties at the end of the frame.
 */
#include "economy/engine/rewards/reward_ledger.h"

#include "balance/engine/i_base_item_provider.h"
#include "balance/engine/rewards/item_tally.h"
#include "core/engine/signals/economy_signals.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/stock/stock_units_model.h"

namespace Ombrel::Engine {

void RewardLedger::Sort(RewardSignal& reward) {
    const bool isPicture = reward.IsOnlyFly || reward.IsUiIcon;
    const bool isRecorded = !isPicture && reward.IsPutToTemporaryStock;
    ItemPairs items, instead;
    for (const auto& [id, count] : reward.Reward) {
        if (count < 1) continue;
        if (!reward.IsUiIcon && !_items->IsMaterial(id) && _catalog->IsUnit(id)) {
            const std::optional<ItemPair> worth = isRecorded ? _catalog->InPlaceOf(id) : std::nullopt;
            if (worth) instead.push_back(*worth);
            for (int made = 0; !worth && made < count; ++made) reward.AddRewarUnit(_catalog->MakeUnit(id));
        } else if (isPicture || _items->IsMaterial(id)) {
            items.emplace_back(id, count);
        } else {
            Log::Error("The reward of {0} names '{1}', which is neither an item nor a unit", reward.MechanickTag, id);
        }
    }
    // Merged after the loop, since the loop appends without looking for an equal id: a worth in
    // coins merged earlier would end up beside a later entry of coins.
    for (const ItemPair& worth : instead) MergeInto(items, worth);
    if (isRecorded) _catalog->ExchangeFound(items);
    reward.SetUpdatedReward(std::move(items));
}

// Makes the same replacement as `Sort`, but builds no units and leaves out `ExchangeFound`.
ItemPairs RewardLedger::WonNow(const ItemPairs& reward) const {
    ItemPairs won, instead;
    for (const ItemPair& entry : reward) {
        const auto worth = _items->IsMaterial(entry.first) ? std::nullopt : _catalog->InPlaceOf(entry.first);
        (worth ? instead : won).push_back(worth.value_or(entry));
    }
    for (const ItemPair& worth : instead) MergeInto(won, worth);
    return won;
}

void RewardLedger::Record(const ItemPairs& pieces, const RewardSignal& reward) {
    _stock->AddPendingItems(pieces, reward.MechanickTag);
    // The player can spend them from now on, so no open window may sell them a second time. The signal names no item,
    // as none is credited yet.
    if (!pieces.empty()) _signals->FireGuarded(StockChangedSignal(ItemPairs()));
    for (const auto& unit : reward.RewardUnits) {
        _storage->Add(*unit);
        Guarded("A won unit cannot be marked", [&] { _catalog->MarkAsNew(unit->Id); });
    }

    // Not at the landing: the start that credits a killed game's pieces would leave their boosters off.
    for (const auto& [id, count] : pieces)
        if (_items->IsBoosterMaterial(id)) Guarded("A booster cannot start", [&] { _boosters->Activate(id); });
}

// The match is exact, so a piece has to come back as it was cut: 12 coins recorded as five of 1
// and one of 7 are found as 1 or as 7, but not as 12.
void RewardLedger::Credit(const ItemPair& piece, const std::string& mechanickTag) {
    const auto& [id, count] = piece;
    const auto& pending = _pending->PendingItems();
    if (std::ranges::find(pending, StockTransaction{id, count, mechanickTag}) == pending.end()) return;
    _stock->SubmitPendingItem(id, count, mechanickTag);
}

Task<> RewardLedger::CreditLanded(ItemPair piece, std::string mechanickTag) {
    // Tested before the piece is added: only the first piece finds the map empty and starts the
    // task, and later ones just join it.
    if (_landed.empty()) _tasks.Start(CreditAllLanded());
    _landed[mechanickTag].push_back(std::move(piece));
    // Tasks go on in the order in which they began to wait, so this one comes after the credit.
    co_await EndOfFrame();
}

Task<> RewardLedger::CreditAllLanded() {
    co_await EndOfFrame();
    // The map is emptied before anything is credited, so a piece that lands meanwhile starts a
    // task of its own.
    for (auto& [tag, pieces] : std::exchange(_landed, {})) {
        // A copy, from which each match is struck out: if two pieces of 1 coin land and only one
        // is still pending, one is credited, not two.
        std::vector<StockTransaction> pending = _pending->PendingItems();
        std::erase_if(pieces, [&](const ItemPair& piece) {
            const auto found = std::ranges::find(pending, StockTransaction{piece.first, piece.second, tag});
            if (found == pending.end()) return true;
            pending.erase(found);
            return false;
        });
        if (!pieces.empty()) Guarded("Crediting a reward failed", [&] { _stock->SubmitPendingItems(pieces, tag); });
    }
}

}  // namespace Ombrel::Engine
