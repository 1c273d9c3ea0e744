#pragma once

#include "buildings/game/crafts/craft_behaviours.h"
#include "core/engine/signals/values/base_window_params.h"
#include "economy/game/boosters/boosters.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"

namespace Ombrel::Tuppet {

class IItemProvider;
class IStockCapacityService;
class PlayerModel;
class UnitsPublicModel;

struct AnimalFeedingBoosterLayer : BaseBoosterLayer {
    AnimalFeedingBoosterLayer() : BaseBoosterLayer("farmer", "farmer") {}
};

/// An animal farm, or a machine that is fed: a unit of another type than "Farming". Its product is the first item of
/// the balance whose `Power` is the unit's id.
class FeedAnimalsUnitBehaviour : public BaseFeedUnitBehaviour {
public:
    bool IsInteractableOnClosedZone() const override;
    void OnClick() override;

    bool HasAnimals() const override;
    std::string MaterialId() const override;
    ItemPairs GetOut() const override;
    bool CanCollect() const override;
    void CallCraftWindow(bool tutorialMode) override;
    int NeedFeed(std::string_view) const override { return Data().NeedFeed; }
    int GetCraftDuration(int startTime) const override;
    std::pair<std::string, int> BuySlotPrice() const override;

private:
    Inject<IItemProvider> _items;
    Inject<IStockCapacityService> _capacity;
    Inject<UnitsPublicModel> _units;
    Inject<PlayerModel> _player;
    AnimalFeedingBoosterLayer _animalBoosters;
    CraftingBoosterLayer _machineBoosters;
};

/// For the window that the farm's settings name. It reads its own name, slot counts and prices in those settings.
struct PaddockWindowParams : GuidedWindowParams {
    Ref<FeedAnimalsUnitBehaviour> AnimalFeedingUnitBehaviour;
};

}  // namespace Ombrel::Tuppet
