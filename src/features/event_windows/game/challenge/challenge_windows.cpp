// The windows of a challenge. The observer asks for them by name and parameters, so they need no header.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "events/game/stages/challenge_event_observer.h"
#include "events/game/stages/challenge_window_params.h"
#include "features/event_windows/game/reward_tips.h"
#include "hud/game/buttons/onboarding_button_component.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// Shows the points that were won since the last look, and asks for each stage that they reach.
class ChallengeEventWindowController : public TypedWindowController<ChallengeEventWindowParams> {
protected:
    void Initialize() override {
        // The parameters are read at the tap, not when the listener is made, so the tip tells of
        // the event that is shown then.
        Keep(_grandChest->Clicked.On([this] { TellContents(CustomParams().GrandReward, *_grandChest); }));
    }

    void BeforeOpenHook() override {
        const ChallengeEventPublicScheme& event = CustomParams().EventInfo;
        _titleWindowTxt->Localize(event.Title);
        _descriptionTxt->Localize(event.Description);
        _rewardTxt->Localize(event.RewardText);
        if (_helpInfoOnboarding) _helpInfoOnboarding->InitSetup(event.Onboarding);

        // The bar first stands where the player last saw it. With 30 last points, 50 in stock and
        // 100 needed, it starts at 0.3 and MoveBar takes it to 0.5.
        ShowProgress(CustomParams().LastPoints);
        // Seconds from now to the end date. A window opened 60 seconds after the end gets -60
        // here, which the timer receives as 0.
        const auto left =
            static_cast<int>(TimeManager::DateTimeToUnixTimestamp(CustomParams().EndDate)) - _time->CurrentTime();
        _timer.Start(
            _time->CurrentTime(), std::max(left, 0),
            [this](int seconds) { _timerText->SetText(_timeConvert->SecondsToStringLocalized(seconds, true)); },
            nullptr, nullptr);
        if (CustomParams().LastPoints < Points()) OpeningTasks().Start(MoveBar(true));
    }

    void BeforeCloseHook() override {
        _timer.Stop();
        // MoveBar shows the prize only after its waits, so a window closed before that has to show
        // it here.
        _prize.Show();
    }

    // Called after NextReward has changed; this window draws no next reward, so there is nothing
    // to do.
    virtual void UpdateRewardItem() {}

    /// A window that was opened by its name alone knows no event.
    ItemPairs RewardOf(const IChallengeEventObserver::Stage& stage) {
        const ChallengeEventWindowParams& params = CustomParams();
        return params.EventObserver ? params.EventObserver->RewardOf(params.Run, stage) : ItemPairs();
    }

    // The stage decides the contents, while the chest only gives the place for the tip, so any
    // chest button can share this.
    void TellContents(const IChallengeEventObserver::Stage& stage, const Button& chest) {
        _rewardTip->Show(RewardOf(stage), chest.Object().WorldPosition());
    }

private:
    // Only the text is capped: 120 points of 100 read as 100/100, while the bar is handed 1.2. The
    // needed points divide, so they must not be zero.
    void ShowProgress(int points) {
        const int needed = CustomParams().NextReward.Points;
        _progressText->SetText(
            Format("{0}/{1}", ConvertToCashForm(std::min(points, needed)), ConvertToCashForm(needed)));
        _progress->SetShare(static_cast<float>(points) / static_cast<float>(needed));
    }

    /// A full bar takes a second.
    Tween FillTo(float share) {
        // Time follows distance, which keeps the speed the same: from 0.3 to 0.8 takes half a
        // second.
        const float seconds = std::abs(std::min(share, 1.f) - _progress->Share());
        return TweenOf(*_progress, &ProgressBar::Share, &ProgressBar::SetShare, share, seconds).Eased(Ease::Linear);
    }

    // The points are an ordinary stock item, named by the event's currency.
    int Points() { return _stock->TotalCount(CustomParams().EventInfo.Currency); }

    /// The stage that the points reach is the player's at once. Its chest opens when the bar is full, and then the bar
    /// begins anew with the points that are left.
    Task<> MoveBar(bool waitsFirst) {
        ChallengeEventWindowParams& params = CustomParams();
        // Both numbers are copied before TakeStage, since its callback can put the following stage
        // into NextReward while this task still has to draw the old one. With 130 points of 100
        // needed, the bar goes to exactly 1.
        const int needed = params.NextReward.Points;
        const int points = std::min(Points(), needed);
        // Asked before the first wait, so closing the window during the animation does not cost
        // the player the stage. The callback holds a Ref because it may come when the window is
        // gone.
        const bool isReached = params.EventObserver->TakeStage(params.Run, _prize, [self = Ref(this)] {
            if (self) self->OnStageTaken();
        });
        if (waitsFirst) co_await Delay(0.5f);
        _progressText->SetText(Format("{0}/{1}", ConvertToCashForm(points), ConvertToCashForm(needed)));
        _soundAdapter->PlaySound(SFX::UI().DecorEvent.ProgressBar);
        // Recorded before the bar moves, so that closing midway does not lose it.
        if (!isReached) params.EventObserver->SetLastPoints(params.Run, points);
        co_await FillTo(static_cast<float>(points) / static_cast<float>(needed)).Play();
        if (!isReached) co_return;

        co_await Delay(0.2f);
        _prize.Show();
        co_await Delay(0.2f);
        // FillTo starts from the share that the bar has, so it must be emptied for a following
        // stage to fill from the left end.
        _progress->SetShare(0);
    }

    // Either moves on to the next stage, or ends the event when it is completed and still within
    // its time; otherwise the window stays as it is.
    void OnStageTaken() {
        _signals->Fire<OnEventRewardTakenSignal>();

        ChallengeEventWindowParams& params = CustomParams();
        const std::optional next = params.EventObserver->GetNextReward(params.Run);
        if (next) {
            // Must come before the two calls below, as both read NextReward.
            params.NextReward = *next;
            UpdateRewardItem();
            // The stage can be taken after the window has closed; the parameters still move on,
            // but no animation is started.
            if (State() != WindowStatesEnum::Closed) OpeningTasks().Start(MoveBar(false));
        } else if (params.EventObserver->IsCompleted(params.Run) &&
                   params.EventObserver->IsInTimeIntervalEvent(params.Run.CalendarId)) {
            // Closing comes first, or it would take the ending window along with the others.
            _signals->Fire<CloseAllWindowsSignal>();
            auto completed = std::make_shared<ChallengeEventCompletedWindowParams>();
            completed->TemplateName = params.EventInfo.Prefab;
            _signals->Fire(OpenWindowSignal{ChallengeEventCompletedWindowParams::WindowName, std::move(completed)});
        }
    }

    Ref<BindLocale> _titleWindowTxt, _descriptionTxt, _rewardTxt;
    Ref<ProgressBar> _progress;
    Ref<Label> _progressText, _timerText;
    Ref<Button> _grandChest;
    Ref<StageRewardTip> _rewardTip;
    Ref<OnboardingButtonComponent> _helpInfoOnboarding;  // may be absent

    // Handed to TakeStage by MoveBar and shown there or at closing, so it belongs to the window
    // and not to one task.
    DrawnPrize _prize;
    Countdown _timer;
    Inject<IStockModel> _stock;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(ChallengeEventWindowController);
};
RECORD_DERIVED(ChallengeEventWindowController, BaseWindowController, (_titleWindowTxt, "titleWindowTxt"),
               (_descriptionTxt, "descriptionTxt"), (_rewardTxt, "rewardTxt"), (_progress, "progress"),
               (_progressText, "progressText"), (_timerText, "timerText"), _grandChest, _rewardTip, _helpInfoOnboarding)
COMPONENT(ChallengeEventWindowController)

/// Shows the points' item and the next reward too: a single item as it is, several as a chest, whose contents a tap
/// tells.
class FarmChallengeWindowController : public ChallengeEventWindowController {
    void Initialize() override {
        // The base listens to the grand chest, so leaving out this call would make that chest
        // silent.
        ChallengeEventWindowController::Initialize();
        Keep(_rewardBox->Clicked.On([this] { TellContents(CustomParams().NextReward, *_rewardBox); }));
    }

    void BeforeOpenHook() override {
        ChallengeEventWindowController::BeforeOpenHook();
        _pointsMaterial->SetupMaterial(CustomParams().EventInfo.Currency);
        // The base calls this only after a stage is taken, so the first reward has to be drawn
        // here.
        UpdateRewardItem();
    }

    void UpdateRewardItem() override {
        // One pair shows the item, two or more show the box, and an empty reward, as when there is
        // no observer, hides both.
        const ItemPairs reward = RewardOf(CustomParams().NextReward);
        _rewardMaterial->Object().SetActive(reward.size() == 1);
        _rewardBox->Object().SetActive(reward.size() > 1);
        if (reward.size() > 1) _boxPicture->SetSprite(_descriptions.ChestOf(CustomParams().NextReward.RewardTemplate));
        if (reward.size() != 1) return;
        _rewardMaterial->SetupMaterial(reward.front().first);
        _rewardMaterial->SetupCountWithX(reward.front().second);
    }

    Ref<MaterialItemBehaviour> _pointsMaterial, _rewardMaterial;
    Ref<Button> _rewardBox;
    Ref<Image> _boxPicture;
    ItemDescriptions _descriptions;

    RECORD_FRIEND(FarmChallengeWindowController);
};
RECORD_DERIVED(FarmChallengeWindowController, ChallengeEventWindowController, _pointsMaterial, _rewardMaterial,
               _rewardBox, _boxPicture)
COMPONENT(FarmChallengeWindowController)

/// One view ends all challenges: the request names the decoration to show.
class ChallengeEventCompletedWindowController : public TypedWindowController<ChallengeEventCompletedWindowParams> {
public:
    struct WindowDecor {
        /// Bears the name of its event, and starts switched off.
        Ref<SceneObject> Parent;
        std::vector<Ref<BigSpriteLoader>> BigSpriteLoaders;
    };

private:
    Task<> BeforeOpenHookAsync() override {
        // When the time is up and the template is "Farm", the keys become "event:over" and
        // "event:over:farm".
        const std::string_view ending = CustomParams().IsTimeUp ? "over" : "completed";
        _title->Localize(Format("event:{0}", ending));
        _message->Localize(Format("event:{0}:{1}", ending, ToLower(CustomParams().TemplateName)));
        for (const WindowDecor& decor : Wanted()) {
            decor.Parent->SetActive(true);
            // The sprites are awaited one after another, each load starting when the one before it
            // is done.
            for (const Ref<BigSpriteLoader>& loader : decor.BigSpriteLoaders) co_await loader->LoadAsync();
        }
    }

    void AfterCloseHook() override {
        // Undoes the opening by the same search, so TemplateName must still be the one that the
        // window opened with.
        for (const WindowDecor& decor : Wanted()) {
            decor.Parent->SetActive(false);
            for (const Ref<BigSpriteLoader>& loader : decor.BigSpriteLoaders) loader->Unload();
        }
    }

    // Filters a copy, so _decors stays whole for the next opening, while the copied Refs still
    // lead to the same scene objects. Names are compared with their case, unlike the text key,
    // which is lowered. Without a match the list is empty and only the texts are shown.
    std::vector<WindowDecor> Wanted() {
        std::vector<WindowDecor> wanted = _decors;
        std::erase_if(wanted, [this](const auto& d) { return d.Parent->Name() != CustomParams().TemplateName; });
        return wanted;
    }

    std::vector<WindowDecor> _decors;
    Ref<BindLocale> _title, _message;

    RECORD_FRIEND(ChallengeEventCompletedWindowController);
};
RECORD(ChallengeEventCompletedWindowController::WindowDecor, Parent, BigSpriteLoaders)
RECORD_DERIVED(ChallengeEventCompletedWindowController, BaseWindowController, (_decors, "decors"), _title, _message)
COMPONENT(ChallengeEventCompletedWindowController)

}  // namespace Ombrel::Tuppet
