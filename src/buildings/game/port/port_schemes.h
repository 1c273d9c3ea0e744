// What the balance says of the port, and what the port saves.
#pragma once

#include "buildings/game/store/commerce_offers.h"
#include "buildings/game/vehicle_lines.h"

namespace Ombrel::Tuppet {

/// A box holds one piece, and is never for an advert.
using PortOfferScheme = CommerceOfferScheme;

struct PortMechanicsActorScheme {
    /// The boxes that the ship has before any is bought.
    int MinCount = 0;
    /// What the first boxes hold, in order. All later ones are drawn from `OffersList`.
    std::vector<std::string> StartOffersList;
    std::vector<std::string> OffersList;
    /// By position; the last also serves the goods beyond it.
    std::vector<int> OffersChances;
    /// Notes for the designer: the unit's rows decide when a line opens, and the window how many boxes fit.
    int Level = 0;
    int MaxCount = 0;

    std::string DrawOffer(Random& random) const;
};
RECORD(PortMechanicsActorScheme, Level, MinCount, MaxCount, StartOffersList, OffersList, OffersChances)

struct PortSettingsScheme : VehicleLinesSettings, SlotPriceSettings {
    std::vector<PortMechanicsActorScheme> ActorsConfig;
};
RECORD_DERIVED(PortSettingsScheme, VehicleLinesSettings, ActorsConfig, FirstAdditionalSlotPrice, NextSlotMultiplier,
               LateSellsTravelTimeDivisibility)

enum class PortActorState { Undefined, WaitForSend, InTravel };

/// One line: a ship and its boxes.
struct PortActorScheme : VehicleTrip {
    PortActorState State = PortActorState::Undefined;
    int SlotsCount = 0;
    int StartOffersUsed = 0;
    std::vector<PortOfferScheme> Offers;

    void AfterReading() {
        if (Offers.empty() || (State != PortActorState::WaitForSend && State != PortActorState::InTravel))
            State = PortActorState::Undefined;
    }
};
RECORD_DERIVED(PortActorScheme, VehicleTrip, State, SlotsCount, StartOffersUsed, Offers)

struct PortUnitScheme {
    /// Also those that are not bought yet.
    std::vector<PortActorScheme> ActorsData;
    int AvailableActorsCount = 1;
    int TravelTimesUsed = 0;

    /// The first line has no price, so a port that does not own it could never be used.
    void AfterReading() {
        if (ActorsData.empty()) *this = {};
        AvailableActorsCount = std::max(AvailableActorsCount, 1);
    }
};
RECORD(PortUnitScheme, ActorsData, AvailableActorsCount, TravelTimesUsed)

}  // namespace Ombrel::Tuppet
