#pragma once

#include "buildings/game/port/port_unit_behaviour.h"
#include "features/trade/game/port/port_line_animation_controller.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {
class LocationManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// One ship line of the port's window. A tap has the port do a deed, and the line shows what has come of it.
class PortLineController : public Component {
public:
    /// Told after the line was bought, and after one of its slots was.
    std::function<void()> OnBuy, OnBuySlot;
    /// Asks whether the goods fit into the warehouse; if not, it says so at that point of the screen.
    std::function<bool(const ItemPair& goods, Vec2 position)> HasRoom;

    /// A line that the port does not have is switched off.
    void SetData(const PortWindowParams& params);
    void SetReadyToBuy();
    void UpdateNewSlotPrice();
    /// The time of the next trip, beside a button that is green once something has been bought.
    void UpdateTrip();
    /// What an event pays for the loaded boxes.
    void ShowEventPoints();
    void OnStartTravel();
    void OnFinishTravel();

private:
    using Mode = PortLineAnimationController::Mode;

    void OnCreate() override;
    void OnDisable() override { _tick.Reset(); }

    const PortActorScheme& LineData() const { return _port->PortActorParams().at(index); }
    bool IsHome() const;
    /// Whether the line is the player's to use, and in that state.
    bool IsIn(PortActorState state) const;
    int OffersCount() const { return static_cast<int>(std::min(LineData().Offers.size(), boxes.size())); }

    void ShowGoods();
    Mode PrepareMode();
    void PrepareBoxes();
    void DrawBox(int box, bool isAnimated);
    void ConfigureBuyPanel();
    void ConfigureSpeedUpPanel();
    void OnTimerTick(int secondsLeft);

    void OnBuyHandler();
    bool IsSoldOut() const;
    void OnSendHandler();
    void OnBoxClick(int box);
    void TryBuySlot(int box);
    void TryBuyOffer(int box);

    int index = 0;
    Ref<PortLineAnimationController> animationController;
    /// What this ship can bring.
    std::vector<Ref<Image>> offerImages;
    /// No more slots can be bought than there are of these.
    std::vector<Ref<PortBoxController>> boxes;
    /// The panels, which a visitor does not see.
    Ref<SceneObject> dialogsLayer;
    Ref<Label> levelValueText, timerText, _tripText;
    Ref<BaseViewContentButton> buyButton, speedUpButton;
    Ref<Button> sendButton;

    Ref<PortUnitBehaviour> _port;
    Subscription _tick;
    Inject<SignalBus> _signals;
    Inject<LocationManager> _locations;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ISoundAdapter> _sound;
    Inject<TimeConvertUtil> _times;

    RECORD_FRIEND(PortLineController);
};
RECORD(PortLineController, index, animationController, offerImages, boxes, dialogsLayer, levelValueText, timerText,
       _tripText, buyButton, speedUpButton, sendButton)

}  // namespace Ombrel::Tuppet
