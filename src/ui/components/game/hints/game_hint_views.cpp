/*
 * Registers two hint clouds for use in templates, and fills the one for units with its title and
 * localized description.
 */
#include "ui/components/game/hints/game_hint_views.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(DescriptionOnlyTextHintInfo)
COMPONENT(DescriptionUnitHintInfo)

void DescriptionUnitHintInfo::Fill(const DescriptionUnitHintParam& param) {
    ShowHintTitle(*_title, param.TitleText, param.Id);
    _description->Localize(param.DescriptionText);
}

}  // namespace Ombrel::Tuppet
