// While a competition runs, the market and the depot show its points beforehand and pay them with their own rewards.
#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/market/market_unit_behaviour.h"
#include "events/engine/base_event_info_helper.h"
#include "events/engine/i_event_observer.h"
#include "features/economy/game/items/materials_lists.h"
#include "kit/canvas/label.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "ui/components/engine/cells/event_info_points_view.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Serves as both the event's template and its currency, so the points land in the stock under this
// one key.
const std::string Ribbon = "fair_ribbon";

/// Gives seven ribbons for each good that is sold or loaded.
struct Fair : IRunningEvents, BaseEventInfoHelper, ICompetitionEventObserver {
    // The helper gets this object as its own source of running events. IRunningEvents stands
    // before it among the bases, so that part is already built when the reference is passed on.
    Fair() : BaseEventInfoHelper(static_cast<IRunningEvents&>(*this)) {}

    bool HasRunningEvent() const override { return true; }
    RunningEvent GetRunningEvent() const override { return {1, 1}; }
    const EventPublicScheme* GetPublicEventScheme(int) const override { return nullptr; }
    BaseEventInfoHelper& DataProvider() override { return *this; }
    const CompetitionEventConfigScheme* GetConfigScheme(int) const override { return nullptr; }
    const std::string& EventTemplate() const override { return Ribbon; }
    const std::string& Currency() const override { return Ribbon; }
    std::span<const EventMissionScheme> GetMissions(int) const override { return Missions; }
    // Only the count matters, whatever the mission or the good: 3 goods give 21 and 4 give 28.
    std::optional<int> CalculateRewardPoints(std::string_view, std::string_view, int count) const override {
        return 7 * count;
    }

    std::vector<EventMissionScheme> Missions{{1, "market_order_sell", EventParams::ItemsSpent},
                                             {2, "delivery_box_fill", EventParams::ItemsSpent}};
};

class TradeInACompetition : public GameTest {
protected:
    template <class Building>
    void Open() {
        StartPrepared(6);
        // Bound before the click, so that the event already runs when the window is built.
        game->GetContainer().Bind<Fair>().As<ICompetitionEventObserver>();
        Get<UnitsManager>().GetBehaviourInstancesByInterface<Building>().at(0)->OnClick();
        RunSeconds(1);
    }
    int Ribbons() { return Get<IStockModel>().TotalCount(Ribbon); }
};

TEST_F(TradeInACompetition, ASaleEarnsThePointsThatItShowed) {
    Open<MarketUnitBehaviour>();
    Tap("Customers/Customer 0");
    const auto& rewards = *Named("MarketWindow").FindInChildren<RewardsListSetupBehaviour>();
    // The event's points come after the order's own rewards, hence the last cell.
    const MaterialItemBehaviour& last = rewards.Cell(rewards.CellCount() - 1);
    // 21 is 7 x 3, for an order of three goods in all.
    EXPECT_EQ(ItemPair(last.MaterialId(), last.MaterialCount()), ItemPair(Ribbon, 21));
    Tap("Order/Sell");
    EXPECT_EQ(Ribbons(), 21);
}

TEST_F(TradeInACompetition, ABoxEarnsThePointsThatItShowed) {
    Open<DeliveryUnitBehaviour>();
    // Searches anew on each call, because the view is there before the loading and must be gone
    // afterwards.
    const auto shown = [this] { return Named("Line0/Box0Order").FindInChildren<EventInfoPointsView>(); };
    // Stops the test here, since the next line goes through the pointer.
    ASSERT_TRUE(shown());
    // 28 is 7 x 4. A part of the text is enough, so the label may add signs of its own.
    EXPECT_THAT(shown()->Object().FindInChildren<Label>()->Text(), testing::HasSubstr("28"));
    Tap("Line0/Box0Order/Crate");
    Tap("DeliveryOrderHint/Load");
    EXPECT_EQ(Ribbons(), 28);
    RunSeconds(2);
    EXPECT_FALSE(shown());
}

}  // namespace
}  // namespace Ombrel::Tuppet
