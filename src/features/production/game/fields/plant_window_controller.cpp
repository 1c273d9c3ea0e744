/*
 * Fills the rows of the planting window and the panel that describes one crop. Both look the crop
 * up by its id and pass its growth time through the field boosters, so the time shown is the one
 * that holds now. The rows are collected in items, and when an event changes its status the window
 * asks EventPointsFor again for each of them and refreshes its icon.
 */
#include "features/production/game/fields/plant_window_controller.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/game/items/i_item_provider.h"
#include "balance/game/town/farm_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "events/engine/event_manager.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/dragging/growable_item_component.h"

namespace Ombrel::Tuppet {

COMPONENT(PlantInfoController)
COMPONENT(PlantWindowController)

void PlantInfoController::SetupView(const std::string& plantId) {
    const ItemPublicScheme& crop = _itemProvider->GetItemSheme(plantId);
    const bool isLevelReached = _player->Level() >= crop.Config.Level;
    const UnitPublicScheme* missingUnit = MissingUnitFor(plantId);
    const bool isAvailable = isLevelReached && !missingUnit;

    _title->Localize(crop.Title);
    _notAvailableText->Object().SetActive(!isAvailable);
    // The level comes first: a player at level 3 who also lacks the building for a level 5 crop is
    // told only of level 5.
    if (!isLevelReached)
        _notAvailableText->Localize("require_level", {std::to_string(crop.Config.Level)});
    else if (missingUnit)
        _notAvailableText->Localize("required_x", {_lockitsManager->Translate(missingUnit->Title)});

    ShowPrice(crop.Config, isAvailable);
    _timer->SetActive(isAvailable);
    const int seconds = _boosterLayer.GetProcessTimeForNow(static_cast<float>(crop.Config.Time));
    _timerText->SetText(_timeConvert->SecondsToStringLocalized(seconds));
    _ambarCount->Object().SetActive(isAvailable);
    _ambarCount->Localize("in_the_barn", {std::to_string(_stock->TotalCount(plantId))});
}

// Looks through the farms' content for the crop, and the first match decides. Null means that the
// player has that building or that no farm is tied to the crop; SetupView treats both as no
// obstacle.
const UnitPublicScheme* PlantInfoController::MissingUnitFor(const std::string& plantId) const {
    for (const auto& [unitId, itemId] : _farms->Content()) {
        if (itemId != plantId) continue;
        return _player->GetUnitsCount(unitId) > 0 ? nullptr : _units->GetUnitPublicSchemeFromUnitId(unitId);
    }
    return nullptr;
}

void PlantInfoController::ShowPrice(const ItemBalanceConfig& crop, bool isAvailable) {
    const bool isFree = crop.BasePrice.second == 0;
    _freeText->SetActive(isAvailable && isFree);
    // The parent is switched and not the label, so whatever lies beside the label goes with it.
    _txtPrice->Object().Parent()->SetActive(isAvailable && !isFree);
    // The price is hidden by now, so the text and icon left from the last crop do no harm.
    if (isFree) return;

    // A recipe takes the place of the base price, and its first entry alone is shown. Stock stands
    // before need: 7 held and 2 needed read as 7/2, while a base price is a single number.
    const auto& [id, count] = crop.Recipe.empty() ? crop.BasePrice : crop.Recipe.front();
    _txtPrice->SetText(crop.Recipe.empty()
                           ? ConvertToCashForm(count)
                           : Format("{0}/{1}", ConvertToCashForm(_stock->TotalCount(id)), ConvertToCashForm(count)));
    _priceIcon->SetSprite(_spriteAtlasManager->GetSprite(id, "items"));
}

// ---- The window

void PlantWindowController::Initialize() {
    Keep(_events->OnEventStatusChanged.On([this] {
        // The star is active just where the level is not reached, so its absence stands in for
        // isAvailableByLevel, which is not stored.
        for (const auto& item : items)
            item->EnableEventIcon(EventPointsFor(item->GrowableId()), !item->Star().IsActive());
    }));
}

void PlantWindowController::SetupItemView(const std::string& plantId, PlantOffer offer, bool isAvailableByLevel,
                                          SceneObject& view) {
    GrowableItemComponent& item = *Ref(view.Get<GrowableItemComponent>());
    item.Initialize(plantId);
    item.Star().SetActive(!isAvailableByLevel);
    item.LevelField().SetText(std::to_string(offer.UnlockLevel));
    item.Time().Object().SetActive(isAvailableByLevel);
    const auto growTime = static_cast<float>(_itemProvider->GetItemSheme(plantId).Config.Time);
    item.Time().SetText(_timeConvert->SecondsToStringLocalized(_boosterLayer.GetProcessTimeForNow(growTime)));
    // A locked crop passes no value instead of 0, which keeps it apart from a crop that has simply
    // run out.
    item.ShowStock(isAvailableByLevel ? std::optional(_stock->TotalCount(plantId)) : std::nullopt);
    // An offer can be blocked although the level is reached. The icon is then grey, while the time
    // and stock stay visible.
    item.Icon().SetGrey(!isAvailableByLevel || offer.IsBlocked);
    item.Icon().SetSprite(_spriteAtlasManager->GetSprite(plantId, "items"));
    item.EnableEventIcon(EventPointsFor(plantId), isAvailableByLevel);
    // Kept for the handler in Initialize, which reaches the rows through this list.
    items.push_back(item);
}

std::vector<std::pair<SpriteRef, int>> PlantWindowController::EventPointsFor(const std::string& plantId) const {
    // Describes the harvest of a single item. It is not fired here, only handed to the aggregator
    // to learn which points it would bring, so the counts on the icon are for one item.
    GameEventSignal harvest(BaseGameEvents::FieldGathered);
    harvest.Add(EventParams::ID, plantId)
        .Add(EventParams::CraftPower, std::string("field"))
        .Add(EventParams::Amount, 1)
        .Add(EventParams::ItemsGet, ItemPairs{{plantId, 1}});

    std::vector<std::pair<SpriteRef, int>> points;
    for (const auto& [currency, count] : _eventAggregator->GetExtraPoints(harvest))
        points.emplace_back(_spriteAtlasManager->GetSprite(currency, "items"), count);
    return points;
}

std::string_view PlantWindowController::SoundWindowOpen() const { return SFX::UI().Windows.SmallWindowOpen; }

std::string_view PlantWindowController::SoundWindowClose() const { return SFX::UI().Windows.SmallWindowClose; }

}  // namespace Ombrel::Tuppet
