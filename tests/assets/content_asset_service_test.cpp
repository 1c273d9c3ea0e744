/*
 * Checks how the asset service shares one load among several users, when it lets an asset go and
 * what waiters get after a failure. The fixture puts a slow fake delivery behind the service, so
 * requests made in a row overlap; the last test reads shipped content instead. Uses are counted by
 * key and user, and a user is just a type. The tests hold assets through weak pointers, so
 * expired() tells whether the service still keeps them.
 */
#include "assets/engine/assets_installer.h"
#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/i_content_delivery.h"
#include "assets/engine/loading/text_asset.h"
#include "assets/engine/loading/view_template.h"
#include "kit/base/tasks/waits.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

using testing::HasSubstr;

// These types serve only as names for users through TypeOf, so they need no definition.
class Shop;
class Barn;

/// Takes three frames for a load, and gives the key back as a text.
struct SlowDelivery : IContentDelivery {
    Task<AssetHandle> LoadAsync(std::string key, TypeId) override {
        ++Loads;
        co_await Frames(3);
        // Thrown after the wait, so the error reaches the service through the awaited task and not
        // from the call itself.
        if (key == "broken") throw std::runtime_error("bad sector");
        // The first FailedLoads loads give nothing: with 1, load 1 ends in null and load 2 brings
        // the text. Loads is read after the wait, so loads begun in the meantime count too.
        co_return Loads > FailedLoads ? std::make_shared<TextAsset>(key) : nullptr;
    }

    int Loads = 0;
    int FailedLoads = 0;
};

class AssetServiceTest : public KitTest {
protected:
    AssetServiceTest() {
        container.BindInstance(delivery).As<IContentDelivery>();
        InstallAssetService(container);
    }

    template <class User = Shop>
    auto Get(std::string key = "a") {
        return assets->GetAssetAsync<TextAsset>(std::move(key), TypeOf<User>());
    }

    SlowDelivery delivery;
    // Built before the constructor's body installs the service, so it can find the service only
    // later, when a test uses it.
    Inject<IAssetService> assets;
};

TEST_F(AssetServiceTest, LoadsOnceForAllAndFreesWithTheLastRelease) {
    // The three requests are under way before any is awaited, which is why a single load must
    // serve them.
    auto first = Get(), second = Get(), third = Get<Barn>();
    const std::weak_ptr asset = Await(std::move(first));
    EXPECT_EQ(Await(std::move(second)), asset.lock());
    EXPECT_EQ(Await(std::move(third)), asset.lock());
    EXPECT_EQ(delivery.Loads, 1);

    // Shop holds the asset twice and Barn once. Two releases leave one use, which must survive the
    // unloading, and the third frees the asset at once.
    assets->ReleaseAsset("a", TypeOf<Shop>());
    assets->ReleaseAsset("a", TypeOf<Barn>());
    assets->UnloadUnusedAssets();
    EXPECT_FALSE(asset.expired());
    assets->ReleaseAsset("a", TypeOf<Shop>());
    EXPECT_TRUE(asset.expired());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(AssetServiceTest, KeepsAnUnusedAssetWhenAskedUntilTheNextUnloading) {
    const std::weak_ptr asset = Await(Get());
    // With false the asset stays although nobody uses it, so Barn gets it without a second load.
    // UnloadUnusedAssets then drops it.
    assets->ReleaseAsset("a", TypeOf<Shop>(), false);
    EXPECT_EQ(Await(Get<Barn>()), asset.lock());
    EXPECT_EQ(delivery.Loads, 1);

    assets->ReleaseAsset("a", TypeOf<Barn>(), false);
    assets->UnloadUnusedAssets();
    EXPECT_TRUE(asset.expired());
}

TEST_F(AssetServiceTest, RefusesTheReleaseOfWhatTheUserDoesNotHold) {
    auto request = Get();
    // Shop's request is still loading and does not count as a hold yet, so the release is refused,
    // and the request must still deliver afterwards.
    assets->ReleaseAsset("a", TypeOf<Shop>());
    EXPECT_THAT(log.Errors(), testing::ContainsRegex("Fail to release asset a, user .*Shop"));

    const std::weak_ptr asset = Await(std::move(request));
    assets->ReleaseAsset("a", TypeOf<Barn>());
    EXPECT_THAT(log.Errors(), HasSubstr("Barn"));
    EXPECT_FALSE(asset.expired());
}

TEST_F(AssetServiceTest, GivesNothingForAnotherKindButCountsTheUser) {
    const std::weak_ptr asset = Await(Get());
    // The key is loaded as a text, so asking for a Sprite gives null, yet Barn counts as a user
    // and keeps the asset alive after Shop's release.
    EXPECT_EQ(Await(assets->GetAssetAsync<Sprite>("a", TypeOf<Barn>())), nullptr);
    assets->ReleaseAsset("a", TypeOf<Shop>());
    EXPECT_FALSE(asset.expired());
}

TEST_F(AssetServiceTest, OneWaiterTriesAgainAfterAFailure) {
    // Load 1 fails for the first waiter. One of the other two starts load 2 and both share its
    // result, so the count is 2 and not 3.
    delivery.FailedLoads = 1;
    auto first = Get(), second = Get(), third = Get();
    EXPECT_EQ(Await(std::move(first)), nullptr);
    EXPECT_NE(Await(std::move(second)), nullptr);
    EXPECT_NE(Await(std::move(third)), nullptr);
    EXPECT_EQ(delivery.Loads, 2);
    EXPECT_THAT(log.Errors(), testing::ContainsRegex("Fail to load asset a, .*TextAsset"));

    EXPECT_EQ(Await(Get("broken")), nullptr);
    EXPECT_THAT(log.Errors(), HasSubstr("bad sector"));
}

TEST_F(AssetServiceTest, ARequestThatEndsWithItsOwnerBlocksNobody) {
    auto abandoned = Get(), waiting = Get<Barn>();
    // Drops the task in the middle of its load; Barn, waiting for the same key, must still be
    // served.
    abandoned = {};
    EXPECT_NE(Await(std::move(waiting)), nullptr);
}

using ShippedContentTest = StageTest;

TEST_F(ShippedContentTest, GivesTemplatesSpritesAndFilesOfTheContentOnly) {
    InstallAssetService(container);
    IAssetService& assets = container.Get<IAssetService>();
    const TypeId user = TypeOf<Shop>();
    templates.Define("Sign", R"({"name": "Welcome"})");

    EXPECT_EQ(Await(assets.GetAssetAsync<ViewTemplate>("Sign", user))->Instantiate(root).Name(), "Welcome");
    EXPECT_EQ(Await(assets.GetAssetAsync<Sprite>("items/coins", user))->Name, "coins");
    for (const auto* key : {"GameData/LocalesData/en.json", "GameData/gifts.json"})
        EXPECT_THAT(Await(assets.GetAssetAsync<TextAsset>(key, user))->Text, testing::StartsWith("{"));

    EXPECT_EQ(Await(assets.GetAssetAsync<ViewTemplate>("NoSign", user)), nullptr);
    EXPECT_EQ(Await(assets.GetAssetAsync<Sprite>("items/no_coins", user)), nullptr);
    // This key leaves the content folder by its parent before coming back, and must give nothing.
    EXPECT_EQ(Await(assets.GetAssetAsync<TextAsset>("../content/gamedata/gifts.json", user)), nullptr);
}

}  // namespace
}  // namespace Ombrel::Engine
