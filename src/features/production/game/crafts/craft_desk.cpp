/*
 * Looks up recipes in the item balance, dresses recipe entries with them, and passes gifts,
 * payments and messages on to the stock, the till and the signal bus. Sorting, dressing, giving
 * and paying all go through RecipeOf, so no balance data is cached here. The state that changes is
 * the pair of fields behind the full-stock warning; it belongs to one desk, so two windows count
 * their warnings apart.
 */
#include "features/production/game/crafts/craft_desk.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/items/i_item_provider.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "economy/game/stock/stock_full_window_params.h"
#include "features/production/game/crafts/recipe_panels.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/dragging/hover_component.h"

namespace Ombrel::Tuppet {

int CraftDesk::PlayerLevel() const { return _player->Level(); }

const ItemBalanceConfig& CraftDesk::RecipeOf(std::string_view itemId) const {
    return _items->GetItemSheme(itemId).Config;
}

// Power names the unit that makes an item, so items of other units are passed over. The second
// half of a pair is the level, whichever field sets the order.
std::vector<std::pair<std::string, int>> CraftDesk::RecipesOf(std::string_view unitId,
                                                              int ItemBalanceConfig::* order) const {
    std::vector<std::pair<std::string, int>> recipes;
    for (const auto& [id, item] : _items->GetItems())
        if (item.Config.Power == unitId) recipes.emplace_back(id, item.Config.Level);
    // Recipes that are equal in the order field keep their sequence from GetItems, because the
    // sort is stable.
    std::ranges::stable_sort(recipes, {}, [&](const auto& recipe) { return RecipeOf(recipe.first).*order; });
    return recipes;
}

void CraftDesk::Dress(SceneObject& entry, const std::string& itemId, bool isAvailable) const {
    entry.FindInChildren<HoverComponent>()->Object().SetName(Format("DragableProduct ({0})", itemId));
    Image& icon = *entry.FindBelow("Icon")->Get<Image>();
    icon.SetSprite(IconOf(itemId));
    icon.SetGrey(!isAvailable);
    entry.FindBelow("Star")->SetActive(!isAvailable);
    // The tick is optional and follows only recipes that are open; the other parts looked up here
    // must exist in the entry.
    if (auto* tick = entry.Get<RecipeTick>(); tick && isAvailable) tick->Follow(RecipeOf(itemId).Recipe);
    entry.FindBelow("LevelText")->Get<Label>()->SetText(std::to_string(RecipeOf(itemId).Level));
}

SpriteRef CraftDesk::IconOf(std::string_view itemId) const { return _atlases->GetSprite(itemId, "items"); }

std::string CraftDesk::TimeLeftText(int seconds) const { return _times->SecondsToStringLocalized(seconds, true); }

int CraftDesk::SpeedUpPrice(int seconds) const { return _formulas->GetSpeedUpCost(seconds); }

// Adds the whole recipe, not just the part that is missing.
void CraftDesk::GiveIngredients(std::string_view itemId) { _stock->AddItems(RecipeOf(itemId).Recipe, _tag); }

bool CraftDesk::HasIngredients(std::string_view itemId, std::function<void()> retry) {
    return _till->CanPay(RecipeOf(itemId).Recipe, std::move(retry), {.TitleKey = "required"});
}

void CraftDesk::Say(std::string textKey, Vec2 screenPoint) {
    _signals->Fire(ShotFlyTextSignal{std::move(textKey), screenPoint});
}

void CraftDesk::WarnOfFullStock(std::string textKey, Vec2 screenPoint) {
    CanShowTextWarning() ? Say(std::move(textKey), screenPoint) : OpenStockFullWindow();
}

void CraftDesk::OpenStockFullWindow() {
    _signals->Fire(OpenWindowSignal{StockFullWindowParams::WindowName, std::make_shared<StockFullWindowParams>()});
}

// The span runs from its first warning and later ones don't extend it. Warnings at 0, 10 and 20
// seconds give text, text and window; one at 121 seconds starts a new span with a text.
bool CraftDesk::CanShowTextWarning() {
    const double now = FrameLoop::Current().Time();
    if (!_textWarningStartTime || now - *_textWarningStartTime > TextWarningResetTime) {
        _textWarningStartTime = now;
        _textWarningShowCount = 0;
    }
    return ++_textWarningShowCount <= 2;
}

}  // namespace Ombrel::Tuppet
