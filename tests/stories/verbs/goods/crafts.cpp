// Growing and making: units for the two windows that no unit of the game opens, a very quick finger, and the game
// events by which quests and analytics hear of the work.
#include "balance/game/items/items_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/crafts/craft_behaviours.h"
#include "buildings/game/feeding/feed_animals_unit_behaviour.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "features/production/game/feeding/base_feeding_window_controller.h"
#include "kit/device/input.h"
#include "kit/scene/templates/view_templates.h"
#include "stories/runner/story.h"
#include "stories/verbs/goods/balance.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {
namespace {

// Gives stories units of their own, a finger that leaps and a count of game events. Two behaviours
// built on the game's crafting and feeding are registered under their own keys, and Invent copies
// a unit of the balance, puts such a key in place of another and adds the copy with its view.
// Listen counts events in the story's memory and WasReported reads the counts, so a story has to
// listen before the events it asks about.
class StoryConveyor : public CraftUnitBehaviour {};
UNIT_BEHAVIOUR(StoryConveyor, "StoryConveyor", Home)

class StoryStalls : public FeedAnimalsUnitBehaviour {
    // The balance has no feed for an invented farm.
    int WorthOf(std::string_view) const override { return Data().NeedFeed; }

    void CallCraftWindow(bool tutorialMode) override {
        const auto params = std::make_shared<FeedingWindowParams>();
        params->AnimalFeedingUnitBehaviour = this;
        params->WindowTemplateName = "Feeding/AnimalFeedingWindow";
        params->MaxSlotCount = 5;
        params->TutorialMode = tutorialMode;
        // The signal shares the parameters, and its template name is taken from them so that the
        // two agree.
        _signals->Fire(OpenWindowSignal{params->WindowTemplateName, params});
    }
};
UNIT_BEHAVIOUR(StoryStalls, "StoryStalls", Home)

void Invent(Story& story, Words& words) {
    GameDriver& game = story.Game();
    const std::string id = words.Next("a new unit's id");
    words.Require("like");
    const std::string model = words.Next("a unit's id");
    words.Require("with");
    const std::string ownKey = words.Next("a behaviour");
    words.Require("for");
    const std::string replacedKey = words.Next("a behaviour");

    // A copy, so the unit that serves as the model stays as it is.
    UnitPublicScheme unit = game.Get<UnitsPublicModel>().Content().At(model);
    // The rows carry the id too and would otherwise still name the model.
    for (UnitBalanceConfig& row : unit.Config) row.Id = id;
    for (UnitState& state : unit.States) {
        // The map is built anew because one key changes. The replaced behaviour's settings pass to
        // the new one, and the rest are carried over.
        Value::Map behaviours;
        for (const auto& [key, settings] : state.Behaviours)
            behaviours.Set(key == replacedKey ? ownKey : key, settings);
        state.Behaviours = behaviours;
    }
    AddToBalance<UnitsPublicModel>(game, id, unit);

    // Copied as a whole, because AddToBalance replaces the model's table while this loop still
    // runs.
    const ItemsPublicScheme items = game.Get<ItemsPublicModel>().Content();
    for (const auto& [itemId, item] : items) {
        // Items that name the model are pointed to the new unit. They keep their own ids, so the
        // changed entry takes the place of the old one.
        if (item.Config.Power != model) continue;
        ItemPublicScheme taken = item;
        taken.Config.Power = id;
        AddToBalance<ItemsPublicModel>(game, std::string(itemId), taken);
    }

    // The id and the model are captured by value, since this runs again after Invent has returned.
    // For "a" like "b" it defines "Units/a" as a view that uses "Units/b".
    const auto defineView = [&game, id, model] {
        game.Get<ViewTemplates>().Define("Units/" + id, R"({"use": "Units/)" + model + R"("})");
    };
    defineView();
    game.Opened.On(defineView).Detach();
}
STORY_VERB("invent", Invent)

void Leap(Story& story, Words& words) {
    words.Require("to");
    const Vec2 point = story.ShownTarget(words).Point;
    // A single move with no points on the way, made with the driver's own pointer id so that it is
    // the same finger.
    story.Get<Input>().Post(PointerEvent{PointerPhase::Move, point, story.Game().pointerId});
    story.Game().RunFrames(2);
}
STORY_VERB("leap", Leap)

std::string TextOf(const EventValue& value) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* number = std::get_if<int>(&value)) return std::to_string(*number);
    std::string list;
    // Pairs become a list with the count first, such as "2:bread,1:milk". A value of some other
    // kind gives an empty text.
    if (const auto* items = std::get_if<ItemPairs>(&value))
        for (const auto& [id, count] : *items) list += Format("{0}{1}:{2}", list.empty() ? "" : ",", count, id);
    return list;
}

/// The story's memory counts the events under keys such as "event craft_started ID=bread Amount=1 ".
void Listen(Story& story, Words&) {
    const auto count = [&story](const GameEventSignal& event) {
        std::string key = Format("event {0} ", event.Eventname);
        for (const auto& [name, value] : event.GetAllToString()) key += Format("{0}={1} ", name, TextOf(value));
        // The key holds all the parameters, so the same event with other values is counted apart.
        // A new key starts from 0.
        ++story.Memory[key];
    };
    story.Get<SignalBus>().On<GameEventSignal>(count).Detach();
}
STORY_VERB("listen", Listen)

Finding WasReported(Story& story, Words& words) {
    const Comparison wanted = words.Compared();
    // The space at the end keeps "craft" from matching "craft_started".
    const std::string start = Format("event {0} ", words.Next("a game event"));
    // Spaces on both sides make a parameter match whole: " Amount=1 " is not found in "Amount=10
    // ".
    std::vector<std::string> params;
    while (words.Peek().contains('=')) params.push_back(Format(" {0} ", words.Next("a parameter")));

    std::int64_t matches = 0;
    std::string seen = "these were reported:";
    // The counts of all fitting keys are added, so 2 under one key and 3 under another make 5.
    // Without parameters the name alone decides.
    for (const auto& [key, count] : story.Memory) {
        if (!key.starts_with(start)) continue;
        seen += Format(" {0} x {1}", count, key);
        if (std::ranges::all_of(params, [&](const std::string& param) { return key.contains(param); }))
            matches += count;
    }
    return {wanted.Holds(matches), seen};
}
STORY_CONDITION("reported", WasReported)

}  // namespace
}  // namespace Ombrel::Tuppet
