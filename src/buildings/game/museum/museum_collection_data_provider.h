#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

struct CollectionPublickItem;
class CollectionsPublicModel;
class MuseumCollectionsPrivateModel;
class MuseumServicePublicModel;
class PlayerModel;

/// One collection as the museum shows it.
struct CollectionViewData {
    struct Piece {
        bool IsCollected = false;
        std::string Id;
    };

    std::string Title;
    std::string Id;
    int Stars = 0;
    int MaxStage = 0;
    int LevelAvailable = 0;
    bool IsOpened = false;
    /// All its rewards have been taken.
    bool IsFullCopleted = false;
    bool IsCanGiveReward = false;
    std::vector<Piece> Items;
    ItemPair Reward;

    bool IsRewardReady() const { return IsOpened && IsCanGiveReward; }
};

/// The rules of the museum's collections. A collection's pieces are gathered in a set; a whole set gives a star and a
/// reward, and taking that begins a new set. With all its stars a collection gathers nothing more.
///
/// A draw reserves nothing, so a piece may be shown that is given later or never. One that is on its way to the
/// warehouse is not drawn again.
class MuseumCollectionDataProvider {
public:
    /// Begins the collections that are open from the first day.
    MuseumCollectionDataProvider();

    /// With the collection that has got another star.
    Event<const std::string&> CollectionCompleted;

    // ---- What there is, in the order of the balance

    std::vector<CollectionViewData> GetCollectionViewInfo() const;
    /// The stars of all collections.
    int CollectedCollections() const;
    int GetMaxStarsOfAll() const;
    /// How many rewards wait.
    int GetCurrentCollectedCollections() const;
    bool IsRewardReady(const std::string& collectionId) const;
    bool HasItemInCurrentCollections(std::string_view itemId) const;

    // ---- What happens

    /// As many pieces that the player lacks, or as many as there are.
    ItemPairs TryGiveAvailableCollectionItem(int count);
    /// Puts a piece that the player still lacks in the place of each that would add nothing, while there are such.
    bool ExchangeFound(ItemPairs& reward);
    /// A piece has reached the warehouse.
    void UpdateCollectionData(const std::string& itemId);
    /// Counts the reward as taken, for the service that gives it. None when none is ready.
    std::optional<ItemPair> OnTakeRewardForCollection(const std::string& collectionId);

private:
    using Set = std::vector<std::string>;

    int MaxStars() const;
    int StarsOf(const std::string& collectionId) const;
    bool IsFull(const std::string& collectionId) const { return StarsOf(collectionId) >= MaxStars(); }
    const Set* CurrentSet(const std::string& collectionId) const;
    ItemPair GetCollectionReward(const CollectionPublickItem& collection, int rewardsTaken) const;
    const std::string* TryGetCollectionsByItem(std::string_view itemId) const;
    void IncreaseCollectionStarLevel(const std::string& collectionId);

    /// Neither in the present set nor on its way there. A collection that is complete for good lacks nothing.
    bool IsLacking(const std::string& item) const;
    /// Without those that this draw has found already.
    std::vector<std::string> GetAvailableCollectionItems(const ItemPairs& drawn) const;
    std::optional<std::string> GetRandomItem(const std::vector<std::string>& available);
    std::optional<std::string> GetRandomItemByLevel(int starLevel, const std::vector<std::string>& available);
    std::vector<const CollectionPublickItem*> GetAvailableCollectionByStarLevel(int starLevel) const;
    int GetRandomStarsLevel();

    Inject<CollectionsPublicModel> _collections;
    Inject<MuseumServicePublicModel> _rules;
    Inject<MuseumCollectionsPrivateModel> _saved;
    Inject<PlayerModel> _player;
    Inject<IStockModel> _stock;
    /// Its own, so that a saved reward does not depend on what the museum has drawn.
    AmbientRandom _random;
};

}  // namespace Ombrel::Tuppet
