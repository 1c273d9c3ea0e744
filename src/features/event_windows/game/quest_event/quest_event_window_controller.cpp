// The windows of a quest event. The observer asks for them by name and parameters, so they need no header.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "events/game/stages/quest_event_observer.h"
#include "events/game/stages/quest_event_window_params.h"
#include "features/event_windows/game/award_window_transfer_provider.h"
#include "features/event_windows/game/event_completed_window_controller.h"
#include "features/event_windows/game/quest_event/quest_event_views.h"
#include "features/event_windows/game/reward_tips.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// How the header looks for an event's `TitleColor`.
struct TitleColorParams {
    std::string Color;
    Ref<SceneObject> TitleBg;
    /// A material of the style sheet.
    std::string Preset;
};
RECORD(TitleColorParams, Color, TitleBg, Preset)

/// The tasks, and the way to the event's prize. It keeps nothing of the player: the observer counts and gives, and the
/// window shows what it gave.
class QuestEventWindowController : public TypedWindowController<QuestEventWindowParams> {
    void BeforeOpenHook() override {
        const auto left =
            static_cast<int>(TimeManager::DateTimeToUnixTimestamp(CustomParams().EndDate)) - _time->CurrentTime();
        _timer.Start(
            _time->CurrentTime(), std::max(left, 0), [this](int seconds) { OnTimerTick(seconds); }, nullptr, nullptr);

        const QuestEventObserver::DataProvider& data = _observer->Data();
        _playerPoints->SetText(ConvertToCashForm(data.Points()));
        SetupCards();
        SetupTitle();
        _currencyIcon->SetSprite(_atlases->GetSprite(data.Currency(), "items"));
        if (_rewardUnitPreview)
            _rewardUnitPreview->SetSprite(_atlases->GetSprite(data.DecorUnit() + "_preview", "units"));
        _isGiving = false;
        _lastPoints = data.Points();
        _progressBar->SetShare(ShareAt(_lastPoints));
        UpdateChests();
        KeepWhileOpen(
            _signals->On<StockChangedSignal>([this](const StockChangedSignal& signal) { OnStockChanged(signal); }));
        _header->Localize(CustomParams().PublicScheme.Title);
        _targetComponent->AcceptItem(data.Currency());
    }

    void OnParams() override {
        _unitIcon->SetSpriteKey(Format(BigSpritePath, CustomParams().PublicScheme.Decor), false);
    }

    void AfterOpenHook() override { MoveBar(); }

    void BeforeCloseHook() override {
        _timer.Stop();
        _tween.Kill();
        _prize.Show();
    }

    void AfterCloseHook() override {
        for (const auto& [id, card] : _taskCards) {
            card->Release();
            card->Object().Destroy();
        }
        _taskCards.Clear();
    }

    void SetupCards() {
        for (const QuestEventTaskPublicScheme& task : CustomParams().Tasks) {
            auto& card = *CopyOf(_cardTemplate->Object(), *_cardsContainer, true).Get<TaskCardController>();
            card.Object().SetName(Format("Task{0}", task.Id));
            _taskCards.Set(task.Id, Ref<TaskCardController>(card));
            card.SetData(task, CustomParams().Data.TasksStates.GetOr(task.Id, 0),
                         CustomParams().Data.LastViewedTasksStates.GetOr(task.Id, 0),
                         CustomParams().PublicScheme.Currency);
        }
    }

    void SetupTitle() {
        if (_titleParams.empty()) return;
        for (const TitleColorParams& style : _titleParams) style.TitleBg->SetActive(false);
        auto style = std::ranges::find(_titleParams, CustomParams().PublicScheme.TitleColor, &TitleColorParams::Color);
        if (style == _titleParams.end()) style = _titleParams.begin();
        style->TitleBg->SetActive(true);
        _header->ChangeFontMaterial(style->Preset);
    }

    void OnTimerTick(int secondsLeft) {
        _eventCountdown->SetText(_timeConvert->SecondsToStringLocalized(secondsLeft, true));
    }

    void OnStockChanged(const StockChangedSignal& signal) {
        if (signal.Id != CustomParams().PublicScheme.Currency || !_observer->HasRunningEvent()) return;
        _soundAdapter->PlaySound(SFX::UI().DecorEvent.PointsEndFly);
        _playerPoints->SetText(ConvertToCashForm(_observer->Data().Points()));
        MoveBar();
    }

    // ---- The way to the prize

    /// Where the bar stands with these points.
    float ShareAt(int points) const {
        const QuestEventObserver::DataProvider& data = _observer->Data();
        if (data.Completed()) return 1;
        const auto stage = static_cast<std::size_t>(data.CurrentStage());
        const auto from = static_cast<float>(data.PrevPoints());
        const auto to = static_cast<float>(data.NextPoints());
        const float share = (std::min(static_cast<float>(points), to) - from) / (to - from);
        return std::lerp(_progressBarPoints.at(stage), _progressBarPoints.at(stage + 1), share);
    }

    /// The stage that the points reach is the player's at once. Its chest opens when the bar is there, and then the bar
    /// goes on.
    void MoveBar() {
        const QuestEventObserver::DataProvider& data = _observer->Data();
        if (_isGiving || !_observer->HasRunningEvent() || data.Completed()) return;
        const int points = std::min(data.Points(), data.NextPoints());
        const float gain = static_cast<float>(points - _lastPoints) / static_cast<float>(data.NextPoints());
        const float end = ShareAt(points);
        if (std::exchange(_lastPoints, points) != points) _soundAdapter->PlaySound(SFX::UI().DecorEvent.ProgressBar);

        _isGiving = _observer->TakeStage(_prize, [self = Ref(this)] {
            if (self && self->State() != WindowStatesEnum::Closed) self->OnStageTaken();
        });
        _tween.Kill();
        _tween = TweenOf(*_progressBar, &ProgressBar::Share, &ProgressBar::SetShare, end,
                         data.Completed() ? 0.5f : 0.2f + 1.8f * std::clamp(gain, 0.f, 1.f))
                     .OnComplete([this] {
                         _prize.Show();
                         UpdateChests();
                     })
                     .Play();
    }

    void OnStageTaken() {
        _isGiving = false;
        if (!_observer->HasRunningEvent()) return;
        if (_observer->Data().Completed()) return Congratulate();
        NewLevelAnimation();
        MoveBar();
    }

    void NewLevelAnimation() {
        Tween::Sequence()
            .Then(Tween::Wait(0.1f))
            .Then(ScaleTo(_currencyIcon->Object(), {1.3f, 1.3f}, 0.1f))
            .Then(ScaleTo(_currencyIcon->Object(), {1, 1}, 0.1f))
            .Play();
    }

    void Congratulate() {
        if (!_observer->HasRunningEvent()) return;
        _observer->Handler().OnCompletedAllStages();
        // Behind the congratulation waits the storage, with the decoration.
        const ItemPairs reward = _observer->Data().GetStageReward(_observer->Data().MaxLevel());
        if (!reward.empty() && _shop->IsUnit(reward.back().first))
            _award->TryOpenAwardWindowById(reward.back().first, "Unit");
    }

    // ---- The chests

    void UpdateChests() {
        const auto& rewards = _observer->PublicScheme().Config.Rewards;
        const int earned = _observer->Data().GetEarnedRewardIndex();
        for (int index = 0; index < static_cast<int>(std::min(rewards.size(), _rewardBoxes.size())); ++index)
            _rewardBoxes[index]->Initialize(index, rewards[index].Points, earned >= index,
                                            [this](int box) { OnChestPress(box); });
    }

    void OnChestPress(int index) {
        if (_observer->HasRunningEvent())
            _rewardTip->Show(_observer->Data().GetStageReward(index), _rewardBoxes[index]->Object().WorldPosition());
    }

    static constexpr auto BigSpritePath = "BigSprites/construction_event/{0}_big_sprite.png";

    Ref<BindLocale> _header;
    Ref<SceneObject> _cardsContainer;
    Ref<TaskCardController> _cardTemplate;
    Ref<Label> _eventCountdown, _playerPoints;
    Ref<ProgressBar> _progressBar;
    /// Where each stage starts on the bar, and where the last one ends.
    std::vector<float> _progressBarPoints;
    Ref<Image> _currencyIcon;
    Ref<Image> _rewardUnitPreview;  // may be missing
    Ref<BigSpriteLoader> _unitIcon;
    Ref<ResourceTargetComponent> _targetComponent;
    std::vector<Ref<RewardBoxController>> _rewardBoxes;
    Ref<StageRewardTip> _rewardTip;
    std::vector<TitleColorParams> _titleParams;

    OrderedMap<int, Ref<TaskCardController>> _taskCards;
    int _lastPoints = 0;
    /// A stage is taken, and its chest has not closed yet.
    bool _isGiving = false;
    DrawnPrize _prize;
    Countdown _timer;
    Tween _tween;
    Inject<QuestEventObserver> _observer;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ShopUnitService> _shop;
    Inject<IAwardWindowTransferProvider> _award;

    RECORD_FRIEND(QuestEventWindowController);
};
RECORD_DERIVED(QuestEventWindowController, BaseWindowController, _header, _cardsContainer, _cardTemplate,
               _eventCountdown, _playerPoints, _progressBar, _progressBarPoints, _currencyIcon, _rewardUnitPreview,
               _unitIcon, _targetComponent, _rewardBoxes, _rewardTip, _titleParams)
COMPONENT(QuestEventWindowController)

class QuestEventCompletedWindowController : public EventCompletedWindowController {
    std::string EventName() const override {
        return _observer->HasRunningEvent() ? _observer->PublicScheme().Theme : std::string();
    }
    Inject<QuestEventObserver> _observer;
};
RECORD_DERIVED(QuestEventCompletedWindowController, EventCompletedWindowController)
COMPONENT(QuestEventCompletedWindowController)

}  // namespace Ombrel::Tuppet
