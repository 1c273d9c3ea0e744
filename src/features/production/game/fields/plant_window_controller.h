/*
 * Lists the crops that can be planted and explains one of them in a panel.
 * BasePlantWindowController drives the window through the private overrides and gets the panel
 * from PlantInfo. The two classes share no fields: each reads schemes, stock and boosters by
 * itself, so a change in how a time or a count is shown has to be made in both.
 */
#pragma once

#include "buildings/game/fields/field_unit_behaviour.h"
#include "features/production/engine/fields/grower_windows.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {
// Forward declarations are enough, since these types are only named in Inject fields here; the
// source file includes their headers.
class EventManager;
class EventsPointAggregator;
class IStockModel;
class LockitsManager;
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class FarmPublicModel;
class IItemProvider;
struct ItemBalanceConfig;
struct UnitPublicScheme;
class UnitsPublicModel;

/// Tells of the seed under the finger: its price, time and stock, or what still keeps it from the player.
class PlantInfoController : public Component, public IInfoController {
public:
    void SetupView(const std::string& plantId) override;

private:
    /// The building that the crop needs and the player lacks, or null.
    const UnitPublicScheme* MissingUnitFor(const std::string& plantId) const;
    // When isAvailable is false, both the price and the free text are hidden.
    void ShowPrice(const ItemBalanceConfig& crop, bool isAvailable);

    Ref<BindLocale> _title;
    // ShowPrice shows and hides this label's parent, so nothing that must stay visible may lie
    // under that parent.
    Ref<Label> _txtPrice;
    Ref<Image> _priceIcon;
    Ref<SceneObject> _freeText;
    Ref<SceneObject> _timer;
    Ref<Label> _timerText;
    Ref<BindLocale> _ambarCount;
    // Names the missing level or building while the time and stock are hidden.
    Ref<BindLocale> _notAvailableText;

    FieldBoosterLayer _boosterLayer;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<BasePlayerModel> _player;
    Inject<IStockModel> _stock;
    Inject<IItemProvider> _itemProvider;
    Inject<SpriteAtlasManager> _spriteAtlasManager;
    Inject<FarmPublicModel> _farms;
    Inject<UnitsPublicModel> _units;
    Inject<LockitsManager> _lockitsManager;

    RECORD_FRIEND(PlantInfoController);
};
RECORD(PlantInfoController, _title, _txtPrice, _priceIcon, _freeText, _timer, _timerText, _ambarCount,
       _notAvailableText)

class PlantWindowController : public BasePlantWindowController {
private:
    // Only hooks up the refresh of the event icons; the rows come through SetupItemView.
    void Initialize() override;
    void SetupItemView(const std::string& plantId, PlantOffer offer, bool isAvailableByLevel,
                       SceneObject& view) override;
    // Follows plantInfo without a check, so it has to be set before the base class asks for the
    // panel.
    IInfoController& PlantInfo() const override { return *plantInfo; }
    std::string_view SoundWindowOpen() const override;
    std::string_view SoundWindowClose() const override;
    // One sprite and count for each currency that a harvest of one item would earn; empty if there
    // is none.
    std::vector<std::pair<SpriteRef, int>> EventPointsFor(const std::string& plantId) const;

    Ref<PlantInfoController> plantInfo;
    FieldBoosterLayer _boosterLayer;
    Inject<EventsPointAggregator> _eventAggregator;
    Inject<EventManager> _events;
    Inject<IItemProvider> _itemProvider;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<IStockModel> _stock;
    Inject<SpriteAtlasManager> _spriteAtlasManager;

    RECORD_FRIEND(PlantWindowController);
};
RECORD_DERIVED(PlantWindowController, BasePlantWindowController, plantInfo)

}  // namespace Ombrel::Tuppet
