// The conveyor workshop belongs to no unit of the balance, so a story gives it to one.
#include "buildings/game/crafting/craft_behaviours.h"
#include "stories/runner/story.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

class StoryConveyor : public CraftUnitBehaviour {};
UNIT_BEHAVIOUR(StoryConveyor, "StoryConveyor", Home)

void MakeConveyor(Story& story, Words& words) {
    const std::string id = words.Next("a unit's id");
    for (const Ref<UnitController>& unit : story.Get<UnitsManager>().GetAllUnitsOnMap()) {
        if (unit->Data.Id != id) continue;
        unit->StateMachine().RemoveBehaviour("Craft", BehaviourSet::State);
        Task adding = unit->StateMachine().AddBehaviour("StoryConveyor", BehaviourSet::State);
        story.Game().Settle();
        adding.TakeResult();
    }
}
STORY_VERB("conveyor", MakeConveyor)

}  // namespace
}  // namespace Ombrel::Tuppet
