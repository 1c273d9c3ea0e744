/*
 * Looks up icons by name and atlas type: a hit gives the sprite without a word in the log, and a
 * miss gives a placeholder named "none" together with the reason.
 */
#include "assets/engine/sprite_atlas_manager.h"

#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

using IconAtlases = StageTest;

TEST_F(IconAtlases, GivesTheIconOrThePlaceholderWithTheReason) {
    SpriteAtlasManager icons;
    Await(icons.InitializeAsync());
    const SpriteRef coins = icons.GetSprite("coins", "items");
    EXPECT_EQ(coins->Key, "items/coins");
    EXPECT_FALSE(icons.IsNoneSprite(coins));
    EXPECT_EQ(log.Problems(), "");

    // One case for each way to miss: a blank name, an unknown atlas type, and a known type without
    // that sprite.
    const std::array<std::string, 3> cases[] = {
        {" ", "items", "Request sprite with empty name"},
        {"coins", "shop", "Atlas with type 'shop' not found. Available atlas types: units, items, crops, ui_icons"},
        {"moon", "crops", "Sprite moon didn't find in any atlases with type crops"},
    };
    for (const auto& [name, type, reason] : cases) {
        // The log is compared as a whole, so lines of the round before must go.
        log.Clear();
        const SpriteRef sprite = icons.GetSprite(name, type);
        EXPECT_EQ(log.Problems(), reason + "\n");
        EXPECT_EQ(sprite->Name, "none");
        EXPECT_TRUE(icons.IsNoneSprite(sprite));
        // This variant answers a miss with null instead of the placeholder.
        EXPECT_EQ(icons.TryGetSprite(name, type), nullptr);
    }
}

}  // namespace
}  // namespace Ombrel::Engine
