#pragma once

namespace Ombrel::Kit {

class SceneObject;

/// Destroys an object after so many seconds of game time, also if it is switched off or its maker is gone by then.
/// Of several calls the earliest end holds. A copy of the object does not share its fate.
void DestroyAfter(SceneObject& object, float seconds);

}  // namespace Ombrel::Kit
