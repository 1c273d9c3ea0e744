// How the windows of the building shop are asked for. They are in features/town_editing/game/shop.
#pragma once

#include "balance/game/units/unit_public_scheme.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/values/base_window_params.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

/// The choice of a category. It reads neither field; the tutorial keeps here what it is about to point at.
struct ShopWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ShopWindow";

    std::string ToText() const {
        return Format("[Category: {0}, FocusOnUnit: {1}]", Category ? EnumText(*Category) : "", FocusOnUnit);
    }

    std::optional<UnitType> Category;
    std::string FocusOnUnit;
};
RECORD_DERIVED(ShopWindowParams, BaseWindowParams, Category, FocusOnUnit)

/// The cards of one category, or of the storage.
struct ShopContentWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ShopContentWindow";

    UnitType Category = UnitType::Farming;
    /// The row shows this unit's category, and scrolls to its card.
    std::string FocusOnUnit;
    bool IsStock = false;
    /// That card then hops and glows.
    bool IsFocusedOnUnit = false;
};
RECORD_DERIVED(ShopContentWindowParams, BaseWindowParams, Category, FocusOnUnit, IsStock, IsFocusedOnUnit)

/// Why the population forbids a purchase, with a button that leads to the remedy.
struct PopulationHelpWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PopulationHelpWindow";

    explicit PopulationHelpWindowParams(std::function<void()> onClick = {}, int count = 0)
        : OnClick(std::move(onClick)), Count(count) {
        WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    }

    std::function<void()> OnClick;
    /// The citizens that are missing, or for whom there is no room.
    int Count = 0;
    bool MaxPopulationMode = false;
};
RECORD_DERIVED(PopulationHelpWindowParams, BaseWindowParams, Count, MaxPopulationMode)

/// The tags of the alert that marks a unit as new in the shop.
inline std::vector<std::string> NewUnitAlertTags(const UnitPublicScheme& unit) {
    return {"NewUnit", std::string(EnumText(unit.Type)), Format("Decor_{0}", EnumText(unit.DecorType)), unit.Id()};
}

/// The tags of the alert for buildings that were won and wait in the storage.
inline std::vector<std::string> NewInStorageAlertTags() { return {"NewUnit", "Storage"}; }

/// For whoever shows what is stored: those buildings are new no longer.
inline DeleteAlertSignal EndOfNewInStorage() { return EndOfAlerts(NewInStorageAlertTags()); }

}  // namespace Ombrel::Tuppet
