#include "features/event_windows/game/big_building/purchase_event_unit_service.h"
#include "kit/base/wiring/container.h"
#include "state/engine/events/i_event_model.h"
#include "state/game/events/quest_event_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// "runs of challengeevents 1": the runs of that kind of which the player has a record.
Finding IsRunCount(Story& story, Words& words) {
    words.Require("of");
    const std::string kind = words.Next("a kind of event");
    std::size_t records = 0;
    for (const IEventModel& model : story.Get<Container>().All<IEventModel>())
        if (model.DataName() == kind) records += model.Events().size();
    return {words.Compared().Holds(static_cast<int>(records)), Format("there are {0}", records)};
}
STORY_CONDITION("runs", IsRunCount)

/// "purchase_unit e_lantern_tree bucks 45": buys it at once, without placing it.
void PurchaseUnit(Story& story, Words& words) {
    const std::string unit = words.Next("a unit's id");
    const std::string currency = words.Next("a currency");
    PurchaseEventUnitService().ProcessPurchase(currency, words.Integer(), unit, "Story", {});
    story.Game().Settle();
}
STORY_VERB("purchase_unit", PurchaseUnit)

/// As earlier versions have saved a quest fair.
void OutdateFair(Story& story, Words&) {
    QuestEventModel& model = story.Get<QuestEventModel>();
    for (const auto& [id, record] : model.Events()) model.GetScheme(id).CollectedStages = {};
}
STORY_VERB("outdate_fair", OutdateFair)

}  // namespace
}  // namespace Ombrel::Tuppet
