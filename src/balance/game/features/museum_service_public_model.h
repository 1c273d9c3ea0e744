#pragma once

#include "balance/engine/base_public_model.h"
#include "kit/base/random.h"

namespace Ombrel::Tuppet {

/// How many deeds of each kind earn a collection item: a range from the list's first value to its last.
struct MuseumReceiveConditions {
    std::vector<int> MarketOrder;
    std::vector<int> Territory;
    std::vector<int> Delivery;
};
RECORD(MuseumReceiveConditions, MarketOrder, Territory, Delivery)

struct MuseumServicePublicScheme {
    static constexpr int MaxElementsInCollection = 5;

    /// The player level from which collections earn stars.
    int StarMechanictLevel = 0;
    int MaxStars = 0;
    /// The weights of one star, two stars and so on.
    std::vector<int> Chance;
    MuseumReceiveConditions Conditions;

    /// Each star count as often as its weight says: the weights 3, 2 give 1, 1, 1, 2, 2.
    std::vector<int> GetCards() const;

    /// These give 1 when the range has fewer than two values.
    int GetRandomMarketOreders(Random& random) const;
    int GetRandomOpenZones(Random& random) const;
    int GetRandomDeliveryOrders(Random& random) const;
};
RECORD_KEYS(MuseumServicePublicScheme, StarMechanictLevel, (MaxStars, "Stars"), Chance, Conditions)

extern const Section<MuseumServicePublicScheme> MuseumServiceSection;

class MuseumServicePublicModel : public BasePublicModel<MuseumServicePublicScheme> {
public:
    MuseumServicePublicModel() : BasePublicModel(MuseumServiceSection) {}
};

}  // namespace Ombrel::Tuppet
