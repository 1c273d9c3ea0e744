// The windows of a big building. The observer asks for them by name and parameters, so they need no header.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "events/game/stages/big_building_event_observer.h"
#include "events/game/stages/big_building_window_params.h"
#include "features/event_windows/game/award_window_transfer_provider.h"
#include "features/event_windows/game/big_building/big_building_views.h"
#include "features/event_windows/game/big_building/event_shop_windows.h"
#include "features/event_windows/game/event_completed_window_controller.h"
#include "features/event_windows/game/reward_tips.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/grey_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

/// The orders that raise the building, the way to its next stage, and a picture book of how it grows. It keeps nothing
/// of the player: the observer counts and gives, and the window shows what it gave.
class BigBuildingEventWindowController : public TypedWindowController<BigBuildingEventWindowParams> {
public:
    void Initialize() override {
        if (_decorShopButton) _decorShopButton->SetOnlyListener([this] { OpenShop(); });
        _leftButton->SetOnlyListener([this] { TurnPage(-1); });
        _rightButton->SetOnlyListener([this] { TurnPage(1); });
    }

private:
    void BeforeOpenHook() override {
        // Seconds until the event ends. It is negative once the end has passed, so the timer is
        // given 0 then: with the end at 1000, it gets 60 at 940 and 0 at 1010.
        const auto left =
            static_cast<int>(TimeManager::DateTimeToUnixTimestamp(CustomParams().EndDate)) - _time->CurrentTime();
        const auto tick = [this](int seconds) {
            _countdown->SetText(_timeConvert->SecondsToStringLocalized(seconds, true));
        };
        _timer.Start(_time->CurrentTime(), std::max(left, 0), tick, nullptr, nullptr);

        const bool isCompleted = Data().Completed();
        _completionContainer->SetActive(isCompleted);
        _cardsContainer->SetActive(!isCompleted);
        const auto& slots = CustomParams().Data.OpenedOrders;
        // Cards and open orders are matched by index, up to the shorter of the two lists. A
        // completed building sets up no card, as their container is hidden.
        for (std::size_t index = 0; !isCompleted && index < std::min(_cards.size(), slots.size()); ++index)
            SetupCard(index, slots[index]);

        const std::string& currency = Data().Currency();
        _currencyIcon->SetSprite(_atlases->GetSprite(currency, "items"));
        // An earlier opening may have closed before its prize was dealt with. Left set, the flag
        // would make `MoveBar` return at once for good.
        _isGiving = false;
        UpdateChests();
        KeepWhileOpen(_signals->On<StockChangedSignal>([this](const StockChangedSignal& signal) {
            if (signal.Id == CustomParams().PublicScheme.Currency) MoveBar();
        }));
        _header->Localize(CustomParams().PublicScheme.Title);
        _rewardTarget->AcceptItem(currency);
        _page = Data().CurrentStage();
        UpdatePage();
        // Points earned before the opening are shown right away, capped at the price: 130 of 100
        // stands as 100/100. `MoveBar` later runs from this value.
        _lastPoints = std::min(Data().Points(), Data().NextPoints());
        ShowPoints(static_cast<float>(_lastPoints), Data().NextPoints());
        PlayAmbient();
    }

    // A stage reached while the window was closed is taken only now, so that the player sees the
    // bar and the chest at work.
    void AfterOpenHook() override { MoveBar(); }

    void BeforeCloseHook() override {
        _timer.Stop();
        // Killing the tween also drops the `ShowPrize` that was to follow it, so the prize is told
        // to show itself here instead.
        _barTween.Kill();
        _prize.Show();
        for (const auto& card : _cards) card->Release();
    }

    void AfterCloseHook() override {
        // The voice doubles as the mark that the music was muted. If no ambient sound was started,
        // the music is left as it is.
        if (_ambient) {
            _soundAdapter->SetMusicMuted(false);
            _soundAdapter->StopSFXSound(std::exchange(_ambient, nullptr));
        }
    }

    void PlayAmbient() {
        const std::string_view sound =
            SFX::UI().DecorEvent.GetAmbientWindowKey(ToLower(CustomParams().PublicScheme.Prefab));
        // An event without an ambient sound of its own keeps the usual music.
        if (sound.empty()) return;
        _soundAdapter->SetMusicMuted(true);
        _ambient = _soundAdapter->PlaySound(sound, {.IsLoop = true});
    }

    bool IsRunning() const { return _observer->HasRunningEvent(); }
    // False after the last stage even while the event runs on: there is nothing left to deliver
    // for.
    bool WantsOrders() const { return IsRunning() && !Data().Completed(); }
    const BigBuildingEventObserver::DataProvider& Data() const { return _observer->Data(); }
    BigBuildingEventObserver::ProgressHandler& Handler() const { return _observer->Handler(); }

    // ---- The orders

    using Slot = BigBuildingEventObserver::Slot;

    // Called at opening and again whenever the card gets another order. The handlers pass on the
    // order rather than this index, and `CardOf` finds its card at the time of the click.
    void SetupCard(std::size_t index, const Slot& slot) {
        _cards[index]->Setup({.Order = slot,
                              .OnGiveClick = [this](const Slot& order, Vec2 position) { Give(order, position); },
                              .OnSkipClick =
                                  [this](const Slot& order) {
                                      // The handler returns the slot that takes the place of the
                                      // skipped one, and the same card is set up with it.
                                      WithCardOf(order, [this](int card) { return Handler().SkipOrder(card); });
                                  },
                              .OnSpeedUpClick =
                                  [this](const Slot& order) {
                                      // No slot comes back from this call, so the card is not set
                                      // up again here.
                                      if (const auto card = CardOf(order)) Handler().SpeedUp(*card);
                                  },
                              .IsRunning = [this] { return WantsOrders(); },
                              .OnSearch = [this] { FireClose(); }});
    }

    // Finds the card by the id of the order it shows now. An order that has been replaced is on no
    // card, so a late click on it gives nothing and is dropped.
    std::optional<int> CardOf(const Slot& order) const {
        const auto card = std::ranges::find(_cards, order->Id, [](const auto& view) { return view->Id(); });
        return card != _cards.end() ? std::optional(static_cast<int>(card - _cards.begin())) : std::nullopt;
    }

    // `deed` changes the order at the given index and returns what the card is to show next. It is
    // not called when the order has no card or the event is over.
    void WithCardOf(const Slot& order, FunctionRef<Slot(int)> deed) {
        const std::optional<int> card = CardOf(order);
        if (card && IsRunning()) SetupCard(*card, deed(*card));
    }

    // Also while a stage is given: its price is paid already, and these points count for the next.
    void Give(const Slot& order, Vec2 position) {
        if (WantsOrders()) WithCardOf(order, [&](int card) { return Handler().CompleteOrder(card, position); });
    }

    // ---- The stages

    void UpdateChests() {
        const int earned = Data().GetEarnedRewardIndex();
        // Starts at the number of chests already made, so a later opening only adds those that are
        // lacking. The last level is included: a `MaxLevel` of 4 gives five chests, 0 to 4, and
        // the index of a chest is its stage.
        for (int index = static_cast<int>(_chests.size()); index <= Data().MaxLevel(); ++index) {
            SceneObject& chest = CopyOf(_chestTemplate->Object(), *_chestsContainer, true);
            chest.SetName(Format("{0}_{1}", _chestTemplate->Object().Name(), index));
            _chests.push_back(chest.Get<ChestProgressItem>());
            _chests.back()->Setup(index, false, [this](int stage) { OnChestPress(stage); });
        }
        for (int index = 0; index < static_cast<int>(_chests.size()); ++index)
            _chests[index]->SetIsGreen(earned >= index);
    }

    void OnChestPress(int stage) {
        if (IsRunning()) _rewardTip->Show(Data().GetStageReward(stage), _chests[stage]->Object().WorldPosition());
    }

    // A price of 0 means that no further stage is to be paid for: the bar is full, without
    // numbers, and nothing is divided by zero. The points are fractional while the bar moves, so
    // the label rounds them.
    void ShowPoints(float points, int needed) {
        _progressBar->SetShare(needed == 0 ? 1 : points / static_cast<float>(needed));
        _progressLabel->SetText(
            needed == 0 ? "" : Format("{0}/{1}", ConvertToCashForm(RoundEven(points)), ConvertToCashForm(needed)));
    }

    /// The stage that the points reach is the player's at once. What it gives comes out of its chest when the bar is
    /// full, and then the bar begins anew.
    void MoveBar() {
        // Runs at every change of the currency. While a stage is being given the call is dropped;
        // `OnStageReached` calls again and catches up with points earned meanwhile.
        if (_isGiving || !WantsOrders()) return;
        // Stage, price and points are read before `TakeStage`, which moves the player on. The
        // tween and the prize still belong to the stage just filled.
        const int stage = Data().CurrentStage();
        const int needed = Data().NextPoints();
        const int from = _lastPoints;
        const int to = std::min(Data().Points(), needed);
        if (from != to) _soundAdapter->PlaySound(SFX::UI().DecorEvent.ProgressBar);

        // Its price changes the points too.
        _isGiving = true;
        // The flag is already up during the call, as paying the price signals a stock change that
        // leads back into this method. The result then tells whether a stage was taken at all. The
        // callback may come when the window is gone or closed, hence the check on `self`.
        _isGiving = _observer->TakeStage(_prize, [self = Ref(this)] {
            if (self && self->State() != WindowStatesEnum::Closed) self->OnStageReached();
        });
        // After a stage the next run starts from an empty bar; otherwise from where this one ends.
        _lastPoints = _isGiving ? 0 : to;
        // The share of the price gained sets the duration, between 0.2 and 2 seconds: from 20 to
        // 70 of 100 is 0.5, which takes 1.1 seconds. A loss of points counts as 0.
        const float gain = static_cast<float>(to - from) / static_cast<float>(needed);
        _barTween.Kill();
        _barTween = Tween::Over(this, 0.2f + 1.8f * std::clamp(gain, 0.f, 1.f), [=, this](float done) {
                        ShowPoints(std::lerp(static_cast<float>(from), static_cast<float>(to), done), needed);
                    }).Play();
        // Only a taken stage has a prize to show, and it waits for the full bar.
        if (_isGiving) _barTween.OnComplete([this, stage] { ShowPrize(stage); });
    }

    // The chests are coloured only now, so that the chest turns green as its prize comes out and
    // not while the bar is still filling.
    void ShowPrize(int stage) {
        _prize.ShowFrom(_chests[stage]->Object().WorldPosition());
        _page = stage;
        UpdateChests();
    }

    // Comes when the player is done with the prize. The event may have ended in the meantime, and
    // then nothing of its data is read.
    void OnStageReached() {
        _isGiving = false;
        if (!IsRunning()) return;
        // Only the first item of the reward is examined: if it is a unit, the player is later led
        // to it in the storage.
        const ItemPairs& reward = Data().GetStageReward(Data().GetEarnedRewardIndex());
        const std::string unit = !reward.empty() && _shop->IsUnit(reward.front().first) ? reward.front().first : "";
        if (Data().Completed()) {
            _cardsContainer->SetActive(false);
            _completionContainer->SetActive(true);
            Handler().OnCompletedAllStages();
            if (!unit.empty()) _award->TryOpenAwardWindowById(unit, "Unit");
            return;
        }

        _page = Data().CurrentStage();
        UpdatePage();
        NewStageAnimation();
        // Points gathered during the prize may already pay for the next stage. Then `_isGiving` is
        // set again and the rest is left to the end of that stage, so only the last of several
        // stages in a row leads the player away.
        MoveBar();
        if (_isGiving) return;
        // This only starts a task, which closes all windows itself and then waits for the screen
        // to be empty.
        if (!unit.empty()) _award->TryOpenAwardWindowById(unit, "Unit");
        // The building has grown: it is time to look at it.
        if (Data().GetOrderCreatorSettings().BuildStages.size() > static_cast<std::size_t>(Data().CurrentStage()))
            FireClose();
    }

    void NewStageAnimation() {
        // The icon swells and shrinks back within 0.3 seconds, and ends at its normal size.
        Tween::Sequence()
            .Then(Tween::Wait(0.1f))
            .Then(ScaleTo(_currencyIcon->Object(), {1.3f, 1.3f}, 0.1f))
            .Then(ScaleTo(_currencyIcon->Object(), {1, 1}, 0.1f))
            .Play();
    }

    // ---- The picture book

    void TurnPage(int by) {
        // May step past either end for a moment; `UpdatePage` brings it back into range.
        _page += by;
        if (IsRunning()) UpdatePage();
    }

    void UpdatePage() {
        const int last = static_cast<int>(_pages.size()) - 1;
        // Needs at least one page, as the range would otherwise be upside down. With five pages, 7
        // becomes 4 and the label reads 5/5.
        _page = std::clamp(_page, 0, last);
        for (int page = 0; page <= last; ++page) _pages[page]->SetActive(page == _page);
        _pageLabel->SetText(Format("{0}/{1}", _page + 1, last + 1));
        _leftButton->Object().SetActive(_page > 0);
        _rightButton->Object().SetActive(_page < last);

        // Pages stand for stages by index. With the player at stage 2, pages 0 and 1 carry the
        // check, page 2 is plain, and those from 3 on are locked and grey.
        const int stage = Data().CurrentStage();
        _pageLock->SetActive(_page > stage);
        _pageCheck->SetActive(_page < stage);
        _pageGrey->SetEnabled(_page > stage);
    }

    void OpenShop() {
        // The offers and the window's name both come from the event's scheme, so each building can
        // have a shop window of its own.
        auto params = std::make_shared<EventShopWindowParams>();
        params->ShopItems = CustomParams().PublicScheme.Config.Offers;
        params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{
            BigBuildingEventWindowParams::ShopWindowName(CustomParams().PublicScheme.Prefab), std::move(params)});
    }

    Ref<BindLocale> _header;
    std::vector<Ref<SceneObject>> _pages;
    Ref<Label> _pageLabel, _countdown, _progressLabel;
    Ref<Button> _leftButton, _rightButton;
    Ref<Button> _decorShopButton;  // may be missing
    Ref<SceneObject> _pageLock, _pageCheck;
    Ref<GreyGroup> _pageGrey;
    Ref<ProgressBar> _progressBar;
    Ref<Image> _currencyIcon;
    Ref<ResourceTargetComponent> _rewardTarget;
    /// One for each open order.
    std::vector<Ref<BigBuildingEventWindowCard>> _cards;
    Ref<ChestProgressItem> _chestTemplate;
    Ref<SceneObject> _chestsContainer, _cardsContainer, _completionContainer;
    Ref<StageRewardTip> _rewardTip;

    std::vector<Ref<ChestProgressItem>> _chests;
    int _page = 0;
    // The points at which the bar stands or towards which it is moving; the next move starts from
    // them.
    int _lastPoints = 0;
    /// A stage is taken, and the player has not closed what it gave.
    bool _isGiving = false;
    // Handed to `TakeStage` with the reward, and kept here until the bar is full or the window
    // closes.
    DrawnPrize _prize;
    Tween _barTween;
    Ref<Voice> _ambient;
    Countdown _timer;
    Inject<BigBuildingEventObserver> _observer;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ShopUnitService> _shop;
    Inject<IAwardWindowTransferProvider> _award;

    RECORD_FRIEND(BigBuildingEventWindowController);
};
RECORD_DERIVED(BigBuildingEventWindowController, BaseWindowController, _header, _pages, _pageLabel, _countdown,
               _progressLabel, _leftButton, _rightButton, _decorShopButton, _pageLock, _pageCheck, _pageGrey,
               _progressBar, _currencyIcon, _rewardTarget, _cards, _chestTemplate, _chestsContainer, _cardsContainer,
               _completionContainer, _rewardTip)
COMPONENT(BigBuildingEventWindowController)

class BigBuildingEventCompletedWindowController : public EventCompletedWindowController {
    std::string EventName() const override {
        // The scheme is read only while an event runs; without one the name is empty.
        return _observer->HasRunningEvent() ? _observer->PublicScheme().Prefab : std::string();
    }
    Inject<BigBuildingEventObserver> _observer;
};
RECORD_DERIVED(BigBuildingEventCompletedWindowController, EventCompletedWindowController)
COMPONENT(BigBuildingEventCompletedWindowController)

}  // namespace Ombrel::Tuppet
