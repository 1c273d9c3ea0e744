// Shows the ships of a port with their crates, and sails them out and home. The template is "Port/Ships".
#pragma once

#include "core/engine/signals/unit_signals.h"
#include "core/engine/utility/serialized_dictionary.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/pictures/sprite.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "map/engine/input/input_handler.h"

namespace Ombrel::Kit {
class Emitter;
class SpriteView;
class StateAnimator;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
struct DeliveryOrderData;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class PortShipBox : public Component {
public:
    void Show(OrderState state);
    void SetEmptyBoxColor(bool canLoad);
    void SetBoostedBoxColor();
    /// An empty id changes nothing.
    void SetProductLabel(std::string_view itemId);

private:
    Ref<SpriteView> _box;
    Ref<SpriteView> _productLabel;
    SerializedDictionary<OrderState, SpriteRef> _boxSprites;
    SpriteRef _boostedBoxSprite;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PortShipBox);
};
RECORD(PortShipBox, _box, _productLabel, _boxSprites, _boostedBoxSprite)

/// The crates of an order of one size.
class ShipBoxesLayoutComponent : public Component {
public:
    /// Going out they are labelled with what is still wanted, coming back with the rewards.
    void ShowBoxes(const DeliveryOrderData& order, bool isGoOut);
    /// Null where there is none.
    PortShipBox* Box(int index) const;

private:
    std::vector<Ref<PortShipBox>> _boxes;

    RECORD_FRIEND(ShipBoxesLayoutComponent);
};
RECORD(ShipBoxesLayoutComponent, _boxes)

/// A ship as it looks with one heading.
class PortShipView : public Component, public IClickable {
public:
    /// Throws when there is no layout for the order's size.
    void Init(const DeliveryOrderData& order, bool isGoOut, std::function<void()> onClick);
    /// The crates stay hidden until one is shown.
    void Init(int capacity, std::function<void()> onClick);
    void ToggleVisibility(bool isVisible);

    void ShowBox(const ShipCrateActionSignal& data);
    void SetBoxAvailability(const ShipCrateAvailabilitySignal& data);

    void DisplayDepartureState();
    void DisplayStartMoveFromRemoteLocation();
    void DisplayArrivalState();

    float GetY() const override;
    void OnClick() override;

private:
    void TurnWheel(float fromSpeed, float toSpeed, float seconds);

    Ref<StateAnimator> _wheelAnimator;
    SerializedDictionary<int, Ref<ShipBoxesLayoutComponent>> _boxLayouts;
    Ref<Emitter> _wake;

    Ref<ShipBoxesLayoutComponent> _currentLayout;
    std::function<void()> _onClick;
    Tween _wheelChange;

    RECORD_FRIEND(PortShipView);
};
RECORD(PortShipView, _wheelAnimator, _boxLayouts, _wake)

/// One ship. Its berth is the origin of its parent.
class PortShipComponent : public Component {
public:
    /// The order may be null.
    void SetupView(int capacity, bool isGoOut, const DeliveryOrderData* order, std::function<void()> onClick);
    void Hide();
    /// Null before `SetupView`.
    PortShipView* CurrentView() const { return _currentView.Get(); }

    /// With gathering speed it takes 1.25 times the time, and with slowing down 1.4 times.
    void AnimateGoOut(Vec2 endPoint, float time, std::function<void()> onFinish);
    void AnimateComeBack(Vec2 moveFrom, float time, bool isSpeedUp, std::function<void()> onFinish);

private:
    Ref<PortShipView> _goOutView;
    Ref<PortShipView> _comeBackView;

    Ref<PortShipView> _currentView;
    Tween _voyage;

    RECORD_FRIEND(PortShipComponent);
};
RECORD(PortShipComponent, _goOutView, _comeBackView)

/// A ship's number is its place in the list. The crates follow the signals of the delivery orders by themselves.
class PortShipsComponent : public Component {
public:
    /// From a berth to where its ship is out of sight.
    Vec2 Offset() const { return Vec2{-2.5f, -1.3f} * _offset; }

    void SetShipView(int number, int capacity, bool isGoOut, const DeliveryOrderData* order,
                     std::function<void()> onClick);
    void HideShip(int number) { _ships.at(number)->Hide(); }
    void Release();

    void AnimateShipGoOut(int number, float time, const DeliveryOrderData& order, std::function<void()> onFinish,
                          std::function<void()> onClick);
    void AnimateShipComeback(int number, float time, bool isSpeedUp, const DeliveryOrderData& order,
                             std::function<void()> onFinish, std::function<void()> onClick);

protected:
    void OnCreate() override;

private:
    PortShipView* ViewOf(int number) const;

    std::vector<Ref<PortShipComponent>> _ships;
    float _offset = 0;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(PortShipsComponent);
};
RECORD(PortShipsComponent, _ships, _offset)

}  // namespace Ombrel::Tuppet
