#pragma once

#include "kit/animation/clip.h"

namespace Ombrel::Kit {

/// Puts clips onto objects, for one player. In each frame: `Lay` the clips from the lowest up, then `Show`.
///
/// Clips count from an object's rest: the value that an aspect had when a clip first took hold of it. The aspect goes
/// back to that when no clip is laid on it any more. Players that hold the same aspect agree on its rest.
class Pose {
public:
    void Lay(const Clip& clip, float time);

    /// What this clip moves will glide from where it is now instead of jumping. For a change of clips, call it with
    /// the one that goes and the one that comes.
    void Soften(const Clip& clip, float seconds);
    bool IsGliding() const;

    /// Sets the objects, `seconds` after the last time, and tells whether anything is different. Hooks of objects that
    /// are switched run inside this call.
    bool Show(float seconds = 0);

    /// Puts everything back at once.
    void Rest();

private:
    struct Hold {
        Ref<SceneObject> Object;
        const Aspect* Held;
        std::shared_ptr<const AspectValue> AtRest;
        AspectValue Shown;
        std::optional<AspectValue> Laid = {};
        bool IsNeeded = true;

        AspectValue GlideStart = {};
        float GlideSeconds = 0;
        float GlideLeft = 0;

        /// Tells whether `Shown` has changed.
        bool Advance(float seconds);
    };

    void ForEachHold(const Clip& clip, FunctionRef<void(Hold&, const Channel&)> visit);
    Hold* HoldOf(SceneObject& object, const Aspect& aspect);

    std::vector<Hold> _holds;
};

}  // namespace Ombrel::Kit
