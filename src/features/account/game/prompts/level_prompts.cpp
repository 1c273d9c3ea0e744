/*
 * Shares one path between two questions. A level-up signal arrives, a tutorial check lets it
 * through, the subclass weighs the level against its configured list and the player's mark, and
 * the window is queued for its turn on the screen. The answer comes back later through the public
 * methods of the subclass, which move the mark in the player's model. That mark is the only thing
 * that keeps a question from being repeated.
 */
#include "features/account/game/prompts/level_prompts.h"

#include "balance/game/features/join_to_group_public_model.h"
#include "balance/game/features/rate_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "flow/engine/tutorial/tutorial_manager.h"
#include "kit/device/device_info.h"
#include "platform/engine/store/i_store_review.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

LevelPrompt::LevelPrompt() {
    // A level gained while a tutorial is in the way is dropped, not kept for afterwards, so the
    // question waits for another level on its list.
    _levelUps = _signals->On<LevelUpSignal>([this](const LevelUpSignal& signal) {
        if (!IsTutorialInTheWay()) OnLevelUp(signal.Level);
    });
}

bool LevelPrompt::IsTutorialInTheWay() const {
    return _gameManager->IsTutorialState() ||
           _tutorials->TutorialState == TutorialManager::TutorialStates::WaitingForLevelUp;
}

void LevelPrompt::Ask(OpenWindowSignal question) {
    _asking.Clear();
    _asking.Start(_screen->OpenInTurn(ScreenGuest::Question, std::move(question)));
}

// With levels 5 and 10 and a mark of 5, level 5 is not due again but level 10 is. `Answered` is -1
// and so lies below every level, which is why it needs a test of its own.
bool LevelPrompt::IsDue(int level, bool isEnabled, const std::vector<int>& levels, int mark) {
    return isEnabled && mark != Answered && mark < level && std::ranges::count(levels, level) > 0;
}

void LevelPrompt::OpenPage(const std::string& address) {
    if (address.empty()) return;
    if (const Result<> opened = OpenAddress(address); !opened) Log::Warning(opened.error());
}

bool StoreReviewManager::CanShowRateWindow(int level) const {
    return IsDue(level, _rate->Content().Enabled, _rate->Content().Levels, _player->LastRateLevel());
}

void StoreReviewManager::OnLevelUp(int level) {
    if (CanShowRateWindow(level)) Ask({"EvaluateGameWindow"});
}

void StoreReviewManager::RequestStoreReview() {
    // The mark is set before the review starts, so the question counts as answered even if the
    // review then fails.
    _player->SetLastRateLevel(Answered);
    _reviewing.Start(ReviewAsync());
}

// Two levels gained at once can queue the window twice, and the second must not undo a like.
void StoreReviewManager::RescheduleRate() {
    if (_player->LastRateLevel() != Answered) _player->SetLastRateLevel(_player->Level());
}

Task<> StoreReviewManager::ReviewAsync() {
    Log::Message("LaunchReviewFlow");
    const Result<> shown = co_await _review->ShowAsync();
    Log::Message("LaunchReviewFlow end");
    // Only a failed review goes on to the store page, which then takes its place.
    if (shown) co_return;
    Log::Message("android review error {0}", shown.error());
    OpenPage(_config->MarketUrl());
}

bool JoinToGroupManager::CanShowWindow(int level) const {
    // Nobody can join what has no page.
    return !_config->FacebookGroupUrl().empty() &&
           IsDue(level, _group->Content().Enabled, _group->Content().Levels, _player->LastJoinToGroupLevel());
}

void JoinToGroupManager::OnLevelUp(int level) {
    if (!CanShowWindow(level)) return;
    const auto params = std::make_shared<JoinToGroupWindowParams>();
    params->Reward = _group->Content().Rewards;
    Ask({JoinToGroupWindowParams::WindowName, params});
}

void JoinToGroupManager::RequestToGameGroup() {
    Log::Message("Try open FB!!! {0}", _config->FacebookGroupUrl());
    // The mark is set before the reward is fired, and a player who is already marked gets no
    // second one. The page opens either way.
    if (_player->LastJoinToGroupLevel() != Answered) {
        _player->SetLastJoinToGroupLevel(Answered);
        _signals->Fire(RewardSignal(_group->Content().Rewards, JoinToGroupWindowParams::WindowName)
                           .SetChest({.BackgroundWindowType = ChestRewardParam::BackgroundWindow::Fader}));
    }
    OpenPage(_config->FacebookGroupUrl());
}

void JoinToGroupManager::SkipWindow() {
    // The window calls this whenever it closes, after joining too. Without the test the level
    // would overwrite `Answered`, and the group could be offered and paid for again.
    if (_player->LastJoinToGroupLevel() == Answered) return;
    _player->SetLastJoinToGroupLevel(_player->Level());
    Log::Message("Skip window...");
}

}  // namespace Ombrel::Tuppet
