#include "kit/scene/delayed_destruction.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
namespace {

/// Owns the wait, which so ends with the object.
class Countdown : public Component {
public:
    Task<> DestroyAsync(float seconds) {
        co_await Delay(seconds);
        Object().Destroy();
    }
};

}  // namespace

void DestroyAfter(SceneObject& object, float seconds) {
    Countdown& countdown = object.GetOrAdd<Countdown>();
    countdown.Tasks().Start(countdown.DestroyAsync(seconds));
}

}  // namespace Ombrel::Kit
