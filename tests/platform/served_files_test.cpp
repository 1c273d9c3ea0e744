// What the game fetches beside its state: the remote configuration, and content that was not shipped.
#include "assets/engine/cache/binary_parser.h"
#include "assets/engine/loading/content_asset_service.h"
#include "assets/engine/loading/content_downloads.h"
#include "assets/engine/loading/shipped_content.h"
#include "balance/engine/features/content_config_model.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/network/digest.h"
#include "kit/device/network/http_client.h"
#include "platform/engine/downloads/content_loading_manager.h"
#include "platform/engine/firebase_connector.h"
#include "platform/engine/remote_config/firebase_remote_config_adapter.h"
#include "state/engine/player/base_player_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// Gives half of each body, and the rest three frames later.
struct TestHost : IHttpClient {
    // An address that nobody serves is answered with 404, and is noted in Asked all the same. The
    // reply is copied before the wait, so a later Serve does not change an answer that is under
    // way.
    Task<HttpReply> SendAsync(HttpCall call) override {
        Asked.push_back(call.Address);
        const HttpReply reply = Replies.GetOr(call.Address, {.Status = 404});
        if (call.Received) *call.Received = std::ssize(reply.Body) / 2;
        co_await Frames(3);
        co_return reply;
    }
    HttpReply SendAndWait(HttpCall, std::chrono::milliseconds) override { return {}; }
    bool HasNetworkFor(std::string_view) const override { return true; }

    void Serve(std::string_view path, std::string body) { Replies.Set(path, {.Status = 200, .Body = std::move(body)}); }

    OrderedMap<std::string, HttpReply> Replies;
    std::vector<std::string> Asked;
};

class ServedFiles : public StateTest {
protected:
    ServedFiles() { container.BindInstance(host).As<IHttpClient>(); }

    TestHost host;
};

TEST_F(ServedFiles, TheRemoteConfigurationFallsBackToTheRunningVersion) {
    device.AppVersion = "1.2.0";
    container.Bind<FirebaseConnector>();
    Get<FirebaseConnector>().Initialize();
    FirebaseRemoteConfigAdapter config;
    Await(config.InitializeAsync());
    // Nothing is served yet, so the answer is 404 and the running version 1.2.0 takes the place of
    // the missing value.
    EXPECT_EQ(config.GetVersion(IRemoteConfig::MinAppVersionKey), AppVersion::Parse("1.2"));

    host.Serve("/gamedata/remote_config.json",
               R"({"min_app_version": "1.10", "market_app_version": "soon", "on": true})");
    Await(config.InitializeAsync());
    EXPECT_GT(config.GetVersion(IRemoteConfig::MinAppVersionKey), AppVersion::Parse("1.9.9.9").value());
    EXPECT_EQ(config.GetVersion(IRemoteConfig::MarketAppVersionKey), AppVersion::Parse("1.2"));
    EXPECT_TRUE(config.GetBoolean("on"));
    EXPECT_EQ(log.Problems(), "");
}

/// The player has level 3. "base" was shipped; "farm" is needed from level 5, and fetched from level 3.
class Downloads : public ServedFiles {
protected:
    Downloads() {
        container.Bind<ContentDownloads>(folder / "shipped");
        container.Bind<ShippedContent>(folder / "shipped").As<IContentDelivery>();
        container.Bind<BinaryParser>();
        container.Bind<ContentConfigModel>();
        // Each entry has the level that needs the content, the level from which it is fetched, and
        // its labels. "farm" is named twice, and must be fetched once all the same.
        Get<ContentConfigModel>().Update(std::make_shared<ContentConfigScheme>(
            ContentConfigScheme{{1, 1, {"base"}}, {5, 3, {"farm", "farm"}}, {10, 10, {"port"}}}));
        StartNewPlayer();
        Get<BasePlayerModel>().SetLevel(3);

        EXPECT_TRUE(files.Write(folder / "shipped/base.txt", "base"));
        ServeCatalog("barn/cows.txt");
        host.Serve("/content/files/barn/cows.txt", cows);
    }

    // The entry for "base" has the size and digest of the file that the constructor writes, so it
    // need not be fetched. That for "farm" describes the cows under whatever name a test gives.
    void ServeCatalog(const std::string& farmFile) {
        host.Serve("/content/catalog.json", ToJson(OrderedMap<std::string, std::vector<ContentFile>>{
                                                {"base", {{"base.txt", 4, Sha256("base")}}},
                                                {"farm", {{farmFile, std::ssize(cows), Sha256(cows)}}}}));
    }

    // 1.5 megabytes, of which the host reports half at first. The 0.75 that a test expects can be
    // compared exactly as a float.
    const std::string cows = std::string(1'572'864, 'm');
    ContentLoadingManager manager;
    const std::vector<ContentLoadingStartSignal>& starts = Heard<ContentLoadingStartSignal>();
    const std::vector<ContentLoadingFinishSignal>& finishes = Heard<ContentLoadingFinishSignal>();
};

TEST_F(Downloads, TheStartUpFetchesWhatTheLevelWillSoonNeedOnce) {
    EXPECT_THAT(manager.GetLabelsToLoad(3, false), ElementsAre("base"));
    Task<> boot = manager.InitializeAsync();
    // Stops while the download is under way, when the first half has been reported and the three
    // frames are not over.
    StepUntil([&] { return manager.GetLoadingProgress() > 0; });
    EXPECT_EQ(manager.LoadedMb(), 0.75f);
    Await(std::move(boot));

    ContentAssetService assets;
    EXPECT_TRUE(Await(assets.GetTextAsync("barn/cows.txt")) == cows);
    EXPECT_EQ(Await(assets.GetDownloadSizeMbAsync("farm")), 0);
    // A second start finds everything in place: the file is not asked for again, and no further
    // signals are fired.
    Await(manager.InitializeAsync());
    EXPECT_EQ(std::ranges::count(host.Asked, "/content/files/barn/cows.txt"), 1);
    EXPECT_EQ(starts.size(), 1u);
    EXPECT_EQ(finishes.size(), 1u);
}

TEST_F(Downloads, AFailureIsThrownAndStillFinishes) {
    // Differs from the catalogue in size and digest. The loading has to throw, but whoever waits
    // for the finish signal must still get it, and no folder of downloads may be left.
    host.Serve("/content/files/barn/cows.txt", "goats");
    EXPECT_THROW(Await(manager.InitializeAsync()), std::runtime_error);
    EXPECT_EQ(finishes.size(), 1u);
    EXPECT_FALSE(files.Exists(folder / "Downloads"));
}

TEST_F(Downloads, FinishThoughTheirCallerHasGone) {
    Task<> caller = manager.DownloadDependenciesAsync(5);
    StepUntil([&] { return !starts.empty(); });
    // Drops the caller's task in the middle of the download, which has started by then. The work
    // must not depend on that task, and must still leave the content of level 5 loaded.
    caller = {};
    StepUntil([&] { return !finishes.empty(); });
    EXPECT_FALSE(Await(manager.NeedToLoad(5, false)));
}

TEST_F(Downloads, ACatalogueCannotLeadOutOfTheFolder) {
    // Steps upwards, a path from the root, names without a file, a backslash, an encoded dot and a
    // query. Each has to be refused while the catalogue is read, before the file is asked for: the
    // host sees no address but that of the catalogue.
    for (const std::string name : {"../settings.json", "barn/../../settings.json", "/settings.json", "", "barn/",
                                   "..\\settings.json", "%2e%2e/settings.json", "cows.txt?key=1"}) {
        ServeCatalog(name);
        EXPECT_THROW(Await(manager.InitializeAsync()), std::runtime_error) << name;
    }
    EXPECT_THAT(host.Asked, testing::Each("/content/catalog.json"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
