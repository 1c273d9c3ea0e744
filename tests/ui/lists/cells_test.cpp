/*
 * Builds item cells from JSON inside a running game and checks what they show and which signals
 * they send. The first test reuses one cell for several items, so whatever an earlier setup left
 * behind must give way to the latest one. The second listens on the signal bus while cells are
 * clicked and long-pressed, and compares the whole record of signals.
 */
#include "core/engine/signals/window_signals.h"
#include "features/economy/game/stock/stock_material_cell_element.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/game/cells/material_cell_element.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

class ItemCells : public GameTest {
protected:
    template <class T>
    T& Make(std::string json) {
        // Each call defines "Cell" anew, and the JSON has to contain a T because the result of the
        // search is dereferenced unchecked.
        Get<ViewTemplates>().Define("Cell", R"({"Canvas": {}, "children": [)" + json + "]}");
        SceneObject& canvas = *Get<ViewTemplates>().Instantiate("Cell", Get<Stage>().Root());
        RunFrames(1);
        return *canvas.FindInChildren<T>();
    }
};

TEST_F(ItemCells, AMaterialCellTakesTheLookOfWhatItShowsNow) {
    StartGame();
    auto& cell = Make<MaterialItemBehaviour>(R"({"use": "Common/Cells/Material", "MaterialItemBehaviour": {
        "countPresets": [{"Id": "default", "Preset": "Plain"}, {"Id": "coins", "Preset": "GoldEdge"}],
        "enableUnitIconPosition": true, "itemIconPosition": "Count", "unitIconPosition": "HintPoint"}})");
    const Label& count = *cell.Object().FindChild("Count")->Get<Label>();
    // "coins" has a preset of its own, while "c_bakery" below has none and gets the "default" one.
    cell.SetupMaterial("coins");
    EXPECT_EQ(count.Material(), "GoldEdge");
    EXPECT_EQ(cell.MaterialIconWorldPosition(), count.Object().WorldPosition());
    cell.SetupUnit("c_bakery");
    EXPECT_EQ(count.Material(), "Plain");
    EXPECT_EQ(cell.MaterialIconWorldPosition(), cell.Object().FindChild("HintPoint")->WorldPosition());

    cell.SetupMaterial("cheese");
    cell.SetupCount(5, 3, true);
    // Five are needed and three are there, so the three is coloured as a shortage.
    EXPECT_EQ(count.Text(), "<color=#B93221>3</color>/5");
    cell.SetupCount(5, 5);
    cell.SetupCountWithX(2);
    EXPECT_FALSE(cell.Object().FindChild("Check")->IsActive());
    // The cell has left the have-and-need display, so a change of stock must not overwrite "x2"
    // with a fraction.
    Get<IStockModel>().AddItem("cheese", 1, "test");
    EXPECT_EQ(count.Text(), "x2");
}

TEST_F(ItemCells, ThePlainKindsNeitherSellNorExplainBuildings) {
    StartGame();
    // Declared before the subscriptions, so it is destroyed after the handlers that refer to it.
    std::string heard;
    Subscriptions listening;
    listening += Get<SignalBus>().On<OpenWindowSignal>([&] { heard += "window "; });
    listening += Get<SignalBus>().On<HintCloudSignal>([&](const auto& hint) { heard += hint.HintCloudId + " "; });

    auto& listed = Make<MaterialCellElement>(R"({"size": [90, 90], "Button": {},
        "MaterialCellElement": {"clickCollider": ".", "pointForHint": "."}})");
    listed.ProvideData(MaterialCellElement::Row{"c_bakery", "x1"});
    listed.Object().Get<Button>()->Click();

    auto& stored = Make<StockMaterialCellElement>(
        R"({"size": [90, 90], "OmbrelLongPressButton": {}, "NotInteractiveMaterialCellElement": {}})");
    stored.ProvideData(ItemPair{"wheat", 4});
    stored.Object().Get<Button>()->Click();
    EXPECT_EQ(heard, "");
    // Fired directly, so no holding time has to pass.
    stored.Object().Get<OmbrelLongPressButton>()->OnLongPress.Fire();
    EXPECT_EQ(heard, "DescriptionMaterialHint ");
}

}  // namespace
}  // namespace Ombrel::Tuppet
