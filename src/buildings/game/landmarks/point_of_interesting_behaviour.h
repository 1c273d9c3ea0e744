#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/fences/i_point_of_interesting.h"

namespace Ombrel::Engine {
struct Deed;
class ITill;
class TilemapGridService;
class UnitsModel;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class PointsOfInterestingPublicModel;

/// Something broken that stands on closed land. Once the town has grown up to its zone, the player can mend it, and
/// never has to again.
class PointOfInterestingBehaviour : public BaseUnitBehaviour, public IPointOfInteresting {
public:
    void SetInteractable(bool isInteractable) override;

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

    /// The goods that mending takes, and what it gives besides the mended thing. Both are empty for a point that the
    /// balance lacks, which nobody can mend.
    ItemPairs Price() const;
    ItemPairs Reward() const;
    /// The decoration that the unit becomes.
    std::string MendedId() const { return UnitId() + "_decor"; }

    /// Takes the goods, gives the reward, and puts the mended thing into the storage; the unit is gone then. Who lacks
    /// goods is offered them, and mends it later.
    [[nodiscard]] bool Mend(const Deed& mendLater);

private:
    Task<> SetupAsync() override { return ShowCloudAsync("PointOfInterestingCloudClose"); }
    void Begin() override;
    Task<> ShowCloudAsync(std::string key);

    Inject<PointsOfInterestingPublicModel> _balance;
    Inject<TilemapGridService> _grid;
    Inject<UnitsManager> _units;
    Inject<UnitsModel> _town;
    Inject<ITill> _till;
    bool _isOpen = false;
};

struct PointOfInterestingWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PointOfInterestingWindow";

    Ref<PointOfInterestingBehaviour> Point;
};

}  // namespace Ombrel::Tuppet
