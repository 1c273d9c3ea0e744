#pragma once

#include "core/engine/signals/reward_signal.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class IBaseItemProvider;
class IBoosterManager;
class IStockModel;
class IStockModelForService;
class StockUnitsModel;

/// What a reward can name besides goods, which only the game knows.
class IRewardCatalog {
public:
    virtual ~IRewardCatalog() = default;

    virtual bool IsUnit(std::string_view id) const = 0;

    /// The record of the player's next copy of a unit. It is stored nowhere yet.
    virtual std::shared_ptr<UnitScheme> MakeUnit(const std::string& id) = 0;

    /// What comes in place of a unit of which the player has enough already. None for all others.
    virtual std::optional<ItemPair> InPlaceOf(const std::string& id) const = 0;

    /// Exchanges what can be found only once, and has been found since the reward was drawn.
    virtual void ExchangeFound(ItemPairs& reward) = 0;

    /// Marks a unit that has just been won, where the player will look for it.
    virtual void MarkAsNew(const std::string& id) = 0;
};

/// The book-keeping behind all rewards. A reward is recorded whole before anything of it is shown: its units are in
/// storage, its boosters on, and its items pending, which the next start credits should the game end. Each landing icon
/// then has its own piece credited.
class RewardLedger {
public:
    /// Drops the entries without a count, and moves those that name a unit to the reward's units. An id that is neither
    /// item nor unit is logged and dropped, unless the reward is a mere picture. One that is to be recorded then holds
    /// nothing of which the player has enough already, however long ago it was drawn.
    void Sort(RewardSignal& reward);

    /// What the player gets for a reward that is won now. For those who show it beforehand.
    ItemPairs WonNow(const ItemPairs& reward) const;

    /// `pieces` must be cut as they will fly: see `PiecesOf`.
    void Record(const ItemPairs& pieces, const RewardSignal& reward);

    /// Does nothing for a piece that is no longer pending: a pull has credited it while it was in the air.
    void Credit(const ItemPair& piece, const std::string& mechanickTag);

    /// As `Credit`, at the end of the frame: all pieces that land in one frame are one change of the stock. The task
    /// ends when they are credited.
    Task<> CreditLanded(ItemPair piece, std::string mechanickTag);

private:
    Task<> CreditAllLanded();

    OrderedMap<std::string, ItemPairs> _landed;  // by their tags
    Inject<IBaseItemProvider> _items;
    Inject<IBoosterManager> _boosters;
    Inject<IRewardCatalog> _catalog;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Inject<IStockModelForService> _pending;
    Inject<StockUnitsModel> _storage;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
