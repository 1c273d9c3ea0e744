#pragma once

#include "kit/base/files.h"

namespace Ombrel::Kit {

class Container;

/// Binds what canvases need (`Translations`, `TextStyles`, `CanvasPointers` and their helpers), gives them their turns
/// in the frame, and defines their shorthands for templates. Call it after `InstallStage`.
void InstallCanvas(Container& container, const Path& content = ContentFolder());

}  // namespace Ombrel::Kit
