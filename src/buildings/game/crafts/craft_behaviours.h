// The game's workshops and its foundry: they add the balance, the boosters and the warehouse's room.
#pragma once

#include "economy/game/boosters/boosters.h"
#include "units/engine/crafts/base_craft_behaviours.h"

namespace Ombrel::Tuppet {

class IItemProvider;
class IStockCapacityService;

struct CraftingBoosterLayer : BaseBoosterLayer {
    CraftingBoosterLayer() : BaseBoosterLayer("craftTimeBooster", "Craft") {}
};

struct FoundryBoosterLayer : BaseBoosterLayer {
    FoundryBoosterLayer() : BaseBoosterLayer("foundryBooster", "Foundry") {}
};

/// Every workshop of the balance: the key "Craft".
class CraftWithStorageUnitBehaviour : public BaseCraftWithStorageUnitBehaviour {
public:
    int GetCraftDuration(const std::string& craftId) const override;
    ItemPairs GetCraftOut(const std::string& craftId) const override;
    bool CanCollect(const std::string& craftId) const override;
    int BuySlotPrice() const override;

private:
    void FireCraftCompleteEvent(const std::string& craftId) override;

    Inject<IItemProvider> _items;
    Inject<IStockCapacityService> _capacity;
    CraftingBoosterLayer _boosterLayer;
};

/// The conveyor workshop. No key of the balance leads to it, and no booster helps it.
class CraftUnitBehaviour : public BaseCraftUnitBehaviour {
public:
    int GetCraftDuration(const std::string& craftId) const override;
    ItemPairs GetCraftOut(const std::string& craftId) const override;
    bool CanCollect(int slotIndex) const override;
    int BuySlotPrice() const override;

private:
    Inject<IItemProvider> _items;
    Inject<IStockCapacityService> _capacity;
};

class FoundryUnitBehaviour : public BaseFoundryUnitBehaviour {
public:
    int GetCraftDuration(const std::string& craftId) const override;
    ItemPairs GetCraftOut(const std::string& craftId) const override;
    bool CanCollect(const std::string& craftId) const;
    /// Frees the foundry. The caller credits the goods.
    ItemPairs CollectCraft(std::string craftId);

private:
    Inject<IItemProvider> _items;
    Inject<IStockCapacityService> _capacity;
    FoundryBoosterLayer _boosterLayer;
};

}  // namespace Ombrel::Tuppet
