/*
 * Runs the window in which the player pays for a new zone with coins and materials, or with one
 * ticket. `GetState` boils stock, citizens and cost down to one state, and the buttons, the error
 * sound and the click handler all follow it. What is short can be bought or searched for from
 * here, and each purchase leads to a new look at the state. Paying ends in `Expand`, which passes
 * the price to the caller's callback and closes the window. Stock changes from elsewhere are
 * gathered into one refresh.
 */
#include "features/town_editing/game/zones/expansion_zone_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/game/items/i_item_provider.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "economy/engine/buying/bank_window_params.h"
#include "economy/game/citizens/citizens_manager.h"
#include "economy/game/stock/stock_manager.h"
#include "economy/game/stock/stock_service.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Tuppet {

using enum ExpansionZoneWindowController::ConditionStates;

COMPONENT(ExpansionRequirementElement)
COMPONENT(ConfirmBuySubwindow)
COMPONENT(ExpansionZoneWindowController)

void ExpansionRequirementElement::Initialize(int have, int need, const std::function<void()>& getMore) {
    // Having exactly the needed amount is enough. With 3 of 5 the count turns red, the check mark
    // goes and the buttons appear; with 5 of 5 it is the other way round. A need of 0 hides the
    // whole line.
    const bool isShort = have < need;
    Object().SetActive(need > 0);
    _counterTxt->SetText(Format(isShort ? "<color=#BA2915>{0}</color>/{1}" : "{0}/{1}", ConvertToCashForm(have),
                                ConvertToCashForm(need)));
    _checkMarkImage->SetActive(!isShort);
    for (const Ref<Button>& button : _buttons) {
        button->Object().SetActive(isShort);
        button->SetOnlyListener(getMore);
    }
}

void ConfirmBuySubwindow::Initialize(SpriteRef itemIcon, ItemPair price, std::function<void()> onClick) {
    // The name must be read here, before the next line moves the icon away.
    const Bought what = Bought::Shown(itemIcon ? itemIcon->Name : "");
    _itemIcon->SetSprite(std::move(itemIcon));
    _button->ShowPrice(what, std::move(price), [this, onClick = std::move(onClick)] {
        if (onClick) onClick();
        SetActive(false);
    });
}

void ExpansionZoneWindowController::Initialize() {
    _ticketBttn->SetOnlyListener([this] { OnClickTicketBttn(); });
}

void ExpansionZoneWindowController::BeforeOpenHook() {
    ExpansionSelected = false;
    // Rows must exist before `UpdateState`, which fills one for each material.
    MakeRows();
    UpdateState();

    // Goods may land while the window is open, and must not be sold to the player a second time.
    _isStale = false;
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] {
        // Only the first change starts a task; the others find the flag already set. Three changes
        // before the refresh thus cost one refresh.
        if (!std::exchange(_isStale, true)) OpeningTasks().Start(FollowStockAsync());
    }));
}

// ---- What is missing

int ExpansionZoneWindowController::CoinsNeeded() {
    const auto coins = std::ranges::find(CostData(), CurrencyName::Soft, &ItemPair::first);
    // Without a coin entry the cost in coins is 0. Both calls of `CostData` must refer to the same
    // list, or the comparison with `end()` means nothing.
    return coins == CostData().end() ? 0 : coins->second;
}

ItemPairs ExpansionZoneWindowController::Materials() {
    // A copy, so that erasing the coins leaves the cost itself whole.
    ItemPairs materials = CostData();
    std::erase_if(materials, [](const ItemPair& cost) { return cost.first == CurrencyName::Soft; });
    return materials;
}

ItemPairs ExpansionZoneWindowController::GetOutOfStock() {
    ItemPairs missing;
    // Lists only the gap: with 10 needed and 7 in stock the entry is 3, and a material that is
    // fully covered gets none.
    for (const auto& [id, need] : Materials())
        if (const int have = _stock->TotalCount(id); have < need) missing.emplace_back(id, need - have);
    return missing;
}

// The order sets what the player is told first. Missing materials win over coins and citizens, and
// good mode skips every check. Once the materials are there, 18 citizens of 20 give
// `NotEnoughCitizens`, or `NotEnoughCitizensAndCoins` if coins are short as well.
ExpansionZoneWindowController::ConditionStates ExpansionZoneWindowController::GetState() {
    if (IsGoodMode(_debugOptions)) return EverythingAvailable;
    if (!GetOutOfStock().empty()) return NotEnoughResources;

    const bool hasCoins = _stock->HasItem(CurrencyName::Soft, CoinsNeeded());
    if (_citizens->Citizens() < CustomParams().RequireCitizens)
        return hasCoins ? NotEnoughCitizens : NotEnoughCitizensAndCoins;
    return hasCoins ? EverythingAvailable : NotEnoughCoins;
}

// ---- Showing it

void ExpansionZoneWindowController::MakeRows() {
    for (const auto& row : std::exchange(_rows, {})) row->Object().Destroy();
    // One row for each material of the cost, whether or not it is in stock.
    for (std::size_t count = Materials().size(); count > 0; --count)
        _rows.emplace_back(_templates->Instantiate(_elementsTemplate, *_elementsParent)->Get<BuyItemDialogElement>());
    _citizensLine->Object().MoveToFront();

    // The count includes coins: a cost of coins alone takes the override width, coins and one
    // material take the default. Entries marked as ignored keep their width.
    for (const LayoutElementOverrideInstruction& each : _overrideInstruct)
        if (!each.isForciblyIgnore)
            each.firstElement->SetWidth(CostData().size() == 1 ? each.preferedWidthOverride
                                                               : each.preferedWidthDefault);
}

Task<> ExpansionZoneWindowController::FollowStockAsync() {
    co_await Until([this] { return State() == WindowStatesEnum::Opened; });
    // Cleared before the refresh, so that a later change can start a new task. `Refresh` is used
    // and not `UpdateState`, so goods that arrive by themselves cause no error sound.
    _isStale = false;
    Refresh();
}

void ExpansionZoneWindowController::Refresh() {
    _softLine->Initialize(_stock->TotalCount(CurrencyName::Soft), CoinsNeeded(),
                          [this] { OpenBankWindowSoftAndCloseCurrent(); });
    _citizensLine->Initialize(_citizens->Citizens(), CustomParams().RequireCitizens,
                              [this] { OnClickBuildCitizensIconBttn(); });
    UpdateContentMaterials();
    UpdateMainButton();
    SetTicketButton();
}

void ExpansionZoneWindowController::UpdateState() {
    Refresh();
    if (GetState() != EverythingAvailable) _soundAdapter->PlaySound(SFX::UI().Error);
}

void ExpansionZoneWindowController::UpdateContentMaterials() {
    const auto explain = [this](const std::string& id, Vec2 position) {
        _signals->Fire(
            HintCloudSignal{ItemDescriptions::MaterialHint, _descriptions.OfMaterial(id, position), Object().Id()});
    };
    const auto search = [this](const std::string& id) {
        _signals->Fire(RegisterCommandSignal{_finder->GetFindUnitForCraft(id)});
    };

    // Rows and materials are walked side by side without a check for the end, so the number of
    // materials in the cost must not change after `MakeRows`.
    auto row = _rows.begin();
    for (const auto& [id, need] : Materials()) {
        const int have = _stock->TotalCount(id);
        // Only the missing part is priced: 8 needed and 5 in stock ask for the price of 3. A
        // surplus counts as 0 and not as a negative amount.
        const auto [currency, price] = _items->GetBuyPrice(id, std::max(need - have, 0));
        (*row++)->Initialize(
            {.ItemId = id,
             .IsRealType = _items->IsViewInStock(id),
             .MainIcon = _atlases->GetSprite(id, "items"),
             .StockCount = have,
             .RequireCount = need,
             .Currency = currency,
             .ButtonCounterCount = price,
             .OnBuyButtonClick = std::bind_front(&ExpansionZoneWindowController::BuyMaterialByHard, this),
             .OnMaterialHint = explain},
            search);
    }
}

void ExpansionZoneWindowController::UpdateMainButton() {
    // Exactly one of the two buttons is visible. Both lead to `OnClickExpansionBttn`, which tells
    // by the state what the press means.
    const bool sellsMaterials = GetState() == NotEnoughResources;
    const auto onClick = [this] { OnClickExpansionBttn(); };
    _expansionBttn->Object().SetActive(!sellsMaterials);
    _buyAllBttn->Object().SetActive(sellsMaterials);
    if (!sellsMaterials) {
        _expansionBttn->InitView({{{"info", "expandwindow:expandbutton", ContentTextType::Secondary}}, {}, onClick});
        const bool isForSale = GetState() == EverythingAvailable;
        // The coin price is shown only when everything else is met too; otherwise the button gets
        // 0.
        _expansionBttn->Object().Get<Button>()->SetPrice({"land", isForSale ? CoinsNeeded() : 0});
        return _expansionBttn->Object().Get<ToggleableComponent>()->SetState(isForSale, true);
    }

    _buyAllBttn->ShowPrice("buy_all", _stock->CalculateBundlePrice(GetOutOfStock()).Totals.at(0), onClick);
}

void ExpansionZoneWindowController::SetTicketButton() {
    const int held = _stock->TotalCount(Params::TicketId);
    _ticketBttn->Object().SetActive(held > 0);
    _ticketBttnText->SetTextKey("use_ticket", {TextHelper::InsertImage(Params::TicketId), ConvertToCashForm(held)});
}

// ---- The buttons

void ExpansionZoneWindowController::OnClickExpansionBttn() {
    ExpansionSelected = true;
    // The state is worked out anew at the press, not taken from what the button showed. If both
    // coins and citizens are short, the bank comes first.
    switch (GetState()) {
        case EverythingAvailable: return Expand(CostData());
        case NotEnoughResources: return BuyMaterialsBundle();
        case NotEnoughCoins:
        case NotEnoughCitizensAndCoins: return OpenBankWindowSoftAndCloseCurrent();
        case NotEnoughCitizens:
            _signals->Fire(OpenWindowSignal{"ExpansionZone/NotEnoughCitizensWindow"});
            return FireClose();
    }
}

void ExpansionZoneWindowController::OnClickTicketBttn() {
    // The stock may have changed since the button was last refreshed, so the ticket is checked
    // again.
    if (!_stock->HasItem(Params::TicketId)) return;
    ExpansionSelected = true;
    // One ticket stands in for the whole cost; coins, materials and citizens are not looked at on
    // this path.
    Expand({{Params::TicketId, 1}});
}

// Nothing is taken from the stock here; the callback gets the price to deal with. Without a
// callback the window just closes.
void ExpansionZoneWindowController::Expand(const ItemPairs& price) {
    if (CustomParams().Expand) CustomParams().Expand(price);
    FireClose();
}

void ExpansionZoneWindowController::BuyMaterialsBundle() {
    // Taken once, so that the goods bought and the price asked come from the same list. If the
    // purchase fails, the window stays as it was.
    const ItemPairs missing = GetOutOfStock();
    if (!_stockManager->BuyMaterialsBundleByHard(missing, _stock->CalculateBundlePrice(missing))) return;

    // The missing materials may have hidden that coins or citizens are missing too.
    if (_isAutoExpandAfterBuyesourcesMaterials && GetState() == EverythingAvailable) return Expand(CostData());
    // Reached when automatic expansion is off or something else is still short; in the second case
    // the error sound plays.
    UpdateState();
}

void ExpansionZoneWindowController::BuyMaterialByHard(const std::string& id, int count) {
    // Buying a single material never expands the zone by itself, even if it was the last one
    // missing.
    if (_stockManager->BuyMaterialByHard(id, count)) UpdateState();
}

void ExpansionZoneWindowController::OpenBankWindowSoftAndCloseCurrent() {
    // Set here as well, because the coin line calls this method without passing through
    // `OnClickExpansionBttn`.
    ExpansionSelected = true;
    _signals->Fire(
        OpenWindowSignal{BankWindowParams::WindowName, std::make_shared<BankWindowParams>(PageContentType::coins)});
    FireClose();
}

void ExpansionZoneWindowController::OnClickBuildCitizensIconBttn() {
    // Citizens are looked up the same way as a material in the search of the rows. This method
    // does not close the window itself.
    _signals->Fire(RegisterCommandSignal{_finder->GetFindUnitForCraft(CurrencyName::Citizens)});
}

}  // namespace Ombrel::Tuppet
