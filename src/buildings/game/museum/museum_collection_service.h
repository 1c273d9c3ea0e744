#pragma once

#include "buildings/game/museum/museum_collection_data_provider.h"
#include "buildings/game/museum/museum_drip.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/game_event_signal.h"

namespace Ombrel::Tuppet {

class IItemProvider;

/// The museum, once the player is high enough for it. Whatever collectable reaches the warehouse, and in whatever way,
/// is recorded here.
class MuseumCollectionService : public BaseAsyncBootable {
public:
    /// How many collections have a reward waiting; each time it was counted.
    Event<int> OnUpdatePossibleCollectableCounter;
    /// A piece has found its place in the collections.
    Event<> PieceRecorded;

    Task<> InitializeAsync() override;

    /// Null until the museum has begun.
    MuseumCollectionDataProvider* DataProvider() { return _museum ? &*_museum : nullptr; }

    /// The stars that the player has, and all that there are. These answer nothing before the museum has begun.
    std::pair<int, int> GetCollectedStarsInfo() const;
    std::vector<CollectionViewData> GetCollectionViewInfo() const;
    int GetCountPossibleCollectables();
    ItemPairs TryGiveAvailableCollectionItem(int count);
    /// See `MuseumCollectionDataProvider`.
    bool ExchangeFound(ItemPairs& reward);

    /// Gives the reward, as a chest; `onClose` is called when that has closed. False when none is ready.
    bool OnTakeReward(const std::string& collectionId, std::function<void()> onClose);

    /// The player has found it and has not looked at it yet.
    bool IsNeedShowAlert(const std::string& itemId) const;
    void RecordShownInfoItem(const std::string& itemId);

private:
    void PostInit();
    void OnItemReceived(const ItemPair& items);
    void Record(const std::string& itemId);
    /// Once there is somebody to hear it.
    void Tell(GameEventSignal event);

    std::optional<MuseumCollectionDataProvider> _museum;
    std::optional<MuseumDrip> _drip;
    // The next start credits what a killed game still owed. That is before the saved state of the museum is known, and
    // long before the town stands, in which quests could count it.
    ItemPairs _receivedEarly;
    std::vector<GameEventSignal> _untold;
    bool _isStateKnown = false;
    bool _isTownKnown = false;
    Inject<IItemProvider> _items;
    Inject<PlayerModel> _player;
    Inject<MuseumServicePublicModel> _rules;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
