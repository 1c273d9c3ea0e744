/*
 * Shows a material as an icon with a count, which is either a plain amount or a need set against
 * the stock, and fires a hint signal on a tap. The stored id serves both the tap and the stock
 * updates, so the material has to be set before a count can follow the stock. Each way of setting
 * a count ends in `ShowCount`, which keeps the number that `DoubleReward` starts from.
 */
#include "ui/components/game/cells/material_item_behaviour.h"

#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/cells/view_data_provider_extensions.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto TooFewColor = "#B93221";
constexpr auto EnoughColor = "#51AC1A";

}  // namespace

COMPONENT(MaterialItemBehaviour, InitSetupSelf)
COMPONENT(MaterialHorizontalItemBehaviour)
COMPONENT(MateriaulsItemsComponent)

void MaterialItemBehaviour::SetupMaterial(const std::string& id, std::string_view type) {
    _materialId = id;
    SetCountTextPreset(id);
    if (!materialIcon) return;
    materialIcon->SetSprite(_descriptions.IconOf(id, type));
    // With this switch on, the template must name the place for the given type.
    if (!enableUnitIconPosition) return;

    // Among siblings it is done without the world, where a window that is about to pop up has no size.
    const SceneObject& place = type == "units" ? *unitIconPosition : *itemIconPosition;
    SceneObject& icon = materialIcon->Object();
    // Local positions can be copied only under the same parent; otherwise the world position is
    // the common measure.
    if (place.Parent() == icon.Parent()) return icon.SetLocalPosition(place.LocalPosition());
    icon.SetWorldPosition(place.WorldPosition());
}

// Changes the picture alone: the stored id, and with it the hint and the stock count, stays.
void MaterialItemBehaviour::SetPicture(const std::string& name, std::string_view type) {
    if (materialIcon) materialIcon->SetSprite(_descriptions.IconOf(name, type));
}

void MaterialItemBehaviour::SetupCount(int count) { SetupCount(count, ConvertToCashForm(count)); }

void MaterialItemBehaviour::SetupCount(int count, std::string_view text) {
    // The check mark belongs to the need that a reused cell showed before.
    if (std::exchange(_countNeed, std::nullopt) && checkmark && _showCheckmark) checkmark->SetActive(false);
    // Only an empty text is replaced by the "x" form; a given text is shown as it is.
    ShowCount(count, text.empty() ? "x" + ConvertToCashForm(count) : std::string(text));
}

void MaterialItemBehaviour::SetupCount(int need, int available) {
    _countNeed = need;
    // The need, not the available amount, becomes the stored count.
    ShowCount(need, CountsToString(need, available));
    if (checkmark && _showCheckmark) checkmark->SetActive(available >= need);
}

void MaterialItemBehaviour::SetupCount(int need, int available, bool showCheckmark) {
    // Stored first, because the overload called next reads it.
    _showCheckmark = showCheckmark;
    SetupCount(need, available);
    // A reused cell comes here many times but must listen only once. The listener reads the fields
    // afresh, so it follows the current material.
    if (std::exchange(_subscribed, true)) return;
    Keep(_signals->On<StockChangedSignal>([this] {
        // A plain amount has cleared the need, so a stock change does not overwrite it.
        if (_countNeed && !_materialId.empty()) SetupCount(*_countNeed, _descriptions.CountOnStock(_materialId));
    }));
}

// For a need of 5, an available 3 gets `TooFewColor` and an available 5 gets `EnoughColor`. The
// need after the slash is left untinted.
std::string MaterialItemBehaviour::CountsToString(int need, int available) const {
    return Format("<color={0}>{1}</color>/{2}", available < need ? TooFewColor : EnoughColor,
                  ConvertToCashForm(available), ConvertToCashForm(need));
}

void MaterialItemBehaviour::DoubleReward() {
    // The clamp keeps the doubling within `int`: at most 1073741823 * 2 = 2147483646. A count of 5
    // simply becomes 10, shown as a plain amount even if it was a need.
    constexpr int Most = std::numeric_limits<int>::max() / 2;
    SetupCount(std::clamp(_materialCount, -Most, Most) * 2);
}

void MaterialItemBehaviour::SetupTextColorAndMaterial(bool isDefaultState) {
    if (_changeFontColor.CurrentText) _changeFontColor.SetState(!isDefaultState);
    if (boosterArrow) boosterArrow->SetActive(!isDefaultState);
}

void MaterialItemBehaviour::SetMaterialAlpha(float alpha) {
    if (materialIcon) materialIcon->SetAlpha(alpha);
}

void MaterialItemBehaviour::SetColorTxtAlpha(float alpha) {
    if (countText) countText->SetAlpha(alpha);
}

Vec2 MaterialItemBehaviour::MaterialIconWorldPosition() const {
    return (materialIcon ? materialIcon->Object() : Object()).WorldPosition();
}

void MaterialItemBehaviour::OnStart() {
    if (_clickCollider) Keep(_clickCollider->Clicked.On([this] { OnTap(); }));
    if (_isForciblyInitSetupSelf) InitSetupSelf();
}

void MaterialItemBehaviour::OnTap() {
    if (_materialId.empty() || CurrencyName::IsCurrencySoftOrHard(_materialId)) return;
    const Vec2 point = (_pointForHint ? *_pointForHint : Object()).WorldPosition();
    // Without a custom prefab or parent, the hint is the usual one for materials and is held by
    // this object.
    _signals->Fire(HintCloudSignal{_customHintPrefab.empty() ? ItemDescriptions::MaterialHint : _customHintPrefab,
                                   _descriptions.OfMaterial(_materialId, point), Object().Id(),
                                   _customHintParent ? _customHintParent.Get() : &Object()});
}

void MaterialItemBehaviour::SetCountTextPreset(std::string_view id) {
    auto preset = std::ranges::find(countPresets, id, &CountPreset::Id);
    // A preset for the id itself wins over "default". With neither, the label keeps its look.
    if (preset == countPresets.end()) preset = std::ranges::find(countPresets, "default", &CountPreset::Id);
    if (preset == countPresets.end() || !countText) return;
    countText->SetMaterial(preset->Preset);
    countText->SetColor(preset->Color);
}

void MaterialItemBehaviour::ShowCount(int count, std::string_view text) {
    _materialCount = count;
    if (countText) countText->SetText(text);
}

void MaterialHorizontalItemBehaviour::UpdateWidth() {
    // The text may just have changed, so its layout is brought up to date before it is measured.
    LayoutRule::ApplyNow(countText->Object());
    // The width reaches to the text's right end: an offset of 40 and a text 60 wide give 100.
    Object().GetOrAdd<CanvasRect>().SetWidth(countText->OwnRect().Offset().X + countText->OwnRect().Size().X);
}

void MateriaulsItemsComponent::ProvideData(ItemPairs materials) {
    _materials = std::move(materials);
    // Filled from the field, since `materials` has been moved from.
    ProvideViewData(materialsViews, _materials, ProvideDataAction);
}

}  // namespace Ombrel::Tuppet
