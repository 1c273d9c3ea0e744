/*
 * Takes a snapshot of the room before opening and compares it with the snapshot of the opening
 * before. The table is drawn with both, and the player's row then travels from its old position if
 * its place has changed. Snapshots and position stay in the controller between openings, while the
 * rows are cleared after each closing.
 */
#include "features/event_windows/game/rating/rating_event_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/auth/auth_service.h"

namespace Ombrel::Tuppet {
namespace {

// Counts from 0. A user who is not in the rows gets their number, one past the last index.
int IndexOf(const Top& top, int userId) {
    const auto found = std::ranges::find(top.Rows, userId, &TopPlayer::UserId);
    return static_cast<int>(found - top.Rows.begin());
}

}  // namespace

COMPONENT(RatingEventWindowController)

Task<> RatingEventWindowController::BeforeOpenHookAsync() {
    Top now;
    for (const RoomMember& member : CustomParams().EventInfo.GetProfiles())
        now.Rows.push_back({member.UserId, member.Points, member.ShownName(), member.Avatar, member.Level});

    // One view serves all runs of an event, and the next run's players are others.
    const bool isSameRun = std::exchange(_shownEnd, CustomParams().EndDate) == CustomParams().EndDate;
    // The old snapshot has to be moved out before it is overwritten below. In a new run the
    // present data is its own base, so no change of place is measured.
    _initialData = isSameRun ? std::move(_updatedData) : now;
    if (!isSameRun) _lastPosition.reset();
    _updatedData = std::move(now);
    if (_helpInfoOnboarding) _helpInfoOnboarding->InitSetup(CustomParams().PublicScheme.Onboarding);
    return {};
}

std::vector<PlaceTable::Prize> RatingEventWindowController::Prizes() {
    std::vector<PlaceTable::Prize> prizes;
    for (const EventRewardGroupScheme& group : CustomParams().PublicScheme.Groups) {
        // A reward that cannot be generated counts as empty, and the group keeps its places and
        // title.
        const std::optional<ItemPairs> reward = _rewards->GenerateReward(group.Reward, CustomParams().Run.RewardSeed());
        prizes.push_back(
            {group.StartPlace, group.EndPlace, group.Title, _ledger->WonNow(reward.value_or(ItemPairs()))});
    }
    return prizes;
}

void RatingEventWindowController::BeforeOpenHook() {
    _heading.StartTimer(CustomParams().EndDate);
    _heading.ShowTexts(CustomParams().Title, CustomParams().Description);

    const PlaceTable::Look look{&*_initialData, _atlases->GetSprite(CustomParams().PublicScheme.Currency, "items"),
                                Prizes(), true};
    _table->Show(_updatedData.Rows, look);
    if (!_table->OwnRow()) return;

    // Takes the position of the last opening and stores the present one for the next.
    const std::optional<int> position = std::exchange(_lastPosition, _table->OwnPosition());
    const int oldIndex = IndexOf(*_initialData, _auth->UserId());
    // With index 4 before and 2 now, the row starts at the stored position with old place 5.
    // Without a stored position there is nowhere to start from, so it stays put.
    const bool hasMoved = position && oldIndex != IndexOf(_updatedData, _auth->UserId());
    if (hasMoved) OpeningTasks().Start(_table->MoveOwnRowFrom(*position, oldIndex + 1));
    _table->CentreOn(_table->OwnRow()->Object());
}

void RatingEventWindowController::BeforeCloseHook() {
    _table->StopMoving();
    _heading.StopTimer();
}

void RatingEventWindowController::AfterCloseHook() { _table->Clear(); }

Task<> RatingEventWindowController::AnimateState(int state) {
    constexpr float Seconds = 1.5f;
    if (const RatingEventPlayerElement* row = state == 0 ? _table->FirstRow() : _table->OwnRow())
        co_await _table->GlideTo(row->Object(), Seconds);
}

}  // namespace Ombrel::Tuppet
