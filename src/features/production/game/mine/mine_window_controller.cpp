/*
 * Runs one visit to a mine's window: a tool item for each order, a drop that pays and starts the
 * digging, ore icons that fly out, and the collection of the reward. A drop goes through
 * OnDragFinish to StartMining, whose DigAsync throws the icons, waits for them and collects. The
 * mine keeps the order and its reward, and whether it is free decides if anything is left to
 * collect, while _digging holds the running show. Dropping another tool or closing the window
 * clears _digging first and collects afterwards, so the coroutine doesn't go on with icons that
 * are being destroyed.
 */
#include "features/production/game/mine/mine_window_controller.h"

#include <charconv>

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {
namespace {

// Shared by the icons' tweens and the wait in DigAsync. That wait starts after the last icon has
// been thrown, so a shorter one would collect ore in mid-air.
constexpr float FlightSeconds = 1.2f;

}  // namespace

COMPONENT(MineWindowController)

HoverComponent* MineWindowController::GetCraftHoverComponent(std::string_view orderId) const {
    return draggableScrollView->GetItemObject(orderId);
}

// Needs a mine and throws without one. The items are created before RefreshItems, which walks the
// _tools that CreateItem fills.
void MineWindowController::BeforeOpenHook() {
    if (!Mine()) throw std::logic_error("The window has no mine");
    for (const MiningOrder& order : Mine()->GetOrdersSchemes()) CreateItem(order);
    RefreshItems();
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { RefreshItems(); }));
    _infoPanel->Initialize(*Mine());
    _windowSound = _soundAdapter->PlaySound(SFX::UI().Mine.MineOpen);
    _mineAnimation->ShowGreenLamp();
}

void MineWindowController::AfterOpenHook() {
    draggableScrollView->SetActive(true);
    // A mine that isn't free here still holds an order from before, so its digging is played from
    // the start and ends in the usual collection.
    if (Mine() && !Mine()->IsFree()) _digging.Start(DigAsync(Mine()->GetMineSlot()));
}

void MineWindowController::BeforeCloseHook() {
    draggableScrollView->SetActive(false);
    if (_windowSound) _soundAdapter->FadeSoundVolume(_windowSound, 0.5f, true);
    // Before CollectReward, so that the coroutine can't throw or collect anything more while the
    // window closes.
    _digging.Clear();
    CollectReward();
    _effectsParent->DestroyChildren();
}

void MineWindowController::AfterCloseHook() {
    draggableScrollView->RemoveAllItems();
    // The entries refer to items that have just been removed; the next opening fills the list
    // again.
    _tools.clear();
    if (Mine()) Mine()->WindowClosed();
}

// ---- The tools

void MineWindowController::CreateItem(const MiningOrder& order) {
    SceneObject& view = draggableScrollView->AddItemToScroll(
        true,
        {.OnTouchDown = [this, id = order.Id] { _infoPanel->SetupView(id); },
         .OnDrag = [this](HoverComponent& item, Vec2) { _mineAnimation->SetOver(item.InDroptargetRect); },
         .OnDragFinish = [this, order](HoverComponent& item,
                                       bool isTaken) { OnDragFinish(order, item.InDroptargetRect && !isTaken); }});
    view.SetName(order.Id);
    // Just the first required item is shown and counted as the tool. at(0) throws for an order
    // that requires nothing.
    const auto& [item, tool] = _tools.emplace_back(view.Get<MineDraggableItem>(), order.Required.at(0));
    item->SetupMaterial(tool.first);
}

void MineWindowController::RefreshItems() {
    for (const auto& [item, tool] : _tools) item->SetupCount(tool.second, _stock->TotalCount(tool.first));
}

// The hover state is reset even for a drop that misses. A running digging is ended and its reward
// collected before the stock is checked and the new order paid.
void MineWindowController::OnDragFinish(const MiningOrder& order, bool isInside) {
    _mineAnimation->SetOver(false);
    if (!isInside || State() != WindowStatesEnum::Opened || !Mine()) return;
    if (!Mine()->IsFree()) EndDigging();
    // Before a missing tool is sold, which takes room itself until it is used.
    if (!_gameManager->IsTutorialState() && _capacity->IsStockFull()) {
        _signals->Fire(ShotFlyTextSignal{"storage_full", _flyTextPoint->WorldPosition()});
        return _worker->Worry();
    }
    // Tells the till whether the order may still start: false once the window is closed, the mine
    // is gone or another order occupies it.
    const auto isFree = [self = Ref(this)] {
        return self && self->State() != WindowStatesEnum::Closed && self->Mine() && self->Mine()->IsFree();
    };
    if (_till->CanPay(order.Required, {[this, order] { StartMining(order); }, isFree})) StartMining(order);
}

void MineWindowController::StartMining(const MiningOrder& order) {
    // The mine may refuse the order, and then there is no sound, no digging and no ActionDone.
    if (!Mine() || !Mine()->StartMining(order.Id)) return;
    PlayToolSound(order.Required.front().first);
    _soundAdapter->PlaySound(SFX::UI().Mine.StartPerformingAction);
    _digging.Start(DigAsync(Mine()->GetMineSlot()));
    ActionDone.Fire();
}

void MineWindowController::PlayToolSound(std::string_view toolId) {
    const auto& sounds = SFX::UI().Mine;
    const std::pair<std::string_view, std::string_view> table[] = {{"shovel", sounds.MineShovel},
                                                                   {"pickaxe", sounds.MinePick},
                                                                   {"dynamite", sounds.MineDynamite},
                                                                   {"hammer", sounds.MineHammer},
                                                                   {"axe", sounds.MineAxe}};
    for (const auto& [tool, sound] : table)
        if (tool == toolId) _soundAdapter->PlaySound(sound);
}

// ---- Digging

Task<> MineWindowController::DigAsync(MineSlotScheme slot) {
    // The slot is a parameter by value, so the coroutine has its own copy to read after each
    // co_await.
    _mineAnimation->ShowRedLamp();
    ShowDigEffect(slot.OrderScheme->Id);
    // Each kind lands somewhere in a lane of its own, so that none hides the count of another.
    float lane = 0;
    for (const ItemPair& ore : slot.Reward) {
        // With two kinds, the first lands between 0.2 and 0.3 of the width and the second between
        // 0.7 and 0.8.
        ThrowOut(ore, (lane++ + _random->Range(0.4f, 0.6f)) / static_cast<float>(slot.Reward.size()));
        co_await Delay(0.05);
    }
    co_await Delay(FlightSeconds);
    _soundAdapter->PlaySound(SFX::UI().Mine.FinishPerformingAction);
    _mineAnimation->ShowGreenLamp();
    _worker->Cheer();
    CollectReward();
}

// Whoever is in a hurry has the ore while it still flies, and digs on.
void MineWindowController::EndDigging() {
    _digging.Clear();
    _mineAnimation->ShowGreenLamp();
    CollectReward();
}

void MineWindowController::ShowDigEffect(std::string_view orderId) {
    int number = 0;
    // With five effects, "3" gives index 2 and "9" is clamped to index 4. An id without a leading
    // number leaves 0, which the clamp turns into the first effect.
    std::from_chars(orderId.data(), orderId.data() + orderId.size(), number);
    _effectsParent->DestroyChildren();
    CopyOf(*_digEffects[std::clamp(number, 1, static_cast<int>(_digEffects.size())) - 1], *_effectsParent, true);
}

void MineWindowController::ThrowOut(const ItemPair& ore, float across) {
    SceneObject& icon = CopyOf(_rewardTemplate->Object(), *_rewardParent, true);
    // CollectReward finds the icon by this name.
    icon.SetName(ore.first);
    auto& action = *icon.Get<DefaultRewardActionComponent>();
    action.SetupMaterial(ore.first, "items");
    action.SetCountText(ore.second);

    const Vec2 start = _rewardSpawnPoint->LocalPosition();
    // An offset from the target's position: with a width of 200, 0.25 gives -50 and 0.5 gives 0.
    const float aside = (across - 0.5f) * _rewardTarget->Size().X;
    const Vec2 end = _rewardTarget->Object().LocalPosition() + Vec2{aside, 0};
    const auto fly = [this, &icon, start, end](float share) {
        icon.SetLocalPosition(Lerp(start, end, share) + Vec2{0, _flyCurve.Evaluate(share) * _flyAmplitude});
    };
    fly(0);
    icon.SetLocalScale({0, 0});
    Tween::Over(&icon, FlightSeconds, fly).Eased(Ease::Linear).Play();
    ScaleTo(icon, {1, 1}, FlightSeconds).Eased(Ease::OutCubic).Play();
}

// Reached from the end of DigAsync, from EndDigging and at closing. A free mine is passed over, so
// a call with nothing to collect just clears the icons.
void MineWindowController::CollectReward() {
    const auto positionOf = [this](const std::string& itemId) {
        const SceneObject* icon = _rewardParent->FindBelow(itemId);
        // Ore whose icon hasn't been thrown yet gets the target's place instead.
        return (icon ? *icon : _rewardTarget->Object()).WorldPosition();
    };
    if (Mine() && !Mine()->IsFree()) Mine()->CollectReward(positionOf, _rewardTemplate);
    // After the mine has collected, since positionOf looks for the icons below this parent.
    _rewardParent->DestroyChildren();
}

}  // namespace Ombrel::Tuppet
