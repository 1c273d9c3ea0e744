/*
 * Declares a crop field in two halves: the behaviour, which fills in the rules that its grower
 * base asks for, and the component that shows the plant on its soil. The behaviour's overrides are
 * private, so they are reached through the base class.
 */
#pragma once

#include "buildings/engine/fields/base_grower_behaviour.h"
#include "economy/game/boosters/boosters.h"
#include "kit/scene/particles/emitter.h"
#include "units/engine/views/base_plant_component.h"

namespace Ombrel::Engine {
class IBaseShopUnitService;
}

namespace Ombrel::Tuppet {

class CropsPublicModel;
class IItemProvider;
class IStockCapacityService;

// The layer is fixed to one booster and to the same "Field" name under which the behaviour is
// registered.
struct FieldBoosterLayer : BaseBoosterLayer {
    FieldBoosterLayer() : BaseBoosterLayer("growboost", "Field") {}
};

/// A crop field. It grows the items whose `Power` is its unit's id.
class FieldUnitBehaviour : public BaseFieldUnitBehaviour {
private:
    void Setup() override;
    int GetGrowTime(const std::string& plantId) const override;
    PlantOffers PlantsToPlant() const override;
    ItemPairs GetReward(const std::string& plantId) const override;
    bool CanHarvest(const ItemPairs& reward) const override;
    bool TryTakeGrowPrice(const std::string& plantId) override;
    void ShowAmbarWarning() override;
    void OnClickWhenGrowing(bool playAnimation) override;

    FieldBoosterLayer _boosterLayer;
    Inject<IItemProvider> _items;
    Inject<IStockModel> _stock;
    Inject<IStockCapacityService> _capacity;
    // Asked only whether the speed-up window should show a boosted state; the grow time itself
    // goes through `_boosterLayer`.
    Inject<IBoosterManager> _boosters;
    Inject<IBaseShopUnitService> _shop;
};

/// The crop of a field, with the soil that it needs.
class PlantComponent : public BasePlantComponent {
public:
    void SetPlant(std::string plantId, bool isTutorial) override;
    void HidePlant(bool isTutorial) override;

private:
    // Shared by showing and hiding, so the soil and its effect follow the same tutorial rule both
    // ways.
    void ShowSoil(std::string_view sprite, bool isTutorial);

    Ref<SpriteView> _fieldRenderer;
    Ref<Emitter> _fieldCollectVFX;  // may be missing
    Inject<CropsPublicModel> _crops;

    RECORD_FRIEND(PlantComponent);
};
RECORD_DERIVED(PlantComponent, BasePlantComponent, _fieldRenderer, _fieldCollectVFX)

}  // namespace Ombrel::Tuppet
