#include "features/production/game/crafts/craft_desk.h"

#include "economy/game/items/item_provider.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

struct CraftDeskTest : BalanceTest {};

TEST_F(CraftDeskTest, RecipesStandByTheLevelsThatOpenThemHoweverLongTheyTake) {
    container.Bind<ItemProvider>().As<IItemProvider>();
    LoadBalance(R"({"items": {"gold": {}, "iron": {}, "silver": {}, "corn": {}}, "configs": {"itembalance": {"data": [
        {"Id": "gold", "Power": "c_foundry", "Level": 16, "Time": 10}, {"Id": "corn", "Power": "field", "Level": 3},
        {"Id": "iron", "Power": "c_foundry", "Level": 14, "Time": 30}, {"Id": "silver", "Power": "c_foundry", "Level": 15}]}}})");
    using Recipe = std::pair<std::string, int>;
    EXPECT_THAT(CraftDesk("FoundryWindow").RecipesOf("c_foundry"),
                testing::ElementsAre(Recipe("iron", 14), Recipe("silver", 15), Recipe("gold", 16)));
}

}  // namespace
}  // namespace Ombrel::Tuppet
