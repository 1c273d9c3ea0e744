#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "units/engine/placement/base_unit_manage_window_controller.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class UnitsPublicModel;

/// Shows which unit is lifted, and moves and turns it. It knows no prices, so it has no buttons for selling, storing
/// or skins, and refuses a purchase.
class UnitManageWindowController : public BaseUnitManageWindowController {
protected:
    void UpdateButtons() override;
    void UpdateSellButton() override {}
    void UpdatePutOnStockButton() override {}
    void UpdateSkinButton() override {}
    bool BuyUnit() override { return false; }
    bool ProcessUnitSell() override { return false; }

    std::string_view SoundWindowOpen() const override;
    std::string_view SoundWindowClose() const override;

private:
    /// The bar changes to the other edge of the screen when it would cover the unit's cells.
    void OnLateUpdate() override;
    Rect CellsOnCanvas(const UnitController& unit) const;

    Ref<CanvasRect> _bar;
    Ref<Label> _title;
    Ref<Image> _preview;

    Inject<UnitsPublicModel> _catalogue;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(UnitManageWindowController);
};
RECORD_DERIVED(UnitManageWindowController, BaseUnitManageWindowController, _bar, _title, _preview)

}  // namespace Ombrel::Tuppet
