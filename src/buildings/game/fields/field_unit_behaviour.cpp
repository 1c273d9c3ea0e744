/*
 * Answers a crop field's questions about grow time, offers, price, reward and stock room, and
 * draws the soil under its crop. The answers come from item sheets, looked up by plant id or, for
 * the offers, by the unit's own id. Start time and current crop are read through inherited calls,
 * so no growth state is kept in this code. The view looks up the soil sprite of each crop by the
 * same plant id and returns to the default soil when the plant is hidden.
 */
#include "buildings/game/fields/field_unit_behaviour.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "balance/game/town/crops_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_full_window_params.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/behaviours/i_speed_up_unit.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/placement/i_base_shop_unit_service.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(FieldUnitBehaviour, "Field", Both)
COMPONENT(PlantComponent)

// When the player has placed the last field that the shop allows, the seeds are offered. The empty fields of a new
// town are set up as well, but nobody places those.
void FieldUnitBehaviour::Setup() {
    FinishGrowing();
    On<NewUnitRelocateCompleteSignal>([this](const auto& placed) {
        // Another unit's placement can raise this signal too, so the index is compared before the
        // field reacts.
        if (placed.Index != GetUnitIndex() || _gameManager->IsTutorialState()) return;
        if (!_shop->CanBuyUnit(UnitId(), Unit().Data.Instance, false)) OnClick();
    });
}

// The time in the sheet is only the input: the booster layer gets it together with the start time,
// and its answer is what counts.
int FieldUnitBehaviour::GetGrowTime(const std::string& plantId) const {
    return _boosterLayer.GetProcessTime(StartTime(), static_cast<float>(_items->GetItemSheme(plantId).Config.Time));
}

PlantOffers FieldUnitBehaviour::PlantsToPlant() const {
    PlantOffers offers;
    // Crops above the player's level are not dropped here; the unlock level travels with each
    // offer instead.
    for (const std::string& id : _items->GetItemsByPower(UnitId()))
        offers.Set(id, {.UnlockLevel = _items->GetItemSheme(id).Config.Level});
    return offers;
}

ItemPairs FieldUnitBehaviour::GetReward(const std::string& plantId) const {
    return _items->GetItemSheme(plantId).Config.Out;
}

bool FieldUnitBehaviour::CanHarvest(const ItemPairs& reward) const { return _capacity->HasSpace(reward); }

// The stock is checked before anything is taken, so a refusal leaves it as it was. A crop that
// costs 5 is refused when the stock holds 3, while one with no currency or a price of 0 succeeds
// without touching the stock.
bool FieldUnitBehaviour::TryTakeGrowPrice(const std::string& plantId) {
    const auto& [currency, price] = _items->GetItemSheme(plantId).Config.BasePrice;
    if (currency.empty() || price <= 0) return true;
    if (!_stock->HasItem(currency, price)) return false;
    _stock->TakeItem(currency, price, Key, false, false);
    return true;
}

void FieldUnitBehaviour::ShowAmbarWarning() {
    PaintUnit();
    // The player gets either the text or the window, since this returns before the window signal
    // is fired.
    if (_warnings->CanShowTextWarning()) return ShowFlyText("warehouse_full", UnitCenter());
    _signals->Fire(OpenWindowSignal{StockFullWindowParams::WindowName, std::make_shared<StockFullWindowParams>()});
}

void FieldUnitBehaviour::OnClickWhenGrowing(bool playAnimation) {
    const auto params = std::make_shared<SpeedUpWindowParams>();
    params->Unit = *this;
    params->titleKey = _items->GetItemSheme(GetMaterialId()).Title;
    params->unitId = UnitId();
    params->IsForciblyOpen = !playAnimation;
    params->isBoostedState = _boosters->TryGetBoosterById("fertilizer", StartTime());
    params->OverrideableForceClose = std::make_shared<OverrideableFlag>(OverrideableFlag{true});
    // The window may close after the field is gone, so the callback tests its reference before
    // using it.
    params->OnClose = [field = Ref(this)] {
        if (field) field->ClearOwnHighlight();
    };
    _signals->Fire(OpenWindowSignal{SpeedUpWindowParams::WindowName, params});
}

// ---- The view

void PlantComponent::SetPlant(std::string plantId, bool isTutorial) {
    // The lookup has to come before the id is moved into the base call below. A plant without a
    // crop entry gets the default soil.
    const CropPublicScheme* crop = _crops->Content().Find(plantId);
    ShowSoil(crop ? crop->Field : CropsPublicModel::DefaultField, isTutorial);
    BasePlantComponent::SetPlant(std::move(plantId), isTutorial);
}

void PlantComponent::HidePlant(bool isTutorial) {
    BasePlantComponent::HidePlant(isTutorial);
    ShowSoil(CropsPublicModel::DefaultField, isTutorial);
}

void PlantComponent::ShowSoil(std::string_view sprite, bool isTutorial) {
    _fieldRenderer->SetSprite(_atlases->GetSprite(std::string(sprite), "crops"));
    if (!_fieldCollectVFX) return;
    // The effect object is switched on before it plays, and in the tutorial it is switched off
    // instead.
    _fieldCollectVFX->Object().SetActive(!isTutorial);
    if (!isTutorial) _fieldCollectVFX->Play();
}

}  // namespace Ombrel::Tuppet
