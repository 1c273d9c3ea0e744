// Chests on the shore, the museum's collections and the river game.
#include "balance/game/features/mystery_chest_public_model.h"
#include "buildings/game/chest/mystery_chest_manager.h"
#include "buildings/game/museum/museum_collection_service.h"
#include "buildings/game/river_game/river_station_unit_behaviour.h"
#include "core/engine/time/time_manager.h"
#include "state/game/museum_collections_private_model.h"
#include "state/game/mystery_chest_private_model.h"
#include "state/game/player_model.h"
#include "stories/runner/story.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// ---- Chests

void WashUpChest(Story& story, Words& words) {
    constexpr double LongestWait = 10;
    std::vector<std::string> deck;
    // Reads at least one entry and keeps the order in which the story gives them.
    do deck.push_back(words.Next("free, key, key2 or ads"));
    while (!words.AtEnd());
    // The deck and the spawn points are set up before the spawn is tried.
    story.Get<MysteryChestPrivateModel>().SetChestSpawnCollection(std::move(deck));
    story.Get<MysteryChestManager>().TryFindSpawnPoints();
    // The task gets on only while the game runs, so frames are run until it is done, for 10 s at
    // most.
    const Task spawn = story.Get<MysteryChestManager>().TrySpawnChestUnitsAsync();
    if (!story.Game().RunUntil([&] { return spawn.IsDone(); }, LongestWait))
        throw std::runtime_error("the chest does not come");
    story.Game().Settle();
}
STORY_VERB("chest", WashUpChest)

/// As if one had just been opened, so that none gets into the way of a story.
void PrepareShore(GameDriver& game, int level) {
    // Below the starting level nothing is written, and the shore keeps the state it has.
    if (level < game.Get<MysteryChestPublicModel>().Content().StartLevel) return;
    auto& shore = game.Get<MysteryChestPrivateModel>();
    shore.SetIsSpawnStarted(true);
    shore.SetIsDealtAnew(true);
    shore.SetStartTime(game.Get<TimeManager>().CurrentTime());
}
PREPARED_PART("70 shore", PrepareShore)

// ---- Collections

/// Pieces for trucks and customers would come in the middle of a story about those.
void PrepareFinds(GameDriver& game, int /*level*/) {
    // So far below zero that a count going up by one would need 1000 orders to come back to 0.
    constexpr int FarOff = -1000;
    game.Get<MuseumCollectionsPrivateModel>().SetDeliveryOrderCount(FarOff);
    game.Get<MuseumCollectionsPrivateModel>().SetMarketOrderCount(FarOff);
}
PREPARED_PART("71 finds", PrepareFinds)

Finding HasCollection(Story& story, Words& words) {
    const std::string id = words.Next("a collection");
    const std::string what = words.Next("\"pieces\", \"stars\" or \"rewards\"");
    // Looks through what the museum's service lists, so a collection missing there gives the
    // finding at the end.
    for (const CollectionViewData& view : story.Get<MuseumCollectionService>().GetCollectionViewInfo()) {
        if (view.Id != id) continue;
        const auto pieces = std::ranges::count(view.Items, true, &CollectionViewData::Piece::IsCollected);
        // An unknown word is a mistake in the story and throws, where a mere difference in number
        // gives a finding. The pieces are cast so that all the choices are of type int.
        const auto count = what == "pieces"    ? static_cast<int>(pieces)
                           : what == "stars"   ? view.Stars
                           : what == "rewards" ? story.Get<PlayerModel>().GetCollectedCollectionRewardCount(id)
                                               : throw std::invalid_argument("a collection has no " + what);
        return {words.Compared().Holds(count), Format("{0} {1}", count, what)};
    }
    return {false, "the museum does not show it"};
}
STORY_CONDITION("collection", HasCollection)

// ---- The river game

RiverStationUnitBehaviour& Landing(Story& story) {
    const auto landings = story.Get<UnitsManager>().GetBehaviourInstancesByInterface<RiverStationUnitBehaviour>();
    // Throws instead of returning nothing, so that the steps below can use the reference without a
    // check. With several landings they work on the first.
    if (landings.empty()) throw std::runtime_error("the town has no river landing that works");
    return *landings.front();
}

void SetCargo(Story& story, Words& words) {
    // The moves come first, and all the numbers after them form the board, so no other word can
    // follow.
    const int moves = words.Integer();
    std::vector<int> board;
    while (!words.AtEnd()) board.push_back(words.Integer());
    Landing(story).SaveGame(moves, board);
}
STORY_VERB("cargo_board", SetCargo)

Finding IsCargo(Story& story, Words& words) {
    const RiverStationUnitScheme& saved = Landing(story).Data();
    std::string seen = Format("{0} moves, board", saved.GameMovesCount);
    for (const int level : saved.GameSave) seen += " " + std::to_string(level);
    // Compared before "with" is looked for, because the words come in that order.
    const bool hasMoves = words.Compared().Holds(saved.GameMovesCount);
    // Without "with", the number of moves alone decides.
    if (!words.Take("with")) return {hasMoves, seen};
    // Reads just as many numbers as the saved board has and leaves the words after them, such as
    // "within", to the caller. A saved board of 9 takes 9 numbers.
    std::vector<int> board;
    while (board.size() < saved.GameSave.size()) board.push_back(words.Integer());
    // The board has to agree number by number and in the same order.
    return {hasMoves && board == saved.GameSave, seen};
}
STORY_CONDITION("cargo_board", IsCargo)

}  // namespace
}  // namespace Ombrel::Tuppet
