#pragma once

#include "core/engine/utility/item_pairs.h"
#include "ui/components/engine/cells/base_material_cell_element.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Tuppet {

/// One item in the warehouse. A tap offers to sell it, and a long press explains it, as does a tap on what nobody
/// buys; both come from an `OmbrelLongPressButton` on the same object.
class StockMaterialCellElement : public BaseMaterialCellElement {
public:
    using Row = ItemPair;

    void ProvideData(const std::any& row) override;

protected:
    void OnCreate() override;
    virtual void OnClick();

private:
    void OnLongPress();

    int _count = 0;
    ItemDescriptions _descriptions;
};
RECORD_DERIVED(StockMaterialCellElement, BaseMaterialCellElement)

/// Beside such a cell: lets the tutorial find it by the id of its item.
class StockCellTutorialTarget : public UITutorialTarget {
public:
    std::string Key() const override;
};
RECORD_DERIVED(StockCellTutorialTarget, UITutorialTarget)

/// One that offers no sale.
class NotInteractiveMaterialCellElement : public StockMaterialCellElement {
private:
    void OnClick() override {}
};
RECORD_DERIVED(NotInteractiveMaterialCellElement, StockMaterialCellElement)

}  // namespace Ombrel::Tuppet
