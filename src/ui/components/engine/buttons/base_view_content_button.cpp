#include "ui/components/engine/buttons/base_view_content_button.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/price_watch.h"

namespace Ombrel::Engine {

COMPONENT(BaseViewContentButton)

void BaseViewContentButton::ShowPrice(int amount, SpriteRef currency, std::function<void()> onClick,
                                      std::string infoKey) {
    if (auto* watch = Object().Get<PriceWatch>()) watch->Watch(currency ? currency->Name : "", amount);
    ContentParams params{
        {{"price", ConvertToCashForm(amount), ContentTextType::Main, LocalizationTextType::ForciblySet}},
        std::move(currency),
        std::move(onClick)};
    if (!infoKey.empty()) params.Texts.push_back({"info", std::move(infoKey), ContentTextType::Secondary});
    InitView(std::move(params));
}

void BaseViewContentButton::AfterInitView() {
    const auto isZero = [this](const TextPair& pair) { return pair.Text.Value == _textZeroCondition; };
    if (std::ranges::none_of(TextBundlePairs(), isZero)) return BaseContentView::AfterInitView();
    const ContentParams::Text free{"price", "free", ContentTextType::Main, LocalizationTextType::ForciblyLocale};
    InitView({{free}, nullptr, Content().OnCommmunication});
}

}  // namespace Ombrel::Engine
