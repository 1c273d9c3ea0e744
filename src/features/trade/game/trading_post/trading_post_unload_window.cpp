/*
 * Builds the unload window from one cart's order and passes each taken good back to the trading
 * post. On opening, every good with an amount left becomes a cell with a callback into the window.
 * A taken cell changes its own look, then calls back; the post collects the good, and the window
 * closes once the order has no cargo.
 */
#include "features/trade/game/trading_post/trading_post_unload_window.h"

#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(TradingPostColelctableReward)
COMPONENT(TradingPostUnloadWindow)

void TradingPostColelctableReward::Init(const ItemPair& reward, std::function<void()> onCollect) {
    _onCollect = std::move(onCollect);
    Keep(_button->Clicked.On([this] { Collect(); }));
    Keep(_button->OnSelected.On([this] { Collect(); }));
    _titleText->SetTextKey("item:ttl:" + reward.first);
    _amountTxt->SetText("x" + ConvertToCashForm(reward.second));
    _materialImage->SetSprite(_descriptions.IconOf(reward.first, "items"));
}

void TradingPostColelctableReward::Collect() {
    _fullLook->SetActive(false);
    _collectedLook->SetActive(true);
    // The member is emptied before the call, so a click that follows a slide over the same cell
    // finds nothing to run.
    if (const auto onCollect = std::exchange(_onCollect, nullptr)) onCollect();
}

void TradingPostUnloadWindow::BeforeOpenHook() {
    TradingPostUnitBehaviour& post = *CustomParams().TradingPostUnitBehaviour;
    const auto order = post.Data().Orders.at(CustomParams().orderId);
    if (order->State != TradingPostOrder::OrderState::AwaitingUnload) throw std::logic_error("That cart is not back");

    const std::string destination = order->Destination.value_or("");
    _titleTxt->SetTextKey("ttl:" + (post.GetTradingPostState(destination) ? destination : post.MapUnitId));
    const ItemPairs cargo = order->Cargo();
    for (int i = 0; i < std::ssize(cargo); ++i) {
        // A good below 1 gets no cell but still uses up its index: amounts 3, 0 and 2 make Reward0
        // and Reward2.
        if (cargo[i].second < 1) continue;
        SceneObject& made = CopyOf(_rewardItemPrefab->Object(), *_rewardItemsContainerTransform, true);
        made.SetName(Format("Reward{0}", i));
        auto* cell = made.Get<TradingPostColelctableReward>();
        // The good's name is copied into the callback, since `cargo` ends with this method while
        // the cell lives on.
        cell->Init(cargo[i], [this, good = cargo[i].first, cell] { OnCollect(good, *cell); });
        _rewards.emplace_back(cell);
    }

    const bool isEmpty = !order->HasCargo();
    for (const auto& view : _loadedViews) view->SetActive(!isEmpty);
    for (const auto& view : _emptyViews) view->SetActive(isEmpty);
    // Without cells no tap could free the cart, so an empty one is marked as taken on opening.
    if (isEmpty) post.SetOrderTaken(order->CartNumber);
}

void TradingPostUnloadWindow::OnCollect(const std::string& good, TradingPostColelctableReward& cell) {
    TradingPostUnitBehaviour& post = *CustomParams().TradingPostUnitBehaviour;
    const int cart = CustomParams().orderId;
    post.OnCollectReward(cart, good, cell.GetRewardPosition());
    ActionDone.FireGuarded(cell);
    if (!post.Data().Orders.at(cart)->HasCargo()) FireClose();
}

void TradingPostUnloadWindow::AfterCloseHook() {
    // The list is emptied as well, or the next opening would add its cells to destroyed ones.
    for (const auto& cell : std::exchange(_rewards, {})) cell->Object().Destroy();
}

}  // namespace Ombrel::Tuppet
