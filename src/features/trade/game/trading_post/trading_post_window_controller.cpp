/*
 * Runs the row of cart buttons over the route map and ties sound, labels and the way back to the
 * window's opening and closing. The row is redrawn from the behaviour's data on each change of an
 * order's state, reusing the buttons it has. Taps go to the behaviour, and the selection follows
 * from its `OnCartClicked` event rather than from the button itself. Closing ends the
 * subscriptions and the music before it sends the commands that leave the location.
 */
#include "features/trade/game/trading_post/trading_post_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/commands/command_packs.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(CartItemBehaviour)
COMPONENT(CartViewController)
COMPONENT(CartButtonController)
COMPONENT(TradingPostWindowController)

// ---- A cart's button

void CartItemBehaviour::SetButtonView(const TradingPostOrder& order, std::function<void()> onClick) {
    const bool isAway = order.State == TradingPostOrder::OrderState::Ongoing;
    // Only a cart that awaits unloading gets its cargo read; in other states the list stays empty,
    // which hides the reward icon below.
    const ItemPairs cargo = order.State == TradingPostOrder::OrderState::AwaitingUnload ? order.Cargo() : ItemPairs();
    // The listener is replaced, not added: this runs again on every redraw, and one tap would
    // otherwise call the behaviour several times.
    button->SetOnlyListener(std::move(onClick));
    // Needed because the button that offered the next cart is reused for that cart once it is
    // bought, and must lose its pale look and its plus.
    SetForSale(false);
    SetPlatform(isAway ? _bluePlatform : _greenPlatform);
    _timerImage->SetActive(isAway);
    _rewardImage->Object().Parent()->SetActive(!cargo.empty());
    if (!cargo.empty()) _rewardImage->SetSprite(_descriptions.IconOf(cargo.front().first, "items"));
}

void CartItemBehaviour::SetButtonToBuy(std::function<void()> onClick) {
    button->SetOnlyListener(std::move(onClick));
    SetForSale(true);
    _timerImage->SetActive(false);
    _rewardImage->Object().Parent()->SetActive(false);
}

void CartItemBehaviour::SetForSale(bool isForSale) {
    const Color color = isForSale ? _transparentColor : Color{1, 1, 1, 1};
    activePlatform->SetColor(color);
    _cartCentralImage->SetColor(color);
    _plusImage->SetActive(isForSale);
}

void CartItemBehaviour::SetPlatform(const PlatformSet& platform) {
    activePlatform->SetSprite(platform.ActivePlatform);
    deActivePlatform->SetSprite(platform.InactivePlatform);
}

void CartItemBehaviour::SetSelected(bool isSelected) {
    activePlatform->Object().SetActive(isSelected);
    deActivePlatform->Object().SetActive(!isSelected);
}

// ---- The row

void CartViewController::OnCreate() {
    Keep(_cartsButton->Clicked.On([this] { SetAway(!_isAway); }));
    // Taken before the row first moves. Both ends of the slide are reckoned from it, so repeated
    // toggling can't make the row drift.
    _initialX = _cartsPanel->Object().LocalPosition().X;
    ShowArrow();
}

void CartViewController::SetAway(bool isAway) {
    constexpr float Clearance = 100;
    _isAway = isAway;
    ShowArrow();
    _panelOpening.Kill();
    // The row goes left by its own width and the clearance: from 0 with a width of 600 it goes to
    // -700.
    const float x = isAway ? _initialX - _cartsPanel->Size().X - Clearance : _initialX;
    _panelOpening =
        MoveXTo(_cartsPanel->Object(), x, _animationSpeed).Eased(isAway ? Ease::InBack : Ease::OutBack).Play();
}

void CartViewController::ShowArrow() {
    _imageOriginal->SetActive(_isAway);
    _imageFlipped->SetActive(!_isAway);
}

void CartButtonController::SetupCarts(TradingPostUnitBehaviour& behaviour) {
    _unitBehaviour = behaviour;
    // Ends what an earlier call subscribed to, so a second opening doesn't handle each event
    // twice.
    _subscriptions.Clear();
    _subscriptions += behaviour.OnOrderStateChanged.On([this] { ShowCarts(); });
    _subscriptions += behaviour.OnCartClicked.On([this](int index) {
        _sound->PlaySound(SFX::UI().Trail.CarriageChooseSelect);
        CallSelectView(index);
    });

    // Buttons of an earlier opening go first, so that `ShowCarts` makes the whole row afresh.
    for (const auto& item : std::exchange(_customerItems, {})) item->Object().Destroy();
    ShowCarts();
    _cartViewController->EnableButton(true);
}

void CartButtonController::ShowCarts() {
    const TradingPostUnitScheme& data = _unitBehaviour->Data();
    const int bought = data.BoughtCarts();
    // One more button while there is still a cart to buy: with 4 carts in the settings, 2 bought
    // give 3 buttons, and 4 bought give 4.
    const int count = bought + (bought < std::ssize(_unitBehaviour->Settings().Carts) ? 1 : 0);

    for (int index = 0; index < count; ++index) {
        // The index rises by one from 0, so a missing button is always the next to append, and the
        // access below stays within the list.
        if (index == std::ssize(_customerItems)) {
            SceneObject& made = CopyOf(_customerItemPrefab->Object(), *_customerItemsParent, true);
            made.SetName(index < bought ? Format("Cart {0}", index) : "Cart To Buy");
            _customerItems.emplace_back(made.Get<CartItemBehaviour>());
        }
        CartItemBehaviour& item = *_customerItems[index];
        if (index < bought)
            item.SetButtonView(*data.Orders.at(index), [this, index] { _unitBehaviour->CallOnCartClick(index); });
        else
            item.SetButtonToBuy([this, index] { _unitBehaviour->OnBuyNewCartClick(index); });
    }
}

void CartButtonController::CallSelectView(int index) {
    // Every button is set, so the former choice is cleared too; an index outside the row leaves
    // none selected.
    for (int i = 0; i < std::ssize(_customerItems); ++i) _customerItems[i]->SetSelected(i == index);
}

// ---- The window

void TradingPostWindowController::BeforeOpenHook() {
    _cartButtonController->SetupCarts(*CustomParams().TradingPostUnitBehaviour);
    _audioSource = _soundAdapter->PlaySound(_sfxMusicKey, {.IsLoop = true});
}

void TradingPostWindowController::AfterOpenHook() {
    _locationUnitsUILabelsController->StartObserve();
    UpdateLabelsLayout();
    KeepWhileOpen(CustomParams().TradingPostUnitBehaviour->OnOrderStateChanged.On([this] { UpdateLabelsLayout(); }));
}

void TradingPostWindowController::UpdateLabelsLayout() {
    const int buttons = CustomParams().TradingPostUnitBehaviour->Data().BoughtCarts() + 1;
    _locationUnitsUILabelsController->SetBottomLayoutAnchors(buttons);
}

// The back key and the closing signals do not come through `FireClose`.
void TradingPostWindowController::BeforeCloseHook() {
    _locationUnitsUILabelsController->StopObserve();
    _cartButtonController->BeforeClose();
    // The looping voice is kept from the opening for this stop, and forgotten here so that a
    // closed window holds no stopped voice.
    _soundAdapter->StopSFXSound(std::exchange(_audioSource, nullptr));

    _signals->Fire(CloseWindowSignal{OrderViewWindowParams::WindowName});
    // The reference is checked first; without a behaviour there is no command pack to build, and
    // only the order window's closing signal is sent.
    if (const auto& behaviour = CustomParams().TradingPostUnitBehaviour)
        _signals->Fire(RegisterCommandSignal{behaviour->BuildCloseLocationCommandPack()});
}

}  // namespace Ombrel::Tuppet
