/*
 * Checks the prices and multipliers that FormulasProvider works out from balance JSON, and the
 * curve that DiapasoneFormulaProvider draws between its points. The fixture binds a fake game
 * manager and initializes the provider. A test then loads JSON and fires GameStartedSignal, after
 * which the provider is expected to keep the tables it had. The fake's State is public, so a test
 * can move the game into the tutorial midway.
 */
#include "balance/game/formulas/formulas_provider.h"
#include "balance/engine/formulas/diapasone_formula_provider.h"
#include "core/engine/signals/boot_signals.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

struct TestGame : GameManager {
    Engine::GameState GameState() const override { return State; }

    Engine::GameState State = GameState::Default;
};

class Formulas : public BalanceTest {
protected:
    Formulas() {
        container.BindInstance(game).As<IGameManager>();
        formulas.Initialize();
    }

    void StartWith(std::string_view json) {
        LoadBalance(json);
        signals.Fire(GameStartedSignal());
    }

    TestGame game;
    FormulasProvider formulas;
};

TEST_F(Formulas, ASpeedUpCostsWhatItsNextThresholdDoesAndNeverNothing) {
    StartWith(R"({"configs": {"speedupcost": {"data": {"60": 1, "300": 3, "3600": 10}}}})");
    // The cost is that of the first threshold not below the time: 61 passes 60 and pays the 3 of
    // 300. Times below the first threshold pay its cost, and times beyond the last pay the last
    // one's.
    const std::pair<int, int> cases[] = {{-5, 1},   {0, 1},     {60, 1},    {61, 3},      {300, 3},
                                         {301, 10}, {3600, 10}, {3601, 10}, {INT_MAX, 10}};
    for (const auto [time, cost] : cases) EXPECT_EQ(formulas.GetSpeedUpCost(time), cost) << time;

    game.State = GameState::Tutorial;
    // In the tutorial a speed-up is free, unless the second argument asks for the real price.
    EXPECT_EQ(formulas.GetSpeedUpCost(300), 0);
    EXPECT_EQ(formulas.GetSpeedUpCost(300, true), 3);
}

TEST_F(Formulas, WithoutATableASpeedUpIsFreeAndTheLogTellsWhy) {
    StartWith("{}");
    EXPECT_EQ(formulas.GetSpeedUpCost(60), 0);
    EXPECT_THAT(log.Errors(), testing::HasSubstr("Speed Up Data is NULL"));
}

TEST_F(Formulas, PricesRoundAsSinglePrecisionDoes) {
    StartWith(R"({"constants": {"FieldCostCountFactor": {"Value": "0.33", "type": "float"},
                                "UnitSellCostFactor": {"Value": "0.1", "type": "float"},
                                "SupermarketOverpricedMultiplier": {"Value": "1.5", "type": "float"}}})");
    EXPECT_EQ(formulas.CalculateFieldCost(100, 2), 99);
    // The price is rounded up, so precision matters: 10 * 0.1f is exactly 1 in float, but widened
    // to double it lies just above 1 and would become 2.
    EXPECT_EQ(formulas.CalculateUnitSellCost(10), 1);
    EXPECT_EQ(formulas.CalculateUnitSellCost(11), 2);
    // Halves go to the even neighbour: 7.5 gives 8, but 4.5 gives 4.
    for (const auto [base, price] : {std::pair{5, 8}, {3, 4}, {1, 2}})
        EXPECT_EQ(formulas.CalculateSupermarketPrice(base), price);
    EXPECT_EQ(formulas.CalculateCraftSlotCost(2, 4), 15);
    EXPECT_EQ(formulas.CalculatePaddockSlotCost(1, 3), 40);
    EXPECT_EQ(formulas.CalculatePaddockSlotCost(3, 2), 5);
}

TEST_F(Formulas, OrdersPayTheSameBeforeTheStartAndKeepItsTablesAfterIt) {
    const std::pair<float (FormulasProvider::*)() const, const char*> multipliers[] = {
        {&FormulasProvider::GetMarketOrderSoftRewardMultiplier, "MarketOrderCoinsRewardMultiplier"},
        {&FormulasProvider::GetCitizenOrderSoftRewardMultiplier, "CitizenOrderCoinsRewardMultiplier"},
        {&FormulasProvider::GetDeliveryOrderSoftRewardMultiplier, "DeliveryOrderCoinsRewardMultiplier"},
        {&FormulasProvider::GetMarketOrderExperienceRewardMultiplier, "MarketOrderExperienceRewardMultiplier"},
        {&FormulasProvider::GetCitizenOrderExperienceRewardMultiplier, "CitizenOrderExperienceRewardMultiplier"},
        {&FormulasProvider::GetDeliveryOrderExperienceRewardMultiplier, "DeliveryOrderExperienceRewardMultiplier"},
    };
    const ConstantsPublicScheme& constants = *RealBalanceDocument().Find(ConstantsSection);
    const auto expectRealOnes = [&] {
        for (const auto& [multiplier, name] : multipliers)
            EXPECT_EQ((formulas.*multiplier)(), constants.At(name).GetFloat()) << name;
    };

    LoadBalance(GameDataFile("game.json"));
    expectRealOnes();
    signals.Fire(GameStartedSignal());
    // This load empties both sections after the start, yet the multipliers and the speed-up cost
    // must still come from the earlier document.
    LoadBalance(R"({"constants": {}, "configs": {"speedupcost": {}}})");
    expectRealOnes();
    EXPECT_GT(formulas.GetSpeedUpCost(1), 0);
}

TEST(DiapasoneFormulas, EaseBetweenTheirPoints) {
    const auto formula = ParseJson<DiapasoneFormulaProvider<int>>(R"({"DiapasonData": {"20": 100, "0": 0}})");
    // With t = 5 / 20 = 0.25 the easing 3t² - 2t³ gives 0.15625, hence 15.625 of 100. Arguments
    // outside the points take the nearest end's value.
    for (const auto [argument, value] : {std::pair{-1, 0.f}, {5, 15.625f}, {10, 50.f}, {21, 100.f}})
        EXPECT_FLOAT_EQ(formula->GetEvaluate(argument), value);
}

}  // namespace
}  // namespace Ombrel::Tuppet
