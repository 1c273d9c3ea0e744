#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Kit {
class SceneObject;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class IStockModel;
class ITill;
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class FormulasProvider;
class IItemProvider;
struct ItemBalanceConfig;
class PlayerModel;

/// The dealings with balance and warehouse that all crafting windows have. Each books under its own name.
class CraftDesk {
public:
    explicit CraftDesk(std::string windowName) : _tag(std::move(windowName)) {}

    int PlayerLevel() const;
    const ItemBalanceConfig& RecipeOf(std::string_view itemId) const;
    /// What a unit makes, with the level at which it opens, in the order of that field. A strip ends with the first
    /// that is locked.
    std::vector<std::pair<std::string, int>> RecipesOf(std::string_view unitId, int ItemBalanceConfig::* order) const;
    /// Fills an entry made of `Windows/Crafts/Recipe`.
    void Dress(SceneObject& entry, const std::string& itemId, bool isAvailable) const;
    SpriteRef IconOf(std::string_view itemId) const;
    std::string TimeLeftText(int seconds) const;
    /// In hard currency, of a wait with so many seconds left.
    int SpeedUpPrice(int seconds) const;

    void GiveIngredients(std::string_view itemId);
    /// Where some are missing it offers them; `retry` is called when they have been bought.
    bool HasIngredients(std::string_view itemId, std::function<void()> retry);

    void Say(std::string textKey, Vec2 screenPoint);
    /// Twice in two minutes a text says that the warehouse is full; then its window opens.
    void WarnOfFullStock(std::string textKey, Vec2 screenPoint);
    void OpenStockFullWindow();

private:
    static constexpr double TextWarningResetTime = 120;

    bool CanShowTextWarning();

    std::string _tag;
    int _textWarningShowCount = 0;
    std::optional<double> _textWarningStartTime;

    Inject<SignalBus> _signals;
    Inject<IItemProvider> _items;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<PlayerModel> _player;
    Inject<FormulasProvider> _formulas;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _times;
};

}  // namespace Ombrel::Tuppet
