/*
 * Plays one effect over the unit: Init starts a task that borrows it from the pool, waits for its
 * duration and removes the behaviour, while Release hands it back.
 */
#include "kit/base/tasks/waits.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/pieces/small_map_components.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {

/// Celebrates once above its unit and removes itself. Add it by its key, beside the states.
class FireworksUnitBehaviour : public BaseUnitBehaviour {
    void Init() override { Tasks().Start(CelebrateAsync()); }
    void Release() override { _pool->Return(_fireworksInstance); }

    Task<> CelebrateAsync() {
        _fireworksInstance = co_await _pool->Attach<FireworksUnitComponent>("UnitFireworks", StateMachine().Object());
        if (_fireworksInstance) _fireworksInstance->Object().SetWorldPosition(Unit().GetUnitBaseUpPosition());
        // Without an effect the wait is zero, and the behaviour still goes on to remove itself.
        co_await Delay(_fireworksInstance ? _fireworksInstance->Duration : 0);
        Remove();
    }

    Ref<FireworksUnitComponent> _fireworksInstance;
    Inject<UnitComponentsPool> _pool;
};

UNIT_BEHAVIOUR(FireworksUnitBehaviour, "Fireworks", Home)

}  // namespace Ombrel::Engine
