/*
 * Keeps the digs and chests of each friend's town in one stored map, and marks keys dirty by hand
 * because the towns are edited in place. `CanDig`, `Dig` and `AddChest` reach their town through
 * `TownOf`, so even a question may add an entry. `Dig` takes the cell as given, so ask `CanDig`
 * first.
 */
#include "state/engine/friends/friends_treasure_private_model.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/utility/lists.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

bool FriendsTreasurePrivateModel::CanDig(int userId, Vec2Int cell) {
    const FriendScheme& town = TownOf(userId);
    return !Contains(town.DigsPlace, cell) || town.Chests.Contains(cell);
}

FriendsTreasurePrivateModel::DigResult FriendsTreasurePrivateModel::Dig(int userId, Vec2Int cell) {
    FriendScheme& town = TownOf(userId);
    AddTo(town.DigAmount, 1);
    town.DigsPlace.push_back(cell);

    DigResult result;
    // With 2 digs left, this one leaves 1 and the chest stays; the next leaves 0, and the chest is
    // removed below.
    if (int* digsLeft = town.Chests.Find(cell))
        result = {.FoundChest = true, .IsChestEmptied = AddTo(*digsLeft, -1) <= 0};
    if (result.IsChestEmptied) town.Chests.Remove(cell);
    SetKeyDirty(&Scheme::Friends);
    return result;
}

void FriendsTreasurePrivateModel::AddChest(int userId, Vec2Int cell, int capacity) {
    if (!TownOf(userId).Chests.TryAdd(cell, capacity)) throw std::logic_error("This cell holds a chest already");
    SetKeyDirty(&Scheme::Friends);
    Signals().Fire(GameEventSignal(BaseGameEvents::friend_chest_found));
}

void FriendsTreasurePrivateModel::Reset(int currentTime) {
    // Fields not named here fall back to their defaults, so their keys are marked too.
    Data() = {.ResetTime = currentTime};
    SetKeysDirty(&Scheme::ResetTime, &Scheme::Friends, &Scheme::TreasureDeck, &Scheme::DeckCount);
}

FriendScheme& FriendsTreasurePrivateModel::TownOf(int userId) {
    if (Data().Friends.TryAdd(userId, {.UserId = userId})) SetKeyDirty(&Scheme::Friends);
    return Data().Friends.At(userId);
}

}  // namespace Ombrel::Engine
