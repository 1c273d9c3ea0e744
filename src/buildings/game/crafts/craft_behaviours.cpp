/*
 * Gives workshops and the foundry their recipes, prices, durations and storage checks.
 * `BalancedMaker` holds what they have in common and finds the data of a craft by its id through
 * `BalanceOf`. The classes below it add the duration: two send the balance time through their
 * booster layer, and `CraftUnitBehaviour` takes it as it stands.
 */
#include "buildings/game/crafts/craft_behaviours.h"

#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/currency_name.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(CraftWithStorageUnitBehaviour, "Craft", Home)
UNIT_BEHAVIOUR(FoundryUnitBehaviour, "Foundry", Home)

template <class Base>
const ItemBalanceConfig& BalancedMaker<Base>::BalanceOf(const std::string& craftId) const {
    return _items->GetItemSheme(craftId).Config;
}

template <class Base>
ItemPairs BalancedMaker<Base>::GetCraftOut(const std::string& craftId) const {
    return BalanceOf(craftId).Out;
}

template <class Base>
ItemPairs BalancedMaker<Base>::GetRecipe(const std::string& craftId) const {
    return BalanceOf(craftId).Recipe;
}

template <class Base>
ItemPair BalancedMaker<Base>::SpeedUpPrice() const {
    // The price follows the seconds left at this moment, so one that was read earlier may no
    // longer hold.
    return _formulas->SpeedUpPrice(this->SecondsLeft());
}

template <class Base>
ItemPair BalancedMaker<Base>::NextSlotPrice(std::size_t slots) const {
    // The formula gets the starting count beside the present one: a workshop that began with 2
    // slots and has 4 asks for the cost of (2, 4).
    const int first = this->Settings().StartSlotCount;
    return {CurrencyName::Hard, FormulasProvider::CalculateCraftSlotCost(first, static_cast<int>(slots))};
}

template <class Base>
bool BalancedMaker<Base>::HasRoomFor(const ItemPairs& goods) const {
    return _capacity->HasSpace(goods);
}

template <class Base>
void BalancedMaker<Base>::ReportCompletion(const std::string& craftId) {
    // One lookup serves the whole event, so amount, power, goods made and goods spent all come
    // from the same balance entry.
    const ItemBalanceConfig& recipe = BalanceOf(craftId);
    this->_signals->Fire(GameEventSignal(BaseGameEvents::CraftCompleted)
                             .Add(EventParams::Amount, recipe.CraftAmount())
                             .Add(EventParams::ID, craftId)
                             .Add(EventParams::CraftPower, recipe.Power)
                             .Add(EventParams::ItemsGet, recipe.Out)
                             .Add(EventParams::ItemsSpent, recipe.Recipe)
                             .Add(EventParams::Mechanick, std::string(BaseMakerUnitBehaviour::MechanicsKey)));
}

// The bodies of the template stand in this source file, so each base has to be instantiated here.
// A further base without such a line would fail to link.
template class BalancedMaker<BaseCraftWithStorageUnitBehaviour>;
template class BalancedMaker<BaseCraftUnitBehaviour>;
template class BalancedMaker<BaseFoundryUnitBehaviour>;

int CraftWithStorageUnitBehaviour::GetCraftDuration(const std::string& craftId) const {
    // The layer gets the start of the process beside the balance time, so the result can differ
    // from the plain time in the balance.
    return _boosterLayer.GetProcessTime(Data().StartTime.Seconds(), static_cast<float>(BalanceOf(craftId).Time));
}

int CraftUnitBehaviour::GetCraftDuration(const std::string& craftId) const { return BalanceOf(craftId).Time; }

int FoundryUnitBehaviour::GetCraftDuration(const std::string& craftId) const {
    return _boosterLayer.GetProcessTime(Data().StartTime.Seconds(), static_cast<float>(BalanceOf(craftId).Time));
}

}  // namespace Ombrel::Tuppet
