// The counters that answer the icons which fly to the HUD. Each picks its flights by the kind of item.
#pragma once

#include "core/engine/boot/game_start.h"
#include "core/engine/signals/economy_signals.h"
#include "hud/engine/bar_helpers.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {
class ConstantsPublicModel;
class IBaseItemProvider;
class IBaseStockCapacityService;
class ISoundAdapter;
class IStockModel;
class SpriteAtlasManager;
class StockUnitsModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitService;

/// A panel that slides in while things fly to it, for eight seconds at the most. It shows how full the warehouse is,
/// or how many buildings are in storage, whichever set out last, and makes the sounds of all flights. With one of its
/// two flags it shows instead how many collectables or tickets have come.
class StockIconHudController : public Component {
private:
    using Flight = StartOrFinishFlyResourceSignal;

    void OnStart() override;
    void OnFlight(const Flight& flight);
    bool IsWarehousePanel() const { return !_isImplementCollectionables && !_isImplementTickets; }
    bool Counts(const std::string& id) const;
    void UpdateBar(const Flight& flight);
    int CountStoredUnits() const;
    void EnableVisibleIcon();
    Task<> HideLater();
    void PlaySound(const Flight& flight);

    Ref<ProgressBar> _slider;
    Ref<Label> _ambarCapacityTxt;
    Ref<Image> _materialAmbarIcon;
    Ref<SceneObject> _unitAmbarIcon;
    std::string _formatTextMCurrentMax = "{0}/{1}";
    std::string _formatTextCurrent = "{0}";
    std::string _formatTextCollectablesIncrement = "+{0}";
    std::string _formatTextTicketsIncrement = "+{0}";
    bool _isImplementCollectionables = false;
    bool _isImplementTickets = false;
    Ref<SceneObject> _container;
    Ref<SceneObject> _openPoint;
    Ref<SceneObject> _closedPoint;

    std::optional<ShowOrHideHelper> _showOrHide;
    std::optional<UpdateBarHelper> _updateBar;
    int _flyCount = 0;
    bool _showsGoods = true;
    Inject<SignalBus> _signals;
    Inject<IBaseItemProvider> _items;
    Inject<IBaseStockCapacityService> _capacity;
    Inject<UnitService> _unitService;
    Inject<StockUnitsModel> _stockUnitsModel;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(StockIconHudController);
};
RECORD(StockIconHudController, _slider, _ambarCapacityTxt, _materialAmbarIcon, _unitAmbarIcon, _formatTextMCurrentMax,
       _formatTextCurrent, _formatTextCollectablesIncrement, _formatTextTicketsIncrement, _isImplementCollectionables,
       _isImplementTickets, _container, _openPoint, _closedPoint)

/// The most renovation points that a player can hold.
int MaxRenovationPoints(const ConstantsPublicModel& constants);

/// The bar of the renovation points, which stays in its place.
class RenovationPointsIconHudController : public Component {
private:
    void OnStart() override;
    void OnFlight(const StartOrFinishFlyResourceSignal& flight);
    void Redraw();

    Ref<ProgressBar> _slider;
    Ref<Label> _countTxt;
    Ref<SceneObject> _maxIcon;
    std::string _formatTextMCurrentMax = "{0}/{1}";

    GameStart _gameStart;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Inject<ConstantsPublicModel> _constants;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(RenovationPointsIconHudController);
};
RECORD(RenovationPointsIconHudController, _slider, _countTxt, _maxIcon, _formatTextMCurrentMax)

}  // namespace Ombrel::Tuppet
