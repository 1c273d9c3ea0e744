/*
 * The choice of a look, the menu that switches between the room and the bare view, and the picture
 * of the finished place. They decide nothing about the renovation themselves: the window passes in
 * callbacks, and the panels report picks, consent and closing through them. In the choice and the
 * picture the stored closing callback also marks that the panel is open. It is taken out before it
 * is called, so one opening is answered once.
 */
#include "features/event_windows/game/renovation/renovation_subwindows.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/branch_picture.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/layout/rich_text_curving_tool.h"

namespace Ombrel::Tuppet {

COMPONENT(RenovationChoiseItem)
COMPONENT(RenovationChoiseSubWindow)
COMPONENT(RenovationMenuSubwindow)
COMPONENT(CompleteSubwindow, Hide, OnRebuildTitle)

// ---- One look

void RenovationChoiseItem::OnCreate() {
    // The listener hears later changes, so the frames are also set once by hand from the value
    // that the toggle has now.
    Keep(toggle->Changed.On([this](bool isOn) { SetState(isOn); }));
    SetState(toggle->IsOn());
}

void RenovationChoiseItem::Init(const VariantPreviewInfo& look, const std::optional<ItemPair>& cost) {
    icon->SetSprite(look.sprite);
    icon->SetColor(look.color);
    price->SetActive(cost.has_value());
    // A free look leaves the price's icon and text as they were; the object around them is already
    // switched off.
    if (!cost) return;
    priceIcon->SetSprite(_atlases->GetSprite(cost->first, "items"));
    priceValue->SetText(ConvertToCashForm(cost->second));
}

void RenovationChoiseItem::SetState(bool isSelected) {
    unselectedFrame->SetActive(!isSelected);
    selectedFrame->SetActive(isSelected);
    iconBack->SetColor(isSelected ? selectedBackColor : unselectedBackColor);
    const float scale = isSelected ? 1 : 0.92f;
    iconBack->Object().SetLocalScale({scale, scale});
}

// ---- The choice

void RenovationChoiseSubWindow::SetUp() {
    soutrceItem->Object().SetActive(false);
    // A tap beside the panel counts as a refusal, the same as the cancel button. Both buttons of
    // consent share one path too, since the price has been dealt with by the time `Accept` runs
    // `Take`.
    for (const auto& refusal : {touchMask, cancelButton}) refusal->SetOnlyListener([this] { Cancel(); });
    for (const auto& consent : {selectButton, buyButton}) consent->SetOnlyListener([this] { Accept(); });
}

void RenovationChoiseSubWindow::Open(Choice choice) {
    _choice = std::move(choice);
    for (const auto& item : std::exchange(_items, {})) item->Object().Destroy();
    SetActive(true);
    const Vec2 place = _panel->LocalPosition();
    // Taking the absolute value first makes the side independent of the last opening. With X at
    // 300, a step on the right puts the panel at -300, and a later step on the left brings it back
    // to 300.
    _panel->SetLocalPosition({_choice.IsStepOnTheRight ? -std::abs(place.X) : std::abs(place.X), place.Y});
    for (int index = 0; index < std::ssize(_choice.Previews->variants); ++index) AddItem(index);

    _firstIsFree->SetActive(!_choice.PriceOf);
    _selectedSkinIndex = _choice.Look;
    UpdateButtons();
    // Switching the toggle on can lead through its listener into `OnPicked`, so this waits until
    // the choice, the items and the selected index are in place. A look outside the list, such as
    // -1, marks no item.
    if (_selectedSkinIndex >= 0 && _selectedSkinIndex < std::ssize(_items))
        _items[_selectedSkinIndex]->Choice().SetOn(true);
}

void RenovationChoiseSubWindow::AddItem(int index) {
    SceneObject& view = CopyOf(soutrceItem->Object(), *soutrceItem->Object().Parent(), true);
    view.SetName(Format("Item{0}", index + 1));
    auto& item = *view.Get<RenovationChoiseItem>();
    item.Init(_choice.Previews->variants[index], PriceOf(index));
    item.Keep(item.Choice().Changed.On([this, index](bool isOn) {
        // When the mark moves, the item that loses it reports false. Skipping that report keeps
        // one pick from counting twice.
        if (isOn) OnPicked(index);
    }));
    _items.emplace_back(item);
}

void RenovationChoiseSubWindow::OnPicked(int index) {
    // `_choice` still holds the other callbacks after the end, so a late pick has to be stopped
    // here or it would change the look behind a finished choice.
    if (!IsOpen()) return;
    _choice.OnChange(index);
    _selectedSkinIndex = index;
    UpdateButtons();
    _sound->PlaySound(_selectRenovationItemSound);
}

std::optional<ItemPair> RenovationChoiseSubWindow::PriceOf(int index) const {
    return _choice.PriceOf ? _choice.PriceOf(index) : std::nullopt;
}

void RenovationChoiseSubWindow::UpdateButtons() {
    // Having a price decides between the two buttons, so one of them shows at a time. A look
    // without a price is taken with `selectButton`, and the price watch is left alone.
    const std::optional<ItemPair> price = PriceOf(_selectedSkinIndex);
    selectButton->Object().SetActive(!price);
    buyButton->Object().SetActive(price.has_value());
    if (!price) return;
    _priceWatch->Watch(price->first, price->second);
    buyButton->SetPrice({std::to_string(_selectedSkinIndex), price->second});
}

void RenovationChoiseSubWindow::Accept() {
    // `Take` is asked after the check for an open panel, so a second tap cannot run the deed
    // again. When it returns false, nothing is finished and the player may pick another look.
    if (IsOpen() && (!_choice.Take || _choice.Take(_selectedSkinIndex))) Finish(_selectedSkinIndex);
}

void RenovationChoiseSubWindow::Finish(std::optional<int> look) {
    // Emptying `OnClose` first turns `IsOpen` false before the callback runs. A callback that
    // opens the next choice then keeps its new `OnClose`, because nothing is cleared afterwards.
    const auto onClose = std::exchange(_choice.OnClose, nullptr);
    if (!onClose) return;
    SetActive(false);
    onClose(look);
}

// ---- The menu

void RenovationMenuSubwindow::Open(RenovationMode mode, std::function<void(RenovationMode)> onSelect) {
    SetMode(mode);
    SetActive(true);
    // The mask is active in the Home mode, where a tap anywhere on it leads back to the room.
    touchMask->SetOnlyListener([this, onSelect] {
        onSelect(RenovationMode::Room);
        _sound->PlaySound(SFX::UI().Renovation.ScreeShot);
    });
    // The mode is read at the tap, not when the listener is made, so the button follows later
    // calls of `SetMode`. In the modes other than Room and Home it does nothing.
    modeButton->SetOnlyListener([this, onSelect] {
        if (_mode == RenovationMode::Room) return onSelect(RenovationMode::Home);
        if (_mode == RenovationMode::Home) onSelect(RenovationMode::Room);
    });
}

void RenovationMenuSubwindow::SetMode(RenovationMode mode) {
    _mode = mode;
    const bool isHome = mode == RenovationMode::Home;
    touchMask->Object().SetActive(isHome);
    activeIcon->SetActive(!isHome);
    inactiveIcon->SetActive(isHome);
}

// ---- The finished place

void CompleteSubwindow::Show(const CanvasRect& place, std::function<void()> onClose) {
    _onClose = std::move(onClose);
    rawImage->SetSprite(PictureOfBranch(place));
    Object().SetActive(true);
    animator->SetFlag("Show", true);
    _sound->PlaySound(SFX::UI().Renovation.ScreeShot);
}

void CompleteSubwindow::Hide() {
    // A second call finds no callback and leaves at once. The object itself stays active here;
    // lowering the flag is what starts its leaving.
    const auto onClose = std::exchange(_onClose, nullptr);
    if (!onClose) return;
    animator->SetFlag("Show", false);
    onClose();
}

void CompleteSubwindow::OnRebuildTitle() { curvingTool->RebuildMesh(); }

}  // namespace Ombrel::Tuppet
