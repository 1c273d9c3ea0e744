/*
 * Follows a small model between memory, its file and the server. A change marks its key as dirty,
 * the save writes value and dirty keys to the file, and a later push hands the dirty values over.
 * On start the provider prefers the file, falls back to the server's copy and otherwise begins
 * with defaults. The tests read the file directly, so they see what was really written and not
 * what the model holds.
 */
#include "assets/engine/cache/binary_parser.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "net/engine/sync/i_sync_service.h"
#include "state/engine/local/base_private_model.h"
#include "state/engine/local/private_model_provider.h"
#include "state/engine/local/saving_scheduler.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;

struct DiaryScheme {
    int Pages = 0;
};
RECORD(DiaryScheme, Pages)

struct Diary : BasePrivateModel<DiaryScheme> {
    std::string_view DataName() const override { return "diary"; }
    int Pages() const { return Data().Pages; }
    void SetPages(int pages) { Set(&Scheme::Pages, pages); }
};

// The pull of a model is real code and not a mock: it returns Copy, and an empty Copy means that
// the server has nothing to give.
struct MockSyncService : ISyncService {
    MOCK_METHOD(Task<SyncPushHttpResponce>, PushAsync, (Value::Map), (override));
    MOCK_METHOD(bool, PushImmediate, (Value::Map), (override));
    MOCK_METHOD(Task<SyncPullHttpResponse>, PullAsync, (), (override));
    MOCK_METHOD(void, ConfirmLockits, (int), (override));
    MOCK_METHOD(Task<ProgressHttpResponse>, FindProgressAsync, (Value::Map), (override));
    MOCK_METHOD(Task<ReplaceProgressHttpResponse>, ReplaceProgress, (std::string, std::string, int, int), (override));
    MOCK_METHOD(Task<HttpBooleanResponse>, DeleteProfile, (int), (override));
    MOCK_METHOD(Task<>, SyncTime, (), (override));

    Task<Value::Map> PullPrivateModelAsync(std::string) override { co_return Copy; }

    Value::Map Copy;
};

class LocalModels : public StateTest {
protected:
    LocalModels() {
        container.BindInstance(server).As<IStoredModelSource>();
        container.Bind<BinaryParser>();
        container.Bind<Diary>().As<IPrivateModel>();
        container.Bind<PrivateModelProvider>();
        identity.IsNew = false;
    }

    Diary& TheDiary() { return Get<Diary>(); }

    // Can be called again in one test to load the models anew, as a restart would.
    void Start() {
        Await(Get<PrivateModelProvider>().InitializeAsync());
        Step(2);
    }

    std::string Saved() {
        return ToJson(Get<BinaryParser>().Deserialize(Get<IMainConfig>().PrivateDataPath(), "diary").value());
    }

    void Tick(int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            Get<SavingScheduler>().Tick();
            Step();
        }
    }

    MockSyncService server;
};

TEST_F(LocalModels, ComeFromTheirFileThenFromTheServerThenAnew) {
    Start();
    EXPECT_EQ(Saved(), R"({"Pages":0})");

    TheDiary().SetPages(3);
    Await(TheDiary().SaveAsync(false));
    server.Copy = {{"Pages", 8}};
    Start();
    // The file's 3 wins over the server's 8, and Pages is still waiting to be pushed, as the dirty
    // keys were saved with it.
    EXPECT_EQ(ToJson(Value(Get<PrivateModelProvider>().GetChangedDataToPush().Data)), R"({"diary":{"Pages":3}})");

    ASSERT_TRUE(files.Write(Get<IMainConfig>().PrivateDataPath() / "diary.bytes", "damaged"));
    log.Clear();
    Start();
    EXPECT_THAT(log.All(), HasSubstr("Private data - diary: Read binary fail with exception - Failed to deserialize"));
    // No DirtyKeys here: a value that came from the server need not go back to it.
    EXPECT_EQ(Saved(), R"({"Pages":8})");
}

TEST_F(LocalModels, AreSavedOnceAfterABurstOfChangesAndThenPushed) {
    Start();
    const auto& pushes = Heard<PushDataSignal>();
    // Each DelaySave starts the wait again. After 22 ticks in all, only 11 have passed since the
    // second call, so the file is still old; the twelfth writes the last value, 2, in a single
    // save.
    for (const int pages : {1, 2}) {
        TheDiary().SetPages(pages);
        TheDiary().DelaySave();
        Tick(11);
    }
    EXPECT_EQ(Saved(), R"({"Pages":0})");
    EXPECT_TRUE(pushes.empty());

    Tick(1);
    EXPECT_EQ(Saved(), R"({"Pages":2,"DirtyKeys":["Pages"]})");
    Tick(30);
    EXPECT_EQ(pushes.size(), 1u);
}

TEST_F(LocalModels, WaitForASaveThatIsUnderWayEvenIfItFails) {
    Start();
    TheDiary().SetPages(4);
    // Only the first write fails. The second save waits for it, then writes what the model holds
    // by then, which is 5 and not the 4 from the time of the call. If the failure kept the lock,
    // the second save would never finish.
    files.RefuseStep(1);
    Task<> refused = TheDiary().SaveAsync(false);
    Task<> waiting = TheDiary().SaveAsync(false);
    TheDiary().SetPages(5);

    EXPECT_THROW(Await(std::move(refused)), std::runtime_error);
    Await(std::move(waiting));
    EXPECT_FALSE(TheDiary().SaveLock());
    EXPECT_EQ(Saved(), R"({"Pages":5,"DirtyKeys":["Pages"]})");
}

}  // namespace
}  // namespace Ombrel::Tuppet
