/*
 * Both ways of choosing a material end in one loop over the listed widgets.
 */
#include "ui/components/engine/switches/graphics_material_switcher.h"

#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(GraphicsMaterialSwitcher, SetDefaultMaterial)

const ImageMaterial& GraphicsMaterialSwitcher::SetMaterial(int index) {
    // The checked lookup comes first, so a bad index, -1 included, throws before any widget
    // changes.
    Apply(_materials.at(index));
    return _materials[index];
}

// False with an empty list throws std::out_of_range.
void GraphicsMaterialSwitcher::SetMaterial(bool isDefault) { Apply(isDefault ? ImageMaterial() : _materials.at(0)); }

void GraphicsMaterialSwitcher::Apply(const ImageMaterial& material) {
    for (const Ref<TintedWidget>& graphic : _graphicsList) {
        if (auto* image = dynamic_cast<Image*>(graphic.Get()))
            material.ApplyTo(*image);
        else if (graphic)
            graphic->SetColor(material.TextColor);
    }
}

}  // namespace Ombrel::Engine
