// Room in the warehouse, the dialogs that sell missing items, and boosters.
#include "core/engine/signals/window_signals.h"
#include "economy/game/boosters/boosters.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "features/economy/game/buying/buy_item_dialogs.h"
#include "state/engine/stock/stock_interfaces.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Opens a dialog for missing items with parameters of the story's making, and checks the room in
// the warehouse and the running boosters. The dialog's buttons call back into the story and raise
// counters in its memory, which the "deeds" and "searches" conditions read later. The callbacks
// keep a reference to the story, so it must outlive the window.
void Need(Story& story, Words& words) {
    const std::string window = words.Next("a window");
    const auto params = std::make_shared<CompleteBuildingWindowParams>();
    params->TitleKey = "buy";
    params->ButtonMainLableKey = "spent";
    // The options are tried once each and in this order: taking, citizens, homes, searching.
    // Whatever follows is read as items, so an option out of its place would be taken for an
    // item's name.
    const bool takesItems = words.Take("taking");
    if (words.Take("citizens")) params->UnitConfig.Citizens = words.Integer();
    if (words.Take("homes")) params->UnitConfig.CitizensMax = words.Integer();
    if (words.Take("searching")) params->OnSearchButtonClick = [&story](auto&) { ++story.Memory["searches"]; };
    while (!words.AtEnd()) {
        // Read ahead of the call below, whose arguments might otherwise be evaluated with the
        // count first.
        const std::string id = words.Next("an item");
        params->RequiredMaterials.emplace_back(id, words.Integer());
    }
    // Set after the loop, because the capture copies the list as it is at this moment. Without
    // "taking" the copy is empty: the press takes nothing and still counts as a deed. Capturing
    // the list and not the parameters also keeps them from owning themselves through their own
    // callback.
    params->OnButtonClick = [&story, taken = takesItems ? params->RequiredMaterials : ItemPairs()] {
        story.Get<IStockModel>().TakeItems(taken, "Story");
        ++story.Memory["deeds"];
    };
    story.Get<SignalBus>().Fire(OpenWindowSignal{window, params});
    story.Game().Settle();
}
STORY_VERB("need", Need)

Finding Counted(Story& story, Words& words, const std::string& what) {
    // The counters belong to the whole story and are not reset between dialogs, so a second press
    // on the main button makes the deeds 2.
    return {words.Compared().Holds(story.Memory[what]), Format("there were {0} {1}", story.Memory[what], what)};
}

Finding HasDeeds(Story& story, Words& words) { return Counted(story, words, "deeds"); }
STORY_CONDITION("deeds", HasDeeds)

Finding HasSearches(Story& story, Words& words) { return Counted(story, words, "searches"); }
STORY_CONDITION("searches", HasSearches)

Finding HasRoom(Story& story, Words& words) {
    words.Require("for");
    const std::string id = words.Next("an item");
    const StockCapacityService& capacity = story.Get<StockCapacityService>();
    // The verdict is for the given number of this one item, while the text reports the fill and
    // volume of the whole warehouse.
    return {capacity.HasSpace(id, words.Integer()),
            Format("the warehouse holds {0} of {1}", capacity.GetStockFill(), capacity.GetStockVolume())};
}
STORY_CONDITION("room", HasRoom)

Finding HasBooster(Story& story, Words& words) {
    const bool isOn = story.Get<IBoosterManager>().TryGetBoosterById(words.Next("a booster"));
    return {isOn, isOn ? "the booster is on" : "the booster is off"};
}
STORY_CONDITION("booster", HasBooster)

}  // namespace
}  // namespace Ombrel::Tuppet
