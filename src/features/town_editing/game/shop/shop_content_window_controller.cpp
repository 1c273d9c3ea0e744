/*
 * Shows a row of unit cards for a shop category or the storage and turns a press or a drag into a
 * signal that brings the unit to the map. ApplyParams settles what to show, rebuilds the cards and
 * scrolls; it runs at opening and again for each request that arrives while the window is open.
 * Both gestures end in Take, which prefers a stored copy to a purchase. A drag also waits for the
 * unit to be raised, and that wait outlasts the window.
 */
#include "features/town_editing/game/shop/shop_content_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/input.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/town/unit_scheme.h"
#include "ui/components/engine/dragging/item_drag_helper.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/engine/scrolling/drag_items_extension.h"
#include "units/engine/relocation/relocate_unit_behaviour.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

const ShopWindowScrollElement::Params& DataOf(const ItemDragHelper& card) {
    return card.Object().Get<Item>()->UserData<ShopWindowScrollElement::Params>();
}

class ShopsDraggableInfoProvider : public IDraggableInfoProvider {
    bool CheckIfDraggable(const ItemDragHelper& card) const override {
        // A card from the storage can always be dragged, one from the shop only when its unit can
        // be bought.
        return DataOf(card).IsStock() || _shop->CanBuyUnit(DataOf(card).Id, true);
    }

    Inject<ShopUnitService> _shop;
};

}  // namespace

COMPONENT(ShopContentWindowController)

// ---- Opening and closing

void ShopContentWindowController::Initialize() {
    _prevButton->SetOnlyListener([this] { GoToCategories(); });
    _dragExtension->SetDraggableInfoProvider(std::make_shared<ShopsDraggableInfoProvider>());
    Keep(_dragExtension->OnItemDraggedOut.On([this](const ItemDragHelper& card) { OnItemDraggedOut(card); }));
    _focusedElementHighlighter.emplace(_scroll->ItemsContainer());
}

void ShopContentWindowController::BeforeOpenHook() {
    // Drops a wait left over from an earlier drag, so that it cannot seize a unit raised later.
    _raisedUnit.Reset();
    ApplyParams();
    // Requests for other windows, and those without parameters, change nothing here. This
    // subscription has its own field so that it can end when closing begins.
    _requests = _signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
        if (request.WindowName != Params::WindowName || !request.CustomParams) return;
        HandleParams(request.CustomParams);
        ApplyParams();
    });
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] {
        // Only the prices are drawn again, which leaves the row's position and the flipped card
        // alone. The cast relies on the row holding no other kind of card.
        for (Item* card : _scroll->GetPlacedItems()) static_cast<ShopWindowScrollElement*>(card)->ShowPrice();
    }));
    KeepWhileOpen(_scroll->OnScrollComplete.On([this] { ResetHilightedItem(); }));
    KeepWhileOpen(_scroll->OnFirstIndexChange.On([this] { ResetHilightedItem(); }));
}

void ShopContentWindowController::BeforeCloseHook() {
    _requests.Reset();
    // Reads the current parameters, which a later request may have changed since the window
    // opened.
    if (!CustomParams().IsStock && CustomParams().Category == UnitType::Decor)
        _savedDecorPosition = _scroll->DestContentX();
}

void ShopContentWindowController::AfterCloseHook() { _focusedElementHighlighter->Dispose(); }

void ShopContentWindowController::OnBackKey() {
    if (CustomParams().IsStock) return TypedWindowController::OnBackKey();
    // Nor does the button answer while the window still comes or already goes.
    if (State() == WindowStatesEnum::Opened) GoToCategories();
}

void ShopContentWindowController::GoToCategories() {
    _signals->Fire(OpenWindowSignal{ShopWindowParams::WindowName});
    FireClose();
}

// ---- The cards

void ShopContentWindowController::ApplyParams() {
    // A reference on purpose: the category and IsStock settled here are read later by the back
    // key, the taking of a unit and the closing hook.
    Params& params = CustomParams();
    const bool hasFocus = !params.IsStock && !params.FocusOnUnit.empty();
    // The focused unit's own type wins over the category that was asked for, or its card would not
    // be in the row.
    if (hasFocus) params.Category = _shop->GetShopData(params.FocusOnUnit).Type;
    // What is not for sale, such as the prize of an event, can only be had from the storage.
    if (!IsShopCategory(params.Category)) params.IsStock = true;

    if (params.IsStock) _signals->Fire(EndOfNewInStorage());

    // One name serves both the title and the icon: "Storage" gives the title key "Storage" and the
    // sprite "shop_storage".
    const std::string name(params.IsStock ? "Storage" : EnumText(params.Category));
    _title->SetTextKey(name);
    _categoryIcon->SetSprite(_atlases->GetSprite("shop_" + ToLower(name), "ui_icons"));
    _prevButton->Object().SetActive(!params.IsStock);

    // Asked first, since a card that is drawn deletes its unit's alert.
    const bool isFocusNew = hasFocus && _alerts->HasAlert(NewUnitAlertTags(_shop->GetShopData(params.FocusOnUnit)));
    ShowCards(params.IsStock ? StoredUnits() : _shop->GetUnitsByType(params.Category));
    // There are more of them than anybody scrolls past. Their cards keep the mark for this look.
    if (!params.IsStock && params.Category == UnitType::Decor)
        _signals->Fire(EndOfAlerts({"NewUnit", std::string(EnumText(UnitType::Decor))}));
    // The storage has no focus but still centres on FocusOnUnit if it holds that unit. If no card
    // matches, the index passed is -1.
    hasFocus ? ScrollToFocus(isFocusNew) : _scroll->SetToIndexCentred(ScrollIndexOfUnit(params.FocusOnUnit));
}

void ShopContentWindowController::ShowCards(const Units& units) {
    // The highlight belongs to a card of the old row, so it goes before the row is replaced.
    ResetHilightedItem();
    _scrollElementsParams.clear();
    for (const UnitPublicScheme* unit : units) _scrollElementsParams.push_back(PrepareCard(*unit));
    // Being stable, the sort keeps the given order among equal levels: levels 5, 2, 5 become 2, 5,
    // 5 with the first 5 still ahead.
    std::ranges::stable_sort(_scrollElementsParams, {}, &CardData::RequiredLevel);
    _scroll->SetData(_scrollElementsParams);
    _emptyHint->SetActive(units.empty());
    _dragHint->SetActive(!units.empty());
}

ShopContentWindowController::Units ShopContentWindowController::StoredUnits() const {
    Units units;
    for (const auto& stored : _storage->GetFromStorageAll()) {
        // Checked before GetShopData, since the storage also holds things that are not units.
        if (!_shop->IsUnit(stored->Id)) continue;
        const UnitPublicScheme* unit = &_shop->GetShopData(stored->Id);
        // Several stored copies of a unit share one card, whose CountOnStock tells how many there
        // are. The comparison is by address, so it counts on GetShopData giving the same object
        // for the same id.
        if (unit->Type != UnitType::Skin && !Contains(units, unit)) units.push_back(unit);
    }
    return units;
}

ShopContentWindowController::CardData ShopContentWindowController::PrepareCard(const UnitPublicScheme& unit) {
    const std::string& id = unit.Id();
    const int instance = _shop->GetUnitInstance(id);
    const UnitBalanceConfig& row = _shop->GetUnitBuildConfig(id, instance);

    CardData card;
    card.Id = id;
    card.Scheme = &unit;
    card.Sprite = _atlases->GetSprite(id + "_preview", "units");
    card.UnitTitleKey = unit.Title;
    card.UnitDescryptionKey = unit.Description;
    card.ButtonTextKey = "Buy";
    card.IsNew = IsNew(unit);
    card.CurrentCount = _shop->GetUnitsCount(id);
    card.MaxCount = _shop->GetMostUnitsNow(id);
    card.CountOnStock = _storage->GetCountInStorage(id);
    card.RequiredLevel = row.RequiredLevel;
    card.RequireCitizens = _shop->GetUnitRequireCitizens(id, instance);
    card.Citizens = row.Citizens;
    card.MaxCitizens = row.CitizensMax;
    card.Price = row.Price;
    card.Materials = row.BuildRequire;
    // Looked up only at the limit, for example 3 owned of 3 allowed, when the card has a next step
    // to tell of.
    if (card.CurrentCount >= card.MaxCount) card.NextAvailableUnitScheme = _shop->GetNextAvailableUnitScheme(id);
    // The closure holds its own copy of the id, and the instance as it was when the card was
    // drawn; a drag asks for the instance anew.
    card.OnClick = [this, id, instance] { Take(id, instance); };
    card.OnElementFlip = [this](ShopWindowScrollElement& flipped) { OnScrollElementFlip(flipped); };
    return card;
}

bool ShopContentWindowController::IsNew(const UnitPublicScheme& unit) {
    return _alerts->HasAlert(NewUnitAlertTags(unit)) || _alerts->HasAlert({unit.Id(), "gold"}) ||
           _alerts->HasAlert({unit.Id(), "free"});
}

void ShopContentWindowController::OnScrollElementFlip(ShopWindowScrollElement& card) {
    // At most one card stays flipped. With A flipped, pressing B turns A back and flips B, while
    // pressing A again only turns A back. The Ref covers a card that went away with an earlier
    // row.
    const Ref<ShopWindowScrollElement> before = std::exchange(_flippedScrollElement, card);
    if (before && before != &card && before->Flipped()) before->DoFlip();
    card.DoFlip();
}

// ---- The focus

int ShopContentWindowController::ScrollIndexOfUnit(std::string_view unitId) const {
    // Searches the sorted list that was given to the scroll, so the index is right only after
    // ShowCards.
    const auto found = std::ranges::find(_scrollElementsParams, unitId, &CardData::Id);
    return found != _scrollElementsParams.end() ? static_cast<int>(found - _scrollElementsParams.begin()) : -1;
}

void ShopContentWindowController::ScrollToFocus(bool isFocusNew) {
    const Params& params = CustomParams();
    // The remembered place is used only for decorations, and only when the focused unit is neither
    // new nor to be highlighted; otherwise the row scrolls to the unit.
    const bool mayResume = params.Category == UnitType::Decor && !isFocusNew && !params.IsFocusedOnUnit;
    if (mayResume && _savedDecorPosition) return _scroll->SetTo(*_savedDecorPosition);

    _scroll->ScrollToIndexCentred(ScrollIndexOfUnit(params.FocusOnUnit), [this] {
        // Read when the scroll ends and not when it starts, because a new request may have
        // replaced the parameters in between.
        if (CustomParams().IsFocusedOnUnit) OpeningTasks().Start(TrySetFocusOnUnitAsync());
    });
}

Task<> ShopContentWindowController::TrySetFocusOnUnitAsync() {
    co_await Delay(0.1f);
    // Taking the id out of the parameters makes the highlight happen once; a second run finds it
    // empty and stops.
    const std::string unitId = std::exchange(CustomParams().FocusOnUnit, {});
    if (unitId.empty()) co_return;
    _focusedElementHighlighter->Highlight(unitId,
                                          _scroll->ItemsContainer().FindAllInChildren<ShopWindowScrollElement>());
}

// ---- Taking a unit

bool ShopContentWindowController::Take(const std::string& unitId, int instance) {
    // A card acts when its press has played out, and by then another may have closed the window.
    if (State() == WindowStatesEnum::Closing || State() == WindowStatesEnum::Closed) return false;
    ResetHilightedItem();
    // A stored copy is used up first, even when the card was pressed in the shop.
    return _storage->ExistsInStorage(unitId) ? OnStockItemClick(unitId, instance) : OnShopItemClick(unitId, instance);
}

bool ShopContentWindowController::OnShopItemClick(const std::string& unitId, int instance) {
    // In the storage view a unit that is no longer stored is not bought instead.
    if (CustomParams().IsStock) return false;
    if (!_shop->CanBuyUnit(unitId, instance, false)) {
        // A refused purchase leaves the window open and explains to the player what is needed.
        _shop->ExplainNextStep(unitId);
        return false;
    }
    FireClose();
    _signals->Fire(BuyUnitSignal{unitId, instance});
    return true;
}

bool ShopContentWindowController::OnStockItemClick(const std::string& unitId, int instance) {
    FireClose();
    _signals->Fire(SpawnUnitFromStockSignal{unitId, instance});
    return true;
}

// The unit may be lifted within the call that takes it, or frames later, when the window has long closed.
void ShopContentWindowController::OnItemDraggedOut(const ItemDragHelper& card) {
    // Copied because taking the unit closes the window, and the card may not outlast that.
    const std::string unitId = DataOf(card).Id;
    // Subscribed before Take, or a unit raised within that call would be missed. It is not tied to
    // the window being open, since the unit may come after the closing.
    _raisedUnit = _signals->On<RaisedUnitSignal>([this](const RaisedUnitSignal& raised) {
        if (auto* relocation = raised.UnitStateMachine->GetBehaviourByInterface<RelocateUnitBehaviour>()) {
            // The unit is first brought under the finger and then told of the touch, so the drag
            // goes on with the unit in place of the card.
            relocation->MoveUnitToTouchPosition();
            relocation->OnTouchDown();
        }
        // One raised unit ends the wait. This stays last because it drops the subscription whose
        // handler is still running.
        _raisedUnit.Reset();
    });
    // The touch passes to the map only if a unit is coming. If none is, the wait is dropped, or
    // the next unit raised for another reason would jump to the finger.
    if (Take(unitId, _shop->GetUnitInstance(unitId)))
        _input->HandToMap(card.Carrier());
    else
        _raisedUnit.Reset();
    // The dragged copies of the card go in either case, whether or not a unit is coming.
    _dragExtension->DestroyAllClones();
}

}  // namespace Ombrel::Tuppet
