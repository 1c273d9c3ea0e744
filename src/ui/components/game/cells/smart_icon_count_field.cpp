/*
 * Fills a cell with an item's icon, title and coloured count, and answers its two gestures.
 * Initialize stores the id, count and callback that the handlers wired in OnCreate read later, so
 * a gesture concerns whatever the field showed last. A tap goes to the stored callback, a long
 * press fires a signal for a hint cloud.
 */
#include "ui/components/game/cells/smart_icon_count_field.h"

#include "balance/game/items/item_public_scheme.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(SmartIconCountField)

void SmartIconCountField::Initialize(const std::string& materialId, int count, int requireCount, bool tint,
                                     std::string_view prefix, std::string_view suffix,
                                     std::function<void(const std::string&)> onClick) {
    const bool isZero = _zeroObj && count == 0;
    if (_zeroObj) _zeroObj->SetActive(isZero);
    _icon->Object().SetActive(!isZero);
    _countTxt->Object().SetActive(!isZero);
    // The empty id keeps a tap quiet in the zero state: `_onClick` and `_count` still hold the
    // values of the previous fill.
    _materialId = isZero ? "" : materialId;
    if (isZero) return;

    const ItemPublicScheme* item = _descriptions.FindItem(materialId);
    if (_titleTxt) _titleTxt->Localize(item ? item->Title : "");
    _icon->SetSprite(_descriptions.IconOf(materialId, "items"));

    // The tint wins over the experience colour, which goes to any id that contains the currency's
    // name.
    const Color color = tint ? _tintColor : materialId.contains(CurrencyName::Experience) ? _xpColor : _defaultColor;
    const std::string need = requireCount >= 1 ? "/" + ConvertToCashForm(requireCount) : "";
    // Only the count is coloured; prefix, need and suffix stay outside the wrap.
    _countTxt->SetText(
        Format("{0}{1}{2}{3}", prefix, TextHelper::WrapByColor(ConvertToCashForm(count), color), need, suffix));
    _count = count;
    _onClick = std::move(onClick);
    LayoutRule::ApplyNow(Object());
}

void SmartIconCountField::OnCreate() {
    if (!_button) return;
    Keep(_button->Clicked.On([this] { OnClick(); }));
    Keep(_button->OnLongPress.On([this] { OnLongPress(); }));
}

// With copies, as the click may fill the field anew.
void SmartIconCountField::OnClick() const {
    if (const auto onClick = _onClick; onClick && !_materialId.empty()) onClick(std::string(_materialId));
}

void SmartIconCountField::OnLongPress() const {
    const ItemPublicScheme* item = _descriptions.FindItem(_materialId);
    if (!item || !item->IsReal()) return;
    const Rect button = _button->Object().Get<CanvasRect>()->WorldBounds();
    // The hint points at the middle of the button's top edge.
    DescriptionMaterialHintParam hint = _descriptions.OfMaterial(_materialId, button.PointAt({0.5f, 1}));
    hint.CountOnStock = _count;
    _signals->Fire(HintCloudSignal{ItemDescriptions::MaterialHint, std::move(hint), Object().Id()});
}

}  // namespace Ombrel::Tuppet
