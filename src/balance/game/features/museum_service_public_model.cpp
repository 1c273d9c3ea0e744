/*
 * Turns the star weights into a deck of cards and draws how many deeds of a kind are asked for.
 */
#include "balance/game/features/museum_service_public_model.h"

#include "balance/engine/rewards/draw_count.h"

namespace Ombrel::Tuppet {
namespace {

int DrawFrom(const std::vector<int>& range, Random& random) {
    // Only the ends count: 2, 9, 4 draws with 2 and 4. A single value is ignored and gives 1.
    return range.size() < 2 ? 1 : DrawCount(range.front(), range.back(), random);
}

}  // namespace

std::vector<int> MuseumServicePublicScheme::GetCards() const {
    std::vector<int> cards;
    int stars = 0;
    // A weight of zero or less adds no card but still uses up its star: 2, 0, 1 give 1, 1, 3.
    // Unclamped, a negative weight would become a huge count.
    for (const int weight : Chance) cards.insert(cards.end(), std::max(weight, 0), ++stars);
    return cards;
}

int MuseumServicePublicScheme::GetRandomMarketOreders(Random& random) const {
    return DrawFrom(Conditions.MarketOrder, random);
}

int MuseumServicePublicScheme::GetRandomOpenZones(Random& random) const {
    return DrawFrom(Conditions.Territory, random);
}

int MuseumServicePublicScheme::GetRandomDeliveryOrders(Random& random) const {
    return DrawFrom(Conditions.Delivery, random);
}

}  // namespace Ombrel::Tuppet
