/*
 * Fills a quest card from two sources: the balance says what is asked and paid, the saved quest
 * how far the player has come. SetView rebuilds the reward pictures and mission rows from their
 * templates on each call, and the rows handle help and skipping themselves through the callback
 * they are given. The reward views are kept, since GetReward later takes from them the places the
 * reward flies from.
 */
#include "features/quests/game/quests/quest_info_page.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/progress/quests_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/utility/number_helpers.h"
#include "features/quests/game/quests/mission_help.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/numbers.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/progress/quests_model.h"

namespace Ombrel::Tuppet {

COMPONENT(QuestInfoPageMissionItem)
COMPONENT(QuestInfoPage)

void QuestInfoPageMissionItem::OnCreate() {
    // The listener reads _mission when pressed, so it serves whichever mission Setup stored last.
    _helpButton->SetOnlyListener([this] { MissionHelp().LeadTo(*_mission); });
}

void QuestInfoPageMissionItem::Setup(const MissionPublicScheme& mission, const MissionScheme& saved,
                                     std::function<bool()> skip) {
    // Only the address is kept, so the scheme must outlive the row. It is set first because
    // ShowDone reads it further down.
    _mission = &mission;

    const SpriteRef icon = MissionHelp::IsAboutNewLand(mission)
                               ? _atlases->GetSprite("quest_expansion_icon", "ui_icons")
                               : _quests->GetMissionIcon(mission);
    _icon->SetSprite(icon);
    // A mission without a picture hides the image instead of showing an empty one.
    _icon->Object().SetActive(static_cast<bool>(icon));
    _description->Localize(mission.Title());
    // A goal that is no number is shown as it was written.
    const auto goal = ParseInt(mission.Value);
    _counter->SetText(Format("<color=#FF1C00>{0}</color>/{1}", ConvertToCashForm(saved.Value),
                             goal ? ConvertToCashForm(*goal) : mission.Value));
    // Must come before the test below: it switches the buy button, and a price is set only where
    // that button is on.
    ShowDone(saved.Done);
    if (_buyButton->Object().IsActive())
        _buyButton->ShowPrice({"dialog:skip", std::to_string(mission.Id)}, {mission.SkipItem, mission.SkipCount},
                              [this, skip = std::move(skip)] {
                                  // When the skip fails, for instance because it was not paid, the
                                  // row stays as it is.
                                  if (skip()) ShowDone(true);
                              });
}

void QuestInfoPageMissionItem::ShowDone(bool isDone) {
    _helpButton->Object().SetActive(!isDone);
    _counterContainer->SetActive(!isDone);
    _buyButton->Object().SetActive(!isDone && _mission->CanBeSkipped());
    _checkMark->SetActive(isDone);
}

void QuestInfoPage::SetView(int questId, const QuestPublicScheme& quest, const QuestScheme& saved,
                            std::function<bool(int, int)> skip) {
    _questId = questId;
    ShowTitle(questId, quest);
    _description->Localize(quest.Description);

    _rewardContainer->DestroyChildren();
    // These refer to the pictures just destroyed, and GetReward would otherwise read their
    // positions.
    _rewardViews.clear();
    for (const auto& [id, count] : quest.Reward) {
        auto& view = *CopyOf(_rewardTemplate->Object(), *_rewardContainer, true).Get<MaterialItemBehaviour>();
        // An id that the item descriptions do not know is drawn as a unit.
        view.SetupMaterial(id, ItemDescriptions().FindItem(id) ? "items" : "units");
        view.SetupCount(count);
        _rewardViews.emplace_back(view);
    }

    _missionContainer->DestroyChildren();
    for (const MissionPublicScheme& mission : quest.Missions) {
        auto& row = *CopyOf(_missionTemplate->Object(), *_missionContainer, true).Get<QuestInfoPageMissionItem>();
        // The callback and both ids are captured by value, as the row uses them long after this
        // call has returned. A mission with nothing saved yet starts from the default state.
        row.Setup(mission, saved.Missions.GetOr(mission.Id), [=, id = mission.Id] { return skip(questId, id); });
    }

    _signals->Fire(EndOfAlerts({BaseGameEvents::QuestOpened, quest.Character, std::to_string(questId)}));
}

void QuestInfoPage::GetReward() {
    std::vector<Vec2> places;
    // The views were added in the order of the reward, so position 0 belongs to entry 0, and so
    // on. PayQuest relies on that order.
    for (const auto& view : _rewardViews) places.push_back(view->Object().WorldPosition());
    _quests->PayQuest(_questId, places);
}

void QuestInfoPage::ShowTitle(int questId, const QuestPublicScheme& quest) {
    _title->SetTextKey(quest.Title);
    // TryGet comes first, so the page also works where no debug options are bound. The id is added
    // to the title already set above.
    if (_debugOptions.TryGet() && _debugOptions->ShowIds) _title->SetText(_title->Text() + Format("(id:{0})", questId));
}

}  // namespace Ombrel::Tuppet
