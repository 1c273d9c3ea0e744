/*
 * Shows a reward in one of two windows: all entries together in two rows, or singly, each making
 * way for the next. The first window files its views under the index of the entry, whatever order
 * they were made in. The second has one view at a time and counts with _nextContentIndex, which
 * stands one past the entry on screen after ShowNextEntry. Its button, its skip and its automatic
 * task all end in OnClickCollectBttn, which either moves on or closes.
 */
#include "features/economy/game/rewards/reward_material_windows.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/debug_options.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/text/translations.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

/// An empty row leaves its room to the other, and a long one is drawn smaller.
void FitRow(SceneObject& row, int entriesThatFit) {
    // Twelve entries where nine fit give 9 / 12 = 0.75, while nine or fewer give 1. The max also
    // keeps an empty row from dividing by zero.
    const float scale = static_cast<float>(entriesThatFit) / std::max<float>(entriesThatFit, row.Children().size());
    row.SetActive(!row.Children().empty());
    row.SetLocalScale({scale, scale});
}

}  // namespace

COMPONENT(RewardMaterialTitleWindowController, OnClickCollectBttn)
COMPONENT(RewardMaterialWindowController, OnClickCollectBttn, OnClickSkipBttn)

// ---- All at once

void RewardMaterialTitleWindowController::BeforeOpenHook() {
    const Params& reward = CustomParams();
    float delay = 0;
    // One pass over the reward, making views for the entries that belong to it and that no earlier
    // pass has taken. The delay is shared by the passes, so the pops run on from one to the next:
    // with an interval of 0.2 they start at 0.2, 0.4, 0.6 and so on.
    const auto add = [&](bool isBig, auto belongs) {
        for (int index = 0; index < reward.EntryCount(); ++index) {
            if (_rewards.contains(index) || !belongs(index)) continue;
            SceneObject& view =
                MakeRewardEntry(isBig ? *_bigMaterialItemToInstance : *_materialItemToInstance,
                                isBig ? *_bigRewardParent : *_rewardParent, reward.Entry(index), reward.IsUnit(index))
                    .Object();
            _rewards[index] = view;
            PopIn(view, delay += _itemBumpInterval);
        }
    };
    // The order of the passes is the order on screen: hard currency, experience, soft currency,
    // units, then whatever is left. The last pass accepts everything and relies on the check in
    // add to leave out what is already placed.
    for (const char* currency : {CurrencyName::Hard, CurrencyName::Experience, CurrencyName::Soft})
        add(true, [&](int index) { return reward.Entry(index).first == currency; });
    add(true, [&](int index) { return reward.IsUnit(index); });
    add(false, [](int) { return true; });
    FitRow(*_bigRewardParent, _bigEntriesThatFit);
    FitRow(*_rewardParent, _entriesThatFit);

    _showButtonsAnimation.Kill();
    // By now delay is that of the last pop. Five entries at 0.2 bring it to 1.0, so the button
    // starts to appear at 1.2.
    _showButtonsAnimation = FadeIn(*_collectBttn, delay + _itemBumpInterval, _timeAnimationShowBttns);
    OpeningTasks().Start(ShowConfettiAsync(delay));
    _soundAdapter->PlayFanfare(SFX::UI().Trail.ReachedHalvynReward, 0.5f, 0.25f);
    _title->SetTextKey(reward.TitleKey);
}

Task<> RewardMaterialTitleWindowController::ShowConfettiAsync(float delay) {
    // Switched off first, so that switching it on is a real change even if the previous opening
    // left it on.
    _confetti->SetActive(false);
    co_await Delay(delay);
    _confetti->SetActive(true);
}

Vec2 RewardMaterialTitleWindowController::PositionOfEntry(int index) const {
    return _rewards.at(index)->WorldPosition();
}

void RewardMaterialTitleWindowController::OnCollected() {
    if (CustomParams().OnClick) CustomParams().OnClick();
}

void RewardMaterialTitleWindowController::AfterCloseHook() {
    // The map has to end up empty: add skips any index it finds there, and the next reward would
    // lose those entries.
    for (const auto& [index, view] : std::exchange(_rewards, {})) view->Destroy();
}

// ---- One by one

std::string RewardMaterialWindowController::GetCountString(std::string_view id, int count) {
    // For the listed ids the text is a percentage and the count is ignored: qv_boost_mall_1 puts
    // -10 into the translation whatever the count. Other ids get an x before the shortened count.
    static const OrderedMap<std::string, std::string> Boosts{
        {"qv_boost_barn_1", "+10"}, {"qv_boost_barn_2", "+20"},   {"qv_boost_mall_1", "-10"},
        {"qv_boost_mall_2", "-20"}, {"qv_boost_market_1", "+10"}, {"qv_boost_market_2", "+20"}};
    const std::string* boost = Boosts.Find(id);
    return boost ? Inject<Translations>()->Translate("percent", {*boost}) : "x" + ConvertToCashForm(count);
}

void RewardMaterialWindowController::BeforeOpenHook() {
    _skipBttn->SetActive(true);
    _nextContentIndex = 0;
    ShowNextEntry();

    _rewardTxtAnimation = FadeIn(*_rewardCaption, Seconds(_waitBeforePlayRewardTxt), _timeAnimationRewardTxt);
    _collectBttn->SetAlpha(0);
    // The skip button is there from the start and stays until the collect button has faded in.
    // After that it remains only in automatic mode, where the collect button is switched off.
    _showButtonsAnimation = FadeTo(*_collectBttn, 1, _timeAnimationShowBttns)
                                .Eased(Ease::OutCubic)
                                .After(Seconds(_waitBeforePlayShowBttns))
                                .OnComplete([this] { _skipBttn->SetActive(IsAutomatic()); })
                                .Play();
}

void RewardMaterialWindowController::AfterOpenHook() { _soundAdapter->PlaySound(SFX::UI().Chest.RewardSound); }

bool RewardMaterialWindowController::IsAutomatic() {
    return CustomParams().AutoGetReward && !IsGoodMode(_debugOptions);
}

void RewardMaterialWindowController::ShowNextEntry() {
    // Needs an entry that has not been shown yet. BeforeOpenHook calls this at index 0, so the
    // reward can't be empty; later calls are guarded by the count check in OnClickCollectBttn.
    const int index = _nextContentIndex++;
    const ItemPair entry = CustomParams().Entry(index);
    _materialItem = MakeRewardEntry(*_materialItemToInstance, *_rewardParent, entry, CustomParams().IsUnit(index));
    _materialItem->SetupCount(entry.second, GetCountString(entry.first, entry.second));

    _collectBttn->Object().SetActive(!IsAutomatic());
    // The second of two quick taps does not take what has not been seen.
    Button::OfferAll(_collectBttn->Object());
    _arrivalEffect->SetActive(false);

    _animation = index == 0 ? FlyIn(_materialItem->Object()) : PopUp(_materialItem->Object());
    // The wait becomes part of the animation, so the entry rests for a second after its arrival,
    // and killing _animation drops the pending collect too.
    if (IsAutomatic())
        _animation.Then(Tween::Wait(1)).OnComplete([this] { OpeningTasks().Start(CollectWhenSeenAsync()); });
    _animation.Play();
}

// What it gives has to be seen, and this window has no button to wait for.
Task<> RewardMaterialWindowController::CollectWhenSeenAsync() {
    // The entry's animation can be over before the window has finished opening, so the collect
    // waits for that state as well.
    co_await Until([this] { return State() == WindowStatesEnum::Opened; });
    OnClickCollectBttn();
}

Tween RewardMaterialWindowController::FlyIn(SceneObject& view) {
    const float startScale = CustomParams().StartFlyScale;
    view.SetWorldPosition(CustomParams().RewardPosition);
    view.SetLocalScale({startScale, startScale});

    // Read after the world position is set, so that the whole flight is reckoned in the parent's
    // coordinates, as the centre is.
    const Vec2 start = view.LocalPosition();
    const Vec2 raised = start + Vec2{0, view.Get<CanvasRect>()->Size().Y * _offsetMoveUp};
    const Vec2 centre = _rewardParent->WorldToLocal(_rewardCenterPoint->WorldPosition());
    // With the default settings the entry rises by its own height, shrinks or grows to 0.5 on the
    // way to the centre, goes on to 0.8, sets off the effect and ends at 1. The scaling joined by
    // With runs alongside the flight, not after it.
    return Tween::Sequence()
        .Then(MoveTo(view, raised, _offsetMoveUpTime).Eased(Ease::Linear))
        .Then(MoveAlong(view, _flightCurve.Between(start, centre, raised), _flyTime).Eased(Ease::Linear))
        .With(ScaleTo(view, {_finishFlyScale, _finishFlyScale}, _flyTime))
        .Then(ScaleTo(view, {_bumpDownScale, _bumpDownScale}, _bumpDownTime).Eased(Ease::Linear))
        .Then(Tween::Call(*this, [this] { _arrivalEffect->SetActive(true); }))
        .Then(ScaleTo(view, {_bumpUpScale, _bumpUpScale}, _bumpUpTime).Eased(BumpEaseType));
}

Tween RewardMaterialWindowController::PopUp(SceneObject& view) const {
    view.SetWorldPosition(_rewardCenterPoint->WorldPosition());
    view.SetLocalScale({0, 0});
    _arrivalEffect->SetActive(true);
    return Tween::Sequence().Then(
        ScaleTo(view, {_bumpUpScale, _bumpUpScale}, _bumpUpForNextItemTime).Eased(BumpForNextItemEaseType));
}

void RewardMaterialWindowController::OnClickSkipBttn() {
    // Completed and not killed: the entries that follow need the caption and the button.
    _rewardTxtAnimation.Complete();
    _showButtonsAnimation.Complete();
    OnClickCollectBttn();
}

void RewardMaterialWindowController::OnClickCollectBttn() {
    // With three entries the first two taps collect entries 0 and 1 and show the next. At the
    // third tap the index is 3, equal to the count, and the window closes instead.
    if (_nextContentIndex == CustomParams().EntryCount()) return FireClose();
    // Collected before its view is removed, because PositionOfEntry reads the view on screen.
    Collect(_nextContentIndex - 1);
    RemoveEntry();
    ShowNextEntry();
}

// Where one entry follows another, the icons start below it and leave the middle to the next.
Vec2 RewardMaterialWindowController::PositionOfEntry(int /*index*/) const {
    const SceneObject& view = _materialItem->Object();
    const bool hasSeveral = static_cast<const Params&>(*_params).EntryCount() > 1;
    return view.WorldPosition() - Vec2{0, hasSeveral ? view.Get<CanvasRect>()->WorldBounds().Height() : 0};
}

void RewardMaterialWindowController::OnCollected() {
    RemoveEntry();
    _rewardTxtAnimation.Kill();
    _showButtonsAnimation.Kill();
    if (CustomParams().OnClick) CustomParams().OnClick();
}

void RewardMaterialWindowController::RemoveEntry() {
    // The animation goes first, as it still works on the view that is destroyed next.
    _animation.Kill();
    _materialItem->Object().Destroy();
}

}  // namespace Ombrel::Tuppet
