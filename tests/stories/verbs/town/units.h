#pragma once

#include "stories/runner/story.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

/// Reads the name of a unit: "field" is the first of that id, "field#3" the third, "field#last" the newest, and
/// "lifted" the one in the air. The failure says that there is none.
Result<UnitController*> ReadUnit(Story& story, Words& words);

}  // namespace Ombrel::Tuppet
