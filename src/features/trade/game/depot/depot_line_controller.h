#pragma once

#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "features/trade/game/depot/depot_box_controller.h"
#include "features/trade/game/depot/depot_line_animation_controller.h"
#include "features/trade/game/depot/depot_line_help.h"
#include "ui/components/engine/buttons/base_view_content_button.h"

namespace Ombrel::Engine {
class HintCloudsManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// One truck line of the depot's window. A tap has the depot do a deed, and the line shows what has come of it.
class DepotLineController : public Component {
public:
    /// Told after the line was bought.
    std::function<void()> OnBuy;

    /// A line that the depot does not have is switched off.
    void SetData(const DeliveryWindowParams& params);
    void SetReadyToBuy();
    void OnStartTravel();
    void OnFinishTravel();
    /// What a box gives for the events that run now.
    void ShowEventPoints();
    /// Draws what the friends' lists say of its boxes.
    void CheckHelpBox();
    /// Null for one that it does not have.
    DepotBoxController* Box(int box) const { return box >= 0 && box < std::ssize(boxes) ? boxes[box].Get() : nullptr; }

private:
    using Mode = DepotLineAnimationController::Mode;

    void OnDisable() override { _tick.Reset(); }

    const DeliveryUnitBehaviour::Line& LineData() const { return _depot->DeliveryActorParams().at(index); }
    const DeliveryOrderData& Order() const { return *LineData().OrderData; }
    bool IsIn(DeliveryActorState state) const;
    int BoxesCount() const { return std::min(Order().Count(), static_cast<int>(boxes.size())); }
    /// What the box is to the player, which the friends' lists may know better than the depot.
    OrderState StateOf(int box) const;
    bool WaitsForGoods(int box) const;

    Mode PrepareMode();
    void PrepareOrders();
    void PrepareRewards();
    void DrawBox(int box);
    void ReportBox(int box, OrderState state, std::string productId = {});

    void ConfigureBuyPanel();
    void OnBuyHandler();
    void ConfigureSpeedUpPanel();
    void OnTimerTick(int secondsLeft);

    void OnBoxTapped(int box);
    void ShowOrderHint(int box);
    /// For a callback that may outlast this view, the depot, or the order that it was made for.
    std::function<void()> WhileOrderStands(std::function<void()> action);
    void TryLoadBox(int box);
    void Load(int box, bool usesTicket);
    void LoadBox(int box, bool usesTicket);
    void RequestHelp(int box);
    void OnTakeReward(int box);

    int index = 0;
    Ref<DepotLineAnimationController> animationController;
    std::vector<Ref<DepotBoxController>> boxes;
    /// The panels, which a visitor does not see.
    Ref<SceneObject> dialogsLayer;
    Ref<Label> levelText, timerText, _destinationText;
    Ref<BaseViewContentButton> _buyButton, _speedUpButton;
    /// Shows while the line is neither bought nor the next to buy.
    Ref<SceneObject> _barrier;

    Ref<DeliveryUnitBehaviour> _depot;
    DepotLineHelp _help;
    Subscription _tick;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<ItemsPublicModel> _items;
    Inject<IGameManager> _game;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ISoundAdapter> _sound;
    Inject<TimeConvertUtil> _times;
    Inject<HintCloudsManager> _hints;

    RECORD_FRIEND(DepotLineController);
};
RECORD(DepotLineController, index, animationController, boxes, dialogsLayer, levelText, timerText, _destinationText,
       _buyButton, _speedUpButton, _barrier)

}  // namespace Ombrel::Tuppet
