/*
 * Runs the bar that accompanies a lifted unit. UpdateButtons fills in the name, picture and price
 * tag and starts watching the stock, so that the tag follows what the player can afford;
 * OnUnitReleased ends that watch, removes the skin buttons and puts the bar back at the lower
 * edge. A sale goes straight to the base class when it is cheap and otherwise waits for an answer,
 * which counts only while the same unit is still managed. OnLateUpdate compares the unit's cells
 * with the bar on the canvas and moves the bar when the two overlap.
 */
#include "features/town_editing/game/manage/unit_manage_window_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/skins/change_design_behaviour.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

COMPONENT(UnitManageWindowController)

void UnitManageWindowController::Initialize() {
    Keep(_designsButton->Clicked.On([this] { SkinHandler(); }));
}

// The next unit finds the bar where it belongs.
void UnitManageWindowController::OnUnitReleased() {
    _stockChanged.Reset();
    RemoveSkinButtons();
    PlaceBar(false);
}

// ---- The buttons

void UnitManageWindowController::UpdateButtons() {
    BaseUnitManageWindowController::UpdateButtons();
    const UnitController& unit = *ManagedUnit();
    _title->SetTextKey(unit.UnitPublicData().Title);
    // A unit without this behaviour is pictured under its own id, one with it under the view it
    // wears at present.
    const auto* designs = unit.GetBehaviourByInterface<ChangeDesignBehaviour>();
    const std::string look = designs ? designs->GetCurrentView() : unit.Id();
    _preview->SetSprite(_atlases->GetSprite(_catalogue->GetIconKey(look), "units"));
    _designsButton->Object().SetActive(designs && !CustomParams().IsNewUnit && !CustomParams().IsModeBufferRelocation);
    ShowPriceTag();
    // What has just been paid keeps its tag while the bar leaves.
    _stockChanged = _signals->On<StockChangedSignal>([this] {
        if (!OpenPrice().empty()) ShowPriceTag();
    });
    // The bar is where it belongs before it is first drawn.
    LayoutRule::ApplyNow(_bar->Object());
    // Chooses the side at once instead of a frame later. It reads the bar's size and position, so
    // the layout has to be applied before it.
    OnLateUpdate();
}

// The null check matters because a stock signal can ask for the price when no unit is managed.
ItemPairs UnitManageWindowController::OpenPrice() {
    return ManagedUnit() ? _placement->PriceOf(*ManagedUnit()) : ItemPairs();
}

void UnitManageWindowController::ShowPriceTag() {
    const ItemPairs price = OpenPrice();
    _buyPrice->Object().SetActive(!price.empty());
    // The tag and the button show just the first pair of the price. The button's key is the unit's
    // id with the currency joined on: "mill" and "coins" give "millcoins".
    const auto [currency, count] = price.empty() ? ItemPair() : price.front();
    // As its card in the shop names it.
    _choiceButton->SetPrice({ManagedUnit()->Id() + currency, count});
    if (price.empty()) return;
    // The last argument looks at the whole price, so the tag can report a shortage of something
    // other than the pair it shows.
    _buyPrice->Initialize(_atlases->GetSprite(currency, "items"), count, !_stock->HasItems(price));
}

// IsGoodMode offers the sale even of units that are not for selling, but neither it nor IsItSell
// brings the button to a new unit or to buffer relocation.
void UnitManageWindowController::UpdateSellButton() {
    // All that happens in the edit mode can be taken back, which a sale cannot.
    const bool isShown = !CustomParams().IsNewUnit && !CustomParams().IsModeBufferRelocation &&
                         (ManagedUnit()->IsItSell() || IsGoodMode(_debugOptions));
    _sellButton->Object().SetActive(isShown);
    if (!isShown) return;
    const auto [currency, count] = SellCost();
    // When the sale brings nothing, the tag shows a zero beside the soft currency, whatever
    // currency SellCost names.
    _sellPrice->Initialize(_atlases->GetSprite(count > 0 ? currency : CurrencyName::Soft, "items"),
                           ConvertToCashForm(count));
}

// Buffer relocation shows the button without asking CanPutOnStock; in the other modes the unit
// must not be new and must allow it.
void UnitManageWindowController::UpdatePutOnStockButton() {
    _stockButton->Object().SetActive(CustomParams().IsModeBufferRelocation ||
                                     (!CustomParams().IsNewUnit && ManagedUnit()->CanPutOnStock()));
}

void UnitManageWindowController::UpdateSkinButton() {
    // The panel's children at places 0 and 1 stay in front, so three skins land at places 2, 3 and
    // 4.
    constexpr int FirstPlace = 2;
    // Clearing first lets this run again for the same unit without doubling the buttons, and also
    // clears them when the next unit has no skins.
    RemoveSkinButtons();
    // The skins take the room of the unit's name and picture.
    _about->SetActive(!Skins());
    if (!Skins()) return;

    for (int index = 0; const std::string& preview : Skins()->GetSkinsPreview()) {
        SkinItem& button = *_templates->Instantiate(_skinButtonToInstance, *_buttonsPanel)->Get<SkinItem>();
        button.Object().SetSiblingIndex(FirstPlace + index);
        // The index grows inside this call, so the sibling place has to be set from it beforehand.
        button.Initialize(index++, _atlases->GetSprite(preview, "units"));
        button.Keep(button.OnClickButton.On([this](int skin) { OnClickSkinButton(skin); }));
        _skinButtonList.emplace_back(button.Object());
    }
}

void UnitManageWindowController::RemoveSkinButtons() {
    // The list is already empty when the first button is destroyed, so it never holds a button
    // that is gone.
    for (const Ref<SceneObject>& button : std::exchange(_skinButtonList, {})) button->Destroy();
}

void UnitManageWindowController::SkinHandler() {
    // Fetched before the base handler, after which ManagedUnit() may no longer give this unit. The
    // Ref is checked again below for the same reason.
    const Ref designs = ManagedUnit() ? ManagedUnit()->GetBehaviourByInterface<ChangeDesignBehaviour>() : nullptr;
    BaseUnitManageWindowController::SkinHandler();
    if (designs) designs->ChangeDesign(true, {});
}

// ---- Selling

ItemPair UnitManageWindowController::SellCost() {
    const UnitData& unit = ManagedUnit()->Data;
    return _shop->GetUnitSellCost(unit.Id, unit.Instance, unit.Level);
}

// A sale gives back but a part, so it is asked about wherever that is worth a word. All banknotes are, and all
// materials, of which nothing comes back.
void UnitManageWindowController::SellHandler() {
    // With no materials and no hard currency, a return of 249 is sold at once and one of 250 is
    // asked about.
    constexpr int LeastCoinsToAskAbout = 250;
    const Ref unit = ManagedUnit();
    const auto [currency, count] = unit ? SellCost() : ItemPair();
    // A building site has not got its materials yet.
    const ItemPairs materials =
        unit && !unit->IsInBuilding() ? _shop->GetUnitBuildRequirements(unit->Id(), unit->Data.Instance) : ItemPairs();
    if (materials.empty() && currency != CurrencyName::Hard && count < LeastCoinsToAskAbout)
        return BaseUnitManageWindowController::SellHandler();
    // The question sets the sale's return beside the cost of building the unit anew, which is the
    // build price followed by the materials.
    ItemPairs costAnew = _shop->GetUnitBuildCost(unit->Id(), unit->Data.Instance);
    costAnew.insert(costAnew.end(), materials.begin(), materials.end());
    Ask(*_signals, {.TitleKey = "sell_dear:title",
                    .MessageKey = "sell_dear:message",
                    .MessageParams = {TextHelper::InsertItems({SellCost()}), TextHelper::InsertItems(costAnew)},
                    .Picture = _preview->GetSprite(),
                    .YesKey = "stock:sell",
                    .OnYes = [self = Ref(this), unit] {
                        // The answer comes later, when the controller or the unit may be gone or
                        // another unit lifted; "yes" then does nothing. Calling the base handler
                        // by name keeps the question from being asked a second time.
                        if (self && unit && self->ManagedUnit() == unit.Get())
                            self->BaseUnitManageWindowController::SellHandler();
                    }});
}

bool UnitManageWindowController::SellUnit() {
    return _shop->Sell(*ManagedUnit(), _sellButton->Object().WorldPosition());
}

// ---- The bar's place

Vec2 UnitManageWindowController::OnScreen(Vec2 worldPoint) const {
    return Ref(GetStage().GetScenery().MainCamera())->WorldToScreen(worldPoint);
}

void UnitManageWindowController::OnLateUpdate() {
    const CameraController* camera = _cameras->CurrentCameraController();
    if (!Relocation() || !camera || camera->State() == CameraState::MoveToPoint) return;
    const Rect cells = CellsOnCanvas(*ManagedUnit());
    const Vec2 middle = _bar->Object().LocalPosition();
    // As long as the bar and the cells do not overlap, the bar stays on its present side, so it
    // does not jump back as soon as the unit moves away.
    if (!cells.Overlaps({middle - _bar->Size() / 2, middle + _bar->Size() / 2})) return;
    // Cells in the lower half of the parent send the bar up, and cells in the upper half, or
    // exactly in the middle, send it down.
    PlaceBar(cells.Centre().Y < _bar->ParentRect()->Area().Centre().Y);
}

void UnitManageWindowController::PlaceBar(bool isAbove) {
    // Both are distances from the anchored edge: 76 up from the bottom, or 142 down from the top,
    // hence the minus sign.
    constexpr float HeightBelow = 76, DepthAbove = 142;
    _bar->SetAnchors(Anchors::At({0.5f, isAbove ? 1.f : 0.f}));
    _bar->SetOffset({0, isAbove ? -DepthAbove : HeightBelow});
}

// Gives the box around the footprint in this object's local coordinates, going from world to
// screen to canvas. The relative centre lies half the footprint's height up: with Y at 1.5 the
// height is 3, the half size is 3 by 1.5, and the box is 6 wide and 3 high.
Rect UnitManageWindowController::CellsOnCanvas(const UnitController& unit) const {
    const auto onCanvas = [&](Vec2 point) { return Object().WorldToLocal(OnScreen(point)); };
    // Cells are twice as wide as high, and so is every footprint.
    const float height = unit.GetUnitRelativeCenterPosition().Y * 2;
    const Vec2 middle = unit.GetUnitBaseCenterPosition(), half{height, height / 2};
    return {onCanvas(middle - half), onCanvas(middle + half)};
}

std::string_view UnitManageWindowController::SoundWindowOpen() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowOpen;
}

std::string_view UnitManageWindowController::SoundWindowClose() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowClose;
}

}  // namespace Ombrel::Tuppet
