#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/fences/i_point_of_interesting.h"

namespace Ombrel::Engine {

class TilemapGridService;

/// Something broken that stands on closed land. Once the town has grown up to its zone, the player can mend it.
class BasePointOfInterestingBehaviour : public BaseUnitBehaviour, public IPointOfInteresting {
public:
    void SetInteractable(bool isInteractable) override;

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

protected:
    Task<> SetupAsync() override { return ShowCloudAsync("PointOfInterestingCloudClose"); }

private:
    Task<> ShowCloudAsync(std::string key);

    Inject<TilemapGridService> _grid;
    bool _isOpen = false;
};

struct PointOfInterestingWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PointOfInterestingWindow";

    Ref<Engine::BasePointOfInterestingBehaviour> BasePointOfInterestingBehaviour;
};

}  // namespace Ombrel::Engine
