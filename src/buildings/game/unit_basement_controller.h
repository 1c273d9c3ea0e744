/*
 * Declares the basement whose sign tells a hidden unit's type, looked up in a list of types and
 * their sprites.
 */
#pragma once

#include "balance/game/units/unit_public_scheme.h"
#include "units/engine/relocation/base_unit_basement_controller.h"

namespace Ombrel::Tuppet {

struct UnitTypeIcon {
    UnitType Type = UnitType::System;
    SpriteRef Sprite;
};
RECORD(UnitTypeIcon, Type, Sprite)

/// Its sign shows what kind of unit is hidden.
class UnitBasementController : public BaseUnitBasementController {
public:
    void Initialize(const BaseUnitPublicScheme& unit) override;

private:
    Ref<SpriteView> _typeIcon;
    // Searched from the front, so the first of two entries for one type wins.
    std::vector<UnitTypeIcon> _icons;

    RECORD_FRIEND(UnitBasementController);
};
RECORD_DERIVED(UnitBasementController, BaseUnitBasementController, _typeIcon, _icons)

}  // namespace Ombrel::Tuppet
