// What is there to be taken: rewards of quests and daily tasks, chests from the sea, and spins of the wheel.
#include "buildings/game/chest/mystery_chest_behaviour.h"
#include "state/engine/progress/quests_model.h"
#include "stories/player/patient_player.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

bool TakeQuestRewards(PatientPlayer& player) {
    const auto isFinished = [](const auto& quest) {
        return quest.second.State == QuestState::OPENED && quest.second.AllDone();
    };
    if (std::ranges::none_of(player.Get<QuestsModel>().Quests(), isFinished)) return false;
    for (int place = 1; player.TapIfSeen(Format("Hud/Quest#{0}", place)); ++place)
        if (player.TapIfSeen("QuestInfoWindow/Collect") || !player.CanSee("QuestInfoWindow")) return true;
    return false;
}
PLAYER_ERRAND("02 quests", TakeQuestRewards)

/// By the mark on the icon: to ask the manager would draw the day's tasks sooner than they are due.
bool TakeTaskRewards(PatientPlayer& player) {
    return player.CanSee("Hud/DailyTasks/Alert") && player.Tap("Hud/DailyTasks") &&
           player.Tap("DailyTasksWindow/Collect");
}
PLAYER_ERRAND("04 daily tasks", TakeTaskRewards)

bool OpenChest(PatientPlayer& player) {
    const UnitController* chest = player.Get<UnitsManager>().GetFirstUnitById("s_mystery_chest");
    if (!chest) return false;
    for (const MysteryChestView* view : chest->Object().FindAllInChildren<MysteryChestView>()) {
        const int keys = MysteryChestMechanicHelper::GetItemCount(view->Type());
        if (!view->Object().IsActive() || view->Type() == MysteryChestType::ADS) continue;
        if (player.Owns({{MysteryChestMechanicHelper::ChestKeyItemId, keys}}))
            return player.Tap(*chest) && player.Tap("MysteryChestWindow/Open");
    }
    return false;
}
PLAYER_ERRAND("05 chest", OpenChest)

bool SpinWheel(PatientPlayer& player) {
    const UnitController* wheel = player.Get<UnitsManager>().GetFirstUnitById("lucky_shot");
    if (!wheel || !player.IsCalledBy(*wheel) || !player.Tap(*wheel) || !player.Tap("FortuneWheelWindow/Play"))
        return false;
    player.Do("wait for window RewardMaterialWindow within 10s");
    return true;
}
PLAYER_ERRAND("06 wheel", SpinWheel)

}  // namespace
}  // namespace Ombrel::Tuppet
