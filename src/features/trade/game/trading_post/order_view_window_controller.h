// The window that sends a cart, with its rows of goods and of boosts.
#pragma once

#include "buildings/game/trading_post/trading_post_schemes.h"
#include "buildings/game/trading_post/trading_post_windows.h"
#include "features/economy/game/items/materials_lists.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/cells/event_info_points_view.h"
#include "ui/components/engine/items/two_line_timer_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class BaseViewContentButton;
class EventManager;
class EventsPointAggregator;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IFindUnitService;

/// A good with a bar for its chance.
class TradingPostRewardItem : public MaterialItemBehaviour {
public:
    void AnimateItem(float chance);
    /// The currencies of the events that count the good, with their points.
    void EventPointsInit(const ItemPairs& points);

private:
    void ShowChance(float chance);

    Ref<Image> _fillImage;
    Ref<Label> _chanceText;
    float _fillSpeed = 0.5f;
    /// At least two colours, evenly spread from no chance to certainty.
    std::vector<Color> _colorGradient{{1, 0, 0, 1}, {0, 1, 0, 1}};
    std::vector<Ref<EventInfoPointsView>> _eventsInfoView;

    Tween _filling;
    ItemDescriptions _icons;

    RECORD_FRIEND(TradingPostRewardItem);
};
RECORD_DERIVED(TradingPostRewardItem, MaterialItemBehaviour, _fillImage, _chanceText, _fillSpeed, _colorGradient,
               _eventsInfoView)

class TradingPostRewardsListSetupBehaviour : public MaterialsListSetupBehaviour {
public:
    void SetupRewardItems(const ItemPairs& pairs);
    /// The chances go to the cells by their places.
    void AnimateElements(const GoodsChances& chances);

private:
    Inject<EventsPointAggregator> _eventsPointAggregator;
};
RECORD_DERIVED(TradingPostRewardsListSetupBehaviour, MaterialsListSetupBehaviour)

/// A boost item with its stock. A tap chooses it, and a long press explains it.
class BoostItemCellElement : public Component, public IUITutorialTarget {
public:
    void Init(const std::string& id, std::function<void()> onClick);
    const std::string& MaterialId() const { return _materialId; }
    void SetCellBoosted(bool isBoosted) { checkmark->SetActive(isBoosted); }

    bool UpdatePosition() const override { return true; }
    Action OnClick() override { return ClickOn(_longPressButton.Get()); }

private:
    void OnCreate() override;
    void ShowCount();

    Ref<Image> materialIcon;
    Ref<Label> countText;
    Ref<OmbrelLongPressButton> _longPressButton;
    Ref<SceneObject> _hintSpawnPos, checkmark;

    std::string _materialId;
    ItemDescriptions _descriptions;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BoostItemCellElement);
};
RECORD(BoostItemCellElement, materialIcon, countText, _longPressButton, _hintSpawnPos, checkmark)

class BoostItemListSetupBehaviour : public Component {
public:
    /// A cell for each item but "empty".
    void SetupItems(const ItemCounts& boostItems, const std::function<void(const std::string& id)>& onClick);
    /// Only that item has its check mark.
    void ShowSelected(std::string_view selectedId);

private:
    /// Switched off; each cell is a copy of it.
    Ref<BoostItemCellElement> _itemPrefab;
    Ref<SceneObject> _itemsParent;

    std::vector<Ref<BoostItemCellElement>> _items;

    RECORD_FRIEND(BoostItemListSetupBehaviour);
};
RECORD(BoostItemListSetupBehaviour, _itemPrefab, _itemsParent)

/// One destination and one free cart. It takes the price and the chosen boost item, and launches the cart.
class OrderViewWindowController : public TypedWindowController<OrderViewWindowParams> {
    void BeforeOpenHook() override;

    TradingPostUnitBehaviour& Post() { return *CustomParams().TradingPostUnitBehaviour; }
    int StateIndex();
    void ChooseBooster(std::string id);
    void OnSend();
    /// Offers it where it is missing.
    bool HasBoostItem(const std::string& id);
    void OnSearch(const std::string& itemId);

    Ref<Label> _titleText;
    Ref<Image> _destinationImage;
    Ref<BoostItemListSetupBehaviour> _speedUpListController;
    Ref<TradingPostRewardsListSetupBehaviour> _rewardsListController;
    Ref<TwoLineTimerComponent> _timerText;
    Ref<Button> _sendCartButton;
    Ref<BaseViewContentButton> _priceView;
    Ref<PriceWatch> _priceWatch;
    /// These three are on while a cart is already on its way to the destination.
    ImageChangeSprites<bool> _changeImageView;
    ChangeFontMaterialPresset<bool> _changeFont1View, _changeFont2View;
    std::string _sfxOnSendCart = "carriage";

    /// Empty for none.
    std::string _selectedBoosterMaterialId;
    ItemDescriptions _descriptions;
    Inject<ITill> _till;
    Inject<EventManager> _events;
    Inject<IFindUnitService> _findUnitService;

    RECORD_FRIEND(OrderViewWindowController);
};
RECORD_DERIVED(OrderViewWindowController, BaseWindowController, _titleText, _destinationImage, _speedUpListController,
               _rewardsListController, _timerText, _sendCartButton, _priceView, _priceWatch, _changeImageView,
               _changeFont1View, _changeFont2View, _sfxOnSendCart)

}  // namespace Ombrel::Tuppet
