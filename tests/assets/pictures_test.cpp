/*
 * Checks three ways a picture reaches the game: avatars by query, downloads by address and large
 * sprites through the asset service. The fixture is itself the social loader and the HTTP client,
 * so it can count downloads and hold back avatar answers until a test gives them. Replies carry
 * pictures encoded in memory, so the real decoding runs as well. The tests then check that
 * pictures are reused, that failures are not remembered and that unused pages are freed.
 */
#include "assets/engine/assets_installer.h"
#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/pictures/i_social_avatars_loader.h"
#include "assets/engine/pictures/picture_deliveries.h"
#include "assets/engine/pictures/picture_loader_service.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "core/game/game_config.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/network/http_client.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {

namespace {

using testing::ElementsAre;

class PictureServices : public StageTest, public ISocialAvatarsLoader, public IHttpClient {
protected:
    PictureServices() {
        container.BindInstance<ISocialAvatarsLoader>(*this);
        container.BindInstance<IHttpClient>(*this);
        container.Bind<SpriteAtlasManager>();
        container.Bind<Tuppet::GameConfig>().As<IMainConfig>();
        InstallAssetService(container);
        InstallPictures(container);
        container.Get<SpriteAtlasManager>().InitializeAsync().TakeResult();
    }

    void LoadPictureFromUserId(std::string, std::function<void(SpriteRef)> onLoaded) override {
        // The answer is only kept here, so a test decides when the avatar arrives.
        socialRequests.push_back(std::move(onLoaded));
    }

    /// Grey, 8 pixels high. The decoder makes up the blocks that are missing.
    static std::string Jpeg(int width) {
        using namespace std::string_literals;
        // The s suffix keeps the zero bytes in these literals; turned into a string without it, a
        // literal would end at its first zero.
        const std::string oneCode = "\1"s + std::string(16, '\0');
        // The width goes in as two bytes, high one first: 3000 is 11 * 256 + 184, and 8 is 0 and
        // 8.
        return "\xFF\xD8\xFF\xDB\0\x43\0"s + std::string(64, '\1') + "\xFF\xC0\0\x0B\x08\0\x08"s +
               static_cast<char>(width / 256) + static_cast<char>(width % 256) + "\1\1\x11\0\xFF\xC4\0\x14\0"s +
               oneCode + "\xFF\xC4\0\x14\x10"s + oneCode + "\xFF\xDA\0\x08\1\1\0\0\x3F\0\x3F\xFF\xD9"s;
    }

    Task<HttpReply> SendAsync(HttpCall call) override {
        ++downloads;
        // This frame of waiting lets a second request for the same address arrive while the first
        // is under way.
        co_await NextFrame();
        if (call.Address.starts_with("http://photo"))
            co_return HttpReply{.Status = 200, .Body = Jpeg(call.Address.ends_with("wide") ? 3000 : 8)};
        if (call.Address == "http://wide") co_return HttpReply{.Status = 200, .Body = Bitmap(3000, 1).EncodePng()};
        // Unknown addresses also answer with status 200, so the failure lies in the body, which is
        // no picture.
        co_return HttpReply{.Status = 200,
                            .Body = call.Address == "http://good" ? Bitmap(3, 2).EncodePng() : "no picture"};
    }
    HttpReply SendAndWait(HttpCall, std::chrono::milliseconds) override { return {}; }
    bool HasNetworkFor(std::string_view) const override { return true; }

    void Ask(std::string_view query) {
        container.Get<IPictureDeliveryService>().SetSpriteCallbackWithQuery(
            query, [this](SpriteRef sprite) { delivered.push_back(sprite->Name); });
    }

    SpriteRef Finish(Task<SpriteRef> task) {
        StepUntil([&] { return task.IsDone(); });
        return task.TakeResult();
    }

    std::vector<std::function<void(SpriteRef)>> socialRequests;
    std::vector<std::string> delivered;
    int downloads = 0;
};

TEST_F(PictureServices, AnAvatarComesFromTheAtlasAtOnceOrFromTheNetworkOnlyOnce) {
    // An empty query and the default's own name are both served from the atlas, without asking the
    // social loader.
    Ask("");
    Ask("default_avatar");
    EXPECT_TRUE(socialRequests.empty());

    Ask("1234567890123456");
    EXPECT_EQ(log.Problems(), "");
    // The exchange empties the list before the answers run, so a request made later shows up on
    // its own. Both queries for this user are then answered with the one face.
    for (const auto& answer : std::exchange(socialRequests, {})) answer(Sprite::Of(Square({})->Page, "face"));
    Ask("1234567890123456");
    EXPECT_TRUE(socialRequests.empty());
    EXPECT_THAT(delivered, ElementsAre("default_avatar", "default_avatar", "face", "face"));

    // As long as the number above, but with a letter in front: a problem is logged, yet the loader
    // is still asked.
    Ask("a234567890123456");
    EXPECT_NE(log.Problems(), "");
    EXPECT_FALSE(socialRequests.empty());
}

TEST_F(PictureServices, AnAddressIsDownloadedOnceUnlessThatFails) {
    auto& loader = container.Get<PictureLoaderService>();
    // Started but not awaited, so the second request finds it under way and must share its
    // download and its sprite.
    Task<SpriteRef> first = loader.GetSpriteFromUrlAsync("http://good");
    const SpriteRef second = Finish(loader.GetSpriteFromUrlAsync("http://good"));
    ASSERT_TRUE(second);
    EXPECT_EQ(second->Area.Width, 3);
    EXPECT_EQ(first.TakeResult(), second);
    EXPECT_EQ(downloads, 1);

    // The empty and the file address never reach the client. The bad one is fetched twice, as a
    // failure is not kept, and the wide one once: 1 + 2 + 1 = 4.
    for (const char* url : {"", "file:///good", "http://bad", "http://bad", "http://wide"})
        EXPECT_FALSE(Finish(loader.GetSpriteFromUrlAsync(url)));
    EXPECT_EQ(downloads, 4);
    EXPECT_TRUE(Finish(loader.GetSpriteFromUrlAsync("http://photo")));
    // A width of 3000 is refused for a JPEG just as for the PNG above, while the photo 8 pixels
    // wide passes.
    EXPECT_FALSE(Finish(loader.GetSpriteFromUrlAsync("http://photo/wide")));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(PictureServices, ALargeOneIsFreedWithItsLastUser) {
    constexpr auto Key = "BigSprites/repairs.png";
    auto& assets = container.Get<IAssetService>();
    // The types int and char stand for two users. The sprite itself is a temporary, so only the
    // service keeps the page alive after this line.
    const std::weak_ptr page = Finish(assets.GetAssetAsync<Sprite>(Key, TypeOf<int>()))->Page;
    EXPECT_EQ(Finish(assets.GetAssetAsync<Sprite>(Key, TypeOf<char>()))->Page, page.lock());

    assets.ReleaseAsset(Key, TypeOf<int>());
    EXPECT_FALSE(page.expired());
    assets.ReleaseAsset(Key, TypeOf<char>());
    EXPECT_TRUE(page.expired());

    // The path leads back to the very same picture, but a key with a step to the parent folder
    // gives nothing.
    EXPECT_FALSE(Finish(assets.GetAssetAsync<Sprite>("BigSprites/../BigSprites/repairs.png", TypeOf<int>())));
}

}  // namespace

}  // namespace Ombrel::Engine
