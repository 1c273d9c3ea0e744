// The special offers.
#include "balance/engine/offers/actions_public_model.h"
#include "core/engine/time/time_manager.h"
#include "offers/engine/specials/actions_manager.h"
#include "state/engine/offers/actions_private_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// Starts a special offer at once and tells what state one is in. The start looks the action up in
// the balance, fails the story if it is not there, and settles the game so that a check may follow
// directly. The check joins the manager, the saved model and the game's clock.
void StartSpecial(Story& story, Words& words) {
    const std::string id = words.Next("the id of an action");
    const ActionPublicScheme* action = story.Get<ActionsPublicModel>().GetAction(id);
    if (!action) throw std::runtime_error(Format("The balance has no action \"{0}\"", id));
    story.Get<ActionsManager>().StartTriggerAction(*action);
    story.Game().Settle();
}
STORY_VERB("special", StartSpecial)

Finding IsSpecial(Story& story, Words& words) {
    const std::string id = words.Next("the id of an action");
    const auto& manager = story.Get<ActionsManager>();
    const auto saved = story.Get<ActionsPrivateModel>().GetAction(id);
    const bool runs = manager.GetRunningAction(id) != nullptr;
    // The order decides: a running action is `on` whatever was saved. Of the others, one without a
    // record is `unknown`, one whose start lies ahead is `pending`, and the rest are `off`.
    const std::string found = runs                                                            ? "on"
                              : !saved                                                        ? "unknown"
                              : saved->StartDate > story.Get<TimeManager>().CurrentDateTime() ? "pending"
                                                                                              : "off";
    return {found == words.Next("on, off, pending or unknown"), Format("{0} is {1}", id, found)};
}
STORY_CONDITION("special", IsSpecial)

}  // namespace
}  // namespace Ombrel::Tuppet
