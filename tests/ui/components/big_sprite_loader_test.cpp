/*
 * Checks that a picture loader holds no more pictures than it shows. A slow asset service records
 * each finished load and each release, so the test can replace a picture, or unload it during its
 * load, and compare what is still held.
 */
#include "ui/components/engine/big_sprite_loader.h"

#include "assets/engine/loading/i_asset_service.h"
#include "kit/base/tasks/waits.h"
#include "support/canvas_test.h"

namespace Ombrel::Tuppet {
namespace {

/// Takes three frames for a picture, and knows which are held.
struct SlowAssets : IAssetService {
    Task<std::shared_ptr<const void>> GetOfKindAsync(std::string name, TypeId, TypeId) override {
        co_await Frames(3);
        Held.insert(name);
        co_return Picture;
    }
    // Takes out one entry, not every entry of that name, so a picture loaded twice and released
    // once would still show up as held.
    void ReleaseAsset(std::string_view name, TypeId, bool) override { Held.extract(std::string(name)); }
    void UnloadUnusedAssets() override {}
    Task<float> GetDownloadSizeMbAsync(std::string) override { co_return 0; }
    Task<> DownloadBundleAsync(std::string) override { return {}; }

    SpriteRef Picture;
    std::multiset<std::string> Held;
};

using BigPictures = CanvasTest;

TEST_F(BigPictures, AreLetGoWhenReplacedAndWhenTheyComeTooLate) {
    container.Bind<SlowAssets>().As<IAssetService>();
    SlowAssets& assets = container.Get<SlowAssets>();
    assets.Picture = Square({});
    Show(R"({"name": "Picture", "Image": {}, "BigSpriteLoader": {"image": "."}})");
    auto& loader = The<BigSpriteLoader>("Picture");

    // The repeated "summer" must not leave a second hold behind.
    for (const char* key : {"spring", "summer", "summer"}) {
        loader.SetSpriteKey(key, true);
        // Five frames outlast the three of a load, so the key has settled before the next one is
        // set.
        Step(5);
    }
    EXPECT_THAT(assets.Held, testing::ElementsAre("summer"));
    EXPECT_THROW(Await(loader.LoadAsync()), std::logic_error);

    loader.SetSpriteKey("autumn", true);
    // The load is still under way here; its picture arrives after the unload and has to be
    // released then, not shown.
    loader.Unload();
    Step(5);
    EXPECT_TRUE(assets.Held.empty());
    EXPECT_FALSE(loader.Loaded() || The<Image>("Picture").GetSprite());
}

}  // namespace

}  // namespace Ombrel::Tuppet
