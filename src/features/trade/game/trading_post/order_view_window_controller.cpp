/*
 * Fills the window from which a cart is sent and carries out the sending. BeforeOpenHook builds
 * the row of goods and the row of boost items, then calls ChooseBooster, which marks the chosen
 * item and moves the chance bars to match. The choice lives in `_selectedBoosterMaterialId`; a tap
 * on a cell and the purchase of a lacking item both change it through ChooseBooster. OnSend reads
 * it, goes through its checks in turn and hands the order to the trading post. The rows must be
 * set up before ChooseBooster runs, since it works on their cells.
 */
#include "features/trade/game/trading_post/order_view_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "buildings/game/i_find_unit_service.h"
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "events/engine/event_manager.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto NoBoost = "empty";

}  // namespace

COMPONENT(TradingPostRewardItem)
COMPONENT(TradingPostRewardsListSetupBehaviour)
COMPONENT(BoostItemCellElement)
COMPONENT(BoostItemListSetupBehaviour)
COMPONENT(OrderViewWindowController)

// ---- The goods

void TradingPostRewardItem::AnimateItem(float chance) {
    // A bar that is still moving stops where it stands, and the new tween starts from that fill,
    // so a quick change of boost makes no jump.
    _filling.Kill();
    ShowChance(_fillImage->Fill());
    _filling = Tween::To<float>(
                   *this, [this] { return _fillImage->Fill(); }, [this](float value) { ShowChance(value); },
                   std::clamp(chance, 0.f, 1.f), _fillSpeed)
                   .Eased(Ease::OutCubic)
                   .Play();
}

void TradingPostRewardItem::ShowChance(float chance) {
    // With three colours and a chance of 0.75, `place` is 1.5, so the colour lies halfway between
    // the second and the third. At a chance of 1 `place` is 2, and the cap on `left` keeps `left +
    // 1` inside the list.
    const float place = chance * (_colorGradient.size() - 1);
    const std::size_t left = std::min(static_cast<std::size_t>(place), _colorGradient.size() - 2);
    _fillImage->SetFill(chance);
    _fillImage->SetColor(Lerp(_colorGradient.at(left), _colorGradient.at(left + 1), place - left));
    _chanceText->SetTextKey("percent", {std::to_string(std::lround(chance * 100))});
}

void TradingPostRewardItem::EventPointsInit(const ItemPairs& points) {
    // Goes by the views and not by the points: spare views are cleared of what an earlier good
    // left in them, and points beyond the last view are not shown.
    for (std::size_t i = 0; i < _eventsInfoView.size(); ++i) {
        if (i < points.size())
            _eventsInfoView[i]->EnableEventIcon(_icons.IconOf(points[i].first, "items"), points[i].second, true);
        else
            _eventsInfoView[i]->EnableEventIcon(nullptr, 0, false);
    }
}

void TradingPostRewardsListSetupBehaviour::SetupRewardItems(const ItemPairs& pairs) {
    // The cells must be there before `Cell` is asked for them. Points are looked up for one piece
    // of the good, whatever number the pair holds.
    SetupItems(pairs, false, true);
    for (int i = 0; i < std::ssize(pairs); ++i)
        Cell<TradingPostRewardItem>(i).EventPointsInit(
            _eventsPointAggregator->GetExtraPoints(TradingPostUnitBehaviour::CollectingOf({pairs[i].first, 1})));
}

void TradingPostRewardsListSetupBehaviour::AnimateElements(const GoodsChances& chances) {
    // Cells past the end of the chances run to 0 instead of keeping their last bar.
    for (int i = 0; i < CellCount(); ++i)
        Cell<TradingPostRewardItem>(i).AnimateItem(i < std::ssize(chances) ? chances[i].second : 0);
}

// ---- The boosts

void BoostItemCellElement::OnCreate() {
    Keep(_signals->On<StockChangedSignal>([this] { ShowCount(); }));
    Keep(_longPressButton->OnLongPress.On([this] {
        _signals->Fire(HintCloudSignal{ItemDescriptions::MaterialHint,
                                       _descriptions.OfMaterial(_materialId, _hintSpawnPos->WorldPosition()),
                                       Object().Id()});
    }));
}

void BoostItemCellElement::Init(const std::string& id, std::function<void()> onClick) {
    _materialId = id;
    _longPressButton->SetOnlyListener(std::move(onClick));
    materialIcon->SetSprite(_descriptions.IconOf(id, "items"));
    ShowCount();
}

void BoostItemCellElement::ShowCount() {
    if (!_materialId.empty()) countText->SetText(ConvertToCashForm(_descriptions.CountOnStock(_materialId)));
}

void BoostItemListSetupBehaviour::SetupItems(const ItemCounts& boostItems,
                                             const std::function<void(const std::string&)>& onClick) {
    // Cells are kept from one setup to the next. All go dark first, and the loop lights as many as
    // it needs.
    for (const auto& cell : _items) cell->Object().SetActive(false);
    std::size_t shown = 0;
    for (const auto& [id, isApplied] : boostItems) {
        if (id == NoBoost) continue;
        // `shown` is at most the number of cells here, so one new copy is enough to make the index
        // below valid.
        if (shown == _items.size())
            _items.emplace_back(CopyOf(_itemPrefab->Object(), *_itemsParent, false).Get<BoostItemCellElement>());
        BoostItemCellElement& cell = *_items[shown++];
        cell.Object().SetName(id);
        cell.Object().SetActive(true);
        // Captures copies of both, because the click comes long after this call and its references
        // have ended.
        cell.Init(id, [onClick, id] { onClick(id); });
    }
    LayoutRule::ApplyNow(*_itemsParent);
}

void BoostItemListSetupBehaviour::ShowSelected(std::string_view selectedId) {
    for (const auto& cell : _items) cell->SetCellBoosted(cell->MaterialId() == selectedId);
}

// ---- The window

int OrderViewWindowController::StateIndex() { return Post().GetStateIndex(CustomParams().StateId); }

void OrderViewWindowController::BeforeOpenHook() {
    const std::string& state = CustomParams().StateId;
    // OnSend leaves the button off after a successful send.
    _sendCartButton->SetInteractable(true);
    _titleText->SetTextKey("ttl:" + state);
    _destinationImage->SetSprite(_descriptions.IconOf(state, "units"));
    _timerText->SetTime(Post().GetTravelTime(state));
    // Free during a lesson, which may end while this window is open.
    const auto price = [this] { return ItemPair(CurrencyName::Soft, Post().GetTripPrice(CustomParams().StateId)); };
    _priceView->ShowPrice("trading_post:send", price, [this] { OnSend(); });
    _rewardsListController->SetupRewardItems(CustomParams().RewardItems);

    const ItemCounts& boosts = Post().GetBoostedItems(StateIndex());
    // A tap on the item that is already chosen takes the choice back.
    _speedUpListController->SetupItems(
        boosts, [this](const std::string& id) { ChooseBooster(id == _selectedBoosterMaterialId ? "" : id); });
    _selectedBoosterMaterialId.clear();
    // Drops the choice of an earlier opening. It comes after both rows are set up, as it marks
    // cells in one and starts the bars in the other.
    ChooseBooster("");
    // A change of events alters the points on the goods, so the row is built again, and the bars
    // are then set anew for the present choice.
    KeepWhileOpen(_events->OnEventStatusChanged.On([this] {
        _rewardsListController->SetupRewardItems(CustomParams().RewardItems);
        ChooseBooster(_selectedBoosterMaterialId);
    }));

    if (_gameManager->IsTutorialState() || !Post().IsExistsOrderToDestination(state)) return;
    _priceWatch->Watch("", 0);
    _changeImageView.SetState(true);
    _changeFont1View.SetState(true);
    _changeFont2View.SetState(true);
}

// Takes the id by value: the event handler above passes `_selectedBoosterMaterialId` itself, and
// the copy keeps the move from working on its own target.
void OrderViewWindowController::ChooseBooster(std::string id) {
    _selectedBoosterMaterialId = std::move(id);

    // An item that has been spent already goes with the cart when no other is chosen.
    const ItemCounts& boosts = Post().GetBoostedItems(StateIndex());
    const auto applied = FindApplied(boosts);
    // This changes what is shown, not the choice, which stays empty. OnSend then neither checks
    // the stock for the spent item nor passes it on.
    const std::string& shown =
        _selectedBoosterMaterialId.empty() && applied != boosts.end() ? applied->first : _selectedBoosterMaterialId;
    _speedUpListController->ShowSelected(shown);
    _rewardsListController->AnimateElements(Post().GetBoostAmount(StateIndex(), Post().GetBoosterItemType(shown)));
}

void OrderViewWindowController::OnSend() {
    // Copies, so that the checks and the sending work with the same ids even if a callback changes
    // the choice in between.
    const std::string state = CustomParams().StateId;
    const std::string boost = _selectedBoosterMaterialId;
    if (Post().IsExistsOrderToDestination(state)) return Post().OnAlreadySentCartState();
    if (!_till->CanPay({{CurrencyName::Soft, Post().GetTripPrice(state)}})) return;
    if (!boost.empty() && !HasBoostItem(boost)) return;
    // When the trading post refuses, the window stays open with its button on, and the player can
    // try again.
    if (!Post().SendCart(CustomParams().orderId, state, boost)) return;

    _soundAdapter->PlaySound(_sfxOnSendCart);
    // Off before the window closes, so that another press on the way out cannot send again.
    _sendCartButton->SetInteractable(false);
    FireClose();
}

bool OrderViewWindowController::HasBoostItem(const std::string& id) {
    // It is spent only with the next press on the send button.
    const auto choose = [self = Ref(this), id] {
        // The purchase may end after this window has closed or gone, and the choice is then
        // dropped.
        if (self && self->State() != WindowStatesEnum::Closed) self->ChooseBooster(id);
    };
    const auto search = [self = Ref(this)](const std::string& itemId) {
        if (self) self->OnSearch(itemId);
    };
    return _till->CanPay({{id, 1}}, choose, {.ListsOnlyMissing = true, .OnSearch = search});
}

// The map's window closes this one too, and queues the way back to the town ahead of the search.
void OrderViewWindowController::OnSearch(const std::string& itemId) {
    // Both windows are closed even when the search below finds nothing to point at.
    _signals->Fire(CloseWindowSignal{BuyItemDialogParams::BuyNotEnoughItemsWindow});
    _signals->Fire(CloseWindowSignal{TradingPostWindowParams::WindowName});
    // There may be no unit for the item, and then no command is queued.
    if (auto search = _findUnitService->GetFindUnitForCraft(itemId)) _signals->Fire(RegisterCommandSignal{search});
}

}  // namespace Ombrel::Tuppet
