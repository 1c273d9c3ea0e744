// All that offers to lead the player somewhere.
#include "balance/engine/events/trail_passes_public_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/game/events/quest_event_public_model.h"
#include "balance/game/items/i_item_provider.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/quests/game/quests/mission_help.h"
#include "kit/base/wiring/signal_bus.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

using Leads = std::map<std::string, std::function<void()>>;

/// Those that ask for a building are left out, as most of those stand.
Leads LeadsOfMissions(GameDriver& game) {
    Leads leads;
    const auto add = [&](const MissionPublicScheme& mission) {
        // The test for an empty target has to come first, as the name below is made from the
        // target's first item.
        if (mission.Target.empty() || mission.EventName == BaseGameEvents::UnitBuilt) return;
        // The name is also the key: of several missions with the same event and item, the first is
        // kept and the rest are dropped. The lead refers to the mission within the balance, so it
        // must be followed while that content is still in place.
        leads.emplace(Format("{0} {1}", mission.EventName, mission.Target.front().Item),
                      [&mission] { MissionHelp().LeadTo(mission); });
    };
    for (const auto& [id, quest] : game.Get<QuestsPublicModel>().Content()) std::ranges::for_each(quest.Missions, add);
    for (const auto& [id, fair] : game.Get<QuestEventPublicModel>().Content())
        for (const auto& task : fair.Tasks) add(task.Mission);
    for (const auto& [id, season] : game.Get<TrailPassesPublicModel>().Content())
        for (const auto& task : season.Tasks) add(task.Mission);
    return leads;
}

Leads LeadsOfGoods(GameDriver& game) {
    Leads leads;
    for (const std::string& id :
         game.Get<IItemProvider>().Select([](auto&, const auto& item) { return item.IsReal(); }))
        leads.emplace("the magnifier of " + id, [&game, id] {
            // The way is looked up when the lead is followed, not when it is listed, so it fits
            // the state of the town at that moment.
            const auto way = game.Get<IFindUnitService>().GetFindUnitForCraft(id);
            game.Get<SignalBus>().Fire(RegisterCommandSignal{way});
        });
    return leads;
}

/// Whether a window is asked for, or a text flies up.
bool LeadsSomewhere(GameDriver& game, const std::function<void()>& lead) {
    constexpr double Patience = 3;
    SignalBus& signals = game.Get<SignalBus>();
    // Declared before the two subscriptions, which write to it and end before it does when the
    // function returns.
    bool isAnswered = false;
    const Subscription opened = signals.On<OpenWindowSignal>([&] { isAnswered = true; });
    const Subscription said = signals.On<ShotFlyTextSignal>([&] { isAnswered = true; });
    lead();
    // Ends at the first answer, or after 3 seconds without one.
    game.RunUntil([&] { return isAnswered; }, Patience);
    // Lets a window that was asked for come up before all are closed. The second settling
    // completes the closing, so the next lead starts without leftovers.
    game.Settle();
    signals.Fire(CloseAllWindowsSignal{});
    game.Settle();
    return isAnswered;
}

void FollowEachLead(Story& story, Words&) {
    Leads leads = LeadsOfMissions(story.Game());
    leads.merge(LeadsOfGoods(story.Game()));
    // Gathers the failures instead of stopping at the first, so one run names every dead lead.
    std::vector<std::string> dead;
    for (const auto& [name, lead] : leads)
        if (!LeadsSomewhere(story.Game(), lead)) dead.push_back(name);
    if (!dead.empty()) throw std::runtime_error("these lead nowhere: " + Join(dead, ", "));
}
STORY_VERB("leads", FollowEachLead)

}  // namespace
}  // namespace Ombrel::Tuppet
