// Packs and boards promise what they give, also where a reward is drawn: an update may name a range.
#include "balance/engine/offers/prize_roulette_public_scheme.h"
#include "balance/game/rewards/reward_template_public_model.h"
#include "core/engine/utility/number_helpers.h"
#include "features/offers/game/luck/prize_item.h"
#include "offers/engine/luck/prize_roulette_actions_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

// Compares the amounts written in windows with the growth of the stock after the reward is given.
// A second draw from a wide range would hardly give the same amount, so a match means that one
// draw serves both.
class ShownRewards : public GameTest {
protected:
    // Copies the templates, gives each the same items and puts the copy in place of the old
    // content. The tests call it after StartPrepared, so it works like an update in the running
    // game.
    void LetAllRewardsBe(std::string_view items) {
        std::vector<TreasurePublicItem> templates = Get<RewardTemplatePublicModel>().Content().Rows();
        for (TreasurePublicItem& each : templates) each.MainItems = RandomItemReceiptPublicScheme::ParseList(items);
        Get<RewardTemplatePublicModel>().Update(
            std::make_shared<const RewardTemplatePublicScheme>(std::move(templates)));
    }

    int Banknotes() { return Get<IStockModel>().TotalCount("bucks"); }
};

TEST_F(ShownRewards, APackHoldsWhatItsCardAndItsDetailsSay) {
    StartPrepared(12);
    LetAllRewardsBe("1000-9000:bucks,1:nails");
    const int before = Banknotes();
    Tap("Hud/BuyBucks");
    const std::string onCard = TextOf("builder_set/Bucks");
    Tap("builder_set/Help");
    const std::string inDetails = TextOf("BankBundleWindow/Amount");
    Tap("BankBundleWindow/Buy");
    Tap("TestStore/Pay");
    EXPECT_EQ(inDetails, ConvertToCashForm(Banknotes() - before));
    EXPECT_EQ(inDetails, onCard);
}

TEST_F(ShownRewards, ABoardGivesThePrizeThatLiesOnIt) {
    awake.Offers = true;
    StartPrepared(12);
    LetAllRewardsBe("1000-9000:bucks");
    Tap("Hud/DiscoIcon");
    const auto& roulettes = Get<PrizeRouletteActionsManager>();
    // The next prize is settled before the button is tapped, which is what lets the test find its
    // place on the board beforehand.
    const int next = roulettes.NextPrize(roulettes.GetAvailablePublicActionSchemes().front()->Id)->Id;
    std::string shown;
    for (int place = 0; place < 8; ++place) {
        const std::string path = Format("Place{0}", place);
        // If no place holds the prize, the text stays empty and the comparison at the end fails.
        if (Named(path).Get<PrizeItem>()->PrizeId() == next) shown = TextOf(path + "/Bucks");
    }
    const int before = Banknotes();
    Tap("Start");
    EXPECT_EQ(shown, "x" + ConvertToCashForm(Banknotes() - before));
}

TEST_F(ShownRewards, AFairGivesWhatItsWayInAndItsBoardPromise) {
    awake.Events = true;
    KeepOnlyEvents({"ratingevents"});
    options.Date = DateTime::Parse("2027-01-12T09:00");
    StartPrepared(12);
    LetAllRewardsBe("1000-9000:bucks");
    Tap("ActivateEventRatingWindow/Go");
    const std::string entry = TextOf("FairRatingEventQualificationWindow/EntryPrize");
    Tap("FairRatingEventQualificationWindow/Go");

    int before = Banknotes();
    // With these ribbons the player gets through the qualification, which opens the chest with the
    // entry prize.
    Get<IStockModel>().AddItem("fair_ribbon", 120, "test");
    Settle();
    Tap("Hud/Rating");
    // The window is open before its button can be used, so waiting for the window alone would tap
    // too early.
    RunUntil([&] { return IsOpen("RewardChestWindow") && Named("RewardChestWindow/Collect").IsActiveInScene(); });
    Settle();
    Tap("RewardChestWindow/Collect");
    EXPECT_EQ(entry, "x" + ConvertToCashForm(Banknotes() - before));

    // All places have the same template here, and so the same prize.
    RunUntil([&] { return IsOpen("FairRatingEventWindow"); });
    Settle();
    const std::string prize = TextOf("RewardCategoryPlace:1/Rewards");
    // Read anew, because the entry prize has already raised the stock. The week that follows ends
    // the fair, and the prize is in the stock once the reward window is open.
    before = Banknotes();
    Skip(std::chrono::days(7));
    RunUntil([&] { return IsOpen("RatingEventRewardWindow"); });
    EXPECT_EQ(prize, ConvertToCashForm(Banknotes() - before));
}

}  // namespace
}  // namespace Ombrel::Tuppet
