// The kinds of smart tips.
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/finding/prospects.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/smart_tips/smart_tips_manager.h"
#include "core/engine/utility/value_reading.h"
#include "core/game/currency_name.h"
#include "economy/game/citizens/citizens_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/construction/base_build_unit_behaviour.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Ground shared by the conditions below: reading a parameter, checking the stock and asking what
// the building could make. The conditions run from a countdown and again just before showing, so
// they only look and change nothing themselves.
class BaseTownSmartTip : public BaseSmartTip {
protected:
    // The result is optional so that each kind decides what a missing key means: an error, no
    // filter, or a default.
    template <class T>
    std::optional<T> Parameter(std::string_view key) const {
        return TryGetValue<T>(Scheme().ConditionParams, key);
    }

    /// False for an empty list, which is no reason for a tip.
    bool IsInStock(const ItemPairs& items) const { return !items.empty() && _stock->HasItems(items); }

    // Asks about the building that carries the tip, not about another one found idle. It needs an
    // agent, which Assign sets before the first test.
    bool CanAgentMakeSomething() const { return _prospects.HasIngredientsFor(Agent().UnitPublicData().Id()); }

    Inject<UnitsManager> _units;
    Inject<IStockModel> _stock;

private:
    Prospects _prospects;
};

/// There is room for more citizens, and a building of the "type" can be bought.
class BuyBuildingsSmartTip : public BaseTownSmartTip {
    bool Condition() override {
        const auto type = Parameter<std::string>("type");
        // Thrown before the population is looked at, so a missing setting shows at the first test
        // and not only once there is room.
        if (!type) throw std::runtime_error("BuyBuildingsSmartTip: Error! Invalid unit type.");
        if (_citizens->Citizens() >= _citizens->MaxCitizens()) return false;
        // A string picks the overload for raw types of the balance. One unit that may be bought is
        // enough, and the purchase check is asked silently because nobody has tapped anything.
        return std::ranges::any_of(_shop->GetUnitsByType(*type),
                                   [this](const auto* unit) { return _shop->CanBuyUnit(unit->Id(), true); });
    }

    Inject<CitizensManager> _citizens;
    Inject<ShopUnitService> _shop;
};
SMART_TIP(BuyBuildingsSmartTip)

/// Any workshop stands idle, or any of the "unitid".
class ProductionUnitIsIdleSmartTip : public BaseTownSmartTip {
    // The idle workshop and the tip's building may be two different ones: the first is sought on
    // the whole map, while the ingredients are those for the second.
    bool Condition() override {
        const auto unitId = Parameter<std::string>("unitid");
        const auto isIdle = [&](const Ref<UnitController>& unit) {
            const auto* workshop = unit->GetBehaviourByInterface<IUnitCraftBehaviour>();
            return workshop && !workshop->AtWork() && (!unitId || unit->Data.Id == *unitId);
        };
        return std::ranges::any_of(_units->GetAllUnitsOnMap(), isIdle) && CanAgentMakeSomething();
    }
};
SMART_TIP(ProductionUnitIsIdleSmartTip)

/// The tip's own building stands idle.
class ProductionIsIdleSmartTip : public BaseTownSmartTip {
    // A building that has no craft behaviour gives null here, and so no tip.
    bool Condition() override {
        const auto* workshop = Agent().UnitStateMachine().GetBehaviourByInterface<IUnitCraftBehaviour>();
        return workshop && !workshop->AtWork() && CanAgentMakeSomething();
    }
};
SMART_TIP(ProductionIsIdleSmartTip)

class FeildUnitsIsIdleSmartTip : public BaseTownSmartTip {
    bool Condition() override {
        const auto fields = _units->GetBehaviourInstancesByInterface<IGrower>();
        // all_of holds for an empty range, so a town without fields has to be ruled out first.
        return !fields.empty() && std::ranges::all_of(fields, [](const IGrower* field) {
            return field->GetState() == IGrower::State::Free;
        });
    }
};
SMART_TIP(FeildUnitsIsIdleSmartTip)

class YardUnitIsIdleSmartTip : public BaseTownSmartTip {
    // Pools the slots of all yards, so one slot in use anywhere is enough to refuse. With yards of
    // 3 and 2 slots, all 5 must be empty; with no slots, 0 would equal 0, hence the first check.
    bool Condition() override {
        std::vector<SlotState> slots;
        for (const auto* yard : _units->GetBehaviourInstancesByInterface<IUnitFeederBehaviour>())
            std::ranges::copy(yard->SlotStates(), std::back_inserter(slots));
        return !slots.empty() && std::ranges::count(slots, SlotState::Empty) == std::ssize(slots);
    }
};
SMART_TIP(YardUnitIsIdleSmartTip)

class LowCoinsSmartTip : public BaseTownSmartTip {
    // Without a "count" the bound is 1, so the tip holds only when no coins are left. With a count
    // of 50 it holds at 49 but not at 50.
    bool Condition() override { return _stock->Count(CurrencyName::Soft) < Parameter<int>("count").value_or(1); }
};
SMART_TIP(LowCoinsSmartTip)

class CompleteBuildingSmartTip : public BaseTownSmartTip {
    // A site counts once its timer is not running and the stock covers what it asks for. One with
    // an empty list of requirements gives no tip, since IsInStock refuses that.
    bool Condition() override {
        return std::ranges::any_of(
            _units->GetBehaviourInstancesByInterface<BaseBuildUnitBehaviour>(),
            [this](auto* site) { return !site->Timer().IsPlaying() && IsInStock(site->GetBuildRequirement()); });
    }
};
SMART_TIP(CompleteBuildingSmartTip)

class CanCompleteDeliverySmartTip : public BaseTownSmartTip {
    // An open order also counts the boxes that are full.
    bool Condition() override {
        // One depot with a box that can be loaded is enough.
        return std::ranges::any_of(_units->GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>(),
                                   &DeliveryUnitBehaviour::CanLoadBox);
    }
};
SMART_TIP(CanCompleteDeliverySmartTip)

}  // namespace
}  // namespace Ombrel::Tuppet
