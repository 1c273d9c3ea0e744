/*
 * Fills two windows around the shop. The first turns a press on a category button into a search
 * for a unit of that category, fires a signal with what was found, and closes. Its buttons are
 * wired in Initialize, while the counters are read again before an opening. The second picks its
 * texts and pictures by whether the population cap is reached.
 */
#include "features/town_editing/game/shop/shop_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/flow_signals.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Tuppet {
namespace {

std::string NameOf(UnitType category) { return std::string(EnumText(category)); }

}  // namespace

COMPONENT(ShopWindowController)
COMPONENT(PopulationHelpWindowController)

void ShopWindowController::Initialize() {
    for (int key = 0; const auto& button : _buttons) {
        // The place in the list is the category: button 0 stands for enum value 0, so both must
        // keep the same order. The lambda copies the value, since this local is gone by the time
        // of a press.
        const auto category = static_cast<UnitType>(key++);
        button->Initialize(NameOf(category), nullptr, [this, category] { OnCategorySelected(category); });
    }
}

void ShopWindowController::BeforeOpenHook() {
    for (int key = 0; const auto& counter : _alerts)
        counter->SetValue(_alertsManager->CountAlerts({"NewUnit", NameOf(static_cast<UnitType>(key++))}));
}

void ShopWindowController::OnCategorySelected(UnitType category) {
    // The level is read at the press, so one gained while the window was open counts.
    _signals->Fire(RegisterCommandSignal{_finder->FindNotFocusUnitForShop(NameOf(category), _player->Level())});
    FireClose();
}

void PopulationHelpWindowController::BeforeOpenHook() {
    const bool isFull = CustomParams().MaxPopulationMode;
    const std::string texts = isFull ? "shop:population_cap_reach:" : "shop:insufficient_citizens:";
    _header->SetTextKey(texts + "header");
    _label->SetTextKey(texts + "lableB");
    _citizens->SetSprite(isFull ? _atlases->GetSprite("citizens_max_amount", "items")
                                : _atlases->GetSprite("icon_citizen", "ui_icons"));
    _categoryIcon->SetSprite(_atlases->GetSprite(isFull ? "shop_city" : "shop_living", "ui_icons"));
    OfferAnswer(*_showButton, true, CustomParams().OnClick);
}

}  // namespace Ombrel::Tuppet
