#pragma once

#include "balance/game/items/item_public_scheme.h"
#include "balance/game/orders/orders_public_model.h"
#include "economy/game/orders/order_types.h"
#include "kit/base/function_ref.h"
#include "kit/base/log.h"
#include "kit/base/random.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class UnitsManager;
}

namespace Ombrel::Tuppet {

class IItemProvider;
class LevelsBalancePublicModel;
class PlayerModel;
class UnitsPublicModel;

/// "P", "Y" and "E"; any other code means crafted goods.
ItemType ItemTypeOfCode(std::string_view code);

/// What the order creators share: the draws from the orders' balance, and the arithmetic of counts and rewards. A
/// "power" is the id of a unit that makes goods. Where the balance gives nothing to draw, a draw throws.
class OrderRules {
public:
    using Templates = std::vector<const OrderTemplatePublicItem*>;
    using Powers = std::vector<std::string>;
    using PowerWeights = OrderedMap<std::string, int>;

    enum class Cost { SellPrice, BasePrice };
    struct Multipliers {
        float Coins = 0;
        float Experience = 0;
    };

    /// Runs a creator's trial. An error in it is logged under the creator's name, and means no.
    static bool Guard(std::string_view creator, LogLevel level, FunctionRef<bool()> trial);

    int Level() const;
    const ItemPublicScheme& Item(std::string_view id) const;
    const OrderedMap<std::string, ItemPublicScheme>& Items() const;
    /// Whether the town has one, and not only its building site.
    bool IsAtWork(const std::string& power) const;

    // ---- Templates

    /// Those of the player's level; never none.
    Templates GetTemplates(std::string_view type) const;
    const OrderTemplatePublicItem& DrawTemplate(const Templates& templates) const;
    int IndexOf(const OrderTemplatePublicItem& orderTemplate) const { return _orders->GetTemplateIndex(orderTemplate); }

    // ---- Powers and their goods

    /// Each once, in the catalogue's order; of all types when none is given. The empty text stands for goods that no
    /// unit makes.
    Powers PowersOf(std::optional<ItemType> type) const;
    /// Those that are configured for the player's level, with their card counts.
    PowerWeights Weigh(const Powers& powers) const;
    const OrderPowerConfigItem& ConfigOf(std::string_view power) const;
    /// Whether it has weights, and no more than its unit has goods.
    bool WeightsFit(const OrderPowerConfigItem& config) const;
    /// One for each of the configuration's weights.
    std::vector<std::string> WeightedItems(const OrderPowerConfigItem& config) const;
    std::string DrawPower(const PowerWeights& weights) const;
    std::string DrawItem(std::string_view power) const;

    // ---- Counts and rewards

    /// Of one unit of the item; at least 1.
    int CostOf(std::string_view id, Cost cost) const;
    /// So many that they are worth this share of an average order.
    int CountOf(std::string_view id, float weight, Cost cost) const;
    /// Coins and experience for the whole list when `distinct`, else for each entry in turn.
    ItemPairs Reward(const ItemPairs& required, Multipliers multipliers, Cost cost, bool distinct) const;
    /// Market orders earn one or two, by the reward's last entry of experience.
    void AddRenovationPoints(std::string_view type, ItemPairs& reward) const;

private:
    int AverageOrder() const;

    Inject<Random> _random;
    Inject<IItemProvider> _items;
    Inject<PlayerModel> _player;
    Inject<OrdersPublicModel> _orders;
    Inject<LevelsBalancePublicModel> _levels;
    Inject<UnitsManager> _units;
    Inject<UnitsPublicModel> _unitsBalance;
};

}  // namespace Ombrel::Tuppet
