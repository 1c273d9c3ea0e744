/*
 * Declares a row of the museum's list and the parameters of the window about one piece. The list's
 * owner passes `Params` to `ProvideData`, which keeps them and sets the scene parts, while the
 * tutorial asks the same object for a key and a rectangle. That key depends on the pieces drawn
 * last.
 */
#pragma once

#include "buildings/game/museum/museum_collection_data_provider.h"
#include "core/engine/signals/values/base_window_params.h"
#include "flow/game/alerts/multiple_alerts_group_indicator.h"
#include "ui/components/engine/cells/icon_count_field.h"
#include "ui/components/engine/items/simple_item_view_component.h"
#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Engine {
class IStockModel;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IItemProvider;
class MuseumCollectionService;
class UnitService;
class UnitsPublicModel;

/// For the window in which the jeweler tells about a piece.
struct MuseumSubWindowParams : BaseWindowParams {
    // Used by the sender of the open signal and by the hall, which compares it to know when its
    // own jeweler must step aside.
    static constexpr auto WindowName = "MuseumSubWindowController";

    // A copy, so the window doesn't depend on a row that may show another collection later.
    ViewData CurrentViewData;
};

/// One collection in the museum's list. The list uses its views again, so `ProvideData` sets every part.
class MuseumCollectionBehaviour : public Component, public IUITutorialTarget {
public:
    struct Params {
        CollectionViewData View;
        std::function<void(const std::string& collectionId)> OnCollectButtonClick;
    };

    void ProvideData(const Params& params);

    std::string Key() const override { return _isInteractable ? "InteractableCollection" : Object().Name(); }
    CanvasRect& TargetRect() const override;

private:
    void ShowStars();
    void ShowItem(int index);
    void ShowReward();
    void ShowLevelOfReward();
    void OnItemTap(const ViewData& item, const std::string& itemId);
    static std::string AlertTag(std::string_view itemId) { return Format("{0}_alert", itemId); }

    Ref<BindLocale> _title;
    std::vector<Ref<SimpleItemViewComponent>> _items;
    // Goes by the same index as `_items`, so it needs an entry for every piece shown.
    std::vector<Ref<MultipleAlertsGroupIndicator>> _alerts;
    Ref<IconCountField> _readyReward;
    Ref<IconCountField> _pendingReward;
    Ref<Button> _collectButton;
    // Switched on up to `MaxStage`, while `_stars` go up to the stars already won.
    std::vector<Ref<SceneObject>> _starSlots;
    std::vector<Ref<SceneObject>> _stars;
    Ref<SceneObject> _singleStars;
    Ref<SceneObject> _manyStars;
    Ref<Label> _starsCount;
    Ref<SceneObject> _completedMark;
    Ref<SceneObject> _rewardLabel;
    Ref<Label> _levelOfReward;  // a look may come long before its building
    Ref<ToggleableComponent> _opened;

    // Kept whole because the collect button reads the id and the callback only when it is tapped.
    Params _params;
    // True when at least one piece on show is known and so can be tapped.
    bool _isInteractable = false;
    Inject<SignalBus> _signals;
    Inject<MuseumCollectionService> _museum;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IItemProvider> _catalogue;
    Inject<IStockModel> _stock;
    Inject<UnitService> _unitService;
    Inject<UnitsPublicModel> _units;

    RECORD_FRIEND(MuseumCollectionBehaviour);
};
RECORD(MuseumCollectionBehaviour, _title, _items, _alerts, _readyReward, _pendingReward, _collectButton, _starSlots,
       _stars, _singleStars, _manyStars, _starsCount, _completedMark, _rewardLabel, _levelOfReward, _opened)

}  // namespace Ombrel::Tuppet
