/*
 * Shows the local and the remote progress side by side and has the player confirm a choice.
 * Selecting a side swaps the panels for a question. Confirming runs that side's callback and
 * closes the window, and cancelling brings the panels back. Input is off during each swap and
 * returns only if the window is still open.
 */
#include "ui/windows/game/replace_progress_window_controller.h"

#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

constexpr int LevelsPerBuilding = 2;

COMPONENT(ProgressPanel)
COMPONENT(ReplaceProgressWindowController, KeepBoth)

void ProgressPanel::SetView(std::string_view name, DateTime lastVisit, int coins, int bucks, int level, int xp) {
    // A name is free text, so it is shown literally and markup in it has no effect.
    _nameText->SetRich(false);
    _nameText->SetText(name);
    // The time is already local, so the "Z" that would mark it as UTC is taken out.
    _lastVisitText->SetText(ReplaceAll(ReplaceAll(lastVisit.ToText(), "T", " "), "Z", ""));
    _coinsText->SetText(ConvertToCashForm(coins));
    _bucksText->SetText(ConvertToCashForm(bucks));
    _levelText->SetText(std::to_string(level));
    _xpText->SetText(ConvertToCashForm(xp));
    // Level 5 shows the buildings 0, 1 and 2, since 0, 2 and 4 lie below 5. Level 0 shows none.
    for (int index = 0; index < std::ssize(_buildings); ++index)
        _buildings[index]->SetActive(index * LevelsPerBuilding < level);
}

void ReplaceProgressWindowController::Initialize() {
    // The callback is read from the parameters at the tap, not here, so each opening uses its own.
    _current->SubscribeOnSelect(
        [this] { OpeningTasks().Start(AskToConfirm(CustomParams().OnSelectCurrent, _confirmCurrentKey)); });
    _remote->SubscribeOnSelect(
        [this] { OpeningTasks().Start(AskToConfirm(CustomParams().OnSelectRemote, _confirmRemoteKey)); });
    _confirmSubWindow->OnCancel = [this] { OpeningTasks().Start(ReturnToChoice()); };
}

void ReplaceProgressWindowController::KeepBoth() {
    CloseAnswered();
    if (const auto& signOut = CustomParams().OnKeepBoth) signOut();
}

void ReplaceProgressWindowController::OnBackKey() {
    // Back does nothing while a swap has input turned off. Otherwise it cancels an open question
    // first, and leaves only from the choice itself.
    if (!OpacityGroup::AllowsUseOf(Object())) return;
    _confirmSubWindow->Object().IsActive() ? _confirmSubWindow->OnCancel() : KeepBoth();
}

void ReplaceProgressWindowController::BeforeOpenHook() {
    // The window can open again after an earlier question, so it is made to start from the choice.
    _confirmSubWindow->Object().SetActive(false);
    ShowCurrent();
    ShowRemote();
}

void ReplaceProgressWindowController::ShowCurrent() {
    _current->SetView(_basePlayerModel->PlayerName(), _timeManager->LocalDateTime(),
                      _stockModel->Count(CurrencyName::Soft), _stockModel->Count(CurrencyName::Hard),
                      _basePlayerModel->Level(), _stockModel->Count(CurrencyName::Experience));
}

void ReplaceProgressWindowController::ShowRemote() {
    const ProfileSchema& profile = CustomParams().RemoteProfile;
    const auto& stock = CustomParams().RemoteStock;

    // A profile may come without a date, which is then far before all that game time can hold.
    const auto lastVisit =
        static_cast<int>(std::clamp<std::int64_t>(profile.LastVisit.UnixSeconds(), 0, _timeManager->CurrentTime()));
    // `lastVisit` is server time and is shifted to local time as `SetView` expects. The clamp
    // turns a visit later than the current time into the current time.
    _remote->SetView(profile.ShownName(), DateTime::FromUnixSeconds(_timeManager->ServerTimeToLocalTime(lastVisit)),
                     stock.GetOr(CurrencyName::Soft), stock.GetOr(CurrencyName::Hard), profile.Level,
                     stock.GetOr(CurrencyName::Experience));
}

// Taps during either change of panels would answer a question that is no longer asked.
Task<> ReplaceProgressWindowController::AskToConfirm(std::function<void()> onConfirmed, std::string descriptionKey) {
    CanvasGroup().SetInteractable(false);
    if (!AnimationComponents().empty()) PlaySoundCloseWindow();
    co_await CloseAll(AnimationComponents());

    // The tap comes after this coroutine has ended, so the callback is copied into the handler.
    // Setting the handler at each question ties the answer to the side chosen last.
    _confirmSubWindow->OnConfirm = [this, onConfirmed] {
        if (onConfirmed) onConfirmed();
        _confirmSubWindow->SetActive(false);
        CloseAnswered();
    };
    _confirmDescription->SetTextKey(descriptionKey);
    _confirmSubWindow->SetActive(true);
    // The window may have started to close during the wait, and then it must stay deaf to taps.
    CanvasGroup().SetInteractable(State() == WindowStatesEnum::Opened);
}

Task<> ReplaceProgressWindowController::ReturnToChoice() {
    CanvasGroup().SetInteractable(false);
    // The question is gone before the panels animate in, so the two are not shown over each other.
    co_await _confirmSubWindow->SetActiveAsync(false);
    co_await AnimateOpenAsync();
    CanvasGroup().SetInteractable(State() == WindowStatesEnum::Opened);
}

}  // namespace Ombrel::Tuppet
