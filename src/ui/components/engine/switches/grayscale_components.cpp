/*
 * Lists the images or labels under an object once, then greys or restores that same list at each
 * call. Labels are stored with their material and colour, which cancelling puts back.
 */
#include "ui/components/engine/switches/grayscale_components.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(GrayscaleImagesComponent, ApplyGrayscale, CancelGrayscale)
COMPONENT(GrayscaleTextFieldsComponent, ApplyGrayscale, CancelGrayscale)

void GrayscaleImagesComponent::Collect() {
    // An empty result also counts as collected, so the search is not repeated.
    if (_images) return;
    const std::vector<Image*> images = Object().FindAllInChildren<Image>();
    _images.emplace(images.begin(), images.end());
}

void GrayscaleImagesComponent::SetGrey(bool isGrey) {
    Collect();
    for (const Ref<Image>& image : *_images) {
        if (image) image->SetGrey(isGrey);
    }
}

void GrayscaleTextFieldsComponent::Collect() {
    if (_texts) return;
    _texts.emplace();
    for (Label* text : Object().FindAllInChildren<Label>())
        _texts->push_back({text, text->Material(), text->GetColor()});
}

void GrayscaleTextFieldsComponent::SetGrey(bool isGrey) {
    // The looks must be saved before the first change, or grey would be stored as a label's own
    // colour.
    Collect();
    for (const auto& [text, material, color] : *_texts) {
        if (!text) continue;
        text->SetMaterial(isGrey ? "" : material);
        text->SetColor(isGrey ? _color : color);
    }
}

}  // namespace Ombrel::Engine
