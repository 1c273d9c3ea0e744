#pragma once

#include "kit/canvas/tinted_widget.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/switches/image_material.h"

namespace Ombrel::Engine {

/// Gives chosen pictures one of several materials, and chosen labels that material's colour.
class GraphicsMaterialSwitcher : public Component {
public:
    const std::vector<ImageMaterial>& Materials() const { return _materials; }

    /// Throws `std::out_of_range` when there is no such material.
    const ImageMaterial& SetMaterial(int index = 0);
    /// The usual look, or else the first material.
    void SetMaterial(bool isDefault);
    /// Pictures are drawn as usual, and labels are white.
    void SetDefaultMaterial() { Apply({}); }

private:
    void Apply(const ImageMaterial& material);

    std::vector<Ref<TintedWidget>> _graphicsList;
    std::vector<ImageMaterial> _materials;

    RECORD_FRIEND(GraphicsMaterialSwitcher);
};
RECORD(GraphicsMaterialSwitcher, _graphicsList, _materials)

}  // namespace Ombrel::Engine
