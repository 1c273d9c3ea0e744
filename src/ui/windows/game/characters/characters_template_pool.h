#pragma once

#include "assets/engine/pools/base_template_pool.h"
#include "ui/windows/game/characters/dialog_character.h"

namespace Ombrel::Tuppet {

/// All windows share the one in the container.
class CharactersTemplatePool : public BaseTemplatePool<DialogCharacter> {
    std::string TemplateFolder() const override { return "DialogCharacters/"; }
};

}  // namespace Ombrel::Tuppet
