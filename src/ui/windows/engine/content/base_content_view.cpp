/*
 * Fills a view from one `ContentParams` in a fixed order: the old state is cleared, each text is
 * paired with a slot, the picture is set, and `AfterInitView` shows the pairs. Pairing and showing
 * are separate, so a subclass can change either. The record is kept in the view, and the button
 * reads its callback from there on each click.
 */
#include "ui/windows/engine/content/base_content_view.h"

#include "core/engine/game_manager.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BaseContentView)

void BaseContentView::InitView(ContentParams params) {
    _contentParams = std::move(params);
    _textBundlePairs.clear();
    // Hidden first, so that a view filled again shows nothing from its last use.
    for (BandleTextComponent& slot : BundleTextComponents) slot.SetActive(false);
    // Replaces the listener; adding one would make each refill run the click once more.
    if (Button) Button->SetOnlyListener([this] { OnCommunication(); });
    for (const ContentParams::Text& text : _contentParams.Texts) InitBandleTextPair(text);

    if (Image && _contentParams.Sprite) Image->SetSprite(_contentParams.Sprite);
    if (ImageContainer) ImageContainer->SetActive(Image && _contentParams.Sprite);
    AfterInitView();
}

BandleTextComponent* BaseContentView::GetBandleTextComponent(std::string_view key) {
    // The result points into the slots' own storage and is kept in the pairs, so the slots must
    // not be moved or added to after `InitView`. Of two slots with one key, the first is taken.
    const std::span<BandleTextComponent> slots = GetBandleTextComponents();
    const auto found = std::ranges::find(slots, key, &BandleTextComponent::Key);
    return found == slots.end() ? nullptr : &*found;
}

// A copy is called, as the click may fill the view anew.
void BaseContentView::OnCommunication() {
    if (const std::function<void()> action = _contentParams.OnCommmunication) action();
}

void BaseContentView::AfterInitView() {
    for (const auto& [text, slot] : _textBundlePairs) {
        // A text whose key matches no slot is skipped. Of two texts with one key, the later one
        // stays visible, as both write to the same slot.
        if (!slot) continue;
        slot->SetText(text.Value, text.LocalizationType);
        slot->SetActive(true);
    }
}

void BaseContentView::InitBandleTextPair(const ContentParams::Text& text) {
    Pair(text, GetBandleTextComponent(text.Key));
}

void BaseContentView::InitBandleTextPair(BandleTextComponent& slot) {
    const auto found = std::ranges::find(_contentParams.Texts, slot.Key(), &ContentParams::Text::Key);
    // Stricter than the other overload: a slot without a text throws, while a text without a slot
    // is only paired with null.
    if (found == _contentParams.Texts.end()) throw std::logic_error(Format("No text has the key \"{0}\"", slot.Key()));
    Pair(*found, &slot);
}

void BaseContentView::Pair(ContentParams::Text text, BandleTextComponent* slot) {
    // Only a literal price counts. With the flag set and the tutorial running, "250" becomes "0",
    // while a price given as a text key stays. `text` is a copy, so `Content()` still holds "250".
    const bool isPrice = text.Key == "price" && text.LocalizationType == LocalizationTextType::ForciblySet;
    if (isPrice && _forceFreeWhileTutorial && _gameManager->IsTutorialState())
        text = {"price", "0", ContentTextType::Main, LocalizationTextType::ForciblySet};
    _textBundlePairs.push_back({std::move(text), slot});
}

}  // namespace Ombrel::Engine
