/*
 * Draws a single reward of the pass, either as a cell of the track or as the next key reward, and
 * explains it in a hint when clicked. For a cell, `Setup` works out whether the reward is taken,
 * locked or available, then passes this on to its picture, panels, alerts and lock. `Collect`
 * takes the reward through the observer and then calls back to the page, which sets up the cells
 * again. Both kinds share one helper that chooses pictures and hint texts by the id.
 */
#include "features/event_windows/game/trail_pass/trail_pass_reward_item.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/i_base_item_provider.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "features/economy/game/rewards/reward_material_windows.h"
#include "hud/game/hud_hints.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(TrailPassRewardItem)
COMPONENT(TrailPassKeyRewardElement)

// ---- Pictures

SpriteRef TrailPassRewardPictures::Of(const std::string& id) const {
    // The random collection item is tested by name, as it stands for an item not yet drawn. What
    // is neither that nor a material is treated as a unit.
    const bool isItem = id == TrailPassReward::CollectionItemRandom || _items->IsMaterial(id);
    const std::string_view atlas = isItem ? "items" : "units";
    // Only some have a picture for the pass.
    if (SpriteRef own = _sprites->Find(Format("{0}/{1}_trailpass", atlas, id))) return own;
    // The fallback key depends on the kind: a unit `barn` is sought as `barn_preview` among the
    // units, an item under its bare id among the items.
    return _atlases->GetSprite(isItem ? id : id + "_preview", atlas);
}

TrailPassRewardHintParam TrailPassRewardPictures::HintOf(const std::string& id, Vec2 position) const {
    TrailPassRewardHintParam hint;
    hint.Id = id;
    hint.SpawnPosition = position;
    if (id == TrailPassReward::CollectionItemRandom) {
        hint.TitleText = "trail_pass:collection:title";
        hint.DescriptionText = "trail_pass:collection:about";
    } else if (_items->IsMaterial(id)) {
        hint.TitleText = _items->GetTitle(id);
        hint.DescriptionText = _items->GetDescription(id);
    } else {
        const DescriptionUnitHintParam unit = _descriptions.OfUnit(id, position);
        hint.TitleText = unit.TitleText;
        hint.DescriptionText = unit.DescriptionText;
        // Only units carry a picture into the hint, with a fixed count of 1.
        hint.Item = {Of(id), "1"};
    }
    return hint;
}

TrailPassRewardHintParam TrailPassRewardPictures::HintOfTreasure(Vec2 position) {
    TrailPassRewardHintParam hint;
    hint.SpawnPosition = position;
    hint.TitleText = "trail_pass:last_reward";
    hint.DescriptionText = "trail_pass:last_reward:about";
    return hint;
}

std::string TrailPassRewardPictures::CountText(const ItemPair& item) {
    return RewardMaterialWindowController::GetCountString(item.first, item.second);
}

// ---- A cell of the track

void TrailPassRewardItem::OnCreate() {
    Keep(_collectButton->Clicked.On([this] { Collect(); }));
    Keep(_bodyButton->Clicked.On([this] { ShowTip(); }));
}

std::string TrailPassRewardItem::Key() const {
    // The collect button is shown only for an available reward, so cells ready to be taken answer
    // to one common key and the others to their index.
    return _collectButton->Object().IsActiveInScene() ? "ReadyReward" : std::to_string(_rewardIndex);
}

std::string TrailPassRewardItem::AlertTag() const {
    return Format("trail_pass_{0}_{1}", _gold ? "gold" : "free", _rewardIndex);
}

void TrailPassRewardItem::Setup(RunningEvent run, int index, CollectCallback collect) {
    _calendarId = run.CalendarId;
    _rewardIndex = index;
    _collect = std::move(collect);
    _reward.emplace(_passes->Content().At(run.EventId).Config.Rewards.at(index), _gold);

    const TrailpassEventPublicDataProvider& provider = _observer->DataProvider();
    const RewardState taken = provider.GetScheme(run.CalendarId).RewardsStates.GetOr(index);
    _lockByGold = _gold && !_observer->IsTrailPassPurchased();
    // Either reason is enough. A gold cell at level 2 stays locked with 5 levels earned until the
    // pass is bought; a free cell there is open.
    const bool isLocked = _lockByGold || provider.GetEarnedRewardIndex(run) < index;
    const bool isTaken = _gold ? taken.IsGoldRewardTaken : taken.IsFreeRewardTaken;
    // Taken wins over locked, so a reward once taken does not fall back to the locked look.
    const State state = isTaken ? State::Taken : isLocked ? State::Locked : State::Available;

    // Must come before the big picture is set, because it fills in the `_rewardItemId` used in
    // that key.
    ShowContent(*_reward, run.CalendarId, isTaken);
    if (_bigSpriteIcon)
        _bigSpriteIcon->SetSpriteKey(
            Format("BigSprites/battle_pass/{0}_{1}.png", _rewardItemId, isTaken ? "open" : "close"), true);
    ShowState(state, isLocked);
}

void TrailPassRewardItem::ShowContent(const TrailPassReward& reward, int id, bool isTaken) {
    // An item of the museum is only drawn when it is given.
    _shownItems =
        reward.IsRandomCollectionItem() ? ItemPairs{reward.Item} : _rewards->ItemsOf(reward, id, _rewardIndex);
    // Only a reward still to be taken goes through the ledger; a taken one shows its items as they
    // are listed.
    if (!isTaken) _shownItems = _ledger->WonNow(_shownItems);
    // Stops before `front` is read from an empty list. The cell keeps its former picture, and
    // `ShowTip` does nothing while the list is empty.
    if (_shownItems.empty()) return Log::Error("Level {0} of the trail pass gives nothing", _rewardIndex);
    const ItemPair& first = _shownItems.front();
    // The last reward goes by its template's name if it has one, and otherwise by its first item,
    // like the other cells.
    _rewardItemId = _isLastReward && !reward.Template.empty() ? reward.Template : first.first;

    // Several items are shown as one chest without a count, since no single number would fit them.
    const bool isChest = _shownItems.size() > 1;
    const SpriteRef picture = isChest ? _pictures.ChestOf(reward.Template) : _pictures.Of(first.first);
    // Both icons get the same picture, because `ShowState` decides later which panel is seen.
    // Either may be missing.
    for (const Ref<Image>& icon : {_minIcon, _maxIcon})
        if (icon) icon->SetSprite(picture);
    for (const Ref<Label>& count : {_minCount, _maxCount})
        if (count) count->SetText(isChest ? "" : TrailPassRewardPictures::CountText(first));
    const bool isBuilding = !reward.IsRandomCollectionItem() && !_items->IsMaterial(first.first);
    if (_specialItemBackground) _specialItemBackground->SetActive(isBuilding);
}

void TrailPassRewardItem::ShowState(State state, bool isLocked) {
    const bool isAvailable = state == State::Available, isTaken = state == State::Taken;
    _collectButton->Object().SetActive(isAvailable);
    _collectedCheck->SetActive(isTaken);
    _lockIcon->SetActive(isLocked);
    // The last reward glows until it is taken, even while it is locked.
    _glow->SetActive(isAvailable || (_isLastReward && !isTaken));
    if (_description) _description->SetActive(!isAvailable);
    // The two panels exclude each other: the small one for an available or taken reward, the large
    // one for a locked one.
    if (_minPanel) _minPanel->SetActive(isAvailable || isTaken);
    if (_maxPanel) _maxPanel->SetActive(!isAvailable && !isTaken);
    _canvasGroup->SetAlpha(isTaken ? 0.7f : 1);

    if (isAvailable && _alertsGroup) _alertsGroup->Setup({AlertTag()});
    if (isAvailable) {
        // This runs at every redraw, so the alert with this tag is ended before it is raised
        // again.
        _signals->Fire(EndOfAlerts({AlertTag()}));
        _signals->Fire(LastingAlert({AlertTag()}));
    }
    // All cells are drawn anew after each reward, but a lock opens only once.
    const bool opens = isAvailable && _state != State::Available;
    // Stored only after `opens` was worked out from the former state. The other way round, no lock
    // would ever open.
    _state = state;
    if (!_lockSkeleton) return;
    if (opens) return OpenLock();
    // An available cell that was already open is left alone, so a redraw does not cut short a lock
    // that is still opening.
    if (!isAvailable) _lockSkeleton->Object().SetActive(false);
}

void TrailPassRewardItem::OpenLock() {
    _lockSkeleton->Object().SetActive(true);
    _lockSkeleton->ClearTracks();
    // If the skeleton has no such clip the wait is zero, and the lock is simply hidden.
    const float seconds = _lockSkeleton->SecondsOf("open_small_window").value_or(0);
    _lockSkeleton->Play("open_small_window", {.Loops = false});
    Tween::Wait(seconds).BoundTo(*this).OnComplete([this] { _lockSkeleton->Object().SetActive(false); }).Play();
}

void TrailPassRewardItem::Collect() {
    // The end of the season gives what was not taken, also while its window is still there.
    if (_state != State::Available || _observer->GetRunningEvent().CalendarId != _calendarId) return;
    constexpr int IndexOfTheGreatBuilding = 30;
    // The place from which the items come: the large icon if the cell has one, else the cell
    // itself.
    const SceneObject& source = _maxIcon ? _maxIcon->Object() : Object();
    // Has to come before the callback, because the page draws from the state that this changes.
    const ItemPairs items = _observer->TakeReward(_rewardIndex, _gold, source.WorldPosition());
    const bool isBuilding = !items.empty() && !_items->IsMaterial(items.front().first);
    // It draws this cell anew.
    const std::string alertTag = AlertTag();
    // A copy is called, since the redraw runs `Setup` on this cell and replaces `_collect` while
    // the callback is still at work.
    if (const CollectCallback collect = _collect) collect(_rewardIndex);

    _signals->Fire(EndOfAlerts({alertTag}));
    // Only reward 30, and only if its first item is a building, goes on to raise the storage
    // alert.
    if (!isBuilding || _rewardIndex != IndexOfTheGreatBuilding) return;
    _signals->Fire(LastingAlert({"NewUnit", "Storage"}));
}

void TrailPassRewardItem::BumpIcon() {
    // Each icon present grows to 1.2 times its size and back, 0.2 seconds each way.
    for (const Ref<Image>& icon : {_minIcon, _maxIcon}) {
        if (!icon) continue;
        SceneObject& object = icon->Object();
        Tween::Sequence()
            .Then(ScaleTo(object, {1.2f, 1.2f}, 0.2f))
            .Then(ScaleTo(object, {1, 1}, 0.2f))
            .After(0.1f)
            .Play();
    }
}

void TrailPassRewardItem::ShowTip() {
    if (_shownItems.empty()) return;
    BumpIcon();
    const Vec2 position = _hintPoint->WorldPosition();
    // A chest lists its contents in one kind of hint; a single item gets a hint of its own that
    // also tells what it is locked by.
    if (_shownItems.size() > 1) {
        RenovationRewardHintParam contents;
        contents.SpawnPosition = position;
        contents.Reward = _shownItems;
        return _signals->Fire(HintCloudSignal{.HintCloudId = DiscoPartyRewardHint::HintCloudId,
                                              .Param = contents,
                                              .InstanceTargetId = Object().Id(),
                                              .IsGuiHint = true,
                                              .CloseOnStartTouch = true});
    }
    TrailPassRewardHintParam hint = _pictures.HintOf(_shownItems.front().first, position);
    hint.LockByGold = _lockByGold;
    hint.LockByRewardIndex = _rewardIndex;
    _signals->Fire(HintCloudSignal{.HintCloudId = "BattlePassRewardHint",
                                   .Param = hint,
                                   .InstanceTargetId = Object().Id(),
                                   .IsGuiHint = true,
                                   .CloseOnStartTouch = true});
}

// ---- The next key reward

void TrailPassKeyRewardElement::OnCreate() {
    Keep(_podiumRewardButton->Clicked.On([this] { ShowTip(); }));
}

void TrailPassKeyRewardElement::Refresh() {
    // An empty id means that no key reward was found. The search below, the container and
    // `ShowTip` all go by it, so an old id must not linger.
    _rewardItemId.clear();
    const RunningEvent run = _observer->GetRunningEvent();
    const TrailPassPublicScheme* pass = _passes->Find(run.EventId);
    // Without a pass the count is 0, so the search does not run and the container is hidden.
    const int levelCount = pass ? static_cast<int>(pass->Config.Rewards.size()) : 0;
    const int earned = pass ? _observer->DataProvider().GetEarnedRewardIndex(run) : 0;
    // Looks beyond the earned level, free side before gold. With 4 earned and key rewards at gold
    // 7 and free 9, it stops at gold 7. The inner `break` leaves only the pair of sides; the
    // filled id ends the outer loop.
    for (int index = earned + 1; index < levelCount && _rewardItemId.empty(); ++index) {
        for (const bool isGold : {false, true}) {
            const TrailPassReward reward(pass->Config.Rewards[index], isGold);
            if (!reward.IsKeyLevel) continue;
            const ItemPairs items = reward.IsRandomCollectionItem() ? ItemPairs{reward.Item}
                                                                    : _rewards->ItemsOf(reward, run.CalendarId, index);
            if (items.empty()) continue;
            _rewardItemId = _ledger->WonNow(items).front().first;
            _rewardIndex = index;
            _isGold = isGold;
            break;
        }
    }

    _keyRewardContainer->SetActive(!_rewardItemId.empty());
    if (_rewardItemId.empty()) return;
    // With 31 levels this is index 30, where the treasure takes the place of the icon.
    _isLastReward = _rewardIndex == levelCount - 1;
    _treasure->SetActive(_isLastReward);
    _goldPlate->SetActive(_isGold);
    _keyRewardIcon->Object().SetActive(!_isLastReward);
    _keyRewardIcon->SetSprite(_pictures.Of(_rewardItemId));
    _rewardIndexText->SetText(std::to_string(_rewardIndex));
}

void TrailPassKeyRewardElement::ShowTip() {
    if (_rewardItemId.empty()) return;
    const Vec2 position = _podiumRewardPoint->WorldPosition();
    TrailPassRewardHintParam hint =
        _isLastReward ? TrailPassRewardPictures::HintOfTreasure(position) : _pictures.HintOf(_rewardItemId, position);
    // Asked at the click and not in `Refresh`, so a purchase made in between already counts.
    hint.LockByGold = _isGold && !_observer->IsTrailPassPurchased();
    hint.LockByRewardIndex = _rewardIndex;
    _signals->Fire(HintCloudSignal{"BattlePassRewardHint", hint, Object().Id()});
}

}  // namespace Ombrel::Tuppet
