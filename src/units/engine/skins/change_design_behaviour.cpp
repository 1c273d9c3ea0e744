/*
 * Sells designs, hands out the default one and changes the one worn. Owning a design means that
 * the stock has a record of its id, so a purchase and the gift both end in `SetPurchased`. Wearing
 * is passed on to the unit's `ViewUnitBehaviour`, and `SelectView` does not ask whether the design
 * is owned.
 */
#include "units/engine/skins/change_design_behaviour.h"

#include "core/engine/signals/window_signals.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/placement/i_base_shop_unit_service.h"
#include "units/engine/unit_state_machine.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(ChangeDesignBehaviour, "ChangeDesign", Both)

bool ChangeDesignBehaviour::IsPurchased(const std::string& designKey) const {
    return _stockUnitsModel->ExistsId(designKey);
}

bool ChangeDesignBehaviour::Buy(const std::string& designKey, const std::string& windowName, const Deed& buyLater) {
    // False means either that the design is owned already or that the price was not taken. The
    // record is added only after the till has taken it.
    if (IsPurchased(designKey)) return false;
    if (!_till->Take(_shop->GetPrice(designKey, 1, 0), windowName, buyLater)) return false;
    SetPurchased(designKey);
    return true;
}

void ChangeDesignBehaviour::SetPurchased(const std::string& designKey) {
    _stockUnitsModel->Add(*_unitsModel->Create(designKey, 0));
}

std::string ChangeDesignBehaviour::GetCurrentView() const { return View().GetCurrentViewKey(); }

Task<> ChangeDesignBehaviour::SelectView(std::string designKey) {
    // The design already worn ends here and leaves the view alone.
    if (designKey == GetCurrentView()) return {};
    return View().EnableView(std::move(designKey));
}

void ChangeDesignBehaviour::ChangeDesign(bool isMainView, const std::string& customViewId) {
    _isMainView = isMainView;
    _customViewId = customViewId;
    // Before the window opens, so that the default design is owned by then.
    GrantDefaultDesign();

    const auto params = std::make_shared<ChangeDesignWindowParams>();
    params->ChangeDesignBehaviour = this;
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{ChangeDesignWindowParams::WindowName, params});
}

void ChangeDesignBehaviour::GrantDefaultDesign() {
    // In other modes nothing is added to the stock.
    if (StateMachine().Mode() != LocationMode::Home) return;
    if (const std::string key = View().GetDefautViewKey(); !IsPurchased(key)) SetPurchased(key);
}

ViewUnitBehaviour& ChangeDesignBehaviour::View() const {
    // The callers use the result unchecked, so the unit has to have this behaviour.
    return *Ref(StateMachine().GetBehaviourByInterface<ViewUnitBehaviour>());
}

}  // namespace Ombrel::Engine
