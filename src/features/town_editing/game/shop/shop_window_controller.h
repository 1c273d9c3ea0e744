#pragma once

#include "buildings/game/shop/shop_windows.h"
#include "ui/components/engine/cells/button_with_image_text.h"
#include "ui/components/engine/tabs/counter_display_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class AlertsManager;
class ILevelAvailable;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IFindUnitService;

/// The door of the shop: a button for each category, which counts what is new there.
class ShopWindowController : public TypedWindowController<ShopWindowParams> {
public:
    void Initialize() override;

    /// Closes, and leads to the best of the category's cards.
    void OnCategorySelected(UnitType category);

private:
    void BeforeOpenHook() override;

    /// Both are in the order of `UnitType`.
    std::vector<Ref<ButtonWithImageText>> _buttons;
    std::vector<Ref<CounterDisplayComponent>> _alerts;

    Inject<AlertsManager> _alertsManager;
    Inject<IFindUnitService> _finder;
    Inject<ILevelAvailable> _player;

    RECORD_FRIEND(ShopWindowController);
};
RECORD_DERIVED(ShopWindowController, BaseWindowController, _buttons, _alerts)

class PopulationHelpWindowController : public TypedWindowController<PopulationHelpWindowParams> {
private:
    void BeforeOpenHook() override;

    Ref<Label> _header;
    Ref<Label> _label;
    Ref<Image> _citizens;
    Ref<Image> _categoryIcon;
    Ref<Button> _showButton;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PopulationHelpWindowController);
};
RECORD_DERIVED(PopulationHelpWindowController, BaseWindowController, _header, _label, _citizens, _categoryIcon,
               _showButton)

}  // namespace Ombrel::Tuppet
