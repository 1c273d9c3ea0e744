#pragma once

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Tuppet {

struct MuseumCollectionsPrivateScheme {
    std::vector<int> RandomCollectionItemCards;
    OrderedMap<std::string, int> CollectedCollections;
    OrderedMap<std::string, std::vector<std::string>> CurrentCollections;
    int OpenZoneCount = 0;
    int MarketOrderCount = 0;
    int DeliveryOrderCount = 0;
};
RECORD(MuseumCollectionsPrivateScheme, RandomCollectionItemCards, CollectedCollections, CurrentCollections,
       OpenZoneCount, MarketOrderCount, DeliveryOrderCount)

/// The museum's collections. After changing a list or a map in place, call `Save`.
class MuseumCollectionsPrivateModel : public BaseRuntimeModel<MuseumCollectionsPrivateScheme> {
public:
    using StarLevels = OrderedMap<std::string, int>;
    using CollectedItems = OrderedMap<std::string, std::vector<std::string>>;

    std::string_view DataName() const override { return "museumcollections"; }

    /// The rest of the deck of star levels from which the next card is drawn.
    std::vector<int>& RandomCollectionItemCards() { return Data().RandomCollectionItemCards; }
    void SetRandomCollectionItemCards(std::vector<int> deck) {
        Set(&Scheme::RandomCollectionItemCards, std::move(deck));
    }

    /// How often each collection was completed.
    StarLevels& CollectedCollections() { return Data().CollectedCollections; }
    void SetCollectedCollections(StarLevels levels) { Set(&Scheme::CollectedCollections, std::move(levels)); }

    /// The items of each collection that were found since it was last completed.
    CollectedItems& CurrentCollections() { return Data().CurrentCollections; }
    void SetCurrentCollections(CollectedItems items) { Set(&Scheme::CurrentCollections, std::move(items)); }

    // Each counts from the last card that was earned in its way.
    int OpenZoneCount() const { return Data().OpenZoneCount; }
    void SetOpenZoneCount(int count) { Set(&Scheme::OpenZoneCount, count); }
    int MarketOrderCount() const { return Data().MarketOrderCount; }
    void SetMarketOrderCount(int count) { Set(&Scheme::MarketOrderCount, count); }
    int DeliveryOrderCount() const { return Data().DeliveryOrderCount; }
    void SetDeliveryOrderCount(int count) { Set(&Scheme::DeliveryOrderCount, count); }

    void Save() {
        SetKeysDirty(&Scheme::RandomCollectionItemCards, &Scheme::CollectedCollections, &Scheme::CurrentCollections,
                     &Scheme::OpenZoneCount, &Scheme::MarketOrderCount, &Scheme::DeliveryOrderCount);
    }
};

}  // namespace Ombrel::Tuppet
