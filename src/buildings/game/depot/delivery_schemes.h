// What the balance says of the truck depot, and what the depot saves.
#pragma once

#include "buildings/game/vehicle_lines.h"
#include "economy/game/boosters/boosters.h"
#include "state/engine/orders/delivery_order_data.h"

namespace Ombrel::Tuppet {

struct DeliveryMechanicsActorScheme {
    int MinCount = 0;
    int MaxCount = 0;
    int Level = 0;
};
RECORD(DeliveryMechanicsActorScheme, MinCount, MaxCount, Level)

/// All lines draw an order when the depot opens, bought or not. So of `StartOrderIds` and `TravelTimeList` the second
/// and third entries go to the later lines, and the fourth is the first line's second trip.
struct DeliverySettingsScheme : VehicleLinesSettings {
    /// Only its length counts: one for each line.
    std::vector<DeliveryMechanicsActorScheme> ActorsConfig;
    std::string OrdersType;
    /// With a number below the count, the text key of a destination.
    std::string TravelCityBaseKey;
    int TravelCityCount = 0;
    std::vector<int> StartOrderIds;
    /// What the first boxes bring back, one each.
    std::vector<std::string> StartRewardsList;
};
RECORD_DERIVED(DeliverySettingsScheme, VehicleLinesSettings, ActorsConfig, OrdersType,
               (LateSellsTravelTimeDivisibility, "LateSellsTravalTimeDivisibility"), TravelCityBaseKey, TravelCityCount,
               StartOrderIds, StartRewardsList)

/// One line: a truck and its boxes.
struct DeliveryActorPrivateScheme : VehicleTrip {
    std::string TravelCityKey;
    DeliveryActorState State = DeliveryActorState::Undefined;
    /// Null exactly while the state is `Undefined`.
    std::shared_ptr<DeliveryOrderData> OrderData;

    void AfterReading();
    void ReinitScheme(int orderId, int boxes);
    /// Whether the truck stands at the depot.
    bool IsAtHome() const {
        return State == DeliveryActorState::WaitForSend || State == DeliveryActorState::WaitWithRewards;
    }
    bool IsReadyToShip() const;
    /// The truck waits for its goods, and no box has been filled yet.
    bool IsUnloaded() const;
};
RECORD_DERIVED(DeliveryActorPrivateScheme, VehicleTrip, TravelCityKey, State, OrderData)

struct DeliveryUnitScheme {
    std::vector<DeliveryActorPrivateScheme> ActorsData;
    /// The lines that the player owns.
    int AvailableActorsCount = 1;
    /// Not used; a save that has it keeps it.
    std::vector<std::string> AvailableRewardsList;
    /// How many orders have been formed.
    int ActorsPreparedToPackaging = 0;
    int StartOrdersTakenCount = 0;
    int StartRewardsGivenCount = 0;
};
RECORD(DeliveryUnitScheme, ActorsData, AvailableActorsCount, AvailableRewardsList,
       (ActorsPreparedToPackaging, "TravelTimesUsed"), StartOrdersTakenCount, StartRewardsGivenCount)

class DeliveryUnitBoosterLayer : public BaseBoosterLayer {
public:
    DeliveryUnitBoosterLayer() : BaseBoosterLayer("processTimeBooster", "Delivery") {}

    /// One entry, drawn by lot, is raised by the exchange booster if that was on when the trip began.
    ItemPairs GetReward(int startTime, ItemPairs reward) const;

private:
    BaseBoosterLayer _exchange{"exchangeboost", Filter};
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
