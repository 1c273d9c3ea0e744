#include "buildings/game/crafts/craft_behaviours.h"

#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(CraftWithStorageUnitBehaviour, "Craft", Home)
UNIT_BEHAVIOUR(FoundryUnitBehaviour, "Foundry", Home)

namespace {

GameEventSignal CompletionOf(const std::string& craftId, const ItemBalanceConfig& recipe) {
    GameEventSignal event(BaseGameEvents::CraftCompleted);
    event.Add(EventParams::Amount, recipe.CraftAmount())
        .Add(EventParams::ID, craftId)
        .Add(EventParams::CraftPower, recipe.Power)
        .Add(EventParams::ItemsGet, recipe.Out)
        .Add(EventParams::ItemsSpent, recipe.Recipe)
        .Add(EventParams::Mechanick, std::string(BaseMakerUnitBehaviour::MechanicsKey));
    return event;
}

}  // namespace

int CraftWithStorageUnitBehaviour::GetCraftDuration(const std::string& craftId) const {
    return _boosterLayer.GetProcessTime(Data().StartTime.Seconds(),
                                        static_cast<float>(_items->GetItemSheme(craftId).Config.Time));
}

ItemPairs CraftWithStorageUnitBehaviour::GetCraftOut(const std::string& craftId) const {
    return _items->GetItemSheme(craftId).Config.Out;
}

bool CraftWithStorageUnitBehaviour::CanCollect(const std::string& craftId) const {
    return IsStored(craftId) && _capacity->HasSpace(GetCraftOut(craftId));
}

int CraftWithStorageUnitBehaviour::BuySlotPrice() const {
    return FormulasProvider::CalculateCraftSlotCost(Settings().StartSlotCount, static_cast<int>(Data().Slots.size()));
}

void CraftWithStorageUnitBehaviour::FireCraftCompleteEvent(const std::string& craftId) {
    _signals->Fire(CompletionOf(craftId, _items->GetItemSheme(craftId).Config));
}

int CraftUnitBehaviour::GetCraftDuration(const std::string& craftId) const {
    return _items->GetItemSheme(craftId).Config.Time;
}

ItemPairs CraftUnitBehaviour::GetCraftOut(const std::string& craftId) const {
    return _items->GetItemSheme(craftId).Config.Out;
}

bool CraftUnitBehaviour::CanCollect(int slotIndex) const {
    if (slotIndex < 0 || slotIndex >= std::ssize(Data().Slots)) return false;
    return _capacity->HasSpace(GetCraftOut(Data().Slots[slotIndex].Id));
}

int CraftUnitBehaviour::BuySlotPrice() const {
    return FormulasProvider::CalculateCraftSlotCost(Settings().StartSlotCount, static_cast<int>(Data().Slots.size()));
}

int FoundryUnitBehaviour::GetCraftDuration(const std::string& craftId) const {
    return _boosterLayer.GetProcessTime(Data().StartTime.Seconds(),
                                        static_cast<float>(_items->GetItemSheme(craftId).Config.Time));
}

ItemPairs FoundryUnitBehaviour::GetCraftOut(const std::string& craftId) const {
    return _items->GetItemSheme(craftId).Config.Out;
}

bool FoundryUnitBehaviour::CanCollect(const std::string& craftId) const {
    return !craftId.empty() && _capacity->HasSpace(GetCraftOut(craftId));
}

ItemPairs FoundryUnitBehaviour::CollectCraft(std::string craftId) {
    EmptySlot();
    _signals->Fire(CompletionOf(craftId, _items->GetItemSheme(craftId).Config));
    return GetCraftOut(craftId);
}

}  // namespace Ombrel::Tuppet
