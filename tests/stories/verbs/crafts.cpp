// What no tap leads to in a workshop: the conveyor.
#include "buildings/game/crafting/craft_behaviours.h"
#include "stories/runner/story.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

class StoryConveyor : public CraftUnitBehaviour {};
UNIT_BEHAVIOUR(StoryConveyor, "StoryConveyor", Home)

UnitController& ReadWorkshop(Story& story, Words& words) {
    const std::string id = words.Next("a unit's id");
    for (const Ref<UnitController>& unit : story.Get<UnitsManager>().GetAllUnitsOnMap())
        if (unit->Data.Id == id && unit->GetBehaviourByInterface<IUnitCraftBehaviour>()) return *unit;
    throw std::runtime_error("no such workshop is on the map");
}

Task<> FitConveyorAsync(UnitController& unit) {
    unit.StateMachine().RemoveBehaviour("Craft", BehaviourSet::State);
    const Value settings = ToValue(CraftSettingsScheme{{}, 2});
    co_await unit.StateMachine().AddBehaviour("StoryConveyor", BehaviourSet::State, settings);
    co_await unit.ApplySaveAsync(unit.UnitScheme());
}

void MakeConveyor(Story& story, Words& words) {
    Task fitting = FitConveyorAsync(ReadWorkshop(story, words));
    story.Game().Settle();
    fitting.TakeResult();
}
STORY_VERB("conveyor", MakeConveyor)

}  // namespace
}  // namespace Ombrel::Tuppet
