/*
 * Runs the parts of a mine's window: the panel for an order, the lamps, the ore cells and the cart
 * that hands out a reward. The cart points to a slot that it does not own and draws from it in
 * RefreshView. A tap and the end of PlayAnimation both collect through OnCartClick, which then
 * draws the cart again.
 */
#include "features/production/game/mine/mine_views.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/signals/hud_signals.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(MineDraggableItem)
COMPONENT(MineInfoController)
COMPONENT(MineAnimationController, ShowMiningAnimation, OnMiningStarted, HideLamps)
COMPONENT(MineInfoItem)
COMPONENT(MineSlotController, PlayAnimation)

void MineInfoController::SetupView(const std::string& orderId) {
    // Before Initialize, or for an unknown order, the panel keeps what it last showed.
    const MiningOrder* order = _mine ? _mine->FindOrder(orderId) : nullptr;
    if (!order) return;
    // at(0) throws on an empty list, so an order needs at least one main item and one required
    // item.
    const auto& [ore, count] = order->MainItems.at(0);
    _title->Localize(_items->GetTitle(order->Required.at(0).first));
    _mainProduct->Initialize(_atlases->GetSprite(ore, "items"), _boosterLayer.GetRewardCountForNow(count));
    _randomProduct->Initialize(_atlases->GetSprite("random_ore", "items"), order->randomItems);
}

void MineAnimationController::ShowLamp(bool isRed) {
    _isRed = isRed;
    _animator->SetFlag("Green", !isRed);
    _animator->SetFlag("Red", isRed);
}

void MineAnimationController::OnMiningStarted() {
    SetOver(false);
    _animator->SetFlag("Mining", false);
}

// Leaves _isRed as it was, so the last lamp lights again when the view is next enabled.
void MineAnimationController::HideLamps() {
    _animator->SetFlag("Green", false);
    _animator->SetFlag("Red", false);
}

void MineInfoItem::SetCount(int min, int max) {
    // Equal bounds give one number: 3 and 3 read as 3, while 2 and 5 read as 2-5.
    _count->SetText(min == max ? std::to_string(min) : Format("{0}-{1}", min, max));
    ShowLocked(false);
}

void MineInfoItem::SetLevel(int level) {
    _level->SetText(std::to_string(level));
    ShowLocked(true);
}

void MineInfoItem::ShowLocked(bool isLocked) {
    _image->SetGrey(isLocked);
    _levelLock->SetActive(isLocked);
    _level->Object().SetActive(isLocked);
    _count->Object().SetActive(!isLocked);
}

void MineSlotController::Setup(const MineSlotScheme& slot, std::function<void()> onCollect) {
    _slot = &slot;
    _onCollect = std::move(onCollect);
    // Being the only listener, it replaces the one from an earlier Setup, and a tap does not
    // collect twice.
    for (Button* button : {_cartButton.Get(), _rewardButton.Get()}) button->SetOnlyListener([this] { OnCartClick(); });
    RefreshView();
}

void MineSlotController::RefreshView() {
    const bool isLoaded = _slot && _slot->OrderScheme;
    _rewardParent->SetActive(isLoaded);
    _rewardButton->Object().SetActive(isLoaded);
    if (!isLoaded) return;

    const ItemPairs& reward = _slot->Reward;
    // Icons are added but not removed. After a reward of three, a reward of two reuses the first
    // two and hides the third below.
    while (_icons.size() < reward.size())
        _icons.push_back(CopyOf(_iconTemplate->Object(), *_rewardContainer).Get<DefaultRewardActionComponent>());
    for (std::size_t i = 0; i < _icons.size(); ++i) {
        _icons[i]->Object().SetActive(i < reward.size());
        if (i >= reward.size()) continue;
        _icons[i]->SetupMaterial(reward[i].first, "items");
        _icons[i]->SetCountText(reward[i].second);
    }
}

void MineSlotController::PlayAnimation() {
    // A second start in mid-dip would take the halfway place for the ore's home and leave it
    // there.
    if (_dip.IsPlaying()) return;
    SceneObject& ore = *_rewardContainer;
    ore.SetLocalScale({0, 0});
    ScaleTo(ore, {1, 1}, 0.5f).Play();
    // Both targets are read while the sequence is built, before the ore moves, so the second move
    // leads back to where it started.
    _dip = Tween::Sequence()
               .Then(MoveInWorldTo(ore, _cartButton->Object().WorldPosition(), 0.25f).Eased(Ease::InSine))
               .Then(MoveInWorldTo(ore, ore.WorldPosition(), 0.25f).Eased(Ease::OutSine))
               .Then(Tween::Call(this, [this] { OnCartClick(); }))
               .Play();
}

void MineSlotController::OnCartClick() {
    if (!_slot || !_slot->OrderScheme) return;
    // Without room the reward stays in the cart, and the flying text tells the player why.
    if (!_capacity->HasSpace(_slot->Reward)) {
        _signals->Fire(ShotFlyTextSignal{"storage_full", _rewardParent->WorldPosition()});
        return;
    }
    _onCollect();
    // The callback may have emptied the slot, so the view reads it again.
    RefreshView();
}

}  // namespace Ombrel::Tuppet
