/*
 * Draws the card of one quest and moves it in and out. New item data starts `ShowAsync`, which
 * lets a quest still on the card leave, fills in the texts, the page and the button, and then
 * brings in a character from the pool together with the bubble. Showing and closing both run
 * through `Animate`, which holds the flag that makes the card refuse new data. `_shownQuest` ties
 * the rest together: the checks for a finished quest and the payment read it, and hiding or
 * resetting empties it.
 */
#include "features/quests/game/quests/quest_window_item.h"

#include "balance/engine/progress/quests_public_model.h"
#include "balance/game/messages/characters_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/progress/quests_model.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

COMPONENT(QuestWindowMissionItem)
COMPONENT(QuestWindowItem)

void QuestWindowMissionItem::Init(SpriteRef icon, bool isDone) {
    _icon->SetSprite(std::move(icon));
    _checkMark->SetActive(isDone);
}

void QuestWindowItem::OnCreate() {
    _missionTemplate->Object().SetActive(false);
    _collectButton->SetOnlyListener([this] { FinishQuest(); });
}

void QuestWindowItem::UpdateComponents() {
    // Data that comes during a move is dropped, not queued, so whoever sends it has to ask
    // `IsAnimationRunning` first or send it again.
    if (_isAnimationRunning) return;
    _animation.Start(Animate([this, questId = UserData<Params>().QuestId] { return ShowAsync(questId); }));
}

void QuestWindowItem::ClearItemData() {
    Reset();
    Item::ClearItemData();
}

void QuestWindowItem::Reset() {
    // Stopped before the character goes back, so that no move goes on with a released one. The
    // flag is then lowered by hand, without relying on `Animate` to reach its end.
    _animation.Clear();
    SetAnimationRunning(false);
    ReleaseCharacter();
    _shownQuest.reset();
}

// ---- Coming and going

Task<> QuestWindowItem::CloseAsync() {
    _animation.Clear();
    return Animate([this] { return HideAsync(); });
}

void QuestWindowItem::SetAnimationRunning(bool isRunning) {
    _isAnimationRunning = isRunning;
    if (_infoContent) _infoContent->SetInteractable(!isRunning);
}

// A card that counted as moving for good would keep its window from closing.
Task<> QuestWindowItem::Animate(std::function<Task<>()> animation) {
    SetAnimationRunning(true);
    try {
        co_await animation();
    } catch (...) {
        // The exception ends here, so whoever waits for the move goes on as if it had finished.
        Log::Exception("The card of a quest", std::current_exception());
    }
    SetAnimationRunning(false);
}

void QuestWindowItem::LayOutExpanded() {
    _hideableContent->SetWidth(_animationParams.ExpandedWidth);
    // Alpha alone would only make the panel invisible; the two switches below keep it from
    // catching taps.
    _missionsPanel->SetAlpha(0);
    _missionsPanel->SetInteractable(false);
    _missionsPanel->SetTakesPointers(false);
    _infoPanel->SetAlpha(1);
    _infoContent->SetAlpha(1);
    _infoContent->SetTakesPointers(true);
    _infoContainer->SetSize(_infoContent->Object().Get<CanvasRect>()->Size());
}

Task<> QuestWindowItem::ShowAsync(int questId) {
    if (_shownQuest) co_await HideAsync();
    const QuestPublicScheme& quest = _publicModel->Content().At(questId);
    // Set before the button and the character are prepared, as `IsDone` looks up this quest and
    // would otherwise answer false.
    _shownQuest = questId;
    LayOutExpanded();

    _alertsIndicator->Setup({BaseGameEvents::QuestOpened, quest.Character, std::to_string(questId)});
    _alertsIndicator->Refresh();
    // The growth begun by `SkipMission` may still be running, or have been stopped halfway, hence
    // the full scale on the next line.
    _collectTween.Kill();
    _collectButton->Object().SetLocalScale({1, 1});
    _collectButton->Object().SetActive(IsDone());
    const CharacterPublicScheme character = _characters->Content().GetOr(quest.Character);
    _characterName->Localize(character.Name);
    _characterName->TextMesh().SetColor(character.ColorName);
    _infoPage->SetView(questId, quest, _model->Quests().At(questId),
                       [this](int quest, int mission) { return SkipMission(quest, mission); });

    _character = co_await _pool->GetFreeUnit(quest.Character);
    if (_character) {
        _character->Normalize(*_characterAnchor);
        _character->PlayAnimation(IsDone() ? "Happy" : "Normal");
    }
    // Without a character an empty task takes its place, and the bubble opens alone.
    co_await WhenAll(_character ? _character->InAnimation() : Task<>(), _bubble->OpenAsync());
}

Task<> QuestWindowItem::HideAsync() {
    if (!_shownQuest) co_return;
    co_await WhenAll(_bubble->CloseAsync(false), _character ? _character->OutAnimation() : Task<>());
    ReleaseCharacter();
    _shownQuest.reset();
}

void QuestWindowItem::ReleaseCharacter() {
    if (_character) _pool->ReleaseUnit(_character->Index());
}

// ---- The reward

bool QuestWindowItem::IsDone() const {
    const QuestScheme* saved = _shownQuest ? _model->Quests().Find(*_shownQuest) : nullptr;
    return saved && saved->AllDone();
}

bool QuestWindowItem::SkipMission(int questId, int missionId) {
    if (!_quests->SkipMission(questId, missionId)) return false;
    // With one of three missions done, skipping the second returns here; skipping the third goes
    // on to bring in the button.
    if (!IsDone()) return true;
    if (_character) _character->PlayAnimation("Happy");

    SceneObject& button = _collectButton->Object();
    button.SetLocalScale({0, 0});
    button.SetActive(true);
    _collectTween.Kill();
    _collectTween = ScaleTo(button, {1, 1}, 0.4f).Eased(Ease::OutBack).Play();
    return true;
}

void QuestWindowItem::FinishQuest() {
    // A payment that is refused leaves the card and its button as they are, so the player can try
    // again.
    if (!_shownQuest || !_quests->PayQuest(*_shownQuest)) return;
    _collectButton->Object().SetActive(false);
    _signals->Fire(CloseWindowSignal{QuestInfoWindowParams::WindowName});
}

}  // namespace Ombrel::Tuppet
