/*
 * Sows fields through BaseGrowerBehaviour in a started game and checks the duration, state and
 * cost that come of it. The sowing time is fixed when the crop goes in, so a later booster or a
 * second start leaves it alone.
 */
#include "buildings/engine/fields/base_grower_behaviour.h"
#include "core/engine/signals/application_signals.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

class Field : public GameTest {
protected:
    void SetUp() override { StartGame(); }

    /// The first town's last three fields are free.
    BaseGrowerBehaviour& FreeField(int number) {
        return *Get<UnitsManager>().GetBehaviourInstancesByInterface<BaseGrowerBehaviour>().at(3 + number);
    }
};

TEST_F(Field, KeepsTheTimeThatItWasSownWith) {
    FreeField(0).Plant("corn", false);
    const int plain = FreeField(0).Timer().Duration();
    RunSeconds(2);
    Get<IBoosterManager>().Activate("fertilizer_item");
    FreeField(1).Plant("corn", false);
    const int boosted = FreeField(1).Timer().Duration();
    EXPECT_LT(boosted, plain);

    // The second start must report the same two durations, although fertilizer_item was activated
    // between the two sowings. A time worked out afresh on loading would make them equal.
    StartGame();
    EXPECT_EQ(FreeField(0).Timer().Duration(), plain);
    EXPECT_EQ(FreeField(1).Timer().Duration(), boosted);
}

TEST_F(Field, IsSownForNothingInTheTutorialAndCountsAsRipe) {
    const int coins = Get<IStockModel>().Count("coins");
    Get<SignalBus>().Fire(ChangeGameStateSignal{GameState::Tutorial});
    FreeField(0).CultivateForTutorial("corn", 0.5f);
    EXPECT_EQ(FreeField(0).GetState(), IGrower::State::Growed);
    EXPECT_FALSE(FreeField(0).TutorialActionDone);
    EXPECT_EQ(Get<IStockModel>().Count("coins"), coins);

    // The field stays free after a Plant call with "bread", so callers must check the state.
    FreeField(1).Plant("bread", false);
    EXPECT_EQ(FreeField(1).GetState(), IGrower::State::Free);
}

}  // namespace
}  // namespace Ombrel::Tuppet
