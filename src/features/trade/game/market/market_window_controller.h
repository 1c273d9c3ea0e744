#pragma once

#include "buildings/game/market/market_unit_behaviour.h"
#include "core/engine/time/countdown.h"
#include "features/economy/game/items/materials_lists.h"
#include "features/trade/game/market/customers_list_controller.h"
#include "kit/canvas/opacity_group.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class EventManager;
class ITill;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The stall from the seller's side. Each deed is done and saved by the market in the frame of its tap; while the
/// window then changes the customer, it takes no other. Whoever is tapped meanwhile is served next.
class MarketWindowController : public TypedWindowController<MarketWindowParams> {
public:
    static constexpr auto WindowName = MarketWindowParams::WindowName;

    float WeightDisplace() const override { return 0.9f; }
    void Initialize() override;

private:
    using Slot = MarketUnitBehaviour::Slot;

    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;
    std::string_view SoundWindowOpen() const override;

    MarketUnitBehaviour* OrderBehaviour() { return CustomParams().MarketUnitBehaviour.Get(); }
    /// The chosen slot, or null while no deed is possible.
    Slot OrderAtHand();
    void ShowCustomers();
    void OnStockChangeSignal();

    void SetupOrderView();
    /// The button asks what is missing otherwise.
    void ShowWhetherItSells(const OpenedMarketOrder& order);
    void AnimateAdsView(bool isShown);

    void OnSellClick();
    void Sell(const Slot& order, bool usesTicket);
    void OnRemoveClick();
    void OnTimerTick(int secondsLeft);
    void OnSpeedUpClick();
    void OnOrderPenaltyDone();
    void OnShowAdButtonClick();

    /// Whoever comes while another customer is chosen takes his place in the row at once.
    Task<> FollowRowAsync();
    Task<> ReinitOrderAnimated(bool selectsNext);
    /// The one who has come to the place of the last.
    void ShowNextCustomer();
    /// The player has tapped a customer, and need not wait until the last one has gone.
    void HurryChange();
    /// Fades the order and turns its portrait edgewise, or back.
    Tween Flip(bool isShown);
    void SetBusy(bool isBusy);

    Ref<ProductsListsSetupBehaviour> _productsListsController;
    Ref<RewardsListSetupBehaviour> _rewardsListController;
    Ref<CustomersListController> _customersListController;
    Ref<Button> _sellButton, _removeButton, _showAdButton;
    Ref<BaseViewContentButton> _speedUpButton;
    Ref<SceneObject> _normalOrderPanel, _skippedOrderPanel, _adsPanel;
    Ref<BindLocale> _skippedOrderLabel, _adDescriptionLabel, _adCountLable;
    Ref<Label> _timerMinText, _timerSecText;
    Ref<Label> _removalTime;  // how long the next customer takes
    Ref<OpacityGroup> ordersCanvasGroup, rewardsCanvasGroup, curtainsCanvasGroup;

    Countdown _timer;
    bool _isBusy = false;
    TaskScope _changing;
    Tween _flipTween, _curtainsAlphaTween;
    Inject<EventManager> _events;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<TimeConvertUtil> _durations;

    RECORD_FRIEND(MarketWindowController);
};
RECORD_DERIVED(MarketWindowController, BaseWindowController, _productsListsController, _rewardsListController,
               _customersListController, _sellButton, _removeButton, _speedUpButton, _showAdButton, _normalOrderPanel,
               _skippedOrderPanel, _adsPanel, _skippedOrderLabel, _adDescriptionLabel, _adCountLable, _timerMinText,
               _timerSecText, _removalTime, ordersCanvasGroup, rewardsCanvasGroup, curtainsCanvasGroup)

}  // namespace Ombrel::Tuppet
