// What a script can ask about the town. A game that is started again goes on from a safe line, and the deed that this
// line teaches may have been done already; a timer may also have run out meanwhile.
#pragma once

#include "kit/base/wiring/ref.h"

namespace Ombrel::Engine {
class UnitController;
}

namespace Ombrel::Tuppet {

/// The units of that id to which the word of a step's "is" applies, oldest first. Throws for an unknown word.
std::vector<UnitController*> UnitsThatAre(std::string_view word, const std::string& unitId);

}  // namespace Ombrel::Tuppet
