/*
 * Shows the ships of a port, their crates and their voyages. PortShipsComponent picks a ship by
 * number, sets up its view and then starts the animation; signals about single crates go by the
 * same number to the view in use. Each ship has two views, one for going out and one for coming
 * back, of which SetupView shows one. A view in turn picks the crate layout that fits the order.
 * SetupView has to run before a voyage, since the animations work on the current view.
 */
#include "map/game/traffic/port_ships_component.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/game/animator_hashes.h"
#include "kit/animation/state_animator.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/particles/emitter.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"
#include "state/engine/orders/delivery_order_data.h"

namespace Ombrel::Tuppet {
namespace {

// The origin of the ship's local position, where departures begin and returns end.
constexpr Vec2 Berth{};

// One crate for each required item; this number also selects the layout.
int CrateCount(const DeliveryOrderData& order) { return static_cast<int>(order.Required.size()); }

}  // namespace

COMPONENT(PortShipBox)
COMPONENT(ShipBoxesLayoutComponent)
COMPONENT(PortShipView)
COMPONENT(PortShipComponent)
COMPONENT(PortShipsComponent)

// ---- Crates

void PortShipBox::Show(OrderState state) {
    Object().SetActive(true);
    _box->SetSprite(_boxSprites[state]);
}

void PortShipBox::SetEmptyBoxColor(bool canLoad) {
    _box->SetSprite(_boxSprites[canLoad ? OrderState::WaitLoad : OrderState::Empty]);
}

void PortShipBox::SetBoostedBoxColor() { _box->SetSprite(_boostedBoxSprite); }

void PortShipBox::SetProductLabel(std::string_view itemId) {
    // An empty id leaves the label as it is, so one that already shows stays.
    if (itemId.empty()) return;
    _productLabel->Object().SetActive(true);
    _productLabel->SetSprite(_atlases->GetSprite(itemId, "items"));
}

void ShipBoxesLayoutComponent::ShowBoxes(const DeliveryOrderData& order, bool isGoOut) {
    for (int index = 0; index < CrateCount(order); ++index) {
        // A layout with fewer boxes than the order has crates throws here.
        PortShipBox& box = *_boxes.at(index);
        box.Show(order.State.at(index));
        // Outbound, the crates still to be loaded show what they need.
        if (isGoOut && !order.Loaded.at(index)) box.SetProductLabel(order.Required[index].first);
        // Inbound, they show the rewards, which may be fewer than the crates; the others get no
        // label here.
        if (!isGoOut && index < std::ssize(order.ShipReward)) box.SetProductLabel(order.ShipReward[index].first);
    }
}

PortShipBox* ShipBoxesLayoutComponent::Box(int index) const {
    // Null for a number outside the layout, which the callers check.
    return index >= 0 && index < std::ssize(_boxes) ? _boxes[index].Get() : nullptr;
}

// ---- A ship's looks

void PortShipView::Init(const DeliveryOrderData& order, bool isGoOut, std::function<void()> onClick) {
    Init(CrateCount(order), std::move(onClick));
    // An order without a matching layout throws, whereas the Init with a bare capacity accepts
    // that and leaves the view without crates.
    if (!_currentLayout) throw std::logic_error(Format("The ship has no layout for {0} crates", CrateCount(order)));
    _currentLayout->Object().SetActive(true);
    _currentLayout->ShowBoxes(order, isGoOut);
}

void PortShipView::Init(int capacity, std::function<void()> onClick) {
    _onClick = std::move(onClick);
    // All are hidden first, so that the layout of an earlier order does not stay beside the new
    // one. The Init above switches the chosen one on, as does ShowBox.
    for (const auto& layout : _boxLayouts.Values()) layout->Object().SetActive(false);
    _currentLayout = _boxLayouts.ContainsKey(capacity) ? _boxLayouts[capacity] : nullptr;
}

void PortShipView::ToggleVisibility(bool isVisible) {
    Object().SetActive(isVisible);
    // A wheel change that is still running would overwrite the speed of 0 in its next step.
    _wheelChange.Kill();
    _wheelAnimator->SetNumber(AnimatorHashes::Speed, 0);
    _wake->StopAndClear();
}

void PortShipView::ShowBox(const ShipCrateActionSignal& data) {
    if (!_currentLayout) return;
    _currentLayout->Object().SetActive(true);
    if (PortShipBox* box = _currentLayout->Box(data.CrateIndex)) {
        box->Show(data.OrderState);
        box->SetProductLabel(data.ProductId);
    }
}

void PortShipView::SetBoxAvailability(const ShipCrateAvailabilitySignal& data) {
    PortShipBox* box = _currentLayout ? _currentLayout->Box(data.CrateIndex) : nullptr;
    if (!box) return;
    if (data.IsBoosted) return box->SetBoostedBoxColor();
    box->SetEmptyBoxColor(data.CanLoad);
}

void PortShipView::DisplayDepartureState() {
    // Going out, the wheel turns the other way: from rest to -1 within two seconds.
    TurnWheel(0, -1, 2);
    _wake->Play();
}

void PortShipView::DisplayStartMoveFromRemoteLocation() {
    // Comes first, as it stops the wheel and clears the wake, which the lines below set going.
    ToggleVisibility(true);
    _wheelAnimator->SetNumber(AnimatorHashes::Speed, 1);
    // Set before Play, so that the wake is already drawn out behind a ship that arrives under way.
    for (Emitter* emitter : _wake->Object().FindAllInChildren<Emitter>()) emitter->SetPrewarmed(true);
    _wake->Play();
}

void PortShipView::DisplayArrivalState() {
    // Slows from the speed of 1 that DisplayStartMoveFromRemoteLocation has set.
    TurnWheel(1, 0, 1);
    _wake->Stop();
}

void PortShipView::TurnWheel(float fromSpeed, float toSpeed, float seconds) {
    const auto turn = [=, this](float share) {
        _wheelAnimator->SetNumber(AnimatorHashes::Speed, Lerp(fromSpeed, toSpeed, share));
    };
    // Two changes at once would both write the speed, so the former ends first.
    _wheelChange.Kill();
    _wheelChange = Tween::Over(*this, seconds, turn).Play();
}

float PortShipView::GetY() const { return Object().WorldPosition().Y; }

void PortShipView::OnClick() {
    // Calls a copy, because the handler may set up this view again and thereby replace _onClick.
    if (const auto onClick = _onClick) onClick();
}

// ---- Sailing

void PortShipComponent::SetupView(int capacity, bool isGoOut, const DeliveryOrderData* order,
                                  std::function<void()> onClick) {
    // Both views are switched each time, which also resets wheel and wake of the one that is
    // shown.
    _goOutView->ToggleVisibility(isGoOut);
    _comeBackView->ToggleVisibility(!isGoOut);
    _currentView = isGoOut ? _goOutView : _comeBackView;
    if (order) return _currentView->Init(*order, isGoOut, std::move(onClick));
    _currentView->Init(capacity, std::move(onClick));
}

void PortShipComponent::Hide() {
    _goOutView->ToggleVisibility(false);
    _comeBackView->ToggleVisibility(false);
}

// Takes 1.25 times the given time: with 8 seconds, 2 for the first tenth of the way and 8 for the
// rest. The first leg ends at 0.8 of the way per `time` and the second runs at 0.9, so the join
// hardly shows.
void PortShipComponent::AnimateGoOut(Vec2 endPoint, float time, std::function<void()> onFinish) {
    _voyage.Kill();
    Object().SetLocalPosition(Berth);
    _currentView->DisplayDepartureState();
    _voyage = Tween::Sequence()
                  .Then(MoveTo(Object(), Lerp(Berth, endPoint, 0.1f), time / 4).Eased(Ease::InQuad))
                  .Then(MoveTo(Object(), endPoint, time).Eased(Ease::Linear))
                  .OnComplete([this, onFinish] {
                      _currentView->ToggleVisibility(false);
                      if (onFinish) onFinish();
                  })
                  .Play();
}

// Takes 1.4 times the given time: with 10 seconds, 10 at an even speed and 4 to slow down.
void PortShipComponent::AnimateComeBack(Vec2 moveFrom, float time, bool isSpeedUp, std::function<void()> onFinish) {
    _voyage.Kill();
    // A sped-up ship begins with 70 percent of the way behind it: from (100, 0) it starts at (30,
    // 0), and slows down from (4.5, 0) on.
    const Vec2 start = isSpeedUp ? Lerp(moveFrom, Berth, 0.7f) : moveFrom;
    _currentView->DisplayStartMoveFromRemoteLocation();
    Object().SetLocalPosition(start);
    _voyage = Tween::Sequence()
                  .Then(MoveTo(Object(), Lerp(start, Berth, 0.85f), time).Eased(Ease::Linear))
                  .Then(Tween::Call(*this, [this] { _currentView->DisplayArrivalState(); }))
                  .Then(MoveTo(Object(), Berth, 0.4f * time).Eased(Ease::OutQuad))
                  .OnComplete([onFinish] {
                      if (onFinish) onFinish();
                  })
                  .Play();
}

// ---- The port

void PortShipsComponent::OnCreate() {
    Keep(_signals->On<ShipCrateActionSignal>([this](const auto& data) {
        // ViewOf gives null for numbers that belong to no ship, and the signal is then ignored.
        if (PortShipView* view = ViewOf(data.ShipIndex)) view->ShowBox(data);
    }));
    Keep(_signals->On<ShipCrateAvailabilitySignal>([this](const auto& data) {
        if (PortShipView* view = ViewOf(data.ShipIndex)) view->SetBoxAvailability(data);
    }));
}

// The depot's trucks send the same signals, and there may be more of them than ships.
PortShipView* PortShipsComponent::ViewOf(int number) const {
    return number >= 0 && number < std::ssize(_ships) ? _ships[number]->CurrentView() : nullptr;
}

void PortShipsComponent::SetShipView(int number, int capacity, bool isGoOut, const DeliveryOrderData* order,
                                     std::function<void()> onClick) {
    // Throws for an unknown number, so the unchecked access in the two animations below comes
    // after a check.
    _ships.at(number)->SetupView(capacity, isGoOut, order, std::move(onClick));
}

void PortShipsComponent::Release() {
    for (const auto& ship : _ships) ship->Hide();
}

void PortShipsComponent::AnimateShipGoOut(int number, float time, const DeliveryOrderData& order,
                                          std::function<void()> onFinish, std::function<void()> onClick) {
    SetShipView(number, CrateCount(order), true, &order, std::move(onClick));
    // Offset() is the far end of the way out, and the return starts from it.
    _ships[number]->AnimateGoOut(Offset(), time, std::move(onFinish));
}

void PortShipsComponent::AnimateShipComeback(int number, float time, bool isSpeedUp, const DeliveryOrderData& order,
                                             std::function<void()> onFinish, std::function<void()> onClick) {
    SetShipView(number, CrateCount(order), false, &order, std::move(onClick));
    _ships[number]->AnimateComeBack(Offset(), time, isSpeedUp, std::move(onFinish));
}

}  // namespace Ombrel::Tuppet
