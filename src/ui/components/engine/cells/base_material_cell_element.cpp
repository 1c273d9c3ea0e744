/*
 * Fills whichever parts of a cell are present, and keeps the id even when there are none.
 */
#include "ui/components/engine/cells/base_material_cell_element.h"

namespace Ombrel::Engine {

void BaseMaterialCellElement::Show(std::string id, SpriteRef icon, std::string_view titleKey, std::string_view count) {
    materialID = std::move(id);
    if (_image) _image->SetSprite(std::move(icon));
    if (_titleTxt) _titleTxt->Localize(titleKey);
    if (_countTxt) _countTxt->SetText(count);
}

}  // namespace Ombrel::Engine
