/*
 * Runs a wheel that is played for tickets. Each stock change of the ticket goes through
 * CheckCloud, which shows or hides the cloud when a spin becomes payable or stops being so. A tap
 * on the unit or its cloud opens the window, whose params carry this behaviour. Spin takes the
 * price before it draws the sector.
 */
#include "buildings/game/luck/lucky_wheel_unit_behaviour.h"

#include "buildings/game/luck/attraction_window_params.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/uneven_dice.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "kit/base/random.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(LuckyWheelUnitBehaviour, "LuckyWheel", Home)

void LuckyWheelUnitBehaviour::Init() {
    On<StockChangedSignal>([this](const StockChangedSignal& change) {
        if (change.Id == Settings().TicketID) CheckCloud();
    });
    CheckCloud();
}

void LuckyWheelUnitBehaviour::Release() {
    if (_cloud) _cloud->Disable();
}

void LuckyWheelUnitBehaviour::OnClick() {
    const auto params = std::make_shared<AttractionWindowParams>();
    params->UnitBehaviour = *this;
    _signals->Fire(OpenWindowSignal{AttractionWindowParams::FortuneWheelWindow, params});
}

std::optional<int> LuckyWheelUnitBehaviour::Spin(const ItemPairs& sectors, DrawnPrize& prize) {
    constexpr auto Tag = AttractionWindowParams::FortuneWheelWindow;
    const std::string& ticket = Settings().TicketID;
    const int price = Settings().GameCost;
    if (!_stock->HasItem(ticket, price)) return std::nullopt;
    _stock->TakeItem(ticket, price, Tag);
    const int sector = DrawSector();
    // The index counts rows of Settings().Reward, so `sectors` has to hold the same sectors in the
    // same order.
    prize.Draw(RewardSignal(sectors.at(sector), Tag).SetMaterial({.StartFlyScale = 0.5f, .AutoGetReward = true}));
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::LuckyWheelPlay));
    return sector;
}

int LuckyWheelUnitBehaviour::DrawSector() {
    std::vector<int> weights;
    for (const auto& [reward, weight] : Settings().Reward) weights.push_back(weight);
    // Weights that are all 0, or no rows at all, give sector 0 without a throw.
    const bool canDraw = std::ranges::any_of(weights, [](int weight) { return weight > 0; });
    return canDraw ? UnevenDice::Throw(*_random, weights) : 0;
}

void LuckyWheelUnitBehaviour::CheckCloud() {
    const bool isWanted = _stock->HasItem(Settings().TicketID, Settings().GameCost);
    // With a cost of 2, going from 1 ticket to 3 shows the cloud, and from 3 to 2 does nothing.
    if (std::exchange(_isCloudWanted, isWanted) == isWanted) return;
    if (isWanted) return Tasks().Start(ShowCloudAsync());
    if (_cloud) _cloud->Disable();
}

Task<> LuckyWheelUnitBehaviour::ShowCloudAsync() {
    _cloud = co_await GetCloudAsync("UnitLuckyWheelCloud", [this] { OnClick(); });
    // The tickets may be spent while the cloud loads, so the flag is read again. Clearing it on
    // failure lets the next ticket change retry.
    if (!_cloud)
        _isCloudWanted = false;
    else if (_isCloudWanted)
        _cloud->Enable();
}

}  // namespace Ombrel::Tuppet
