#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/geometry.h"
#include "kit/base/records/ordered_map.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

class DefaultRewardActionComponent;

/// A behaviour on which a crop is sown, grows and is reaped.
class IGrower {
public:
    enum class State { Free, Growing, Growed };

    virtual State GetState() const = 0;
    /// The crop; empty while there is none.
    virtual const std::string& GetMaterialId() const = 0;

    /// Takes the price. A grower that is not free, or does not offer the crop, ignores it.
    virtual void Plant(const std::string& plantId, bool isTutorial) = 0;
    /// Only a ripe crop for which the warehouse has room. It flies as `rewardAction`, which may be null.
    virtual void Harvest(Ref<DefaultRewardActionComponent> rewardAction) = 0;

    /// Whether the same crop grows within two cells. If so, the nearest such grower offers its speed-up as soon as the
    /// next window has closed.
    virtual bool TrySpeedUpNext() = 0;

protected:
    ~IGrower() = default;
};

class IGrowableUnitWindow {
public:
    /// The finger has sown or reaped there, or tried to.
    Event<IGrower&> ActionDone;

    virtual SceneObject& ViewObject() const = 0;

protected:
    ~IGrowableUnitWindow() = default;
};

struct PlantOffer {
    int UnlockLevel = 0;
    bool IsBlocked = false;
};
/// By the crop's id, in the order in which the seeds are shown.
using PlantOffers = OrderedMap<std::string, PlantOffer>;

/// For "IGroverWindows/PlantWindow", which serves the highlighted unit.
struct PlantWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "IGroverWindows/PlantWindow";

    PlantOffers Plants;
};

}  // namespace Ombrel::Engine
