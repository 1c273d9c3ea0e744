// The panels that describe a recipe: its time, what the warehouse holds of it, and its ingredients.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/items/timer_view.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Kit {
class SignalBus;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class IBoosterManager;
class IStockModel;
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BaseBoosterLayer;
class IItemProvider;
struct ItemBalanceConfig;
class PlayerModel;

/// An icon with a count.
class CraftProductView : public Component {
public:
    void SetProductCount(std::string_view text) { ProductCount->SetText(text); }
    void SetProductImage(SpriteRef sprite) { ProductIcon->SetSprite(std::move(sprite)); }

private:
    Ref<Label> ProductCount;
    Ref<Image> ProductIcon;

    RECORD_FRIEND(CraftProductView);
};
RECORD(CraftProductView, ProductCount, ProductIcon)

/// A tick on the entry of a recipe, while the warehouse holds all that it takes.
class RecipeTick : public Component {
public:
    void Follow(ItemPairs ingredients);

private:
    /// What was collected last is often credited in the frame in which the window goes.
    void OnDestroy() override { _stockChanged.Reset(); }
    void Refresh();

    Ref<SceneObject> _tick;
    ItemPairs _ingredients;
    Subscription _stockChanged;
    Inject<IStockModel> _stock;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(RecipeTick);
};
RECORD(RecipeTick, _tick)

class BaseRecipePanel : public Component, public IInfoController {
protected:
    /// `pattern` takes the colour of what is held, that count, and the count that is needed.
    void ListIngredients(const ItemPairs& ingredients, std::string_view pattern, std::string_view shortColor,
                         std::string_view enoughColor);

    Ref<BindLocale> _title;
    Ref<BindLocale> _availableAtLevel;
    Ref<BindLocale> _inTheBarn;
    Ref<SceneObject> _productsContainer;
    std::string _rowTemplate = "Windows/Crafts/Ingredient";

    Inject<IItemProvider> _items;
    Inject<IStockModel> _stock;
    Inject<PlayerModel> _player;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _times;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BaseRecipePanel);
};
RECORD(BaseRecipePanel, _title, _availableAtLevel, _inTheBarn, _productsContainer, _rowTemplate)

/// Of the workshops. It is as wide as the ingredients need.
class RecipeInfoController : public BaseRecipePanel {
public:
    /// For a building that boosters help. The layer has to last.
    void SetBooster(const BaseBoosterLayer& layer) { _boosterLayer = &layer; }
    void SetupView(const std::string& itemId) override;

private:
    Ref<CanvasRect> _content;
    Ref<SceneObject> _timer;
    Ref<Label> _timerText;

    const BaseBoosterLayer* _boosterLayer = nullptr;

    RECORD_FRIEND(RecipeInfoController);
};
RECORD_DERIVED(RecipeInfoController, BaseRecipePanel, _content, _timer, _timerText)

/// A panel with two backs, of which one shows: for a product that can be made, or for the level at which it opens.
class BaseProductPanel : public BaseRecipePanel {
protected:
    /// Fills in all but how the product is made. Says no when the player's level is too low for it.
    bool ShowProduct(const std::string& itemId);

private:
    Ref<BindLocale> _title2;
    Ref<SceneObject> availableBack, notAvailableBack;

    RECORD_FRIEND(BaseProductPanel);
};
RECORD_DERIVED(BaseProductPanel, BaseRecipePanel, _title2, availableBack, notAvailableBack)

/// Of the foundry and the feeding window. Its time is the boosted one.
class ProductionInfoController : public BaseProductPanel {
public:
    /// Call it before the first `SetupView`, with a layer that lasts.
    void SetBooster(const BaseBoosterLayer& layer) { _boosterLayer = &layer; }
    void SetupView(const std::string& itemId) override;

private:
    void ShowSinglePrice(const std::string& itemId, const ItemBalanceConfig& recipe);

    Ref<TimerView> _timerView;
    // These two may be missing while neither of the switches below asks for them.
    Ref<CraftProductView> _onePriceView;
    Ref<Image> _oneSingleReadyProduct;
    std::string _boosterKey = "craftTimeBooster";
    bool _isShowOnePriceCosts = false;
    bool _isShowProductsList = true;
    bool _isShowOnlyOneProduct = false;

    const BaseBoosterLayer* _boosterLayer = nullptr;
    Inject<IBoosterManager> _boosters;

    RECORD_FRIEND(ProductionInfoController);
};
RECORD_DERIVED(ProductionInfoController, BaseProductPanel, _timerView, _onePriceView, _oneSingleReadyProduct,
               _boosterKey, _isShowOnePriceCosts, _isShowProductsList, _isShowOnlyOneProduct)

}  // namespace Ombrel::Tuppet
