/*
 * Chooses the cargo of a returning truck. GetOrderReward gives one box at most to something that
 * building sites lack, found by Shortfalls from their needs and the stock. The remaining boxes are
 * separate draws by GetRandomReward from the list of PossibleReward, so one item can come twice.
 */
#include "buildings/game/depot/delivery_reward_provider.h"

#include "balance/game/items/items_public_model.h"
#include "balance/game/orders/orders_public_model.h"
#include "buildings/game/construction/build_unit_behaviour.h"
#include "core/engine/utility/uneven_dice.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int HeaviestShortfall = 3;

}  // namespace

std::vector<std::string> DeliveryRewardProvider::PossibleReward() const {
    std::vector<std::string> ids;
    for (const auto& [id, item] : _items->Content())
        if (item.Config.Power == _unitId && item.Config.Level <= _player->Level()) ids.push_back(id);
    // Weights are matched to ids by position, so the ids must stand in order of level; the stable
    // sort keeps equals in the table's order.
    std::ranges::stable_sort(ids, {}, [this](const std::string& id) { return _items->GetItem(id)->Config.Level; });
    return ids;
}

std::string DeliveryRewardProvider::GetRandomReward() const {
    const std::vector<std::string> ids = PossibleReward();
    const OrderPowerConfigItem* config = _orders->GetConfigForPower(_unitId, _player->Level());
    // With 3 weights and 5 ids only the three lowest can come. More weights than ids could throw
    // an index past the end, so then all weigh the same.
    const bool fits = config && !config->WeigthItems.empty() && config->WeigthItems.size() <= ids.size();
    if (!fits)
        Log::Warning("The balance has no weights that fit what {0} brings at level {1}", _unitId, _player->Level());
    return ids[UnevenDice::Throw(*_random, fits ? config->WeigthItems : std::vector(ids.size(), 1.f))];
}

ItemPairs DeliveryRewardProvider::Shortfalls() const {
    OrderedMap<std::string, int> needs;
    for (const BuildUnitBehaviour* site : _units->GetBehaviourInstancesByInterface<BuildUnitBehaviour>())
        for (const auto& [id, count] : site->GetBuildRequirement()) SafeAdd(needs, id, count);

    // A site may also ask for money, which no truck carries.
    ItemPairs shortfalls;
    for (const auto& [id, need] : needs) {
        const ItemPublicScheme* item = _items->GetItem(id);
        // The count is the weight in the draw: needing 10 with 2 in stock weighs 3, not 8, and
        // needing 10 with 12 gives -2 and drops out.
        const int lacking = std::min(need - _stock->Count(id), HeaviestShortfall);
        if (item && item->IsReal() && lacking > 0) shortfalls.emplace_back(id, lacking);
    }
    return shortfalls;
}

ItemPairs DeliveryRewardProvider::GetOrderReward(int boxes) const {
    ItemPairs cargo;
    if (const ItemPairs shortfalls = Shortfalls(); boxes > 0 && !shortfalls.empty())
        cargo.emplace_back(UnevenDice::Throw(*_random, shortfalls).first, 1);
    while (std::ssize(cargo) < boxes) cargo.emplace_back(GetRandomReward(), 1);
    return cargo;
}

}  // namespace Ombrel::Tuppet
