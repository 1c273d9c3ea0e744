// Gains and costs, as the features announce them.
#include "economy/engine/rewards/resource_manager.h"
#include "kit/device/display.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/stock/stock_units_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Announces gains and costs on the signal bus, as a feature would, and reads back where they went.
// For a gain, manner words first shape a RewardSignal, the item pairs then fill it, and only the
// finished signal is fired; a cost is fired straight from its pairs. Both carry this tag. The
// verbs do not touch the stock themselves; the conditions look at its pending entries and at the
// stored units.
constexpr auto Tag = "Story";

Vec2 Source(Story& story) { return story.Get<Display>().Size() * Vec2{0.55f, 0.35f}; }

// Takes one manner with its arguments per call and returns false, with nothing consumed, at the
// first word that is none. In "reward chest case 2 wood 5" the case becomes skin 1, as stories
// count from one, and "wood" is left for ReadItems. An item whose id equals a manner word would be
// read as that manner.
bool ReadManner(Words& words, RewardSignal& reward) {
    if (words.Take("chest"))
        reward.SetChest({});
    else if (words.Take("doubling"))
        reward.ChestRewardParam.IsShowAds = true;
    else if (words.Take("dark"))
        reward.ChestRewardParam.BackgroundWindowType = ChestRewardParam::BackgroundWindow::Fader;
    else if (words.Take("case"))
        reward.ChestRewardParam.SkinName = ChestRewardParam::SkinNameType(words.Integer() - 1);
    else if (words.Take("material"))
        reward.SetMaterial({.StartFlyScale = 0.4f});
    else if (words.Take("automatic"))
        reward.MaterialRewardParam.AutoGetReward = true;
    else if (words.Take("best"))
        reward.SetBestMaterial({});
    else if (words.Take("titled"))
        reward.SetMaterialTitle({words.Next("a text key")});
    else if (words.Take("pieces"))
        reward.AddByPiece();
    else if (words.Take("picture"))
        reward.SetOnlyFly();
    else if (words.Take("from"))
        reward.MechanickTag = words.Next("a tag");
    else
        return false;
    return true;
}

// Reads pairs up to the end of the words, so nothing may follow them, and asks for at least one
// pair because the end is tested only after the first.
ItemPairs ReadItems(Words& words) {
    ItemPairs items;
    do {
        // Kept in a statement of its own: C++ does not fix the order in which the arguments of one
        // call are evaluated, and the id stands before the count.
        const std::string id = words.Next("an item or a unit");
        items.emplace_back(id, words.Integer());
    } while (!words.AtEnd());
    return items;
}

void Reward(Story& story, Words& words) {
    RewardSignal reward = RewardSignal(ItemPairs(), Tag).AddPosition(Source(story));
    while (ReadManner(words, reward)) continue;
    reward.Reward = ReadItems(words);
    story.Get<SignalBus>().Fire(reward);
}
STORY_VERB("reward", Reward)

void Spend(Story& story, Words& words) { story.Get<SignalBus>().Fire(SpentSignal(ReadItems(words), Tag)); }
STORY_VERB("spend", Spend)

Finding HasPending(Story& story, Words& words) {
    // Counts the pending entries, not the amounts in them: a single entry of 5 wood adds 1.
    const auto count = std::ssize(story.Get<IStockModelForService>().PendingItems());
    return {words.Compared().Holds(count, 0), Format("{0} pieces are pending", count)};
}
STORY_CONDITION("pending", HasPending)

Finding HasStored(Story& story, Words& words) {
    const std::string id = words.Next("a unit");
    const int count = story.Get<StockUnitsModel>().GetCount(id);
    return {words.Compared().Holds(count, 0), Format("the storage holds {0} {1}", count, id)};
}
STORY_CONDITION("stored", HasStored)

}  // namespace
}  // namespace Ombrel::Tuppet
