#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Tuppet {

/// What the buttons of Samples/Characters call.
class CharactersSample : public Component {
public:
    /// All people below play the clip of this name.
    void Feel(const std::string& emotion);
};

}  // namespace Ombrel::Tuppet
