// The player's level and what he owns.
#include "stories/verbs/goods/stock.h"

#include "balance/game/items/items_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/scene/templates/template_reader.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/game/player_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Sets and checks the player's level and stock, both for a running story and for a prepared
// player. Conditions compare with marks kept in the story's memory, which MarkStock writes and
// Give moves along with its gifts. A check looks for negative counts, and the prepared parts build
// up what a player of the given level would own.
constexpr auto Tag = "Story";

// The key holds the player as well, so a story that changes players keeps separate marks for each.
// It returns a reference, through which Give and MarkStock write.
std::int64_t& Marked(Story& story, std::string_view what) {
    return story.Memory[Format("{0} of {1}", what, story.Game().options.Player)];
}

// Checks the id against the balance and throws with the known names, so that a misspelt item fails
// at once and does not pass for one the player has none of.
std::string ReadItem(Story& story, Words& words) {
    const std::string id = words.Next("an item");
    const ItemsPublicScheme& items = story.Get<ItemsPublicModel>().Content();
    if (!items.Find(id)) throw std::invalid_argument(UnknownName("item", id, items.Keys()));
    return id;
}

void Mark(Story& story, Words&) { MarkStock(story); }
STORY_VERB("mark", Mark)

void Give(Story& story, Words& words) {
    IStockModel& stock = story.Get<IStockModel>();
    const bool isExact = words.Take("exactly");
    do {
        const std::string id = ReadItem(story, words);
        // With "exactly" the number is a target and becomes a difference: with 7 in stock,
        // "exactly 10" adds 3 and "exactly 4" takes 3 away.
        const int count = words.Integer() - (isExact ? stock.Count(id) : 0);
        // In a do-while loop this goes on to the condition at the end, so the next item is still
        // read, and no empty transaction is made.
        if (count == 0) continue;
        count < 0 ? stock.TakeItems({{id, -count}}, Tag) : stock.AddItem(id, count, Tag);
        // The mark moves with the gift, so that only what the game itself does counts as a change.
        // With stock and mark at 7, giving 3 makes both 10.
        Marked(story, "stock " + id) += count;
    } while (!words.AtEnd());
    story.Game().Settle();
}
STORY_VERB("give", Give)

Finding HasStock(Story& story, Words& words) {
    const std::string id = ReadItem(story, words);
    // TotalCount is also what MarkStock records, so the count and its mark are measured alike.
    const std::int64_t count = story.Get<IStockModel>().TotalCount(id), marked = Marked(story, "stock " + id);
    return {words.Compared().Holds(count, marked),
            Format("the stock holds {0} {1}; at the mark it held {2}", count, id, marked)};
}
STORY_CONDITION("stock", HasStock)

Finding HasLevel(Story& story, Words& words) {
    const int level = story.Get<PlayerModel>().Level();
    return {words.Compared().Holds(level, Marked(story, "level")), Format("the level is {0}", level)};
}
STORY_CONDITION("level", HasLevel)

std::string NegativeCounts(GameDriver& game) {
    // An empty text means that nothing is wrong; before the player is ready there is no stock to
    // judge.
    if (!game.Get<PlayerModel>().IsReady()) return "";
    for (const auto& [id, count] : game.Get<IStockModelForService>().Items())
        if (count < 0) return Format("the stock holds {0} {1}", count, id);
    for (const StockTransaction& pending : game.Get<IStockModelForService>().PendingItems())
        if (pending.Count < 0) return Format("{0} {1} are on their way to the stock", pending.Count, pending.Id);
    return "";
}
STORY_CHECK("stock", NegativeCounts)

// ---- The prepared player

void PrepareLevel(GameDriver& game, int level) {
    const LevelsBalancePublicModel& levels = game.Get<LevelsBalancePublicModel>();
    // Levels count from 1, so the number of entries is itself the highest level that is allowed.
    if (level < 1 || level > std::ssize(levels.Content()))
        throw std::invalid_argument(Format("the balance has the levels 1 to {0}", levels.Content().size()));

    game.Get<PlayerModel>().SetLevel(level);
    // A quarter of the experience listed for this level: where the balance says 200, the player
    // starts with 50.
    game.Get<IStockModel>().AddItem("xp", levels.GetBalanceByLevel(level).Exp / 4, Tag, true);
}
PREPARED_PART("10 level", PrepareLevel)

void PrepareStock(GameDriver& game, int level) {
    constexpr int OfEachGood = 5;
    IStockModel& stock = game.Get<IStockModel>();
    const ItemsPublicScheme& items = game.Get<ItemsPublicModel>().Content();
    // Stops before the current level: a player of level 4 has the rewards of levels 1, 2 and 3,
    // and one of level 1 has none.
    for (int passed = 1; passed < level; ++passed)
        for (const auto& [id, count] : game.Get<LevelsBalancePublicModel>().GetBalanceByLevel(passed).Reward) {
            // Some levels bring a decoration, which waits in the storage.
            if (items.Find(id))
                stock.AddItem(id, count, Tag, true);
            else
                game.Get<StockUnitsModel>().Add(*game.Get<IRewardCatalog>().MakeUnit(id));
        }

    for (const auto& [id, item] : items) {
        // Comes after the rewards, since it only fills up to five: with 2 in stock 3 are added,
        // and with 8 nothing is added or taken.
        const int lacking = OfEachGood - stock.Count(id);
        if (item.IsReal() && item.Config.Level <= level && lacking > 0) stock.AddItem(id, lacking, Tag, true);
    }

    // Half of the warehouse stays free for what the story earns.
    const StockCapacityService& capacity = game.Get<StockCapacityService>();
    // Raises the warehouse level until the volume is at least twice the fill, both read anew on
    // each pass. With 120 stored, a volume of 200 is too small and one of 240 ends the loop. It
    // has to come last, when everything is in stock.
    IStockModelForService& warehouse = game.Get<IStockModelForService>();
    while (capacity.GetStockVolume() < 2 * capacity.GetStockFill()) warehouse.SetLevel(warehouse.Level() + 1);
}
PREPARED_PART("20 stock", PrepareStock)

}  // namespace

// Does nothing until the player is ready. It walks through the items of the balance and not those
// in stock, so that an item the player has none of gets a mark too, and an old mark for it does
// not linger.
void MarkStock(Story& story) {
    if (!story.Get<PlayerModel>().IsReady()) return;
    Marked(story, "level") = story.Get<PlayerModel>().Level();
    for (const auto& [id, item] : story.Get<ItemsPublicModel>().Content())
        Marked(story, "stock " + id) = story.Get<IStockModel>().TotalCount(id);
}

}  // namespace Ombrel::Tuppet
