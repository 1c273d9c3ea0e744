#pragma once

#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {

class SceneObject;

/// What a branch of the interface looks like now, as the last child of `parent`, at the same place and size on the
/// screen. It has pictures and texts and nothing else: it takes no pointers, plays nothing, and is known to no alert,
/// tutorial or landing place. For a card under the finger, or a button shown above a veil. The objects `leftOut` are
/// switched off in the copy.
SceneObject& StillCopyOf(SceneObject& original, SceneObject& parent, std::span<const Ref<SceneObject>> leftOut = {});

}  // namespace Ombrel::Kit
