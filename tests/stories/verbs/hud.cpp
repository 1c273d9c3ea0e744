// What the HUD answers to: game events, alerts and the count of the citizens.
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "economy/game/citizens/citizens_manager.h"
#include "state/engine/progress/achievements_model.h"
#include "stories/runner/story.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Feeds the HUD what it normally hears from the game. The verbs build a signal from the story's
// words and fire it on the signal bus, without waiting for an effect, so a story has to let the
// game run before it looks at the screen. The last condition reads the citizens from their manager
// and not from the HUD's own text.
void Happen(Story& story, Words& words) {
    GameEventSignal event(words.Next("a game event"));
    // Braces evaluate from left to right, so the first number is X and the second Y.
    if (words.Take("at")) event.Add(EventParams::Position, Vec2Int{words.Integer(), words.Integer()});
    if (words.Take("to"))
        event.Add(EventParams::Instance, story.Get<UnitsManager>().FindUnitForTutor(-1, words.Next("a unit")).Index());
    story.Get<SignalBus>().Fire(event);
}
STORY_VERB("happen", Happen)

void Achieve(Story& story, Words& words) {
    const int id = words.Integer();
    // The points are in the model before the event goes out, so whoever answers the event already
    // finds the new total.
    story.Get<AchievementsModel>().AddPoints(id, words.Integer());
    story.Get<SignalBus>().Fire(GameEventSignal("ach_completed").Add(EventParams::ID, id));
}
STORY_VERB("achieve", Achieve)

void Alert(Story& story, Words& words) {
    const bool isOver = words.Take("over");
    std::vector<std::string> tags;
    while (!words.AtEnd()) tags.push_back(words.Next("a tag"));
    // Without "over" the tags register an alert; with it the same tags go into a request to
    // delete.
    if (!isOver) return story.Get<SignalBus>().Fire(RegisterAlertSignal(tags));

    DeleteAlertSignal request(tags);
    request.DeleteAll = true;
    story.Get<SignalBus>().Fire(request);
}
STORY_VERB("alert", Alert)

Finding HasCitizens(Story& story, Words& words) {
    const CitizensManager& census = story.Get<CitizensManager>();
    // "coming" selects the potential citizens in place of the present ones; the comparison that
    // follows is the same for both.
    const int count = words.Take("coming") ? census.PotentialCitizens() : census.Citizens();
    return {words.Compared().Holds(count, 0), Format("{0} citizens are counted", count)};
}
STORY_CONDITION("population", HasCitizens)

}  // namespace
}  // namespace Ombrel::Tuppet
