#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class IBaseShopUnitService;
class ITill;
class StockUnitsModel;
class UnitsModel;
class ViewUnitBehaviour;
struct Deed;

struct ChangeDesignSettings : BaseSettingsScheme {
    /// Units of the type "Skin", whose templates are the designs.
    std::vector<std::string> Skins;
};
RECORD_DERIVED(ChangeDesignSettings, BaseSettingsScheme, Skins)

/// Lets its unit wear one of several designs. The player owns a design when the storage holds a record of its id; the
/// default one is a gift. Which is worn is saved by the unit's `ViewUnitBehaviour`.
class ChangeDesignBehaviour : public TypedUnitBehaviour<ChangeDesignSettings> {
public:
    bool IsInteractableOnClosedZone() const override { return true; }

    const std::vector<std::string>& GetSkinsNames() const { return Settings().Skins; }
    bool IsPurchased(const std::string& designKey) const;
    /// Who has too little is led on, and `buyLater` is done then. The price is booked under the window's name.
    bool Buy(const std::string& designKey, const std::string& windowName, const Deed& buyLater);

    std::string GetCurrentView() const;
    Task<> SelectView(std::string designKey);

    /// Opens the window of the designs. Both arguments are only kept, for that window.
    void ChangeDesign(bool isMainView, const std::string& customViewId);
    bool IsMainView() const { return _isMainView; }
    const std::string& CustomViewId() const { return _customViewId; }

private:
    void Setup() override { GrantDefaultDesign(); }
    void GrantDefaultDesign();
    void SetPurchased(const std::string& designKey);
    ViewUnitBehaviour& View() const;

    Inject<ITill> _till;
    Inject<IBaseShopUnitService> _shop;
    Inject<StockUnitsModel> _stockUnitsModel;
    Inject<UnitsModel> _unitsModel;
    bool _isMainView = true;
    std::string _customViewId;
};

struct ChangeDesignWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ChangeDesignWindow";

    Ref<Engine::ChangeDesignBehaviour> ChangeDesignBehaviour;
};

}  // namespace Ombrel::Engine
