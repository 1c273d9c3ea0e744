#include "ui/components/engine/buttons/base_view_content_button.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {

COMPONENT(BaseViewContentButton)

void BaseViewContentButton::ShowPrice(Bought what, AskedPrice price, Deed deed) {
    ++_offer;
    _shown = price.Shown;
    // Whatever its template says.
    if (auto* button = Object().Get<Kit::Button>()) button->SetDeed(_shown.second > 0);
    // A thing is the same on every button. A word alone tells no more than what this one does.
    const std::string name = what.Thing.empty() ? what.TextKey + std::to_string(Object().Id()) : what.Thing;
    if (Kit::Button* seller = Seller()) seller->SetPrice({name + _shown.first, _shown.second});
    if (auto* window = Object().FindInParents<BaseWindowController>(); window && _shown.second > 0)
        window->ShowInHud(_till->CounterOf(_shown.first));
    const auto onClick = [this, now = std::move(price.Now), deed = std::move(deed), what] {
        if (!deed.Do || !deed.IsStillPossible()) return;
        if (now && now() != _shown) return ShowOtherPrice(what, now, deed);
        // The deed may end this offer, and with it what stands here.
        const auto showOther = [self = Ref(this), offer = _offer, what, deed](const ItemPair& asked) {
            if (self && self->_offer == offer) self->ShowOtherPrice(what, asked, deed);
        };
        if (const auto asked = _till->DoAtPrice(_shown, deed.Do)) showOther(*asked);
    };
    const auto& [currency, amount] = _shown;
    if (auto* watch = Object().Get<PriceWatch>()) watch->Watch(currency, amount);
    ContentParams params{
        {{"price", ConvertToCashForm(amount), ContentTextType::Main, LocalizationTextType::ForciblySet}}, {}, onClick};
    // What is not for sale has a price in nothing.
    if (!currency.empty()) params.Sprite = _atlases->GetSprite(currency, "items");
    if (!what.TextKey.empty()) params.Texts.push_back({"info", what.TextKey, ContentTextType::Secondary});
    InitView(std::move(params));
}

// The price may be no more than a tag on the button that sells. Its own is switched off then.
Kit::Button* BaseViewContentButton::Seller() const {
    auto* own = Object().Get<Kit::Button>();
    if (own && own->IsEnabled()) return own;
    return Object().Parent() ? Object().Parent()->FindInParents<Kit::Button>() : nullptr;
}

void BaseViewContentButton::ShowOtherPrice(Bought what, AskedPrice price, Deed deed) {
    PunchRotation(Object(), 4, 0.4f).Play();
    ShowPrice(std::move(what), std::move(price), std::move(deed));
}

void BaseViewContentButton::AfterInitView() {
    const auto isZero = [this](const TextPair& pair) { return pair.Text.Value == _textZeroCondition; };
    if (std::ranges::none_of(TextBundlePairs(), isZero)) return BaseContentView::AfterInitView();
    // Where the price has its word above it, it lies too low for a text that stands alone.
    const char* slot = GetBandleTextComponent("free") ? "free" : "price";
    const ContentParams::Text free{slot, "free", ContentTextType::Main, LocalizationTextType::ForciblyLocale};
    InitView({{free}, nullptr, Content().OnCommmunication});
}

}  // namespace Ombrel::Engine
