/*
 * Exercises the way of the balance data from a JSON document into typed models, from there into
 * enciphered cache files, and back into new models after a restart. The tests hand documents to
 * the provider, let the loop run with Step so that pending writes reach the disk, and then build a
 * second container whose models can know only what the caches hold. The fake disk can refuse a
 * chosen step and the log is captured, so failures are checked by what stays in memory, what stays
 * on disk and what is reported. Restart must come after the writes it is meant to see.
 */
#include "assets/engine/cache/binary_parser.h"
#include "assets/engine/i_text_asset_source.h"
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/i_balance_document_reader.h"
#include "balance/engine/i_icon.h"
#include "balance/engine/offers/payment_segments_public_model.h"
#include "balance/engine/public_model_provider.h"
#include "balance/game/events/renovation_step_public_model.h"
#include "balance/game/formulas/speed_up_cost_public_model.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/messages/loading_tips_public_model.h"
#include "balance/game/offers/item_pack_public_model.h"
#include "balance/game/town/crops_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/thread_pool.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;

// The field is pasted in without escaping, so it must hold no quotes or backslashes.
std::string CropsOn(std::string_view field) {
    return R"({"crops": {"wheat": {"field": ")" + std::string(field) + R"("}}})";
}

class PublicModels : public BalanceTest {
protected:
    /// Lets the writes end, then reads the caches into new models.
    Container& Restart() {
        Step();
        // The old container goes first, so a reference taken from an earlier Restart dangles from
        // here on. CachedField restarts too and has the same effect.
        _nextStart.reset();
        BindBalance(_nextStart.emplace());
        Await(_nextStart->Get<PublicModelProvider>().InitializeAsync());
        return *_nextStart;
    }

    std::string CachedField() { return Restart().Get<CropsPublicModel>().Content().GetOr("wheat").Field; }

private:
    // Lives in the fixture so that what Restart returns outlasts the call and stays usable until
    // the next one.
    std::optional<Container> _nextStart;
};

TEST_F(PublicModels, TheRealDocumentFillsEveryModelAndEveryCacheGivesItBack) {
    Await(Get<PublicModelProvider>().InitializeAsync());
    // With no cache on disk, initialising succeeds but leaves each model without content, which a
    // null value shows.
    for (const IPublicModel& model : container.All<IPublicModel>()) EXPECT_TRUE(model.ContentToValue().IsNull());

    const auto document =
        Await(Get<IBalanceDocumentReader>().ReadAsync(GameDataFile("game.json"), GameDataFile("gifts.json")));
    ASSERT_TRUE(document) << document.error();
    Get<PublicModelProvider>().MergeDataFromPull(**document);

    // The restarted provider has seen no document, so the equal JSON below can come only from the
    // cache files.
    PublicModelProvider& restarted = Restart().Get<PublicModelProvider>();
    for (const IPublicModel& model : container.All<IPublicModel>()) {
        SCOPED_TRACE(model.DataName());
        EXPECT_FALSE(model.ContentToValue().IsNull());
        EXPECT_TRUE(files.Exists(CacheFile(model.DataName())));
        EXPECT_EQ(ToJson(restarted.Get(model.DataName())->ContentToValue()), ToJson(model.ContentToValue()));
    }
    // As many files as models: with the check that each model's own file exists, this rules out
    // leftovers of half-finished writes.
    EXPECT_EQ(files.List(folder.Root()).size(), container.All<IPublicModel>().size());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(PublicModels, TheRealDocumentHasNoKeyThatItsSchemesPassOver) {
    // An ordinary reading lets unknown keys go by. Refusing them turns a key that no scheme reads
    // into a line of the report, which therefore has to stay empty.
    Reading reading{.RefusesUnknownKeys = true};
    SuperPublicScheme document;
    ASSERT_TRUE(WalkJson(GameDataFile("game.json"), reading, [&](Reader& from) { document.ReadFrom(from); }));
    EXPECT_EQ(reading.Report(), "");
}

TEST_F(PublicModels, ABadCacheIsReportedAndReplaced) {
    // The tips are loaded first as a healthy neighbour: the later checks show that a bad crops
    // file does not keep the other models from being read. The second document has no tips and
    // leaves them as they are.
    LoadBalance(R"({"loadingtips": {"1": {"text": "tip"}}})");
    LoadBalance(CropsOn("loam"));
    Step();
    const std::string good = *files.Read(CacheFile("crops"));
    std::string damaged = good;
    // Flips a single bit of the fourth byte and keeps the length, so the size cannot give the
    // damage away.
    damaged[3] ^= 0x40;

    const std::pair<const char*, std::string> cases[] = {
        {"damaged", damaged},
        {"shortened by a block", good.substr(0, 16)},
        {"shortened by a byte", good.substr(0, good.size() - 1)},
        {"empty", ""},
        {"not enciphered", R"({"wheat": {"field": "loam"}})"},
        {"another pass phrase", CryptographyParser("another").Shifrovka(R"({"wheat": {"field": "loam"}})")},
    };
    for (const auto& [name, bytes] : cases) {
        SCOPED_TRACE(name);
        ASSERT_TRUE(files.Write(CacheFile("crops"), bytes));
        log.Clear();
        Container& next = Restart();
        EXPECT_FALSE(next.Get<CropsPublicModel>().HasContent());
        EXPECT_TRUE(next.Get<LoadingTipsPublicModel>().HasContent());
        EXPECT_THAT(log.Problems(), HasSubstr("Public data - crops: Read binary fail with exception - "));

        // The document goes to the restarted models, which hold no crops. The fixture's own model
        // still holds "loam" and could take the same document for unchanged. CachedField then
        // restarts once more to prove that the file was replaced.
        next.Get<PublicModelProvider>().MergeDataFromPull(*SuperPublicScheme::Parse(CropsOn("loam")));
        EXPECT_EQ(CachedField(), "loam");
    }
}

// The tips' cache is copied over the one for crops, so the file is intact and only its content is
// foreign. Unlike a damaged file, it must leave the model empty without a line in the log.
TEST_F(PublicModels, ACacheOfAnotherVersionIsPassedOverWithoutComplaint) {
    LoadBalance(R"({"loadingtips": {"1": {"text": "tip"}}})");
    LoadBalance(CropsOn("loam"));
    Step();
    // Its keys are none of this table's.
    ASSERT_TRUE(files.Write(CacheFile("crops"), *files.Read(CacheFile("loadingtips"))));
    log.Clear();
    EXPECT_FALSE(Restart().Get<CropsPublicModel>().HasContent());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(PublicModels, ADiskThatRefusesAnyStepLeavesEachCacheOldOrNew) {
    const auto document = [](std::string_view age) {
        return Format(R"({{"crops": {{"wheat": {{"field": "{0}"}}}}, "loadingtips": {{"1": {{"text": "{0}"}}}}}})",
                      age);
    };
    // Two files take two steps each. Whichever of the four is refused, just one file keeps "old"
    // and the other gets "new"; which one it is stays open, so the values are compared in any
    // order.
    constexpr int stepsOfTwoFiles = 4;  // Nobody waits for the disk to confirm them.
    for (int step = 1; step <= stepsOfTwoFiles; ++step) {
        SCOPED_TRACE(step);
        LoadBalance(document("old"));
        // Ends the writes of the old state before a step is refused; otherwise they would use up
        // the count meant for the new ones.
        Step();
        log.Clear();
        files.RefuseStep(step);
        LoadBalance(document("new"));

        Container& next = Restart();
        const std::vector<std::string> cached{next.Get<CropsPublicModel>().Content().At("wheat").Field,
                                              next.Get<LoadingTipsPublicModel>().Content().At(1).Text};
        EXPECT_THAT(cached, testing::UnorderedElementsAre("old", "new"));
        // A failed write costs only the cache: the model in memory already has the new content.
        EXPECT_EQ(Get<CropsPublicModel>().Content().At("wheat").Field, "new");
        EXPECT_THAT(log.Errors(), HasSubstr("the cache was not written"));
        EXPECT_EQ(files.List(folder.Root()).size(), 2u);
    }
    // Shows that four is the full count. If a write took more steps, the fifth would be refused
    // here, and the loop above would have missed a case.
    files.RefuseStep(stepsOfTwoFiles + 1);
    LoadBalance(document("newest"));
    Step();
    EXPECT_FALSE(files.HasRefused());
}

TEST_F(PublicModels, AnUnchangedCacheIsNotWrittenAgain) {
    LoadRealBalance();
    Container& next = Restart();
    // Works as a tripwire: the very first disk step would be refused, so HasRefused staying false
    // proves that nothing was written.
    files.RefuseStep(1);
    next.Get<PublicModelProvider>().MergeDataFromPull(RealBalanceDocument());
    Step();
    EXPECT_FALSE(files.HasRefused());
}

TEST_F(PublicModels, OfDocumentsInARowTheLastIsCachedAndTheFirstStaysReadable) {
    LoadBalance(CropsOn("first"));
    // Points into the content of the first document. The 31 documents that follow replace that
    // content, yet the reference must stay readable, so replaced content may not be freed at once.
    const CropPublicScheme& held = Get<CropsPublicModel>().Content().At("wheat");
    for (int number = 0; number <= 30; ++number) LoadBalance(CropsOn(std::to_string(number)));
    EXPECT_EQ(CachedField(), "30");
    EXPECT_EQ(held.Field, "first");
}

TEST_F(PublicModels, ACacheThatIsReadLateDoesNotReplaceANewDocument) {
    LoadBalance(CropsOn("old"));
    Step();
    Task<Result<>> read = Get<CropsPublicModel>().ReadAsync();
    // The pool finishes its share while the read has not been awaited yet, so the new document
    // arrives before the read can deliver its result. The read still succeeds but must leave "new"
    // in place.
    loop.Pool().WaitUntilIdle();
    LoadBalance(CropsOn("new"));
    EXPECT_TRUE(Await(std::move(read)));
    EXPECT_EQ(Get<CropsPublicModel>().Content().At("wheat").Field, "new");
}

TEST_F(PublicModels, APartialDocumentChangesOnlyTheModelsThatItIsEnoughFor) {
    LoadRealBalance();
    OrderedMap<std::string, Value> before;
    for (const IPublicModel& model : container.All<IPublicModel>())
        before.Set(model.DataName(), model.ContentToValue());

    // An empty crops section is enough to empty its model, and units has both its section, here in
    // capitals, and its balance table. The items come without "itembalance", so that model keeps
    // what it had and the lack is logged.
    LoadBalance(R"({"UNITS": {"hut": {}}, "items": {"pie": {}}, "crops": {}, "unheard_of": 1, "configs": {
        "unitbalance": {"data": []}, "ordertemplates": {"data": []}, "loadingtips": {"data": {}}, "rate": {}}})");

    std::vector<std::string> changed;
    for (const IPublicModel& model : container.All<IPublicModel>())
        if (model.ContentToValue() != before.At(model.DataName())) changed.push_back(model.DataName());
    EXPECT_THAT(changed, testing::ElementsAre("units", "crops"));
    EXPECT_THAT(log.Errors(), HasSubstr("lacks \"itembalance\""));
    EXPECT_THAT(log.Errors(), HasSubstr("lacks \"levelsbalance\""));
}

TEST_F(PublicModels, ADocumentThatDoesNotFitFailsAsAWholeAndNamesThePlace) {
    // Each row gives the game document, the gifts document and a part of the expected error. The
    // path leads to the exact value: a quest keyed "seven" is reported as quests.seven, and an
    // "exp" of "lots" with its row index, data[0].
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {R"({"crops": )", "{}", "game.json: line 1"},
        {"null", "{}", "expected an object"},
        {R"({"quests": {"seven": {}}})", "{}", "quests.seven"},
        {R"({"configs": {"levelsbalance": {"data": [{"exp": "lots"}]}}})", "{}", "configs.levelsbalance.data[0].exp"},
        {R"({"configs": {"speedupcost": {"data": {"soon": 1}}}})", "{}", "configs.speedupcost.data.soon"},
        {R"({"actions": {"sale": {"type": "Bargain"}}})", "{}", "game.json: actions.sale.type"},
        {R"({"cyclicActionsGroups": {"ring": {}}})", "{}", "game.json: cyclicActionsGroups.ring"},
        {R"({"cyclicActionsGroups": {"ring": null}})", "{}", "game.json: cyclicActionsGroups.ring"},
        {"{}", R"({"1": {"id": []}})", "gifts.json: 1.id"},
    };
    for (const auto& [game, gifts, reason] : cases) {
        const auto document = Await(Get<IBalanceDocumentReader>().ReadAsync(game, gifts));
        ASSERT_FALSE(document) << game;
        EXPECT_THAT(document.error(), HasSubstr(reason));
    }
}

// The later entry replaces the earlier one. For the pack "key" only 2:5 is left, and step 1 has
// one child instead of two gathered from both entries.
TEST_F(PublicModels, AnEntryThatIsGivenTwiceIsNotDoubled) {
    LoadBalance(R"({"renovationstep": {"1": {"child_steps": [{}]}, "1": {"child_steps": [{}]}},
        "configs": {"itempack": {"data": {"key": {"items": "1:5"}, "key": {"items": "2:5"}}}}})");
    EXPECT_EQ(Get<RenovationStepPublicModel>().Find(1)->ChildSteps.size(), 1u);
    EXPECT_THAT(Get<ItemPackPublicModel>().Content().At("key").Items, testing::ElementsAre(testing::FieldsAre(2, 5)));
}

TEST_F(PublicModels, TheLargestFloatMayStandForNoLimit) {
    // As a double, 3.4028235e38 lies slightly above the largest float, though it rounds to it. A
    // range check before the rounding would refuse it, both here and when the cache is read back.
    LoadBalance(R"({"paymentSegments": {"top": {"minValue": 50, "maxValue": 3.4028235e38}}})");
    EXPECT_EQ(Restart().Get<PaymentSegmentsPublicModel>().Content().At("top").MaxValue,
              std::numeric_limits<float>::max());
}

TEST_F(PublicModels, TheGiftsFileReplacesTheDocumentsGifts) {
    const auto document = Await(Get<IBalanceDocumentReader>().ReadAsync(R"({"gifts": {"1": {}}})", R"({"2": {}})"));
    // The gifts are not merged: key 1 of the game document is gone and only key 2 remains.
    EXPECT_THAT((*document)->Find(GiftsSection)->Keys(), testing::ElementsAre(2));
}

TEST_F(PublicModels, TheProviderFindsModelsByTypeAndByDataName) {
    PublicModelProvider& provider = Get<PublicModelProvider>();
    EXPECT_EQ(provider.Get<ItemsPublicModel>(), &Get<ItemsPublicModel>());
    // The provider returns the common interface, so the cast goes across to another interface of
    // the same model; it would throw if the units model did not implement it.
    EXPECT_EQ(dynamic_cast<IIcon&>(*provider.Get("units")).GetIconKey("mill"), "mill_preview");
    EXPECT_NE(provider.Get("orderPresets"), nullptr);
    EXPECT_EQ(provider.Get("Units"), nullptr);

    EXPECT_TRUE(provider.ParseDataFromPull(ParseJson(CropsOn("clay"))->AsMap()));
    // A number is no crops section, so the call reports failure, and the "clay" parsed before has
    // to survive in the cache.
    EXPECT_FALSE(provider.ParseDataFromPull({{"crops", 5}}));
    EXPECT_EQ(CachedField(), "clay");
}

struct ShippedTable : BasePublicModel<OrderedMap<std::string, std::string>> {
    explicit ShippedTable(std::string name) : BasePublicModel({std::move(name), "Tables/", true}) {}
};

// Answers for one address only, which pins how the folder and the name of a table form the path of
// its shipped copy.
struct ShippedTexts : ITextAssetSource {
    Task<Result<std::string>> GetTextAsync(std::string address) override {
        if (address != "GameData/Tables/en.json") co_return Failure("No such asset");
        co_return R"({"hello": "shipped"})";
    }
};

TEST_F(PublicModels, AShippedCopyStandsInUntilThereIsACache) {
    container.Bind<ShippedTexts>().As<ITextAssetSource>();
    ShippedTable first("en");
    EXPECT_TRUE(Await(first.ReadAsync()));
    EXPECT_EQ(first.Content().At("hello"), "shipped");

    // Parsing stores the pulled content in a cache. The second model of the same name then has
    // both sources at hand and must prefer the cache.
    EXPECT_TRUE(first.Parse(R"({"hello": "pulled"})"));
    Step();
    EXPECT_TRUE(files.Exists(CacheFile("Tables/en")));
    ShippedTable second("en");
    EXPECT_TRUE(Await(second.ReadAsync()));
    EXPECT_EQ(second.Content().At("hello"), "pulled");

    ShippedTable missing("xx");
    EXPECT_EQ(Await(missing.ReadAsync()).error(), "Fail read gamedata xx. No such asset");
}

}  // namespace
}  // namespace Ombrel::Tuppet
