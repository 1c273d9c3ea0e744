// The game's workshops and its foundry: they add the balance, the boosters and the warehouse's room.
#pragma once

#include "economy/game/boosters/boosters.h"
#include "units/engine/crafts/base_craft_behaviours.h"

namespace Ombrel::Tuppet {

class FormulasProvider;
class IItemProvider;
class IStockCapacityService;
struct ItemBalanceConfig;

struct CraftingBoosterLayer : BaseBoosterLayer {
    CraftingBoosterLayer() : BaseBoosterLayer("craftTimeBooster", "Craft") {}
};

struct FoundryBoosterLayer : BaseBoosterLayer {
    FoundryBoosterLayer() : BaseBoosterLayer("foundryBooster", "Foundry") {}
};

/// What the balance and the warehouse add to each of them.
template <class Base>
class BalancedMaker : public Base {
public:
    ItemPairs GetCraftOut(const std::string& craftId) const final;
    ItemPairs GetRecipe(const std::string& craftId) const final;
    ItemPair SpeedUpPrice() const final;

protected:
    const ItemBalanceConfig& BalanceOf(const std::string& craftId) const;
    bool HasRoomFor(const ItemPairs& goods) const final;
    void ReportCompletion(const std::string& craftId);
    ItemPair NextSlotPrice(std::size_t slots) const;

private:
    Inject<IItemProvider> _items;
    Inject<IStockCapacityService> _capacity;
    Inject<FormulasProvider> _formulas;
};

/// Every workshop of the balance: the key "Craft".
class CraftWithStorageUnitBehaviour : public BalancedMaker<BaseCraftWithStorageUnitBehaviour> {
public:
    int GetCraftDuration(const std::string& craftId) const override;
    ItemPair BuySlotPrice() const override { return NextSlotPrice(Data().Slots.size()); }

private:
    void OnGiven(const std::string& craftId) override { ReportCompletion(craftId); }

    CraftingBoosterLayer _boosterLayer;
};

/// The conveyor workshop. No key of the balance leads to it, and no booster helps it.
class CraftUnitBehaviour : public BalancedMaker<BaseCraftUnitBehaviour> {
public:
    int GetCraftDuration(const std::string& craftId) const override;
    ItemPair BuySlotPrice() const override { return NextSlotPrice(Data().Slots.size()); }
};

class FoundryUnitBehaviour : public BalancedMaker<BaseFoundryUnitBehaviour> {
public:
    int GetCraftDuration(const std::string& craftId) const override;

private:
    void OnGiven(const std::string& craftId) override { ReportCompletion(craftId); }

    FoundryBoosterLayer _boosterLayer;
};

}  // namespace Ombrel::Tuppet
