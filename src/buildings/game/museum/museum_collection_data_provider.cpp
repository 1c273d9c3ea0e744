/*
 * Keeps the museum's collections: which pieces lie in the present sets, how many stars each
 * collection has and which rewards can be taken. Arriving pieces pass through
 * `UpdateCollectionData`, which fills a set and adds stars; `OnTakeRewardForCollection` then
 * empties the set. The draws only read this state to find pieces that are still lacking, and
 * change nothing saved but the deck of star levels. Stars and sets live in `_saved`, while the
 * number of rewards taken lives in `_player`, so the two counts can drift apart.
 */
#include "buildings/game/museum/museum_collection_data_provider.h"

#include "balance/game/features/museum_service_public_model.h"
#include "balance/game/items/collections_public_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/museum_collections_private_model.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

MuseumCollectionDataProvider::MuseumCollectionDataProvider() {
    constexpr int OpenFromTheFirstDay = 1;
    // Once any collection has begun, the saved state is left as it is.
    if (!_saved->CurrentCollections().empty()) return;
    for (const auto& [id, collection] : _collections->Content())
        if (collection.Config.Level == OpenFromTheFirstDay) _saved->CurrentCollections().Set(id, {});
    _saved->Save();
}

// ---- What there is

int MuseumCollectionDataProvider::MaxStars() const { return _rules->Content().MaxStars; }

int MuseumCollectionDataProvider::StarsOf(const std::string& collectionId) const {
    return _saved->CollectedCollections().GetOr(collectionId);
}

// A sum of stars, not a number of collections: two collections with 2 stars and 1 star give 3.
int MuseumCollectionDataProvider::CollectedCollections() const {
    int sum = 0;
    for (const auto& [id, stars] : _saved->CollectedCollections()) sum += stars;
    return sum;
}

int MuseumCollectionDataProvider::GetMaxStarsOfAll() const {
    return static_cast<int>(_collections->Content().size()) * MaxStars();
}

/// Null for a collection that has not begun.
const MuseumCollectionDataProvider::Set* MuseumCollectionDataProvider::CurrentSet(
    const std::string& collectionId) const {
    return _saved->CurrentCollections().Find(collectionId);
}

bool MuseumCollectionDataProvider::HasItemInCurrentCollections(std::string_view itemId) const {
    return std::ranges::any_of(_saved->CurrentCollections(),
                               [&](const auto& started) { return std::ranges::count(started.second, itemId) > 0; });
}

/// Duplicates may have brought a collection all its stars before its rewards were taken. Those can then be taken one
/// after the other, though its set is empty.
bool MuseumCollectionDataProvider::IsRewardReady(const std::string& collectionId) const {
    // A set must exist even when the collection has all its stars, which is why taking a reward
    // empties the set and does not remove it.
    const Set* set = CurrentSet(collectionId);
    if (!set || _player->GetCollectedCollectionRewardCount(collectionId) >= MaxStars()) return false;
    return IsFull(collectionId) || std::ssize(*set) >= MuseumServicePublicScheme::MaxElementsInCollection;
}

int MuseumCollectionDataProvider::GetCurrentCollectedCollections() const {
    // Counts collections, so one that has several rewards left to take adds only one.
    return static_cast<int>(std::ranges::count_if(_collections->Content(),
                                                  [this](const auto& entry) { return IsRewardReady(entry.first); }));
}

ItemPair MuseumCollectionDataProvider::GetCollectionReward(const CollectionPublickItem& collection,
                                                           int rewardsTaken) const {
    const auto& stages = collection.Config.StageConfigs;
    // Past the last stage the last reward is repeated: with 3 stages, 5 stars and 4 rewards taken,
    // the smallest of 4, 4 and 2 picks stage 2. Without stages the index is -1 and the pair stays
    // empty.
    const int stage = std::min({rewardsTaken, MaxStars() - 1, static_cast<int>(stages.size()) - 1});
    return stage < 0 ? ItemPair() : stages[stage].Reward;
}

std::vector<CollectionViewData> MuseumCollectionDataProvider::GetCollectionViewInfo() const {
    std::vector<CollectionViewData> views;
    for (const auto& [id, collection] : _collections->Content()) {
        const Set* set = CurrentSet(id);
        const int taken = _player->GetCollectedCollectionRewardCount(id);
        CollectionViewData& view = views.emplace_back();
        view.Title = collection.Title;
        view.Id = id;
        view.Stars = StarsOf(id);
        view.MaxStage = MaxStars();
        view.LevelAvailable = collection.Config.Level;
        view.IsOpened = set || view.Stars > 0;
        view.IsFullCopleted = view.IsOpened && IsFull(id) && taken >= MaxStars();
        view.IsCanGiveReward = IsRewardReady(id);
        view.Reward = GetCollectionReward(collection, taken);
        // A collection with all its stars shows every piece as collected, though taking its reward
        // has emptied the set.
        for (const std::string& item : collection.Items)
            view.Items.push_back({view.IsOpened && (IsFull(id) || (set && std::ranges::count(*set, item) > 0)), item});
    }
    return views;
}

// ---- Pieces that arrive, rewards that are taken

const std::string* MuseumCollectionDataProvider::TryGetCollectionsByItem(std::string_view itemId) const {
    // Null also tells callers that an item is no museum piece at all. The pointer is to the key in
    // the balance, not to a copy.
    for (const auto& [id, collection] : _collections->Content())
        if (std::ranges::count(collection.Items, itemId) > 0) return &id;
    return nullptr;
}

void MuseumCollectionDataProvider::UpdateCollectionData(const std::string& itemId) {
    const std::string* found = TryGetCollectionsByItem(itemId);
    if (!found || IsFull(*found)) return;

    const std::string id = *found;
    // The first piece of a collection that has not begun also begins it.
    Set& set = _saved->CurrentCollections()[id];
    if (std::ranges::count(set, itemId) == 0) set.push_back(itemId);
    // A piece too many for a whole set counts as another set: no find is for nothing.
    const bool isWhole = std::ssize(set) >= MuseumServicePublicScheme::MaxElementsInCollection;
    // The set stays whole until its reward is taken, so each further piece adds a star. With 5
    // stars at most, a whole set and two duplicates give 3 stars, but the first reward empties the
    // set and the next has to wait for a new one. From the fifth star on, the remaining rewards
    // can be taken in a row.
    if (isWhole) IncreaseCollectionStarLevel(id);
    _saved->Save();
    // Fired last, so that listeners find the new star counted and saved.
    if (isWhole) CollectionCompleted.Fire(id);
}

void MuseumCollectionDataProvider::IncreaseCollectionStarLevel(const std::string& collectionId) {
    ++_saved->CollectedCollections()[collectionId];
}

std::optional<ItemPair> MuseumCollectionDataProvider::OnTakeRewardForCollection(const std::string& collectionId) {
    if (!IsRewardReady(collectionId)) return std::nullopt;
    // Read before the count goes up: with none taken the reward is that of stage 0, and the next
    // call pays stage 1.
    const int taken = _player->GetCollectedCollectionRewardCount(collectionId);
    const ItemPair reward = GetCollectionReward(_collections->Content().At(collectionId), taken);
    _saved->CurrentCollections().Set(collectionId, {});
    _player->IncreaseCollectedCollectionRewardCount(collectionId);
    _saved->Save();
    return reward;
}

// ---- Draws

ItemPairs MuseumCollectionDataProvider::TryGiveAvailableCollectionItem(int count) {
    ItemPairs given;
    for (int draw = 0; draw < count; ++draw) {
        // What this call has drawn is left out, so no piece comes twice. When nothing can be found
        // the draw is skipped, and the result is shorter than `count`.
        const std::vector<std::string> available = GetAvailableCollectionItems(given);
        const std::optional<std::string> item = available.empty() ? std::nullopt : GetRandomItem(available);
        if (item) given.emplace_back(*item, 1);
    }
    return given;
}

bool MuseumCollectionDataProvider::ExchangeFound(ItemPairs& reward) {
    bool hasExchanged = false;
    // The size is read anew on each pass because the list grows: a piece with count 3 becomes 1
    // and appends 2, which later becomes 1 and appends 1. Each copy is thus judged on its own.
    for (std::size_t i = 0; i < reward.size(); ++i) {
        if (!TryGetCollectionsByItem(reward[i].first)) continue;
        // Several draws may have given the same piece.
        if (const int more = std::exchange(reward[i].second, 1) - 1; more > 0)
            reward.emplace_back(std::string(reward[i].first), more);
        // Taken only now, since appending may have moved the entries.
        std::string& id = reward[i].first;
        const bool isRepeated = std::ranges::count(reward | std::views::take(i), id, &ItemPair::first) > 0;
        // The first copy of a lacking piece stays; later ones would add nothing and are exchanged.
        if (IsLacking(id) && !isRepeated) continue;
        // The whole reward is left out of the choice, including entries still to come and earlier
        // replacements.
        const std::vector<std::string> available = GetAvailableCollectionItems(reward);
        std::optional<std::string> item = available.empty() ? std::nullopt : GetRandomItem(available);
        // With no replacement the piece stays. The result can then be false although counts have
        // been split into several entries.
        if (!item) continue;
        id = std::move(*item);
        hasExchanged = true;
    }
    return hasExchanged;
}

bool MuseumCollectionDataProvider::IsLacking(const std::string& item) const {
    const std::string* collection = TryGetCollectionsByItem(item);
    if (!collection || IsFull(*collection)) return false;
    return !HasItemInCurrentCollections(item) && _stock->PendingCount(item) == 0;
}

std::vector<std::string> MuseumCollectionDataProvider::GetAvailableCollectionItems(const ItemPairs& drawn) const {
    std::vector<std::string> items;
    const int stars = CollectedCollections();
    for (const auto& [id, collection] : _collections->Content()) {
        if (collection.Config.Level > stars) continue;
        std::ranges::copy_if(collection.Items, std::back_inserter(items), [&](const std::string& item) {
            return IsLacking(item) && std::ranges::count(drawn, item, &ItemPair::first) == 0;
        });
    }
    return items;
}

std::optional<std::string> MuseumCollectionDataProvider::GetRandomItem(const std::vector<std::string>& available) {
    // Each attempt spends a card, even one whose star level offers none of the pieces. The limit
    // ends the search when no card can ever match, for instance when the pieces belong only to
    // collections that the deck's levels do not reach.
    constexpr int MostAttempts = 100;
    for (int attempt = 0; attempt < MostAttempts; ++attempt)
        if (auto item = GetRandomItemByLevel(GetRandomStarsLevel(), available)) return item;
    return std::nullopt;
}

/// The next card of a deck that is laid anew when it is used up.
int MuseumCollectionDataProvider::GetRandomStarsLevel() {
    // Cards are not put back, so a deck of 1, 1, 2 gives level 2 exactly once in three draws,
    // where free draws could miss it for long. The deck is saved after each card and goes on after
    // a restart.
    std::vector<int>& deck = _saved->RandomCollectionItemCards();
    if (deck.empty()) deck = _rules->Content().GetCards();
    if (deck.empty()) return 1;
    const auto drawn = deck.begin() + _random.Range(0, static_cast<int>(deck.size()));
    // Copied out first, as erasing makes the iterator invalid.
    const int level = *drawn;
    deck.erase(drawn);
    _saved->Save();
    return level;
}

std::optional<std::string> MuseumCollectionDataProvider::GetRandomItemByLevel(
    int starLevel, const std::vector<std::string>& available) {
    std::vector<std::string> candidates;
    // Only pieces that are both available and in a collection of this star level remain. None is a
    // normal outcome, and `GetRandomItem` then tries another card.
    for (const CollectionPublickItem* collection : GetAvailableCollectionByStarLevel(starLevel))
        std::ranges::copy_if(available, std::back_inserter(candidates),
                             [&](const std::string& item) { return std::ranges::count(collection->Items, item) > 0; });
    if (candidates.empty()) return std::nullopt;
    return _random.OneOf(candidates);
}

/// For the first star every collection that has begun, for each further one those that have all stars before it; and
/// where there are none, whatever is open.
std::vector<const CollectionPublickItem*> MuseumCollectionDataProvider::GetAvailableCollectionByStarLevel(
    int starLevel) const {
    // At least 1, so that collections of level 1 get into `open` before there is any star.
    const int openLevel = std::max(CollectedCollections(), 1);
    std::vector<const CollectionPublickItem*> wanted, open;
    bool isAnyWanted = false;
    for (const auto& [id, collection] : _collections->Content()) {
        const bool isWanted = starLevel == 1 ? CurrentSet(id) != nullptr : StarsOf(id) == starLevel - 1;
        // Noted before full collections are dropped. If all the wanted ones are full, the list
        // comes back empty and does not fall back to `open`. Level 2 wants exactly 1 star: with
        // collections at 0 and 2 stars none is wanted, and the open ones are returned.
        isAnyWanted |= isWanted;
        if (IsFull(id)) continue;
        if (isWanted) wanted.push_back(&collection);
        if (collection.Config.Level <= openLevel) open.push_back(&collection);
    }
    return isAnyWanted ? wanted : open;
}

}  // namespace Ombrel::Tuppet
