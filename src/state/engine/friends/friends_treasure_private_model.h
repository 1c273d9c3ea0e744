#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

/// What the player has dug in one friend's town.
struct FriendScheme {
    int UserId = 0;
    int DigAmount = 0;
    std::vector<Vec2Int> DigsPlace;
    /// The open chests, and how many digs each still holds.
    OrderedMap<Vec2Int, int> Chests;
};
RECORD(FriendScheme, UserId, DigAmount, DigsPlace, Chests)

struct FriendTreasurePrivateScheme {
    SavedMoment ResetTime;
    std::vector<bool> TreasureDeck;
    OrderedMap<int, FriendScheme> Friends;
    int DeckCount = 0;
};
RECORD(FriendTreasurePrivateScheme, ResetTime, TreasureDeck, Friends, DeckCount)

/// The digging for treasure in friends' towns since the last reset. A town gets its entry when it is first asked for.
class FriendsTreasurePrivateModel : public BaseRuntimeModel<FriendTreasurePrivateScheme> {
public:
    struct DigResult {
        bool FoundChest = false;
        bool IsChestEmptied = false;
    };

    std::string_view DataName() const override { return "friendstreasure"; }

    /// The outcomes of the next digs, the next one first; true is a chest.
    const std::vector<bool>& TreasureDeck() const { return Data().TreasureDeck; }
    void SetTreasureDeck(std::vector<bool> deck) { Set(&Scheme::TreasureDeck, std::move(deck)); }

    /// How many decks were made.
    int DeckCount() const { return Data().DeckCount; }
    void SetDeckCount(int count) { Set(&Scheme::DeckCount, count); }

    /// Good until another town gets its entry.
    const FriendScheme& GetFriend(int userId) { return TownOf(userId); }
    const OrderedMap<Vec2Int, int>& GetChests(int userId) { return TownOf(userId).Chests; }

    /// A cell is dug once, and after that for as long as it holds a chest.
    bool CanDig(int userId, Vec2Int cell);
    DigResult Dig(int userId, Vec2Int cell);

    /// The cell must not hold a chest yet.
    void AddChest(int userId, Vec2Int cell, int capacity);

    SavedMoment ResetTime() const { return Data().ResetTime; }
    /// Forgets all towns and the deck.
    void Reset(int currentTime);

private:
    FriendScheme& TownOf(int userId);
};

}  // namespace Ombrel::Engine
