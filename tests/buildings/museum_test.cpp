/*
 * Draws collection pieces for the museum and checks which ones may come. A piece counts as spoken
 * for once it is pending in the stock, not when it is merely returned by the draw. Opening a
 * further collection depends on both the level and the rewards already taken. The last test uses
 * the reward generator alone, in a container without the museum's service.
 */
#include "balance/game/items/collections_public_model.h"
#include "buildings/game/museum/generate_collection_item_service.h"
#include "buildings/game/museum/museum_collection_service.h"
#include "core/engine/signals/map_signals.h"
#include "kit/base/random.h"
#include "kit/base/wiring/container.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/stock/stock_model.h"
#include "state/game/museum_collections_private_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

class Museum : public GameTest {
protected:
    /// Until the museum has nothing more to give. All that is drawn is on its way then.
    std::set<std::string> DrawAll() {
        std::set<std::string> drawn;
        for (;;) {
            // Each piece is made pending before the next draw. Without that the same piece could
            // come again, and an empty result is the only way out of the loop.
            const ItemPairs piece = Get<MuseumCollectionService>().TryGiveAvailableCollectionItem(1);
            if (piece.empty()) return drawn;
            EXPECT_TRUE(drawn.insert(piece.front().first).second) << piece.front().first << " was drawn twice";
            Get<StockModel>().AddPendingItems(piece, "Test");
        }
    }

    std::set<std::string> PiecesOf(std::string_view collection) {
        const auto& items = Get<CollectionsPublicModel>().Content().At(collection).Items;
        return {items.begin(), items.end()};
    }
};

TEST_F(Museum, DrawsEachPieceOnceFromWhatTheStarsHaveOpened) {
    StartPrepared(12);
    const std::set<std::string> first = DrawAll();
    EXPECT_EQ(first, PiecesOf("band"));
    // The pieces must reach the warehouse before the band's reward can be taken. Taking it opens
    // the attic and makes the band's own pieces available anew, so the second round expects both
    // sets.
    for (const std::string& piece : first) Get<StockModel>().SubmitPendingItem(piece, 1, "Test");
    ASSERT_TRUE(Get<MuseumCollectionService>().OnTakeReward("band", {}));

    std::set<std::string> open = PiecesOf("band");
    open.merge(PiecesOf("attic"));
    EXPECT_EQ(DrawAll(), open);
}

TEST_F(Museum, WhatIsOnlyShownIsNotReserved) {
    // Nine pieces are asked for and five are given, twenty times over. Had a look reserved them,
    // the later rounds would come back shorter.
    StartPrepared(12);
    for (int look = 0; look < 20; ++look)
        EXPECT_EQ(Get<MuseumCollectionService>().TryGiveAvailableCollectionItem(9).size(), 5u);
}

// The start credits it to the warehouse, and sends that to the server soon after.
TEST_F(Museum, HasWhatAKilledGameOwedBeforeThereIsATown) {
    StartPrepared(12);
    Get<StockModel>().AddPendingItem("old_drum", 1, "Test");
    Kill();

    MuseumCollectionsPrivateModel::CollectedItems found;
    Subscription loaded;
    // The old game is gone, so the listener is added to the new game's bus as soon as that opens.
    // The subscription is kept outside the handler, which returns long before the location is
    // loaded.
    const Subscription opened = Opened.On([&] {
        loaded = Get<SignalBus>().On<LocationLoadedSignal>(
            [&] { found = Get<MuseumCollectionsPrivateModel>().CurrentCollections(); });
    });
    StartGame();
    EXPECT_EQ(found.GetOr("band"), std::vector<std::string>{"old_drum"});
}

TEST_F(Museum, WithoutItRewardsDrawByTheWeightsOfTheBalance) {
    StartGame();
    Get<StockModel>().AddItem("old_drum", 5, "Test");
    // A container of its own leaves out MuseumCollectionService. The fixed argument to Random
    // keeps the draws the same from run to run.
    Container container;
    container.Bind<Random>(7);
    container.BindInstance(Get<CollectionsPublicModel>());
    container.BindInstance(Get<PlayerModel>()).As<ILevelAvailable>();
    container.BindInstance(Get<StockModel>()).As<IStockModel>();

    GenerateCollectionItemService rewards;
    std::set<std::string> drawn;
    // With 500 draws each open piece should turn up at least once. The drum that is already owned
    // must not, so it is taken out of the expected set.
    for (int draw = 0; draw < 500; ++draw) drawn.insert(rewards.GetItem(std::nullopt).at(0).first);
    std::set<std::string> open = PiecesOf("band");
    open.merge(PiecesOf("attic"));
    open.erase("old_drum");
    EXPECT_EQ(drawn, open);
}

}  // namespace
}  // namespace Ombrel::Tuppet
