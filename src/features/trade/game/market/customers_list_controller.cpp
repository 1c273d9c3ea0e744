/*
 * Keeps one portrait for each market order and brings the chosen customer on stage with a figure
 * and a speech bubble. `SetupCustomers` fits the strip to the orders, `Choose` moves the
 * selection, and `ShowCurrentCustomer` starts the figure's task and then tells the window through
 * its callback. The order slots are shared with the market, which may refill them in place, so
 * each portrait remembers the id it was drawn for. `Initialize` has to set the callbacks before
 * anybody is chosen, since they are called unchecked.
 */
#include "features/trade/game/market/customers_list_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/messages/characters_public_model.h"
#include "core/engine/utility/lists.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {
namespace {

/// The customer with the advert is a small child, who has to be lifted to see over the counter.
constexpr Vec2 AdsCharacterPlace{0, 150};

}  // namespace

COMPONENT(CustomerItemBehaviour, OnButtonClick)
COMPONENT(CustomersListController)

void CustomerItemBehaviour::Initialize(SpriteRef portrait, Slot order,
                                       std::function<void(CustomerItemBehaviour&)> onClick, std::string phrase) {
    _portrait->SetSprite(std::move(portrait));
    // The id is copied because the slot is shared: when the market puts another order into it,
    // `_order->Id` changes and this number does not, which is what `IsOutdated()` detects. It must
    // be read before `order` is moved from.
    _shownOrderId = order->Id;
    _order = std::move(order);
    _onClickHandler = std::move(onClick);
    _phrase = std::move(phrase);
}

void CustomerItemBehaviour::SetOrderReady(bool isReady, bool isSkipped) {
    _isReady = isReady;
    const bool isAds = _order->IsAdsOrder;
    // A skipped order outranks an advert, and an advert outranks readiness. An advert whose goods
    // are in stock thus gets the advert sprite and no ready mark, though `Ready()` still returns
    // true for it.
    _backImage->SetSprite(isSkipped ? _skippedOrderSprite
                          : isAds   ? _adsOrderSprite
                          : isReady ? _readyOrderSprite
                                    : _notReadyOrderSprite);
    _readyMark->SetActive(isReady && !isSkipped && !isAds);
    _adsMark->SetActive(isAds);
}

void CustomerItemBehaviour::Select(bool isImmediate) {
    // Selecting the chosen portrait again does nothing, so a swell under way is not started anew.
    if (std::exchange(_selected, true)) return;
    const auto swell = [this](float scale, float seconds, Ease ease) {
        return ScaleTo(*_viewTransform, {scale, scale}, seconds).Eased(ease);
    };
    // Left unplayed here: `Reshape` joins it to the change of width and the rise, so that one
    // tween drives all three and can be killed or completed as a whole.
    const Tween scaling = Tween::Sequence()
                              .Then(swell(_stage1Scale, _scaleStage1TweenTime, _scaleStage1Ease))
                              .Then(swell(_selectedViewScale, _scaleStage2TweenTime, _scaleStag2Ease));
    Reshape(_selectedItemWidth, _selectedViewUpOffset, scaling, isImmediate);
}

void CustomerItemBehaviour::Deselect(bool isImmediate) {
    if (!std::exchange(_selected, false)) return;
    Reshape(_deselectedItemWidth, 0, ScaleTo(*_viewTransform, {1, 1}, _upTweenTime).Eased(Ease::OutBack), isImmediate);
}

void CustomerItemBehaviour::Reshape(float width, float height, Tween scaling, bool isImmediate) {
    CanvasRect& rect = Object().GetOrAdd<CanvasRect>();
    const auto widthOf = [](const CanvasRect& each) { return each.Size().X; };
    // The old motion goes first, or two tweens would write to the same width, height and scale
    // when the choice changes quickly.
    _reshaping.Kill();
    _reshaping = Tween::Sequence()
                     .Then(TweenOf(rect, widthOf, &CanvasRect::SetWidth, width, _sizeTweenTime).Eased(Ease::Linear))
                     .With(MoveYTo(*_viewTransform, height, _upTweenTime).Eased(Ease::OutBack))
                     .With(std::move(scaling))
                     .Play();
    if (!isImmediate) return;
    _reshaping.Complete();
    // Completing the tween sets the final width, but the neighbours have to move too. Applying the
    // parent's layout now puts the whole strip in place within this frame.
    LayoutRule::ApplyNow(*Object().Parent());
}

// ---- The strip

void CustomersListController::SetupCustomers(const SharedList<OpenedMarketOrder>& orders) {
    // Portraits are reused, so the former choice may be the very one chosen next. Without this
    // reset `Choose` would return early and the new order would not be shown.
    _currentCustomer = nullptr;
    _bubbleTween.Kill();
    _messageBubble->SetLocalScale({0, 0});

    // Only the difference is destroyed or copied: with 5 portraits and 3 orders the last 2 go,
    // with 3 portraits and 5 orders 2 are added.
    for (; _customerItems.size() > orders.size(); _customerItems.pop_back()) _customerItems.back()->Object().Destroy();
    while (_customerItems.size() < orders.size()) {
        SceneObject& view = CopyOf(_cusomerItemPrefab->Object(), *_customerItemsParent, true);
        view.SetName(Format("Customer {0}", _customerItems.size()));
        _customerItems.emplace_back(view.Get<CustomerItemBehaviour>());
    }

    for (std::size_t index = 0; index < orders.size(); ++index) {
        SetupItem(*_customerItems[index], orders[index]);
        _customerItems[index]->Object().MoveToFront();
    }
    // Only the standing in the strip changes, not the vector. Orders A, advert, B are seen as A,
    // B, advert, while `_customerItems` keeps the advert in the middle, in step with `orders`.
    for (const auto& item : _customerItems)
        if (item->Order()->IsAdsOrder) item->Object().MoveToFront();
}

// Draws a random phrase for an order that is not held, so a second call for the same order may
// change the words. `order` may be a reference to the item's own slot; `Initialize` takes its copy
// by value before it assigns. `SetOrderReady` comes last because it reads the slot stored there.
void CustomersListController::SetupItem(CustomerItemBehaviour& item, const Slot& order) {
    const bool isHeld = order->IsHeld();
    item.Initialize(
        _atlases->GetSprite(isHeld ? "blue_timer" : order->Character, "ui_icons"), order,
        [this](CustomerItemBehaviour& tapped) { OnCustomerClick(tapped); }, isHeld ? "" : DrawPhrase(order->Character));
    item.SetOrderReady(_stock->HasItems(order->Required()), isHeld);
}

std::string CustomersListController::DrawPhrase(const std::string& character) const {
    const CharacterPublicScheme* entry = _characters->Content().Find(character);
    if (entry && !entry->MarketTips.empty()) return GetRandomElement(*_random, entry->MarketTips);
    Log::Error("Character {0} have no market phrases", character);
    return "";
}

void CustomersListController::RefreshReadyStatus() {
    for (const auto& item : _customerItems) {
        const bool wasReady = item->Ready();
        // The chosen portrait is left as it is, because its figure and bubble still belong to the
        // old order. `ReinitializeCurrentCustomer` replaces all of them together.
        if (item->IsOutdated() && item != _currentCustomer) SetupItem(*item, item->Order());
        item->SetOrderReady(_stock->HasItems(item->Order()->Required()), item->Order()->IsHeld());
        // Only a change of readiness touches the animation; otherwise each refresh would start it
        // again.
        if (item == _currentCustomer && item->Ready() != wasReady) ShowMood();
    }
}

CustomerItemBehaviour* CustomersListController::FirstReadyCustomer() const {
    for (const auto& item : _customerItems) {
        const OpenedMarketOrder& order = *item->Order();
        // Nobody stands there yet, so nothing is wanted.
        if (!order.IsAdsOrder && !order.IsHeld() && _stock->HasItems(order.Required())) return item.Get();
    }
    return nullptr;
}

void CustomersListController::SelectFirstCustomer() {
    if (_customerItems.empty()) return;
    CustomerItemBehaviour* ready = FirstReadyCustomer();
    Choose(ready ? *ready : *_customerItems.front(), true);
}

void CustomersListController::TrySelectNextCustomerWithReadyOrder() {
    // With nobody ready the choice stays, and if the first ready one is already chosen, `Choose`
    // returns at once.
    if (CustomerItemBehaviour* ready = FirstReadyCustomer()) Choose(*ready, false);
}

void CustomersListController::Choose(CustomerItemBehaviour& item, bool isImmediate) {
    if (_currentCustomer.Get() == &item) return;
    for (const auto& each : _customerItems)
        each.Get() == &item ? each->Select(isImmediate) : each->Deselect(isImmediate);
    _currentCustomer = item;
    // The market ends the waits that are over, also while the window is open.
    if (item.IsOutdated()) SetupItem(item, item.Order());
    ShowCurrentCustomer();
}

// Needs a chosen customer, as the pointer is not checked. It goes past `Choose`, which would
// ignore the portrait already selected.
void CustomersListController::ReinitializeCurrentCustomer() {
    SetupItem(*_currentCustomer, CurrentOrder());
    ShowCurrentCustomer();
}

void CustomersListController::ShowCurrentCustomer() {
    _appearance.Clear();
    _appearance.Start(RefreshCharacter());
    _onCurrentCustomerChange();
}

// Follows the portrait late in each frame, because the strip shifts while widths are changing.
// Only X is taken over; the arrow keeps its own height.
void CustomersListController::OnLateUpdate() {
    if (!_currentCustomer) return;
    _arrowTransform->SetWorldPosition(
        {_currentCustomer->Object().WorldPosition().X, _arrowTransform->WorldPosition().Y});
}

void CustomersListController::OnClose() {
    // The task is stopped before the figure is released, or it could still fetch a new one for a
    // closed window.
    _appearance.Clear();
    ReleaseCharacter();
    _currentCustomer = nullptr;
}

// ---- The figure and its words

Task<> CustomersListController::RefreshCharacter() {
    // This copy of the pointer keeps the order alive through the waits below.
    const Slot order = CurrentOrder();
    if (order->State == OpenedMarketOrder::OrderState::Skipped) {
        if (_currentCharacter) _currentCharacter->PlayAnimation("Sad");
        MessageBubbleOut();
        co_return co_await ShrinkCharacter();
    }

    // Speaks in a task of its own, so the bubble changes while the figures do. Both belong to
    // `_appearance`, and the next choice ends them together.
    _appearance.Start(Say(_currentCustomer->Phrase()));
    // The old figure must be back in the pool before `_currentCharacter` is overwritten, or its
    // index would be lost and it could not be released.
    co_await ShrinkCharacter();
    _currentCharacter = co_await _charactersPool->GetFreeUnit(order->Character);
    if (!_currentCharacter) co_return;

    _currentCharacter->Normalize(*_characterParent);
    SceneObject& figure = _currentCharacter->Object();
    figure.SetLocalPosition(order->IsAdsOrder ? AdsCharacterPlace : Vec2{0, 0});
    figure.SetLocalScale({0, 0});
    _characterTween = ScaleTo(figure, {1, 1}, 0.3f).Eased(Ease::OutBack).Play();
    ShowMood();
}

void CustomersListController::ShowMood() {
    if (!_currentCharacter || !_currentCustomer) return;
    _currentCustomer->Ready() ? _currentCharacter->PlayAnimation("Happy") : _currentCharacter->StopAnimation();
}

// Clearing comes first, so that a task still waiting for a figure or for the bubble cannot bring
// either back. The returned task covers the figure alone; the bubble shrinks without being waited
// for.
Task<> CustomersListController::HideCharacter() {
    _appearance.Clear();
    MessageBubbleOut();
    return ShrinkCharacter();
}

Task<> CustomersListController::ShrinkCharacter() {
    if (!_currentCharacter) co_return;
    _characterTween.Kill();
    _characterTween = ScaleTo(_currentCharacter->Object(), {0, 0}, 0.2f).Eased(Ease::InCubic).Play();
    // Whoever cuts the motion short has taken the figure over.
    if (co_await _characterTween) ReleaseCharacter();
}

void CustomersListController::ReleaseCharacter() {
    _characterTween.Kill();
    // The field is emptied before the release, so a second call finds null and the same figure is
    // not given back twice.
    if (const Ref figure = std::exchange(_currentCharacter, nullptr)) _charactersPool->ReleaseUnit(figure->Index());
}

Tween CustomersListController::MessageBubbleOut() {
    _bubbleTween.Kill();
    return _bubbleTween = ScaleTo(*_messageBubble, {0, 0}, 0.2f).Eased(Ease::InSine).Play();
}

Task<> CustomersListController::Say(std::string phrase) {
    // The text changes only after the bubble has shrunk. That takes 0.2 s, then come a pause of
    // 0.3 s and 0.5 s of growth, so the new words stand in full after about 1 s.
    co_await MessageBubbleOut();
    _messageText->Localize(phrase);
    _bubbleTween = ScaleTo(*_messageBubble, {1, 1}, 0.5f).Eased(Ease::OutBack).After(0.3f).Play();
}

}  // namespace Ombrel::Tuppet
