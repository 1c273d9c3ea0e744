/*
 * Takes in the collectable items that the player gains, hands them to the museum's data and tells
 * the rest of the game what came of it. Item events pass through OnItemReceived, which filters
 * them, to Record, which stores one piece at a time. Two flags guard the path: gains wait in one
 * list until the saved state is known, and game events wait in another until the home town is
 * loaded. PostInit makes the museum and is tried again whenever its level condition may newly
 * hold; until then the questions give empty answers.
 */
#include "buildings/game/museum/museum_collection_service.h"

#include "balance/game/features/museum_service_public_model.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

Task<> MuseumCollectionService::InitializeAsync() {
    // This event comes for every item of a gain, and never for a cost.
    _subscriptions += _signals->On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::ItemGet)
            OnItemReceived({event.GetParam<std::string>(EventParams::ID), event.GetParam<int>(EventParams::Amount)});
    });
    // The first one comes with the saved state, before anything of it can be sent back.
    _subscriptions += _signals->On<PushDataSuccessSignal>([this] {
        // PostInit has to run before the replay, since OnItemReceived drops whatever comes while
        // there is no museum. The exchange lets only the first push do this.
        if (!std::exchange(_isStateKnown, true)) PostInit();
        for (const ItemPair& items : std::exchange(_receivedEarly, {})) OnItemReceived(items);
    });
    _subscriptions += _signals->On<LevelUpSignal>([this] { PostInit(); });
    _subscriptions += _signals->On<LocationLoadedSignal>([this](const LocationLoadedSignal& town) {
        if (town.LocationMode != LocationMode::Home) return;
        PostInit();
        // Set before the replay, or Tell would put the events straight back into the list.
        _isTownKnown = true;
        for (GameEventSignal& event : std::exchange(_untold, {})) Tell(std::move(event));
    });
    return {};
}

void MuseumCollectionService::PostInit() {
    // Callers may repeat this freely, as a second museum is never made. That also keeps the
    // reference that the drip holds valid.
    if (_museum || !_rules->HasContent() || _player->Level() < _rules->Content().StarMechanictLevel) return;
    _museum.emplace();
    _drip.emplace(*_museum);
    _subscriptions += _museum->CollectionCompleted.On([this](const std::string& id) {
        Tell(GameEventSignal(BaseGameEvents::CollectionFinish).Add(EventParams::ID, id));
    });
}

void MuseumCollectionService::OnItemReceived(const ItemPair& items) {
    if (!_isStateKnown) return _receivedEarly.push_back(items);
    const auto& [id, count] = items;
    if (!_museum || !_items->IsStockable(id) || !_items->IsCollectionable(id)) return;
    // Pieces that arrive together are one gain, and yet as many finds.
    for (int piece = 0; piece < count; ++piece) Record(id);
}

// The find is told before the data changes, so that a collection which this piece completes is
// reported after the piece itself.
void MuseumCollectionService::Record(const std::string& itemId) {
    Tell(GameEventSignal(BaseGameEvents::CollectionItemGet));
    _museum->UpdateCollectionData(itemId);
    GetCountPossibleCollectables();
    PieceRecorded.FireGuarded();
    _signals->FireGuarded(AnalyticsCustomEventSignal("Collection item received").Add("item_id", itemId));
}

void MuseumCollectionService::Tell(GameEventSignal event) {
    if (!_isTownKnown) return _untold.push_back(std::move(event));
    _signals->FireGuarded(event);
}

// ---- Questions

std::pair<int, int> MuseumCollectionService::GetCollectedStarsInfo() const {
    if (!_museum) return {};
    return {_museum->CollectedCollections(), _museum->GetMaxStarsOfAll()};
}

std::vector<CollectionViewData> MuseumCollectionService::GetCollectionViewInfo() const {
    return _museum ? _museum->GetCollectionViewInfo() : std::vector<CollectionViewData>();
}

// Asking also fires the counter event, even with an unchanged count, and the museum on the map
// relies on that to refresh its cloud. Without a museum nothing fires.
int MuseumCollectionService::GetCountPossibleCollectables() {
    if (!_museum) return 0;
    const int count = _museum->GetCurrentCollectedCollections();
    OnUpdatePossibleCollectableCounter.FireGuarded(count);
    return count;
}

bool MuseumCollectionService::ExchangeFound(ItemPairs& reward) { return _museum && _museum->ExchangeFound(reward); }

ItemPairs MuseumCollectionService::TryGiveAvailableCollectionItem(int count) {
    return _museum ? _museum->TryGiveAvailableCollectionItem(count) : ItemPairs();
}

bool MuseumCollectionService::IsNeedShowAlert(const std::string& itemId) const {
    return _museum && _museum->HasItemInCurrentCollections(itemId) && !_player->IsAlreadyShownInfo(itemId);
}

// ---- Deeds

void MuseumCollectionService::RecordShownInfoItem(const std::string& itemId) { _player->RecordShownInfoItem(itemId); }

bool MuseumCollectionService::OnTakeReward(const std::string& collectionId, std::function<void()> onClose) {
    const auto reward = _museum ? _museum->OnTakeRewardForCollection(collectionId) : std::nullopt;
    // Here `onClose` is dropped without a call, so a caller must act on the false itself.
    if (!reward) return false;
    _signals->Fire(RewardSignal(*reward, "MuseumWindow").SetChest({}).SetOnClose(std::move(onClose)));
    // The collection just claimed may no longer count, so listeners get a fresh number.
    GetCountPossibleCollectables();
    _signals->FireGuarded(AnalyticsCustomEventSignal("The collection award has been received")
                              .Add("collection_id", collectionId)
                              .Add("reward", Format("[{0}, {1}]", reward->first, reward->second)));
    return true;
}

}  // namespace Ombrel::Tuppet
