// What no tap leads to: a workshop's conveyor and a farm's feeding window.
#include "buildings/game/crafting/craft_behaviours.h"
#include "core/engine/signals/window_signals.h"
#include "features/production/game/feeding/base_feeding_window_controller.h"
#include "stories/runner/story.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// It adds nothing to the craft behaviour but a name of its own, under which `FitConveyorAsync`
// asks for it; the two names have to match.
class StoryConveyor : public CraftUnitBehaviour {};
UNIT_BEHAVIOUR(StoryConveyor, "StoryConveyor", Home)

UnitController& ReadWorkshop(Story& story, Words& words) {
    const std::string id = words.Next("a unit's id");
    // The id alone is not enough: a unit that cannot craft is passed over, and the first that can
    // is taken.
    for (const Ref<UnitController>& unit : story.Get<UnitsManager>().GetAllUnitsOnMap())
        if (unit->Data.Id == id && unit->GetBehaviourByInterface<IUnitCraftBehaviour>()) return *unit;
    throw std::runtime_error("no such workshop is on the map");
}

Task<> FitConveyorAsync(UnitController& unit) {
    unit.StateMachine().RemoveBehaviour("Craft", BehaviourSet::State);
    const Value settings = ToValue(CraftSettingsScheme{{}, 2});
    co_await unit.StateMachine().AddBehaviour("StoryConveyor", BehaviourSet::State, settings);
    // The unit's own scheme is applied once more, now that the new behaviour is in place.
    co_await unit.ApplySaveAsync(unit.UnitScheme());
}

void MakeConveyor(Story& story, Words& words) {
    // An unknown workshop throws before anything is changed. The task holds only a reference to
    // the unit, which therefore has to outlive it; its result is taken after the game has settled.
    Task fitting = FitConveyorAsync(ReadWorkshop(story, words));
    story.Game().Settle();
    fitting.TakeResult();
}
STORY_VERB("conveyor", MakeConveyor)

void OpenStalls(Story& story, Words& words) {
    const std::string id = words.Next("a unit's id");
    const auto params = std::make_shared<FeedingWindowParams>();
    for (const Ref<UnitController>& unit : story.Get<UnitsManager>().GetAllUnitsOnMap())
        if (unit->Data.Id == id)
            params->AnimalFeedingUnitBehaviour = unit->GetBehaviourByInterface<BaseFeedUnitBehaviour>();
    // Checked before the window is asked for, so an unknown farm opens nothing.
    if (!params->AnimalFeedingUnitBehaviour) throw std::runtime_error("no such farm is on the map");
    params->WindowTemplateName = "Feeding/AnimalFeedingWindow";
    params->MaxSlotCount = 5;
    // The optional word has to follow the id directly; any other is left for `Perform` to refuse,
    // after the window has been requested.
    params->TutorialMode = words.Take("teaching");
    story.Get<SignalBus>().Fire(OpenWindowSignal{params->WindowTemplateName, params});
    story.Game().Settle();
}
STORY_VERB("stalls", OpenStalls)

}  // namespace
}  // namespace Ombrel::Tuppet
