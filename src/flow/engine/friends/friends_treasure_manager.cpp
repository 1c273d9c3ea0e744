/*
 * Decides what a dig in a friend's town yields, and keeps the chest units on the map in step with
 * the chests saved in the model. A dig settles payment, saved state and reward in one synchronous
 * pass, while units come and go in tasks started on the side. The saved chests are what counts:
 * the map of spawned units covers just the town now loaded and is filled anew at every location
 * load. Whether a fresh cell hides a chest is drawn from a deck kept in the model without regard
 * to the town.
 */
#include "flow/engine/friends/friends_treasure_manager.h"

#include "balance/engine/features/friend_treasure_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/friends/friends_treasure_private_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/clouds/sprite_cloud_components.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Engine {
namespace {

constexpr auto ChestUnitId = "friend_treasure_chest";
// The digs left in a chest found during the tutorial, in place of the capacity from the balance.
constexpr int DigsOfTutorialChest = 2;
constexpr double SecondsOfEmptiedChest = 2;

Task<AnimationUnitBehaviour*> AnimationOf(UnitController& chest) {
    const auto behaviour = co_await chest.StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    co_return dynamic_cast<AnimationUnitBehaviour*>(behaviour.Get());
}

}  // namespace

BootDependencies FriendsTreasureManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> FriendsTreasureManager::InitializeAsync() {
    _subscriptions += _signals->On<OnMidnightSignal>([this] { ResetOnNewDay(); });
    _subscriptions += _signals->On<LocationLoadedSignal>([this] { ShowChestsOfTown(); });
    // Catches up on a midnight that passed before the subscription above was made.
    ResetOnNewDay();
    return {};
}

// Does nothing when the last reset falls after the previous midnight, so it can be called at any
// time of day.
void FriendsTreasureManager::ResetOnNewDay() {
    const int now = _time->CurrentTime();
    if (_model->ResetTime().IsSince(_time->PrevMidnight(), now)) return;
    _model->Reset(now);
    // Those of yesterday have nothing left to give, and stand where a new one may be found.
    for (const auto& [cell, chest] : std::exchange(_spawnedChests, {}))
        if (chest) _units->DeleteUnit(chest->Index(), true);
}

// ---- Digging

int FriendsTreasureManager::ToolPerFriend() const { return _balance->Content().FreeToolCount; }

int FriendsTreasureManager::AvailableFreeTool(int ownerId) const {
    // The balance may grant fewer digs than were already made: with 3 free and 5 used, the answer
    // is 0 and not -2.
    return std::max(0, ToolPerFriend() - _model->GetFriend(ownerId).DigAmount);
}

int FriendsTreasureManager::OwnTools() const { return _stock->TotalCount(_balance->Content().ToolId); }

bool FriendsTreasureManager::HasTool(int ownerId) const { return HasFreeTool(ownerId) || OwnTools() > 0; }

bool FriendsTreasureManager::CanDig(int ownerId, Vec2Int cell) const { return _model->CanDig(ownerId, cell); }

OrderedMap<Vec2Int, int> FriendsTreasureManager::GetChests(int ownerId) const { return _model->GetChests(ownerId); }

// Expects HasTool and CanDig to have been asked, for it tests neither.
std::string FriendsTreasureManager::Dig(int ownerId, Vec2Int cell) {
    const FriendTreasurePublicScheme& rules = _balance->Content();
    // Asked before the model records the dig, because the answer rests on the friend's DigAmount.
    const bool isFree = HasFreeTool(ownerId);
    if (!isFree) _stock->TakeItem(rules.ToolId, 1, "FriendsTreasureManager");
    const auto [foundChest, isChestEmptied] = _model->Dig(ownerId, cell);
    OnDig.FireGuarded();

    if (isChestEmptied) _tasks.Start(RemoveChest(cell));
    if (foundChest) return isChestEmptied ? rules.FinalChestReward : rules.ChestReward;

    const bool isTutorial = _game->IsTutorialState();
    // In the tutorial the deck is not touched, and a fresh cell holds a chest for certain.
    if (!isTutorial && !DrawsChest()) return rules.RegularReward;
    // The dig that finds a chest is also its first: a capacity of 3 leaves 2. A capacity of 1
    // leaves none, so the final reward is given at once and no chest is saved or shown.
    const int digsLeft = isTutorial ? DigsOfTutorialChest : rules.ChestCapacity - 1;
    if (digsLeft < 1) return rules.FinalChestReward;
    _tasks.Start(SpawnChest(cell));
    _model->AddChest(ownerId, cell, digsLeft);
    return rules.ChestReward;
}

bool FriendsTreasureManager::DrawsChest() {
    std::vector<bool> deck = _model->TreasureDeck().empty() ? GenerateDeck() : _model->TreasureDeck();
    const bool isChest = deck.front();
    deck.erase(deck.begin());
    _model->SetTreasureDeck(std::move(deck));
    return isChest;
}

// One chest lies at a random place among the empty cards. With StartEmptyCell 4 and an extra of 2
// there are 7 cards; a sum below zero leaves the chest alone.
std::vector<bool> FriendsTreasureManager::GenerateDeck() {
    const FriendTreasurePublicScheme& rules = _balance->Content();
    const std::vector<int>& extras = rules.IncreaseEmptyCell;
    const int extra = extras.empty() ? 0 : GetCorrectItemFromIndex(extras, _model->DeckCount());
    const int cards = 1 + std::max(rules.StartEmptyCell + extra, 0);
    std::vector<bool> deck(cards, false);
    deck[_random->Range(0, cards)] = true;
    _model->SetDeckCount(_model->DeckCount() + 1);
    return deck;
}

// ---- The chests on the map

void FriendsTreasureManager::ShowChestsOfTown() {
    // Spawns still running for the town just left must not enter their cells into the new map.
    _tasks.Clear();
    _spawnedChests.Clear();
    if (_locations->Mode() != LocationMode::Friend) return;
    for (const Vec2Int cell : GetChests(_locations->LocationOwnerId()).Keys()) _tasks.Start(SpawnChest(cell));
}

Task<> FriendsTreasureManager::SpawnChest(Vec2Int cell) {
    if (_locations->Mode() != LocationMode::Friend) co_return;

    const Ref<UnitController> chest = co_await _units->SpawnNewUnit(ChestUnitId, 0, LocationMode::Friend);
    chest->PlaceOnGrid(cell);
    // Entered before the next wait, so that RemoveChest and ResetOnNewDay find the unit while its
    // animation is still loading.
    _spawnedChests.Set(cell, chest);
    if (AnimationUnitBehaviour* animation = co_await AnimationOf(*chest)) animation->PlayIdle(false);
    // The unit may have been deleted during the wait above.
    if (!chest) co_return;

    const auto passOn = [chest] { chest->StateMachine().BroadcastOnClick(); };
    const auto cloud = co_await chest->StateMachine().GetCloudAsync("UnitSpriteCloud", chest, passOn, std::nullopt);
    if (auto* icons = dynamic_cast<BaseCloudUnitSpriteComponent*>(cloud.Get())) icons->Add("chest");
}

Task<> FriendsTreasureManager::RemoveChest(Vec2Int cell) {
    const Ref<UnitController> chest = _spawnedChests.GetOr(cell);
    // Taken off the map before the waits, so a later chest in this cell is not mistaken for this
    // one.
    _spawnedChests.Remove(cell);
    if (!chest) co_return;
    if (AnimationUnitBehaviour* animation = co_await AnimationOf(*chest)) animation->PlayWork(true);
    co_await Delay(SecondsOfEmptiedChest);
    if (chest) _units->DeleteUnit(chest->Index(), true);
}

}  // namespace Ombrel::Engine
