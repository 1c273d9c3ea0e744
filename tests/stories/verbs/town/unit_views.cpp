// How units look: their designs and their moving parts.
#include "kit/canvas/label.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/sprite_view.h"
#include "stories/verbs/town/units.h"
#include "units/engine/behaviours/highlight_unit_behaviour.h"
#include "units/engine/views/animation_unit_behaviour.h"
#include "units/engine/views/unit_arrow_pointer_component.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

// Changes the looks of a named unit and reads back what it shows. The verbs find the unit from the
// story's words, fetch the behaviour in charge and call it; a unit that is not there or lacks the
// behaviour ends in an exception. The check gathers the names of pictures, outlines and texts from
// the view and searches them for the wanted one.
UnitController& NamedUnit(Story& story, Words& words) {
    const Result<UnitController*> unit = ReadUnit(story, words);
    if (!unit) throw std::runtime_error("the unit " + unit.error());
    return **unit;
}

template <class Behaviour>
Behaviour& BehaviourOf(UnitController& unit) {
    Behaviour* behaviour = unit.GetBehaviourByInterface<Behaviour>();
    if (!behaviour) throw std::runtime_error(Format("{0} has no {1}", unit.Id(), TypeOf<Behaviour>()->Name));
    return *behaviour;
}

void Animate(Story& story, Words& words) {
    auto& animation = BehaviourOf<AnimationUnitBehaviour>(NamedUnit(story, words));
    if (words.Take("work")) return animation.PlayWork(true);
    words.Require("idle");
    animation.PlayIdle(true);
}
STORY_VERB("animate", Animate)

void Design(Story& story, Words& words) {
    auto& view = BehaviourOf<ViewUnitBehaviour>(NamedUnit(story, words));
    // EnableView gives a task, which is started among the view's own tasks and gets its time from
    // Settle.
    view.Tasks().Start(view.EnableView(words.Next("a design")));
    story.Game().Settle();
}
STORY_VERB("design", Design)

void PointAt(Story& story, Words& words) {
    const std::string pointer = Format("UiElements/Tutorial/Unit{0}Pointer", words.Take("finger") ? "Finger" : "Arrow");
    words.Require("at");
    UnitController& unit = NamedUnit(story, words);
    SceneObject& view = *story.Get<ViewTemplates>().Instantiate(pointer, unit.Object());
    view.Get<UnitArrowPointerComponent>()->Initialize(unit, ArrowVerticalPositions::Top).Play();
}
STORY_VERB("point", PointAt)

void Highlight(Story& story, Words& words) {
    UnitController& unit = NamedUnit(story, words);
    // Has to come before the lookup below, which throws when the unit has no such behaviour yet.
    unit.Tasks().Start(unit.StateMachine().GetOrAddBehaviour("Highlight", BehaviourSet::Independent));
    BehaviourOf<HighlightUnitBehaviour>(unit).HighlightUnit({}, false);
}
STORY_VERB("highlight", Highlight)

Finding Shows(Story& story, Words& words) {
    UnitController& unit = NamedUnit(story, words);
    SceneObject* view = BehaviourOf<ViewUnitBehaviour>(unit).CurrentView();
    // A building site or a gift box stands in its place.
    if (view && !view->IsActiveInScene()) view = &unit.StateMachine().Object();
    std::vector<std::string> shown;
    // Without a view the list stays empty and the check fails. A part with no sprite goes by the
    // name of its object.
    for (const Drawable* part : view ? view->FindAllInChildren<Drawable>() : std::vector<Drawable*>()) {
        const auto* picture = dynamic_cast<const SpriteView*>(part);
        shown.push_back(picture && picture->GetSprite() ? picture->GetSprite()->Name : part->Object().Name());
        // Added after the name of each part whose outline has a width, so that a story can ask for
        // it as it asks for a sprite.
        if (FromValue<float>(ToValue(*part)["_outlineWidth"]) > 0) shown.push_back("outline");
    }
    for (const Label* text : view ? view->FindAllInChildren<Label>() : std::vector<Label*>())
        shown.push_back(EncodeUtf8(text->Shaped().Letters));
    // Only a whole entry counts: "oak" does not match "oak_2".
    return {std::ranges::count(shown, words.Next("a sprite or an effect")) > 0, "it shows " + Join(shown, ", ")};
}
STORY_CONDITION("shows", Shows)

}  // namespace
}  // namespace Ombrel::Tuppet
