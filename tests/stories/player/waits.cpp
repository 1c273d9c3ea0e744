/*
 * Looks for the running timer that ends first among the units on hand. Each group of behaviours
 * gives its timers in its own way, singly, by slot, by line or by order, and one shared lambda
 * keeps the smallest time left.
 */
#include "stories/player/waits.h"

#include "buildings/game/market/market_unit_behaviour.h"
#include "buildings/game/vehicle_lines.h"
#include "core/engine/time/countdown.h"
#include "stories/runner/game_driver.h"
#include "units/engine/behaviours/i_speed_up_unit.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

double SecondsToNextGain(GameDriver& game) {
    const UnitsManager& units = game.Get<UnitsManager>();
    double soonest = std::numeric_limits<double>::infinity();
    const auto consider = [&](const Countdown& timer) {
        // Of timers with 40 and 12 seconds left the 12 stays. One that is not playing is passed
        // over, whatever time it shows.
        if (timer.IsPlaying()) soonest = std::min<double>(soonest, timer.TimeLeft());
    };
    for (auto* unit : units.GetBehaviourInstancesByInterface<ISpeedUpUnit>()) consider(unit->Timer());
    for (auto* maker : units.GetBehaviourInstancesByInterface<BaseMakerUnitBehaviour>()) consider(maker->Timer());
    for (auto* farm : units.GetBehaviourInstancesByInterface<BaseFeedUnitBehaviour>())
        for (int slot = 0; slot < farm->GetSlotCount(); ++slot) consider(farm->Timer(slot));
    for (auto* lines : units.GetBehaviourInstancesByInterface<VehicleLines>())
        for (int line = 0; line < lines->AvailableActorsCount(); ++line) consider(lines->ComebackTimer(line));
    // An order's slot may be without a timer, so that is tested before it is dereferenced.
    for (auto* market : units.GetBehaviourInstancesByInterface<MarketUnitBehaviour>())
        for (const auto& slot : market->GetOpenedOrders())
            if (slot->Timer) consider(*slot->Timer);
    return soonest;
}

}  // namespace Ombrel::Tuppet
