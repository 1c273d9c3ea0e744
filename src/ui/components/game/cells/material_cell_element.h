#pragma once

#include "ui/components/engine/cells/base_material_cell_element.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Tuppet {

/// A list's cell for an item or a building. A tap explains an item; money needs no explaining.
class MaterialCellElement : public BaseMaterialCellElement {
public:
    struct Row {
        std::string Id;
        std::string CountText;
    };

    void ProvideData(const std::any& row) override;

protected:
    void OnCreate() override;
    virtual void ExplainUnit() {}
    void ShowHint(std::string hint, HintParam param);
    Vec2 HintPoint() const { return pointForHint->WorldPosition(); }

    ItemDescriptions _descriptions;

private:
    void OnClick();

    Ref<Button> clickCollider;
    Ref<SceneObject> pointForHint;

    RECORD_FRIEND(MaterialCellElement);
};
RECORD_DERIVED(MaterialCellElement, BaseMaterialCellElement, clickCollider, pointForHint)

/// One whose tap explains a building too.
class UniversalCellElement : public MaterialCellElement {
private:
    void ExplainUnit() override { ShowHint(ItemDescriptions::UnitHint, _descriptions.OfUnit(materialID, HintPoint())); }
};
RECORD_DERIVED(UniversalCellElement, MaterialCellElement)

}  // namespace Ombrel::Tuppet
