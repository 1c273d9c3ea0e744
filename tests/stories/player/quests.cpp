// Quests.
#include "state/engine/progress/quests_model.h"
#include "stories/player/patient_player.h"

namespace Ombrel::Tuppet {
namespace {

bool TakeQuestRewards(PatientPlayer& player) {
    int place = 0;
    for (const auto& [id, quest] : player.Get<QuestsModel>().Quests()) {
        if (quest.State != QuestState::OPENED) continue;
        // Counts opened quests whether done or not, since the place names the button: if only the
        // second opened quest is done, Hud/Quest#2 is pressed.
        ++place;
        if (!quest.AllDone()) continue;
        if (!player.Tap(Format("Hud/Quest#{0}", place))) return false;
        player.Tap("QuestInfoWindow/Collect");
        // One reward at a time; the errand is run again for the next.
        return true;
    }
    return false;
}
PLAYER_ERRAND("05 quests", TakeQuestRewards)

}  // namespace
}  // namespace Ombrel::Tuppet
