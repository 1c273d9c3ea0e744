/*
 * Fills cells and count fields with fixed values before the window opens, so that their looks can
 * be compared. `Part` finds each by object name and component type, so both have to match the
 * template. Two of the fields also get a callback: one starts its own field again, the other
 * closes the window.
 */
#include "tools/samples/lists/cells_sample.h"

#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/cells/button_with_image_text.h"
#include "ui/components/engine/cells/icon_count_field.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/game/cells/material_cell_element.h"
#include "ui/components/game/cells/material_item_behaviour.h"
#include "ui/components/game/cells/smart_icon_count_field.h"

namespace Ombrel::Tuppet {

COMPONENT(CellsSample)

void CellsSample::BeforeOpenHook() {
    const ItemDescriptions descriptions;
    Part<CustomizableScroll>("Row").SetData(std::vector<MaterialCellElement::Row>{
        {"coins", "x500"}, {"bread", "x3"}, {"c_bakery", "x1"}, {"egg", "x12"}, {"planks", "x8"}, {"nails", "x20"}});

    Part<MaterialItemBehaviour>("Need").SetupMaterial("cheese");
    // Sets the 5 that are needed against what the stock holds at the time of opening.
    Part<MaterialItemBehaviour>("Need").SetupCount(5, descriptions.CountOnStock("cheese"), true);
    Part<MaterialItemBehaviour>("Reward").SetupMaterial("coins");
    Part<MaterialItemBehaviour>("Reward").SetupCountWithX(1500);
    Part<MaterialItemBehaviour>("Boosted").SetupMaterial("xp");
    Part<MaterialItemBehaviour>("Boosted").SetupCount(20);
    Part<MaterialItemBehaviour>("Boosted").DoubleReward();
    Part<MaterialItemBehaviour>("Boosted").SetupTextColorAndMaterial(false);
    Part<MaterialItemBehaviour>("Building").SetupUnit("c_bakery");
    Part<MaterialItemBehaviour>("Building").SetupCount(1);

    auto& line = Part<MaterialHorizontalItemBehaviour>("Line");
    ProvideDataAction(line, {"wheat", 12345});
    // Comes after the data, so that the width is worked out with "wheat" and 12345 in place.
    line.UpdateWidth();

    Part<IconCountField>("Price").Initialize(descriptions.IconOf("bucks", "items"), 25, true, "-", "", true);
    Part<IconCountField>("Free").Initialize(descriptions.IconOf("coins", "items"), 0);
    auto& smart = Part<SmartIconCountField>("Smart");
    // The callback starts this same field again with 10 of 10 in place of 3 of 10, and passes no
    // callback that time. It may run after this method has returned; the reference leads to the
    // component, not to a local.
    smart.Initialize("milk", 3, 10, true, "", "", [&smart](const std::string& id) { smart.Initialize(id, 10, 10); });
    Part<ButtonWithImageText>("Done").Initialize("toolkit:done", descriptions.IconOf("xp", "items"),
                                                 [this] { FireClose(); });
}

}  // namespace Ombrel::Tuppet
