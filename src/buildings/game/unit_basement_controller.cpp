/*
 * Sets up the base part of a unit's basement, then gives its sign the sprite listed for the unit's
 * type.
 */
#include "buildings/game/unit_basement_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(UnitBasementController)

void UnitBasementController::Initialize(const BaseUnitPublicScheme& unit) {
    BaseUnitBasementController::Initialize(unit);
    const auto icon = std::ranges::find(_icons, dynamic_cast<const UnitPublicScheme&>(unit).Type, &UnitTypeIcon::Type);
    // A type without an entry clears the sprite.
    _typeIcon->SetSprite(icon == _icons.end() ? nullptr : icon->Sprite);
}

}  // namespace Ombrel::Tuppet
