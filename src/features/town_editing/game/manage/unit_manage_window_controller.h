#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/cells/icon_count_field.h"
#include "ui/windows/engine/elements/small_elements.h"
#include "units/engine/placement/base_unit_manage_window_controller.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class CamerasManager;
class IStockModel;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ShopUnitService;
class UnitsPublicModel;

/// Shows which unit is lifted, what accepting its place will take, and what selling it would give.
class UnitManageWindowController : public BaseUnitManageWindowController {
public:
    /// What accepting the place will take: nothing for a unit that the player has already.
    ItemPairs OpenPrice();

protected:
    void Initialize() override;
    void OnUnitReleased() override;

    void UpdateButtons() override;
    void UpdateSellButton() override;
    void UpdatePutOnStockButton() override;
    void UpdateSkinButton() override;
    bool SellUnit() override;
    void SellHandler() override;
    void SkinHandler() override;

    std::string_view SoundWindowOpen() const override;
    std::string_view SoundWindowClose() const override;

private:
    /// The bar lies at the lower edge of the screen, or below the counters. It changes sides only when it would cover
    /// the unit's cells; what passes beneath it while the camera flies does not count.
    void OnLateUpdate() override;
    void PlaceBar(bool isAbove);
    Rect CellsOnCanvas(const UnitController& unit) const;
    Vec2 OnScreen(Vec2 worldPoint) const;

    ItemPair SellCost();
    void ShowPriceTag();
    void RemoveSkinButtons();

    Ref<CanvasRect> _bar;
    Ref<SceneObject> _about;
    Ref<Label> _title;
    Ref<Image> _preview;
    Ref<IconCountField> _sellPrice;
    Ref<IconCountField> _buyPrice;
    Ref<Button> _designsButton;
    std::string _skinButtonToInstance;
    Subscription _stockChanged;

    std::vector<Ref<SceneObject>> _skinButtonList;
    Inject<UnitsPublicModel> _catalogue;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ShopUnitService> _shop;
    Inject<IStockModel> _stock;
    Inject<ViewTemplates> _templates;
    Inject<CamerasManager> _cameras;

    RECORD_FRIEND(UnitManageWindowController);
};
RECORD_DERIVED(UnitManageWindowController, BaseUnitManageWindowController, _bar, _about, _title, _preview, _sellPrice,
               _buyPrice, _designsButton, _skinButtonToInstance)

}  // namespace Ombrel::Tuppet
