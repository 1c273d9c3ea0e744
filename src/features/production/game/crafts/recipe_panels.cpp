/*
 * Fills the panels that describe a recipe and keeps the tick on a recipe's entry up to date. Both
 * kinds of panel compare the player's level with the item's, empty the old ingredient rows, and
 * add new ones through `ListIngredients` only for an unlocked item. `ProductionInfoController`
 * leaves the shared part to `ShowProduct` and goes on only when that returns true.
 */
#include "features/production/game/crafts/recipe_panels.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/game/boosters/boosters.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

COMPONENT(CraftProductView)
COMPONENT(RecipeTick)
COMPONENT(RecipeInfoController)
COMPONENT(ProductionInfoController)

void RecipeTick::Follow(ItemPairs ingredients) {
    _ingredients = std::move(ingredients);
    // The ingredients are stored before the subscription, since each signal runs `Refresh` on
    // them. The direct call below sets the first state, as the signal tells only of later changes.
    _stockChanged = _signals->On<StockChangedSignal>([this] { Refresh(); });
    Refresh();
}

void RecipeTick::Refresh() { _tick->SetActive(_stock->HasItems(_ingredients)); }

void BaseRecipePanel::ListIngredients(const ItemPairs& ingredients, std::string_view pattern,
                                      std::string_view shortColor, std::string_view enoughColor) {
    // Rows are added to whatever the container holds, so the caller has to empty it first.
    for (const auto& [id, needed] : ingredients) {
        const int held = _stock->TotalCount(id);
        auto& row = *_templates->Instantiate(_rowTemplate, *_productsContainer)->Get<CraftProductView>();
        // Holding exactly what is needed counts as enough. With 2 held of 5 the count takes
        // `shortColor`, and with 5 of 5 it takes `enoughColor`.
        row.SetProductCount(Format(pattern, held < needed ? shortColor : enoughColor, held, needed));
        row.SetProductImage(_atlases->GetSprite(id, "items"));
    }
}

void RecipeInfoController::SetupView(const std::string& itemId) {
    constexpr float LeastWidth = 230;
    const ItemPublicScheme& item = _items->GetItemSheme(itemId);
    // The item opens at its own level: one of level 5 is locked for a player of level 4 and open
    // at level 5.
    const bool isLocked = _player->Level() < item.Config.Level;

    _title->Localize(item.Title);
    _availableAtLevel->Object().SetActive(isLocked);
    for (SceneObject* part : {_timer.Get(), &_inTheBarn->Object(), _productsContainer.Get()})
        part->SetActive(!isLocked);
    // Done before the locked case returns, so that no rows of the recipe shown before are left
    // behind.
    _productsContainer->DestroyChildren();
    if (isLocked) {
        _availableAtLevel->Localize("require_level", {std::to_string(item.Config.Level)});
        return _content->SetWidth(LeastWidth);
    }

    // Without a booster layer the time is the plain one from the balance.
    const int seconds =
        _boosterLayer ? _boosterLayer->GetProcessTimeForNow(static_cast<float>(item.Config.Time)) : item.Config.Time;
    _timerText->SetText(_times->SecondsToStringLocalized(seconds));
    _inTheBarn->Localize("in_the_barn", {std::to_string(_stock->TotalCount(itemId))});
    ListIngredients(item.Config.Recipe, "<color={0}>{1}</color><color=#8f452d>/{2}</color>", "#d9240c", "#8f452d");
    // Each ingredient adds 85 to a base of 35, but the panel never gets narrower than 230. Two
    // ingredients give 205, which is raised to 230, and three give 290.
    _content->SetWidth(std::max(85.f * static_cast<float>(item.Config.Recipe.size()) + 35, LeastWidth));
}

bool BaseProductPanel::ShowProduct(const std::string& itemId) {
    const ItemPublicScheme& item = _items->GetItemSheme(itemId);
    const bool isLocked = _player->Level() < item.Config.Level;
    _title->Localize(item.Title);
    _title2->Localize(item.Title);
    _productsContainer->DestroyChildren();
    availableBack->SetActive(!isLocked);
    notAvailableBack->SetActive(isLocked);
    _inTheBarn->Localize("in_the_barn", {std::to_string(_stock->TotalCount(itemId))});
    // Just the number is written here, whereas `RecipeInfoController` puts the level into a
    // localized phrase.
    if (isLocked) _availableAtLevel->TextMesh().SetText(std::to_string(item.Config.Level));
    return !isLocked;
}

void ProductionInfoController::SetupView(const std::string& itemId) {
    // For a locked product the timer, the price and the single icon keep what they had, as only
    // the shared part is filled in.
    if (!ShowProduct(itemId)) return;

    const ItemBalanceConfig& recipe = _items->GetItemSheme(itemId).Config;
    const int seconds = _boosterLayer->GetProcessTimeForNow(static_cast<float>(recipe.Time));
    _timerView->GetTimerText().SetText(_times->SecondsToStringLocalized(seconds));
    _timerView->SetActiveBooster(_boosters->TryGetBoosterById(_boosterKey));
    if (_isShowProductsList) ListIngredients(recipe.Recipe, "<color={0}>{1}</color>/{2}", "#c5240f", "#3a780d");
    if (_onePriceView) _onePriceView->Object().SetActive(_isShowOnePriceCosts);
    if (_oneSingleReadyProduct) _oneSingleReadyProduct->Object().SetActive(_isShowOnlyOneProduct);
    // Either switch leads to `ShowSinglePrice`, which writes to `_onePriceView`, so that view has
    // to be set even when only the single product is shown.
    if (_isShowOnePriceCosts || _isShowOnlyOneProduct) ShowSinglePrice(itemId, recipe);
}

void ProductionInfoController::ShowSinglePrice(const std::string& itemId, const ItemBalanceConfig& recipe) {
    const bool isBought = recipe.Recipe.empty();
    // An empty recipe means that the product is paid for with its base price. Otherwise only the
    // first ingredient is shown, so a recipe with more of them needs the list.
    const auto& [id, count] = isBought ? recipe.BasePrice : recipe.Recipe.front();
    _onePriceView->SetProductCount(
        isBought ? ConvertToCashForm(count)
                 : Format("{0}/{1}", ConvertToCashForm(_stock->TotalCount(id)), ConvertToCashForm(count)));
    _onePriceView->SetProductImage(_atlases->GetSprite(id, "items"));
    if (_isShowOnlyOneProduct) _oneSingleReadyProduct->SetSprite(_atlases->GetSprite(isBought ? id : itemId, "items"));
}

}  // namespace Ombrel::Tuppet
