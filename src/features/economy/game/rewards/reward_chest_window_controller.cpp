/*
 * Runs the chest window from the events of its box. BeforeOpenHook chooses between a plain row and
 * a paged list and makes a hidden icon for each entry at the spawn point; AfterOpenHook then
 * starts the box. The index in OnShowReward picks the icon from _rewardItemList, so that list has
 * to keep the order of the reward's entries. OnHideComplete, which follows a full show as well as
 * a skip, sets _isShown and brings in the buttons.
 */
#include "features/economy/game/rewards/reward_chest_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/game/currency_name.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

/// Money comes out of a chest in heaps.
void ShowHeap(MaterialItemBehaviour& view, const std::string& id) {
    if (CurrencyName::IsCurrencySoftOrHard(id)) view.SetPicture("a_lot_of_" + id, "items");
}

}  // namespace

COMPONENT(RewardItem)
COMPONENT(RewardChestWindowController, OnClickCollectBttn, OnClickDoubleBttn, OnSkipAnim)

void RewardItem::UpdateComponents() {
    const auto& [entry, isUnit] = UserData<Params>();
    _material->SetupMaterial(entry.first, isUnit ? "units" : "items");
    _material->SetupCountWithX(entry.second);
    ShowHeap(*_material, entry.first);
}

// ---- Opening

void RewardChestWindowController::Initialize() {
    _adsBridge.emplace();
    Keep(boxAnimator->OnBoxFlyBegin.On([this] { _soundAdapter->PlaySound(SFX::UI().Chest.ChestFly); }));
    Keep(boxAnimator->OnBoxOpeningBegin.On([this] { _soundAdapter->PlaySound(SFX::UI().Chest.ChestOpen); }));
    Keep(boxAnimator->OnShowReward.On([this](int index) { OnShowReward(index); }));
    Keep(boxAnimator->OnHideComplete.On([this] { OnBoxHideComplete(); }));
}

void RewardChestWindowController::BeforeOpenHook() {
    const Params& reward = CustomParams();
    // A custom offset above zero wins. Otherwise five entries stand 200 apart, and six are drawn
    // closer at 150.
    _itemWidth = reward.CustomItemOffset > 0 ? reward.CustomItemOffset : reward.EntryCount() <= 5 ? 200 : 150;
    _enableScrollReward = reward.EntryCount() > rewardsScroll->ViewCount();
    _isShown = _isAdRunning = false;

    ShowDecor();
    contentUpAnimationComponent->Object().SetActive(false);
    contentDownAnimationComponent->Object().SetActive(false);
    _finale->SetActive(false);
    _doubleBttn->SetActive(reward.HasAds && _adsBridge->CanShowAd());
    // A skip puts the icons at their places in the row, which mean nothing to the list, so a long
    // reward can't be skipped.
    _skipBttn->SetActive(!_enableScrollReward);
    MakeEntries();
    boxAnimator->SetChest(reward.SkinName);
}

void RewardChestWindowController::ShowDecor() {
    _title->Localize(CustomParams().TitleKey.empty() ? "reward:title" : CustomParams().TitleKey);
    _blur->SetActive(CustomParams().BackgroundWindowType == ChestRewardParam::BackgroundWindow::DefaultBlur);
    // Everything goes off first, because the previous opening may have shown the trimmings of
    // another mechanic.
    for (const MechanicDecor& decor : mechanicDecors)
        for (const auto& object : decor.DecorObjects) object->SetActive(false);

    const auto own = std::ranges::find(mechanicDecors, CustomParams().MechanickTag, &MechanicDecor::MechanicTag);
    if (own == mechanicDecors.end()) return;
    for (const auto& object : own->DecorObjects) object->SetActive(true);
}

void RewardChestWindowController::MakeEntries() {
    std::vector<RewardItem::Params> entries;
    for (int index = 0; index < CustomParams().EntryCount(); ++index) {
        // These bindings point into the vector and hold only until the next emplace_back, which
        // may move its elements.
        const auto& [entry, isUnit] = entries.emplace_back(CustomParams().Entry(index), CustomParams().IsUnit(index));
        MaterialItemBehaviour& view = MakeRewardEntry(*_sourceRewardItem, *_rewardsParent, entry, isUnit);
        ShowHeap(view, entry.first);
        view.Object().SetWorldPosition(_rewardsSpawnPoint->WorldPosition());
        view.Object().SetActive(false);
        _rewardItemList.push_back(view.Object());
    }

    rewardsScroll->Object().SetActive(_enableScrollReward);
    if (!_enableScrollReward) return;
    rewardsScroll->Row().SetData(entries);
    rewardsScroll->SetPaging(false);
    rewardsMask->SetAlpha(0);
}

void RewardChestWindowController::AfterOpenHook() {
    _soundAdapter->PlaySound(SFX::UI().Chest.RewardSound);
    boxAnimator->ShowRewards(CustomParams().EntryCount());
}

// ---- The show

void RewardChestWindowController::OnShowReward(int index) {
    SceneObject& view = *_rewardItemList.at(index);
    const float seconds = _enableScrollReward ? 0.6f : 1;
    view.SetLocalScale({1.5f, 1.5f});
    view.SetActive(true);
    _moves.push_back(ScaleTo(view, {1, 1}, seconds).Eased(Ease::OutCubic).Play());

    if (_enableScrollReward) return MoveIntoList(view, index);
    _moves.push_back(MoveTo(view, PlaceInRow(index), seconds).Eased(Ease::OutCubic).Play());
}

// An entry stands in for its cell until the show is over. Those beyond the first page vanish into the arrow.
void RewardChestWindowController::MoveIntoList(SceneObject& view, int index) {
    const auto moveTo = [&](Vec2 place) { return MoveTo(view, place, 0.6f).Eased(Ease::OutCubic); };
    if (index < rewardsScroll->ViewCount()) {
        // The cell sits under another parent than the icon, so its place goes through world
        // coordinates into those of _rewardsParent.
        const auto* cell = rewardsScroll->Row().GetItem(index)->Object().FindInChildren<MaterialItemBehaviour>();
        return _moves.push_back(moveTo(_rewardsParent->WorldToLocal(cell->Object().WorldPosition())).Play());
    }

    SceneObject& arrow = rewardsScroll->NextButton().Object();
    arrow.SetActive(true);
    const auto vanish = [&view, &arrow] {
        view.SetActive(false);
        PunchScale(arrow, {0.15f, 0.15f}, 0.2f).Eased(Ease::OutSine).Play();
    };
    _moves.push_back(
        moveTo(_rewardsParent->WorldToLocal(arrow.WorldPosition()) - Vec2{30, 0}).OnComplete(vanish).Play());
}

Vec2 RewardChestWindowController::PlaceInRow(int index) const {
    // The row is centred on RowShift. Three entries 200 apart have last = 2 and land at -270, -70
    // and 130.
    constexpr float RowShift = -70;
    const auto last = static_cast<float>(_rewardItemList.size() - 1);
    return {_itemWidth * (static_cast<float>(index) - last / 2) + RowShift, 0};
}

void RewardChestWindowController::OnSkipAnim() {
    // Once the box has reported its end, another skip would fire OnHideComplete again and start
    // the buttons' opening a second time.
    if (_isShown) return;
    boxAnimator->SkipAnimation();
    // The moves are killed before the icons are placed, or a running one would go on overwriting
    // position and scale. Icons that had not left the chest yet are switched on below like the
    // others.
    for (const Tween& move : std::exchange(_moves, {})) move.Kill();
    for (int index = 0; const auto& view : _rewardItemList) {
        view->SetLocalPosition(PlaceInRow(index++));
        view->SetLocalScale({1, 1});
        view->SetActive(true);
    }
}

void RewardChestWindowController::OnBoxHideComplete() {
    _isShown = true;
    if (_enableScrollReward) {
        // Icons and cells change places in one step, so no entry is seen twice or missing in
        // between.
        for (const auto& view : _rewardItemList) view->SetActive(false);
        rewardsMask->SetAlpha(1);
        rewardsScroll->SetPaging(true);
    }
    _skipBttn->SetActive(false);
    _finale->SetActive(true);
    OpeningTasks().Start(OpenAll({contentUpAnimationComponent, contentDownAnimationComponent}));
}

// ---- Collecting

void RewardChestWindowController::OnBackKey() {
    // Until the box has finished, the back key is swallowed.
    if (_isShown) BaseRewardChestWindowController::OnBackKey();
}

void RewardChestWindowController::OnClickCollectBttn() {
    if (!_isAdRunning) FireClose();
}

void RewardChestWindowController::OnClickDoubleBttn() {
    // The exchange tests and sets the flag at once, so a second tap is dropped until onOver clears
    // it. Collecting is blocked for the same time.
    if (std::exchange(_isAdRunning, true)) return;

    // The advert may outlast this opening, and still has to pay for this reward and no other.
    std::vector<Vec2> positions;
    // The positions are copied now, because AfterCloseHook destroys the icons and the advert may
    // end later than that.
    for (const auto& view : _rewardItemList) positions.push_back(view->WorldPosition());
    // The captured pointer keeps the reward alive and also serves as its identity: the window is
    // closed only if it still shows this very object, while the payment is made either way.
    const auto onWatched = [this, positions, reward = std::static_pointer_cast<Params>(_params)](const std::string&) {
        if (_params == reward) FireClose();
        GiveSecondTime(*reward, positions);
    };
    const auto onOver = [this] { _isAdRunning = false; };
    _adsBridge->ShowAd(onWatched, onOver, onOver);
}

// Needs one position for each entry, in the same order; at() throws if there are fewer.
void RewardChestWindowController::GiveSecondTime(const Params& reward, const std::vector<Vec2>& positions) {
    const std::string tag = reward.MechanickTag + "-AdsDubbled";
    for (int index = 0; index < reward.EntryCount(); ++index)
        _signals->Fire(RewardSignal(reward.Entry(index), tag).AddPosition(positions.at(index)));
}

void RewardChestWindowController::OnCollected() {
    boxAnimator->Stop();
    _moves.clear();
    // The icons are only hidden here. PositionOfEntry reads them from the list, which stays filled
    // until AfterCloseHook.
    for (const auto& view : _rewardItemList) view->SetActive(false);
}

void RewardChestWindowController::AfterCloseHook() {
    // The list is emptied along with the icons, since MakeEntries appends to it and leftovers
    // would shift the indices of the next opening.
    for (const auto& view : std::exchange(_rewardItemList, {})) view->Destroy();
}

}  // namespace Ombrel::Tuppet
