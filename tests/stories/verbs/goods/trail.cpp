// The market's trail, outside any tutorial.
#include "core/engine/signals/flow_signals.h"
#include "features/trade/game/trail/halvyn_trail_location_controller.h"
#include "flow/engine/commands/command_manager.h"
#include "flow/engine/commands/command_packs.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Moves the market's order along its trail and tells where the wagon is. Opening and closing run
// the market's own command packs, while "stage" writes directly into the active order and "depart"
// goes through the trail's controller. The trail can be found only while it is the current extra
// location, so a story opens it before it departs or asks for the wagon.
MarketUnitBehaviour& MarketOf(Story& story) {
    return *story.Get<UnitsManager>().GetBehaviourInstancesByInterface<MarketUnitBehaviour>().at(0);
}

// Gives null both when no extra location is shown and when the current one is of another kind;
// TrailCondition relies on this.
HalvynTrailLocationController* TrailOf(Story& story) {
    return dynamic_cast<HalvynTrailLocationController*>(story.Get<ExtraLocationsManager>().GetCurrent());
}

void Travel(Story& story, Words& words) {
    MarketUnitBehaviour& market = MarketOf(story);
    if (words.Take("stage")) {
        market.ActiveOrder()->CurrentStage = words.Integer();
        // "moving" is optional and comes after the stage number; without it the order keeps its
        // state.
        if (words.Take("moving")) market.ActiveOrder()->State = OpenedMarketOrder::OrderState::Moving;
        return;
    }
    if (words.Take("depart")) return Ref(TrailOf(story))->OnSellOrderAction(*market.ActiveOrder());

    const bool opens = words.Take("open");
    if (!opens) words.Require("close");
    story.Get<SignalBus>().Fire(
        RegisterCommandSignal{opens ? market.BuildOpenLocationCommandPack() : market.BuildCloseLocationCommandPack()});
    // The pack is only registered above and is worked off as the game runs, so the verb waits up
    // to 30 seconds for the command manager to become idle.
    story.Game().RunUntil([&] { return !story.Get<CommandManager>().Working(); }, 30);
    story.Game().Settle();
}
STORY_VERB("trail", Travel)

Finding TrailCondition(Story& story, Words& words) {
    const bool asksMoving = words.Take("moving");
    const std::string town = words.Take("at") ? words.Next("a town") : "";
    HalvynTrailLocationController* trail = TrailOf(story);
    // A trail that is not shown is an answer and not an error, so the condition simply does not
    // hold. The words have been read by then.
    if (!trail) return {false, "the trail is not shown"};
    if (asksMoving) return {trail->ActorInMove(), trail->ActorInMove() ? "the wagon moves" : "the wagon stands"};
    if (town.empty()) return {true, "the trail is shown"};

    const Vec2 wagon = trail->Object().FindInChildren<HalvynTrailWagonController>()->Object().WorldPosition();
    const Vec2 stop = Ref(trail->Object().FindChild(town))->Get<HalvynRoutePointController>()->PointOnPath();
    // World positions are floats, so the wagon counts as arrived within a hundredth of a unit:
    // 0.006 away from the stop holds, 0.02 does not.
    return {(wagon - stop).Length() < 0.01f, Format("the wagon is at {0}, {1}", wagon.X, wagon.Y)};
}
STORY_CONDITION("trail", TrailCondition)

}  // namespace
}  // namespace Ombrel::Tuppet
