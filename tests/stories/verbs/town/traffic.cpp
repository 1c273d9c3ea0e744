// The cars and citizens of the town.
#include "map/engine/traffic/car_citizen_controller.h"
#include "map/game/traffic/actor_kinds.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "stories/verbs/town/units.h"
#include "units/engine/launchers/actors_launcher_behaviours.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Counts, finds and watches the actors that move through the town, sends one along a route, and
// takes units off the map. The checks read the traffic controller's list of active actors, in
// which each actor is paired with the index of a unit. A drive is only asked for by a signal, and
// two frames then let the game act on it.
int IndexOfUnit(Story& story, Words& words) {
    const Result<UnitController*> unit = ReadUnit(story, words);
    if (!unit) throw std::runtime_error("the unit " + unit.error());
    return (*unit)->Index();
}

template <class Kind>
Finding HasActors(Story& story, Words& words) {
    // Counts every actor unless the story narrows it to those of one unit, or to the homeless,
    // whose index leads to no unit on the map.
    std::function<bool(int)> counts = [](int) { return true; };
    if (words.Take("of"))
        counts = [wanted = IndexOfUnit(story, words)](int unit) { return unit == wanted; };
    else if (words.Take("homeless"))
        counts = [&](int unit) { return !story.Get<UnitsManager>().Get(unit); };

    // An actor adds 1 if it is of this kind, its object is active and its unit is wanted. A failed
    // dynamic_cast gives null and so adds 0.
    int count = 0;
    for (const auto& [actor, unit] : story.Get<CarCitizenController>().GetActiveActors())
        count += dynamic_cast<Kind*>(actor) && actor->Object().IsActive() && counts(unit);
    return {words.Compared().Holds(count), Format("there are {0}", count)};
}
constexpr Condition HasCars = HasActors<RoadActorBehaviour>, HasCitizens = HasActors<FootpathActorBehaviour>;
STORY_CONDITION("cars", HasCars)
STORY_CONDITION("citizens", HasCitizens)

Result<Target> VehicleTarget(Story& story, Words& words) {
    const std::string name = words.Next("a template in CarCitizen");
    for (const auto& [actor, unit] : story.Get<CarCitizenController>().GetActiveActors()) {
        if (actor->Id() != name) continue;
        // One out of sight is passed over, since another of the same name may be visible.
        if (Result<Target> place = PlaceOnMap(story.Game(), actor->Position())) return place;
    }
    return Failure("is not in sight");
}
STORY_TARGET("vehicle", VehicleTarget)

/// Runs the time, and fails for an actor that has been at one place at all the looks that were taken meanwhile.
void WatchTraffic(Story& story, Words& words) {
    constexpr double SecondsBetweenLooks = 1;
    words.Require("for");
    std::vector<std::pair<Ref<ICityActor>, Vec2>> standing;
    for (const auto& [actor, unit] : story.Get<CarCitizenController>().GetActiveActors())
        standing.emplace_back(actor, actor->Position());

    // Time runs in whole steps, so 2.5 seconds take three looks and 3 seconds of game time.
    for (double left = words.Seconds(); left > 0; left -= SecondsBetweenLooks) {
        story.Game().RunSeconds(SecondsBetweenLooks);
        // Each look compares with the position at the start, and an actor leaves the list as soon
        // as it is seen elsewhere or is gone. Actors that appear later are not watched.
        std::erase_if(standing, [](const auto& seen) { return !seen.first || seen.first->Position() != seen.second; });
    }
    if (!standing.empty()) throw std::runtime_error(standing.front().first->Id() + " has not moved");
}
STORY_VERB("traffic", WatchTraffic)

Vec2Int ReadRouteEnd(Story& story, Words& words) {
    if (words.NextIsNumber()) return {words.Integer(), words.Integer()};
    const std::string name = words.Next("a cell or a route point");
    for (const auto& point : story.Get<UnitsManager>().GetBehaviourInstancesByInterface<CarCitizenPointBehaviour>())
        if (point->PointName() == name) return point->GetPosition();
    throw std::runtime_error("the town has no route point " + name);
}

void Drive(Story& story, Words& words) {
    constexpr int NoUnit = -1;
    const std::string actor = words.Next("a template in CarCitizen");
    words.Require("from");
    // Read ahead of the signal, because the word "to" stands between the two ends.
    const Vec2Int start = ReadRouteEnd(story, words);
    words.Require("to");
    story.Get<SignalBus>().Fire(
        SpawnCityActorForPathSignal(NoUnit, actor, true, start, ReadRouteEnd(story, words), {}, {}));
    story.Game().RunFrames(2);
}
STORY_VERB("drive", Drive)

template <bool KeepsIt>
void TakeOffTheMap(Story& story, Words& words) {
    const int index = IndexOfUnit(story, words);
    UnitsManager& units = story.Get<UnitsManager>();
    KeepsIt ? units.PutOnStockUnit(index, true) : units.DeleteUnit(index, true);
    story.Game().RunFrames(2);
}
constexpr Verb Store = TakeOffTheMap<true>, Remove = TakeOffTheMap<false>;
STORY_VERB("stow", Store)
STORY_VERB("demolish", Remove)

}  // namespace
}  // namespace Ombrel::Tuppet
