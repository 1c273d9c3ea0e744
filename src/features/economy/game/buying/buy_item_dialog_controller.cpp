/*
 * Turns a request for materials into rows, sells the shortfall, and runs the caller's action once
 * the stock covers the list. BeforeOpenHook copies the request into `_required`; rows, price and
 * checks are then worked out from that list and the present stock. A purchase from a row or a
 * stock change leads back to UpdateContent, which refills the rows, then the main button, then the
 * ticket. The paths to completion meet in Finish, which marks the opening as completed, runs the
 * action and closes. CloseWhenPointlessAsync closes without running it.
 */
#include "features/economy/game/buying/buy_item_dialog_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "economy/game/stock/stock_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Tuppet {
namespace {

// The first currency is the button's picture; a further one brings its own.
std::string PriceText(const ItemPairs& totals) {
    // `totals` must not be empty, which SetupPriceButtonView checks first. Totals of 120 and 5
    // give the short form of 120, then " + ", the second currency's picture and "5"; further
    // amounts are written in full.
    std::string text = ConvertToCashForm(totals.front().second);
    for (const auto& [currency, amount] : totals | std::views::drop(1))
        text += " + " + TextHelper::InsertImage(currency) + std::to_string(amount);
    return text;
}

}  // namespace

COMPONENT(BuyItemDialogController)

void BuyItemDialogController::Initialize() {
    Keep(_ticketButton->Clicked.On([this] { OnTicketClick(); }));
}

void BuyItemDialogController::BeforeOpenHook() {
    BuyWasCompleted = false;
    // This list must be filled before MakeRows and UpdateContent, which take the number of rows
    // and their contents from it.
    _required.clear();
    for (const auto& [id, count] : ToDictionary(CustomParams().RequiredMaterials)) _required.emplace_back(id, count);

    _titleHolder->SetActive(!CustomParams().TitleKey.empty());
    _title->Localize(CustomParams().TitleKey);
    for (const Ref<Button>& close : CloseButtons()) close->Object().SetActive(CustomParams().CloseButtonActive);
    MakeRows();
    UpdateContent();

    // Without a condition IsPossible stays true, so the wait would have no end; the task is
    // started only when there is one to watch.
    if (CustomParams().IsPossible) OpeningTasks().Start(CloseWhenPointlessAsync());
    // A flag left set by an earlier opening would stop later signals from starting
    // FollowStockAsync. While it is set, a burst of stock changes shares one pending refresh.
    _isStale = false;
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] {
        if (!std::exchange(_isStale, true)) OpeningTasks().Start(FollowStockAsync());
    }));
}

// When the player already holds everything, a dialog that completes by itself runs the action
// here, without a tap.
void BuyItemDialogController::AfterOpenHook() { CompleteIfAllAreInStock(); }

void BuyItemDialogController::AfterCloseHook() { _rowsParent->DestroyChildren(); }

void BuyItemDialogController::MakeRows() {
    _rowsParent->DestroyChildren();
    // Row i shows `_required[i]`, so both lists must keep the same length and order.
    _rows.clear();
    while (_rows.size() < _required.size())
        _rows.emplace_back(_templates->Instantiate(_rowTemplate, *_rowsParent)->Get<BuyItemDialogElement>());

    constexpr int MostFurtherRows = 2;
    constexpr float WidthForRow = 136;
    const auto rows = static_cast<int>(_rows.size());
    // With room for 4 rows, 5 rows widen the frame by 136 and keep scale 1. With 7 rows, the 3
    // extra are capped at 2, so the frame grows by 272 and the rows shrink to 6/7.
    const int furtherRows = std::clamp(rows - _rowsThatFit, 0, MostFurtherRows);
    // Measured once and kept, as a later opening would otherwise add its extra width to a frame
    // that is already widened.
    if (!_usualWidth) _usualWidth = _frame->Size().X;
    _frame->SetWidth(*_usualWidth + WidthForRow * static_cast<float>(furtherRows));
    const float scale = std::min(1.f, static_cast<float>(_rowsThatFit + furtherRows) / static_cast<float>(rows));
    _rowsParent->SetLocalScale({scale, scale});
}

void BuyItemDialogController::UpdateContent() {
    // Filling comes before disabling, because Initialize switches the buy button on for an item
    // that is short.
    for (std::size_t i = 0; i < _rows.size(); ++i)
        _rows[i]->Initialize(ToElementParams(_required[i].first, _required[i].second), SearchAction());
    // The main button buys a single item, and money is not for sale here.
    for (std::size_t i = 0; i < _rows.size(); ++i)
        if (_rows.size() == 1 || CurrencyName::IsCurrencySoftOrHard(_required[i].first)) _rows[i]->DisableBuyButton();
    SetupPriceButtonView();
    OfferTicket();
}

// Goods may land while the dialog is open, and must not be sold to the player a second time. Waiting for the next frame
// keeps the dialog's own purchase from being answered half-way.
Task<> BuyItemDialogController::FollowStockAsync() {
    co_await Until([this] { return State() == WindowStatesEnum::Opened; });
    // Cleared before the refresh, so a stock change that arrives during it can start another pass.
    _isStale = false;
    UpdateContent();
    CompleteIfAllAreInStock();
}

// Somebody else may have filled the crate, or the event may be over.
Task<> BuyItemDialogController::CloseWhenPointlessAsync() {
    // Waits for the opened state as well, so a request that is already pointless closes only after
    // the opening is done. `BuyWasCompleted` stays false.
    co_await Until([this] { return State() == WindowStatesEnum::Opened && !IsPossible(); });
    FireClose();
}

bool BuyItemDialogController::IsPossible() {
    const auto& isPossible = CustomParams().IsPossible;
    return !isPossible || isPossible();
}

void BuyItemDialogController::CompleteIfAllAreInStock() {
    if (CompletesByItself() && IsPossible() && HasRequiredItems()) Finish();
}

BuyItemDialogElement::Params BuyItemDialogController::ToElementParams(const std::string& id, int need) {
    const int have = _stock->TotalCount(id);
    // The difference is zero or negative when enough is held. The element uses the price only for
    // a positive shortfall, so that result is not shown.
    const auto [currency, price] = _items->GetBuyPrice(id, need - have);
    return {.ItemId = id,
            .IsRealType = _items->IsViewInStock(id),
            .MainIcon = _atlases->GetSprite(id, "items"),
            .StockCount = have,
            .RequireCount = need,
            .Currency = currency,
            .ButtonCounterCount = price,
            .OnBuyButtonClick = std::bind_front(&BuyItemDialogController::BuyMaterialByHard, this),
            .OnMaterialHint = std::bind_front(&BuyItemDialogController::ShowMaterialHint, this)};
}

BuyItemDialogElement::SearchAction BuyItemDialogController::SearchAction() {
    // The caller's own search replaces the default one, which sends the player to the unit that
    // the finder names for the item.
    if (CustomParams().OnSearchButtonClick) return CustomParams().OnSearchButtonClick;
    return [this](const std::string& id) { _signals->Fire(RegisterCommandSignal{_finder->GetFindUnitForCraft(id)}); };
}

ItemPairs BuyItemDialogController::ItemsToBuy() const {
    ItemPairs missing;
    // Needing 10 and holding 7 yields 3; an item held in full is left out. An empty result means
    // that nothing has to be bought.
    for (const auto& [id, need] : _required)
        if (const int have = _stock->TotalCount(id); have < need) missing.emplace_back(id, need - have);
    return missing;
}

void BuyItemDialogController::SetupPriceButtonView() {
    const ItemPairs missing = ItemsToBuy();
    ItemPairs totals = _stock->CalculateBundlePrice(missing).Totals;
    // Zero totals go first, so that `front()` below is a currency that really costs something. If
    // none is left, the button takes its free look.
    std::erase_if(totals, [](const ItemPair& total) { return total.second <= 0; });
    if (!CustomParams().ShowTotalPrice || totals.empty()) return ShowGoOnButton(CustomParams().ButtonMainLableKey);

    _goOnButton->Object().SetActive(false);
    _payButton->Object().SetActive(true);
    _payButton->InitView({{{"info", "buy_all", ContentTextType::Secondary},
                           {"price", PriceText(totals), ContentTextType::Main, LocalizationTextType::ForciblySet}},
                          _atlases->GetSprite(totals.front().first, "items"),
                          [this] { OnButtonClick(); }});
    _payButton->Object().Get<Button>()->SetPrice({TextHelper::InsertItems(missing), totals.front().second});
}

void BuyItemDialogController::ShowGoOnButton(std::string labelKey, std::string count, SpriteRef icon) {
    ContentParams content{
        {{"info", std::move(labelKey), ContentTextType::Secondary}}, std::move(icon), [this] { OnButtonClick(); }};
    if (!count.empty())
        content.Texts.push_back({"count", count, ContentTextType::AdditionalInfo, LocalizationTextType::ForciblySet});

    _payButton->Object().SetActive(false);
    _goOnButton->Object().SetActive(true);
    _goOnButton->InitView(std::move(content));
    // The free look also appears while items are missing, when the total price is hidden or comes
    // to nothing. The toggle therefore follows the stock.
    _goOnButton->Object().Get<ToggleableComponent>()->SetState(HasRequiredItems(), true);
}

void BuyItemDialogController::OnButtonClick() {
    // Checked again at the tap, since the watching task may not yet have closed a dialog whose
    // request has become pointless.
    if (!IsPossible()) return;
    if (const ItemPairs missing = ItemsToBuy(); !missing.empty()) {
        // One missing currency stops the whole purchase, even if goods are missing beside it: the
        // till is asked about the full list, its answer is dropped, and nothing is bought here.
        for (const ItemPair& item : missing)
            if (CurrencyName::IsCurrencySoftOrHard(item.first)) return void(_till->CanPay(_required));
        // The price is worked out anew from the present shortfall, so it matches what is bought
        // even if the stock changed after the button was drawn. A failed purchase leaves the
        // dialog open.
        if (!_manager->BuyMaterialsBundleByHard(missing, _stock->CalculateBundlePrice(missing))) return;
    }

    // The price may have been paid out of what the action needs.
    if (!HasRequiredItems()) return UpdateContent();
    Finish();
}

void BuyItemDialogController::BuyMaterialByHard(const std::string& id, int count) {
    if (!IsPossible() || !_manager->BuyMaterialByHard(id, count)) return;
    // Refreshes at once instead of waiting for FollowStockAsync, so the row just bought stops
    // offering the same goods.
    UpdateContent();
    CompleteIfAllAreInStock();
}

void BuyItemDialogController::Finish(std::function<void()> action) {
    // Set before the action runs, so code that the action calls already sees this opening as
    // completed. An empty action is allowed and merely closes the dialog.
    BuyWasCompleted = true;
    // A dialog that stayed open after a failed action would sell its goods again.
    if (action) Guarded("The action after a purchase", action);
    FireClose();
}

// ---- The ticket, which pays in place of the items

void BuyItemDialogController::OfferTicket() {
    const std::string& ticket = CustomParams().TicketKey;
    // An empty key means that the request accepts no ticket; it counts as holding none, which
    // hides the button.
    const int held = ticket.empty() ? 0 : _stock->TotalCount(ticket);
    _ticketButton->Object().SetActive(held > 0);
    if (held == 0) return;
    const std::string icon = Format("<size=140%>{0}</size>", TextHelper::InsertImage(ticket));
    _ticketText->SetTextKey("use_ticket", {icon, ConvertToCashForm(held)});
}

void BuyItemDialogController::OnTicketClick() {
    const BuyItemDialogParams& params = CustomParams();
    // The ticket may have been spent since the button was shown, so it is counted again. This
    // method does not take it from the stock; it only passes the ticket action to Finish.
    if (!IsPossible() || _stock->TotalCount(params.TicketKey) < 1) return;
    Finish(params.OnTicketClick);
}

void BuyItemDialogController::ShowMaterialHint(const std::string& id, Vec2 position) {
    _signals->Fire(
        HintCloudSignal{ItemDescriptions::MaterialHint, _descriptions.OfMaterial(id, position), Object().Id()});
}

}  // namespace Ombrel::Tuppet
