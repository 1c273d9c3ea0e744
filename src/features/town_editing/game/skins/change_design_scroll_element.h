#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/windows/engine/elements/base_shop_unit_scroll_elements.h"

namespace Ombrel::Engine {
struct DebugOptions;
class ILevelAvailable;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ShopUnitService;
struct UnitPublicScheme;

/// The card of one design, of a building or of the town's sign. Its entry is a shared `Params`, which the window
/// changes in place.
class ChangeDesignScrollElement : public BaseShopUnitScrollElements {
public:
    /// `OnClick` chooses the design, or buys it once the player has agreed.
    struct Params : BaseParams {
        /// Fills in what the balance says.
        Params(const UnitPublicScheme& design, const ShopUnitService& shop, SpriteAtlasManager& atlases);

        bool IsSoldForMoney() const;

        std::string Id;
        bool IsNew = false;
        bool Purchased = false;
        bool IsSelected = false;
        /// The player is looking at it.
        bool IsHighlite = false;
        int RequiredLevel = 0;
        ItemPairs Price;
        std::function<void()> OnPanelClick;
    };

    void UpdateComponents() override;

private:
    const Params& Data() const { return *UserData<std::shared_ptr<Params>>(); }
    void OnPanelClick() override;
    void ShowPrice();
    void AskToBuy();

    Ref<BaseViewContentButton> _price;
    Ref<Label> _requireLevel;
    Ref<SceneObject> _lockedState;
    Ref<SceneObject> _unlockedState;
    Ref<SceneObject> _isNewMark;
    Ref<Button> _selectButton;
    Ref<SceneObject> _checkMark;
    Ref<SceneObject> _highlight;
    /// The title of the question before a purchase; with "_desc" its text. Empty where the window asks.
    std::string _questionKey = "buy_skin";

    Inject<SignalBus> _signals;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ILevelAvailable> _player;
    Inject<DebugOptions> _debugOptions;

    RECORD_FRIEND(ChangeDesignScrollElement);
};
RECORD_DERIVED(ChangeDesignScrollElement, BaseShopUnitScrollElements, _price, _requireLevel, _lockedState,
               _unlockedState, _isNewMark, _selectButton, _checkMark, _highlight, _questionKey)

}  // namespace Ombrel::Tuppet
