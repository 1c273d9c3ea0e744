#pragma once

#include "kit/base/function_ref.h"

namespace Ombrel::Kit {

class Component;
class SceneObject;

/// A copy of an object and all below it, as the last child of `parent`, with the same name, local place and active
/// flag; `isActive` decides that flag instead. Registered components come along with the present values of their
/// RECORD fields, and nothing else: no listeners, no tasks. References into the original point into the copy.
SceneObject& CopyOf(const SceneObject& original, SceneObject& parent, std::optional<bool> isActive = std::nullopt);

/// As `CopyOf`, but switched off, and only with the components that `takes` says yes to.
SceneObject& PartialCopyOf(const SceneObject& original, SceneObject& parent, FunctionRef<bool(const Component&)> takes);

}  // namespace Ombrel::Kit
