/*
 * Runs the trail pass window: its pages, the purchase panel, the countdown to the end of the run
 * and the level bar. Opening first reads the current run, then selects a page and lets the bar
 * catch up. The bar keeps the points and level it has shown last, apart from the real ones in the
 * data provider, and a single task fills it level by level until both agree. These two values
 * outlive the closing of the window, so points gained in the meantime are played at the next
 * opening.
 */
#include "features/event_windows/game/trail_pass/trail_pass_window_controller.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float ScrollSpeed = 8;

}  // namespace

COMPONENT(TrailPassWindowController)

void TrailPassWindowController::Initialize() {
    TypedWindowController::Initialize();
    Keep(_buyBattlepassButton->Clicked.On([this] { OnBuyBattlepassClick(); }));
    _tabs->Initialize([this](int key) { OnChangePage(key); });
}

Task<> TrailPassWindowController::ScrollToReward(bool instantly) {
    return _awardsSubwindow->MoveScrollToReward(ScrollSpeed, instantly);
}

Task<> TrailPassWindowController::ScrollToEnd(bool instantly) {
    return _awardsSubwindow->MoveScrollToEnd(ScrollSpeed, instantly);
}

// ---- Opening

// The same view serves one pass after the other, so what it knows of the pass is read anew.
Task<> TrailPassWindowController::BeforeOpenHookAsync() {
    // Has to be compared before the next line overwrites the data of the previous opening.
    const bool isNewPass = _currentEventData.CalendarEventId != _observer->GetRunningEvent().CalendarId;
    _currentEventData = _observer->GetCurrentEventData().value_or(TrailPassEventDataParams());
    // For a new pass the bar jumps to the current state. For the same pass it keeps the old one,
    // which UpdateProgressBar then fills up from.
    if (isNewPass) InstallProgressBar();
    _records->CheckExtraPoints(_currentEventData.CalendarEventId);

    RefreshBattlepass();
    KeepWhileOpen(_signals->On<PurchaseProcessSuccess>([this](const PurchaseProcessSuccess& purchase) {
        if (purchase.ProductId == TrailPassEventObserver::TrailPassProductId) RefreshBattlepass();
    }));
    StartTimer();
    return {};
}

void TrailPassWindowController::BeforeOpenHook() {
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { UpdateProgressBar(); }));
    KeepWhileOpen(_signals->On<GameEventSignal>([this](const GameEventSignal& event) {
        // Choosing the current page again switches it off and on, so it is drawn anew with the
        // purchase in effect.
        if (event.Eventname == BaseGameEvents::PurchaseTrailPass) OnChangePage(_tabs->SelectedTabKey());
    }));

    const bool isTutorial = _gameManager->IsTutorialState();
    _tabs->SelectTab(isTutorial ? std::to_underlying(TrailPassTab::Rewards) : CustomParams().SelectedTab, true);
    if (isTutorial) OpeningTasks().Start(ScrollToEnd(true));
    UpdateProgressBar();
    _signals->Fire(EndOfAlerts({"trailpass_task"}));
}

void TrailPassWindowController::AfterCloseHook() {
    _timer.Stop();
    // Stops the filling wherever it is. The part under way is not yet noted in _lastPoints and
    // starts over at the next opening.
    _filling.Clear();
}

void TrailPassWindowController::StartTimer() {
    const std::int64_t start = _currentEventData.StartDate.UnixSeconds();
    // Counts from the start of the run over its whole length, and closes the window when the run
    // ends.
    _timer.Start(
        ClampToInt(start), ClampToInt(_currentEventData.EndDate.UnixSeconds() - start),
        [this](int left) { _timerTxt->SetText(_timeConvert->SecondsToStringLocalized(left, true)); }, nullptr,
        [this] { FireClose(); });
}

// ---- Pages

void TrailPassWindowController::OnChangePage(int pageIndex) {
    if (_currentSubwindow) _currentSubwindow->SetActive(false);
    // A key that matches no tab leaves the window without a current page.
    _currentSubwindow = nullptr;
    switch (TrailPassTab(pageIndex)) {
        case TrailPassTab::Tasks:
            // The run must be set before the page is switched on, since SetActive builds the
            // blocks from it.
            _taskSubwindow->SetData(_currentEventData.Run());
            _currentSubwindow = _taskSubwindow.Get();
            break;
        case TrailPassTab::Rewards: _currentSubwindow = _awardsSubwindow.Get(); break;
        case TrailPassTab::Advantages:
            _advantagesSubwindow->SetData(_currentEventData.Benefits);
            _currentSubwindow = _advantagesSubwindow.Get();
            break;
    }
    if (_currentSubwindow) _currentSubwindow->SetActive(true);
    // The backgrounds stand in the order of the tab values, as the same number picks both.
    for (int index = 0; index < std::ssize(_pageBackgrounds); ++index)
        _pageBackgrounds[index]->SetActive(index == pageIndex);
}

void TrailPassWindowController::RefreshBattlepass() {
    const bool isPurchased = _observer->IsTrailPassPurchased();
    _buyBattlepassPanel->SetActive(!isPurchased);
    _battlePassPurchasedTitle->SetActive(isPurchased);
}

void TrailPassWindowController::OnBuyBattlepassClick() { _observer->OpenOfferWindow(); }

// ---- The level bar

int TrailPassWindowController::ShownLevel() const {
    const TrailPassPublicScheme* pass = _passes->Find(_currentEventData.EventId);
    // The last index of the rewards is the highest level shown. With 30 rewards that is 29, so an
    // earned index of 28 shows 29, and an index of 29 shows 29 too. Without a pass the limit is 0.
    const int maxLevel = pass ? static_cast<int>(pass->Config.Rewards.size()) - 1 : 0;
    return std::min(_lastLevel + 1, maxLevel);
}

// The slider holds total points, while the text counts from the start of the level. With bounds of
// 100 and 250 and 160 points, the bar runs from 100 to 250 and the text reads 60 / 150.
void TrailPassWindowController::SetBarRange(int points) {
    const auto& provider = _observer->DataProvider();
    const RunningEvent run = _currentEventData.Run();
    const int least = provider.GetMinPointsLevel(run, points);
    const int most = provider.GetMaxPointsLevel(run, points);
    // There is nothing more to reach, so the bar stays full.
    _isAtTheTop = least == most;
    // At the top both bounds are equal, which would leave an empty range, so the bar starts from 0
    // there.
    _barSlider->SetRange(_isAtTheTop ? 0 : static_cast<float>(least), static_cast<float>(most));
    _barSlider->SetValue(static_cast<float>(points));
    ShowPoints();
}

void TrailPassWindowController::ShowPoints() {
    const auto whole = [](float points) { return ConvertToCashForm(static_cast<int>(points)); };
    if (_isAtTheTop) return _barProgressTxt->SetTextKey("trail_pass:top_level");
    _barProgressTxt->SetText(Format("{0} / {1}", whole(_barSlider->GetValue() - _barSlider->Minimum()),
                                    whole(_barSlider->Maximum() - _barSlider->Minimum())));
}

// Sets the bar without animation. The level has to be set before ShownLevel is asked for the text.
void TrailPassWindowController::InstallProgressBar() {
    const RunningEvent run = _currentEventData.Run();
    if (!_passes->Find(run.EventId)) return;
    _lastPoints = _observer->DataProvider().GetPoints(run);
    _lastLevel = _observer->DataProvider().GetEarnedRewardIndex(run);
    SetBarRange(_lastPoints);
    _barLevelTxt->SetText(std::to_string(ShownLevel()));
}

void TrailPassWindowController::UpdateProgressBar() {
    // One filling at a time. Points that arrive during it need no second one, since the loop reads
    // the provider again on each round.
    if (_filling.IsEmpty() && _passes->Find(_currentEventData.EventId)) _filling.Start(FillBarAsync());
}

// Say 160 points were shown in a level from 100 to 250, and the player now has 300, with the next
// level ending at 450. The first round fills to 250, raises the level by one and sets the range to
// 250 to 450. The second round fills to 300, where the text reads 50 / 200, and the loop ends.
Task<> TrailPassWindowController::FillBarAsync() {
    const auto& provider = _observer->DataProvider();
    const RunningEvent run = _currentEventData.Run();
    while (_lastPoints < provider.GetPoints(run)) {
        SetBarRange(_lastPoints);
        const bool reachesLevel = provider.GetEarnedRewardIndex(run) > _lastLevel;
        // A filling never runs past the end of the level, so that a gain of several levels shows
        // them one after the other.
        const int goal = reachesLevel ? static_cast<int>(_barSlider->Maximum()) : provider.GetPoints(run);
        // Who leaves on the way sees it again the next time.
        co_await FillTo(goal);
        _lastPoints = goal;
        if (!reachesLevel) continue;
        ++_lastLevel;
        NewLevelAnimation();
        SetBarRange(_lastPoints);
    }
}

// The tween is already playing when it is returned, and FillBarAsync waits for its end.
Tween TrailPassWindowController::FillTo(int points) {
    return TweenOf(
               *_barSlider, &Slider::GetValue, [](Slider& bar, float value) { bar.SetValue(value); },
               static_cast<float>(points), 1)
        .BoundTo(*this)
        .OnStep([this] { ShowPoints(); })
        .Play();
}

void TrailPassWindowController::NewLevelAnimation() {
    SceneObject& badge = *_barLevelIcon;
    SceneObject& number = _barLevelTxt->Object();
    // Levels may follow each other quickly. Finishing the earlier animation first brings badge and
    // number back to full scale before the next one starts from there.
    _levelUp.Complete();
    // The number shrinks to zero width, changes its text while it cannot be seen, and widens
    // again.
    _levelUp = Tween::Sequence()
                   .Then(ScaleTo(badge, {1.3f, 1.3f}, 0.1f).After(0.1f))
                   .With(ScaleTo(number, {0, 1}, 0.1f).After(0.1f))
                   .Then(Tween::Call(*this, [this] { _barLevelTxt->SetText(std::to_string(ShownLevel())); }))
                   .Then(ScaleTo(badge, {1, 1}, 0.1f))
                   .With(ScaleTo(number, {1, 1}, 0.1f))
                   .Play();
}

}  // namespace Ombrel::Tuppet
