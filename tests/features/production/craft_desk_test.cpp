/*
 * Loads a small balance and checks that CraftDesk lists the recipes of one building in ascending
 * order of whichever config field the caller points to.
 */
#include "features/production/game/crafts/craft_desk.h"

#include "economy/game/items/item_provider.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

struct CraftDeskTest : BalanceTest {};

TEST_F(CraftDeskTest, RecipesStandByTheLevelsThatOpenThemOrByTheTimeThatTheyTake) {
    container.Bind<ItemProvider>().As<IItemProvider>();
    // Levels and times run in opposite directions, so sorting by the wrong field cannot pass. Corn
    // belongs to another Power and must not appear in either list.
    LoadBalance(R"({"items": {"gold": {}, "iron": {}, "silver": {}, "corn": {}}, "configs": {"itembalance": {"data": [
        {"Id": "gold", "Power": "c_foundry", "Level": 16, "Time": 10}, {"Id": "corn", "Power": "field", "Level": 3},
        {"Id": "iron", "Power": "c_foundry", "Level": 14, "Time": 30}, {"Id": "silver", "Power": "c_foundry", "Level": 15, "Time": 20}]}}})");
    using Recipe = std::pair<std::string, int>;
    // The number in a recipe is its level, also when the list is sorted by time.
    const Recipe iron("iron", 14), silver("silver", 15), gold("gold", 16);
    const CraftDesk desk("FoundryWindow");
    EXPECT_THAT(desk.RecipesOf("c_foundry", &ItemBalanceConfig::Level), testing::ElementsAre(iron, silver, gold));
    EXPECT_THAT(desk.RecipesOf("c_foundry", &ItemBalanceConfig::Time), testing::ElementsAre(gold, silver, iron));
}

}  // namespace
}  // namespace Ombrel::Tuppet
