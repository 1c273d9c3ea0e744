/*
 * Builds and runs the scrolling reward track. Opening copies one template column for each level
 * but the last, lays the columns out by index times width, covers the ground with tiles and
 * subscribes to the scroll and the cat. `RenderItems` then draws every cell from the observer's
 * state, and also brings the cat and the two pointers up to date; it runs again after a reward is
 * taken. Closing drops the subscriptions and destroys the copies.
 */
#include "features/event_windows/game/trail_pass/trail_pass_awards_subwindow_controller.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "features/event_windows/game/award_window_transfer_provider.h"
#include "kit/base/numbers.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {
namespace {

// In the units of `MoveScrollToReward`: 8 steps of 10 units, 50 times a second, make 4000 units a
// second.
constexpr float PointerSpeed = 8;

}  // namespace

COMPONENT(TrailPassRewardItemContainer, HorseshoeAnimation)
COMPONENT(TrailPassAwardsSubwindowController)

// ---- A column

void TrailPassRewardItemContainer::Set(RunningEvent run, int index,
                                       const TrailPassRewardItem::CollectCallback& collectGold,
                                       const TrailPassRewardItem::CollectCallback& collectFree) {
    const int earned = _observer->DataProvider().GetEarnedRewardIndex(run);
    // Level 0 does not count as ahead, whatever has been earned. With 3 earned, columns 4 and up
    // show the level object, and only column 4 has the next mark.
    const bool isAhead = index != 0 && earned < index;
    if (_levelText) _levelText->SetText(std::to_string(index));
    if (_levelObject) _levelObject->SetActive(isAhead);
    if (_nextMark) _nextMark->SetActive(index == earned + 1);
    _goldReward->Setup(run, index, collectGold);
    _freeReward->Setup(run, index, collectFree);
}

void TrailPassRewardItemContainer::HorseshoeAnimation() {
    if (_horseshoeSkeleton) {
        // Drops what is playing, so that the swing starts at once; the idle clip waits behind it.
        _horseshoeSkeleton->ClearTracks();
        _horseshoeSkeleton->Play("work", {.Loops = false});
        _horseshoeSkeleton->Queue("idle");
    }
    _goldReward->BumpIcon();
    _freeReward->BumpIcon();
}

// ---- The page

void TrailPassAwardsSubwindowController::SetUp() {
    // Both pointers do the same. The way to scroll follows from where the waiting reward is, not
    // from which pointer was clicked.
    for (const Ref<Button>& pointer : {_leftGiftPointer, _rightGiftPointer})
        Keep(pointer->Clicked.On([this] { Routines().Start(MoveScrollToReward(PointerSpeed, false)); }));
    Keep(_goldenTicketButton->Clicked.On([this] { OnGoldenTicketClick(); }));
}

void TrailPassAwardsSubwindowController::SetActive(bool value) {
    Subwindow::SetActive(value);
    value ? Open() : Close();
}

void TrailPassAwardsSubwindowController::Open() {
    // Makes a second opening in a row harmless: the old columns go before new ones are made.
    Close();
    const RunningEvent run = _observer->GetRunningEvent();
    const TrailPassPublicScheme* pass = _passes->Find(run.EventId);
    if (!pass) return;

    // Must be measured before anything is placed, because `ColumnX` multiplies by it.
    _columnWidth = _rewardTemplate->Object().Get<CanvasRect>()->Size().X;
    // Written as `level + 1 <` because subtracting 1 from an empty list's unsigned size would wrap
    // round. With 31 rewards it makes columns 0 to 29, and reward 30 goes to the large cell.
    for (std::size_t level = 0; level + 1 < pass->Config.Rewards.size(); ++level) {
        SceneObject& column = CopyOf(_rewardTemplate->Object(), *_rewardContainer, true);
        column.SetName(Format("Level{0}", level));
        column.Get<CanvasRect>()->SetOffset({ColumnX(static_cast<int>(level)), 0});
        _items.emplace_back(column.Get<TrailPassRewardItemContainer>());
    }
    CanvasRect& last = *_lastReward->Object().Get<CanvasRect>();
    // The large cell stands right behind the columns. With 30 columns of 200 and a cell of 500, it
    // starts at 6000 and the container is 6500 wide.
    last.SetOffset({ColumnX(ColumnCount()), last.Offset().Y});
    _container->SetWidth(ColumnX(ColumnCount()) + last.Size().X);

    const float tile = _backgroundObject->Get<CanvasRect>()->Size().X;
    // Adds tiles until the container is covered: 7 tiles of 1000 for a width of 6500. The tile
    // must be wider than zero, or the loop would not end.
    for (int index = 0; static_cast<float>(index) * tile < _container->Size().X; ++index) {
        SceneObject& ground = CopyOf(*_backgroundObject, *_backgroundContainer, true);
        ground.Get<CanvasRect>()->SetOffset({static_cast<float>(index) * tile, 0});
        _backgroundImages.emplace_back(ground);
    }
    // Comes after the container has its new width and before the jump below, whose goal is clamped
    // by the scroll.
    _scroll->Refresh();

    _whileShown += _scroll->Scrolled.On([this] { CheckPointers(); });
    _whileShown +=
        _catAnimationController->OnStartedWalking.On([this](int last, int current) { StartCatMoving(last, current); });
    // A walk may still be under way from the last time the page was shown. `UpdateCat` does not
    // start it again, so its animation is restored here.
    if (_isCatWalking) _catAnimationController->SetWalkingAnimation();
    RenderItems();
    // In the tutorial the scroll is left where it stands.
    if (!_game->IsTutorialState()) Routines().Start(MoveScrollToReward(PointerSpeed, true));
}

void TrailPassAwardsSubwindowController::Close() {
    _whileShown.Clear();
    // The member is emptied before the objects are destroyed, so `ColumnCount` is already zero
    // while they go.
    for (const auto& column : std::exchange(_items, {})) column->Object().Destroy();
    for (const auto& ground : std::exchange(_backgroundImages, {})) ground->Destroy();
}

void TrailPassAwardsSubwindowController::RenderItems() {
    const RunningEvent run = _observer->GetRunningEvent();
    // It can be called from outside while the page is closed, when there are no columns to draw.
    if (!_passes->Find(run.EventId) || _items.empty()) return;

    const auto collectGold = [this](int index) { OnCollect(index, true); };
    const auto collectFree = [this](int index) { OnCollect(index, false); };
    for (int index = 0; index < ColumnCount(); ++index) _items[index]->Set(run, index, collectGold, collectFree);
    // The large cell has no gold side, so it gets the free callback. Its index equals the number
    // of columns.
    _lastReward->Setup(run, ColumnCount(), collectFree);
    UpdateCat();
    CheckPointers();
}

// ---- Scrolling

std::optional<int> TrailPassAwardsSubwindowController::FirstWaitingReward() const {
    const RunningEvent run = _observer->GetRunningEvent();
    if (!_passes->Find(run.EventId)) return std::nullopt;
    const bool isPurchased = _observer->IsTrailPassPurchased();
    const auto& states = _observer->DataProvider().GetScheme(run.CalendarId).RewardsStates;
    // Free comes before gold within a level. With 3 earned, free taken up to 2 and gold only at 0,
    // the answer is 1 for an owner of the gold track and 3 for others.
    for (int index = 0; index <= _observer->DataProvider().GetEarnedRewardIndex(run); ++index) {
        const RewardState taken = states.GetOr(index);
        if (!taken.IsFreeRewardTaken) return index;
        if (isPurchased && !taken.IsGoldRewardTaken && index < ColumnCount()) return index;
    }
    return std::nullopt;
}

Task<> TrailPassAwardsSubwindowController::MoveScrollToReward(float speed, bool instantly) {
    const RunningEvent run = _observer->GetRunningEvent();
    if (!_passes->Find(run.EventId)) co_return;
    // With nothing to take, it shows the level the player has reached.
    const int next = FirstWaitingReward().value_or(_observer->DataProvider().GetEarnedRewardIndex(run));
    co_await ScrollToIndex(next, speed, instantly);
}

Task<> TrailPassAwardsSubwindowController::MoveScrollToEnd(float speed, bool instantly) {
    co_await ScrollToIndex(ColumnCount(), speed, instantly);
}

Task<> TrailPassAwardsSubwindowController::ScrollToIndex(int index, float speed, bool instantly) {
    constexpr float StepsInASecond = 50, UnitsInAStep = 10, ShortestSeconds = 0.3f;
    const float room = _columnWidth / 2;  // so that the taken reward before it peeps in
    // Column 4 at a width of 200 starts at 800, so the goal is 700, unless the ends of the track
    // forbid it. A negative index counts as 0.
    const Vec2 goal = _scroll->Clamped({ColumnX(std::max(index, 0)) - room, 0});
    if (instantly) {
        _scroll->JumpTo(goal);
    } else {
        const float way = std::abs(goal.X - _scroll->Offset().X);
        // At speed 8, a way of 2000 takes 0.5 seconds; one of 400 would take 0.1 and is drawn out
        // to 0.3.
        co_await _scroll->MoveTo(goal, std::max(ShortestSeconds, way / (speed * UnitsInAStep * StepsInASecond)));
    }
    CheckPointers();
}

void TrailPassAwardsSubwindowController::CheckPointers() {
    const std::optional<int> waiting = FirstWaitingReward();
    float shift = 0;
    if (waiting && !_items.empty()) {
        // A column of which only the edge peeps in does not catch the eye.
        const float middle = ColumnX(*waiting) + _columnWidth / 2 - _scroll->Offset().X;
        // With a view 1000 wide scrolled to 500 and columns of 200, reward 2 has its middle at 0
        // and lights the left pointer; reward 7 has it at 1000 and lights the right.
        if (middle <= 0) shift = -1;
        if (middle >= _scroll->ViewportSize().X) shift = 1;
    }
    _leftGiftPointer->Object().SetActive(shift < 0);
    _rightGiftPointer->Object().SetActive(shift > 0);
}

// ---- The cat

void TrailPassAwardsSubwindowController::UpdateCat() {
    const RunningEvent run = _observer->GetRunningEvent();
    const int earned = _observer->DataProvider().GetEarnedRewardIndex(run);
    // The large cell has no column, so on reaching it the cat stays at the last column.
    const int level = std::clamp(earned, 0, std::max(ColumnCount() - 1, 0));
    // A new season has it back at the start.
    if (!_catLevel || level < *_catLevel) {
        // The old walk has to end first, or it would go on moving the cat after it was placed.
        _catWalk.Kill();
        if (std::exchange(_isCatWalking, false)) _catAnimationController->StopMoving();
        PlaceCat(_catLevel.emplace(level));
    }
    // `_catLevel` stays at the old level until the cat sets off, so calls made while it gets up
    // only hand over a newer goal.
    if (!_isCatWalking && *_catLevel != level) _catAnimationController->StartMoving(*_catLevel, level);
}

void TrailPassAwardsSubwindowController::PlaceCat(int index) {
    CanvasRect& cat = *_catContainer->Get<CanvasRect>();
    cat.SetOffset({ColumnX(index) + _columnWidth / 2, cat.Offset().Y});
}

void TrailPassAwardsSubwindowController::StartCatMoving(int lastIndex, int currentIndex) {
    constexpr float SecondsForALevel = 2.1f;
    _isCatWalking = true;
    _catLevel = currentIndex;
    // Puts the cat exactly on its old level before the starting offset is read from it.
    PlaceCat(lastIndex);
    CanvasRect& cat = *_catContainer->Get<CanvasRect>();
    const float start = cat.Offset().X, way = ColumnX(currentIndex) - ColumnX(lastIndex);
    const auto step = [=, &cat](float share) { cat.SetOffset({start + share * way, cat.Offset().Y}); };
    // The time grows with the distance, so the pace is even: from level 3 to 5 takes 4.2 seconds.
    _catWalk = Tween::Over(cat, SecondsForALevel * static_cast<float>(std::abs(currentIndex - lastIndex)), step)
                   .Eased(Ease::Linear)
                   .BoundTo(*this)
                   .OnComplete([this] {
                       // Cleared before `UpdateCat`, which starts no new walk while it is set.
                       _isCatWalking = false;
                       _catAnimationController->StopMoving();
                       // More may have been earned on the way.
                       if (Object().IsActiveInScene()) UpdateCat();
                   })
                   .Play();
}

// ---- Taking a reward

void TrailPassAwardsSubwindowController::OnCollect(int index, bool isGold) {
    const RunningEvent run = _observer->GetRunningEvent();
    // The cell calls this after the observer has taken the reward, so the redraw already shows it
    // as taken.
    RenderItems();
    _catAnimationController->PlayJoyAnimation();

    _signals->Fire(EndOfAlerts({"trailpass", "reward", isGold ? "gold" : "free", std::to_string(index)}));

    const TrailPassReward reward(_passes->Content().At(run.EventId).Config.Rewards.at(index), isGold);
    _awards->TryOpenAwardWindowById(reward.Item.first, reward.Type);
}

void TrailPassAwardsSubwindowController::OnGoldenTicketClick() {
    // The same button sells the pass before the purchase and gives thanks after it.
    if (!_observer->IsTrailPassPurchased()) return _observer->OpenOfferWindow();
    const TextHintParam thanks{.SpawnPosition = _goldenTicketPoint->WorldPosition(), .Text = "tyforpurchase"};
    _signals->Fire(HintCloudSignal{"VerticalScrollHint", thanks, _goldenTicketButton->Object().Id()});
}

}  // namespace Ombrel::Tuppet
