#include "stories/player/wishes.h"

#include "balance/engine/progress/quests_public_model.h"
#include "buildings/game/crafting/craft_behaviours.h"
#include "buildings/game/delivery/delivery_unit_behaviour.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/items/item_provider.h"
#include "economy/game/orders/order_types.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "stories/runner/game_driver.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/growing/i_grower.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int Reserve = 3;

}  // namespace

Wishes::Wishes(GameDriver& game) : _game(game) {
    for (const auto& [id, count] : game.Get<IStockModelForService>().Items()) SafeAdd(_free, id, count);
    CountWhatIsMade();
    AddOrders();
    AddQuests();
    AddReserves();
}

void Wishes::CountWhatIsMade() {
    const IItemProvider& items = _game.Get<IItemProvider>();
    const auto add = [&](const std::string& id) {
        if (!id.empty())
            for (const auto& [made, count] : items.GetItemSheme(id).Config.Out) SafeAdd(_free, made, count);
    };
    for (const auto& unit : _game.Get<UnitsManager>().GetAllUnitsOnMap()) {
        if (const auto* grower = unit->GetBehaviourByInterface<IGrower>()) add(grower->GetMaterialId());
        if (const auto* shop = unit->GetBehaviourByInterface<BaseCraftWithStorageUnitBehaviour>()) {
            for (const auto& slot : shop->Data().Slots) add(slot.Id);
            for (const std::string& id : shop->Data().Storage) add(id);
        }
        if (const auto* foundry = unit->GetBehaviourByInterface<BaseFoundryUnitBehaviour>()) {
            add(foundry->Data().CraftSlot.Id);
            add(foundry->Data().Storage);
        }
        if (const auto* farm = unit->GetBehaviourByInterface<BaseFeedUnitBehaviour>())
            for (const SlotState state : farm->SlotStates())
                if (state != SlotState::Empty) add(farm->MaterialId());
    }
}

void Wishes::AddOrders() {
    for (const std::string_view type : {OrderTypes::Market, OrderTypes::Citizen})
        for (const auto& order : _game.Get<IOrderManager>().GetOpenedOrders(type))
            for (const auto& [id, count] : order->Required) Want(id, count);

    for (const auto* depot : _game.Get<UnitsManager>().GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>()) {
        for (int line = 0; line < depot->AvailableActorsCount(); ++line) {
            const auto& order = depot->DeliveryActorParams().at(line).OrderData;
            for (int box = 0; order && box < order->Count(); ++box)
                if (order->State[box] == OrderState::WaitLoad)
                    Want(order->Required[box].first, order->Required[box].second);
        }
    }
}

/// They count what is made from now on.
void Wishes::AddQuests() {
    for (const auto& [id, quest] : _game.Get<QuestsModel>().Quests()) {
        const QuestPublicScheme* balance = _game.Get<QuestsPublicModel>()[id];
        if (quest.State != QuestState::OPENED || !balance) continue;
        for (const MissionPublicScheme& mission : balance->Missions) {
            const MissionScheme* progress = quest.Missions.Find(mission.Id);
            if (!progress || progress->Done || mission.Target.empty() || mission.Target[0].Collection != "items")
                continue;
            _lacking[mission.Target[0].Item] += 1;
        }
    }
}

void Wishes::AddReserves() {
    const StockCapacityService& capacity = _game.Get<StockCapacityService>();
    if (capacity.GetStockFill() * 4 > capacity.GetStockVolume() * 3) return;
    const int level = _game.Get<PlayerModel>().Level();
    for (const auto& [id, item] : _game.Get<IItemProvider>().GetItems())
        if (item.IsReal() && !item.Config.Power.empty() && item.Config.Level <= level) Want(id, Reserve);
}

void Wishes::Want(const std::string& id, int count, int depth) {
    int& free = _free[id];
    const int taken = std::min(std::max(free, 0), count);
    free -= taken;
    count -= taken;
    if (count == 0 || depth > 8) return;

    _lacking[id] += count;
    const ItemBalanceConfig& config = _game.Get<IItemProvider>().GetItemSheme(id).Config;
    const int runs = (count + config.CraftAmount() - 1) / std::max(config.CraftAmount(), 1);
    for (const auto& [ingredient, each] : config.Recipe) Want(ingredient, each * runs, depth + 1);
}

}  // namespace Ombrel::Tuppet
