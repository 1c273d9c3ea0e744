/*
 * Draws sprites, polygons and rectangles with the stage's painter and compares the result as text,
 * one letter for each square of the screen. Most tests use one small flag whose left column and
 * top row differ in colour, so that turns, flips and cuts can be told apart. The later tests cover
 * what stands behind a drawing: edited and derived textures, atlases read from disk and raw
 * picture files.
 */
#include "kit/device/pictures/sprite_drawing.h"

#include "kit/device/pictures/atlases.h"
#include "support/stage_test.h"

namespace Ombrel::Kit {
namespace {

using testing::HasSubstr;

/// Draws on a screen of 8 by 8 squares, and reads it back as a letter for each.
class Pictures : public StageTest {
protected:
    static constexpr int Side = 8, Square = 10;

    Pictures() : StageTest(Side * Square, Side * Square) {}

    /// Four squares by four: red, with a green left column and a blue top row.
    static Sprite Flag() {
        Bitmap pixels(4 * Square, 4 * Square, {255, 0, 0, 255});
        for (int y = 0; y < pixels.Height(); ++y) {
            for (int x = 0; x < pixels.Width(); ++x) {
                if (x < Square) pixels.At(x, y) = {0, 255, 0, 255};
                // The blue row is written after the green column, so the corner they share is
                // blue.
                if (y < Square) pixels.At(x, y) = {0, 0, 255, 255};
            }
        }
        Sprite flag = *Sprite::Of(std::make_shared<Texture>(pixels));
        flag.Border = {Square, Square, Square, Square};
        return flag;
    }

    std::string Drawn(FunctionRef<void(Painter&)> draw) {
        Painter& painter = stage.GetPainter();
        painter.BeginFrame({0, 0, 0});
        draw(painter);
        const Bitmap picture = painter.ReadPixels();
        std::string letters;
        for (int y = 0; y < Side; ++y) {
            for (int x = 0; x < Side; ++x) {
                // One pixel stands for its square. It lies well inside, so rounding at the edges
                // cannot change the letter.
                const Pixel pixel = picture.At(x * Square + 3, y * Square + 5);
                // The first channel above half decides, in the order red, green, blue. Black and
                // anything faint become a dot, and the first letters are the top row.
                letters += pixel.R > 128 ? 'r' : pixel.G > 128 ? 'g' : pixel.B > 128 ? 'b' : '.';
            }
            letters += y + 1 < Side ? " " : "";
        }
        return letters;
    }

    const Rect screen{{}, {Side * Square, Side* Square}};
};

TEST_F(Pictures, AreStretchedSlicedFlippedAndFilled) {
    using enum FillOrigin;
    // Stretched to twice its size, the flag has borders of two squares, and a border scale of 1
    // keeps them at one. A scale of 99 would make them overlap, so they are shrunk until they meet
    // in the middle. A fill of 0.375 leaves 3 of 8 columns. Round fills start at the top centre,
    // so 0.75 anticlockwise leaves out the upper right quarter.
    const std::pair<SpriteStyle, std::string> cases[] = {
        {{}, "bbbbbbbb bbbbbbbb ggrrrrrr ggrrrrrr ggrrrrrr ggrrrrrr ggrrrrrr ggrrrrrr"},
        {{.BorderScale = 1}, "bbbbbbbb grrrrrrr grrrrrrr grrrrrrr grrrrrrr grrrrrrr grrrrrrr grrrrrrr"},
        {{.BorderScale = 99}, "bbbbbbbb bbbbbbbb bbbbbbbb bbbbbbbb ggggrrrr ggggrrrr ggggrrrr ggggrrrr"},
        {{.FlipX = true, .FlipY = true}, "rrrrrrgg rrrrrrgg rrrrrrgg rrrrrrgg rrrrrrgg rrrrrrgg bbbbbbbb bbbbbbbb"},
        {{.Fill = 0.375f}, "bbb..... bbb..... ggr..... ggr..... ggr..... ggr..... ggr..... ggr....."},
        {{.BorderScale = 1, .Fill = 0.25f, .FillFrom = Top},
         "bbbbbbbb grrrrrrr ........ ........ ........ ........ ........ ........"},
        {{.Fill = 0.125f, .FillFrom = Clockwise},
         "....bbbb ....bbb. ....rr.. ....r... ........ ........ ........ ........"},
        {{.Fill = 0.75f, .FillFrom = Anticlockwise},
         "bbbb.... bbbb.... ggrr.... ggrr.... ggrrrrrr ggrrrrrr ggrrrrrr ggrrrrrr"},
    };
    for (const auto& [style, expected] : cases) {
        EXPECT_EQ(Drawn([&](Painter& painter) { DrawSprite(painter, Flag(), screen, {}, style); }), expected);
    }
}

TEST_F(Pictures, AShadeFadesOutWithoutSpecks) {
    constexpr float Far = Side * Square;
    constexpr std::uint8_t Darkest = 60;
    Painter& painter = stage.GetPainter();
    painter.BeginFrame({1, 1, 1});
    // It is gone half-way, and stays gone.
    painter.DrawPolygon(nullptr, std::array<Vertex, 4>{{{{0, 0}, {0, 0, 0, Darkest}, {}},
                                                        {{Far, 0}, {0, 0, 0, 0}, {}},
                                                        {{Far, Far}, {0, 0, 0, 0}, {}},
                                                        {{0, Far}, {0, 0, 0, 0}, {}}}});
    const Bitmap picture = painter.ReadPixels();
    // White under a shade of 60 comes down to 195 at the darkest, and one more is allowed for
    // rounding. An alpha that slipped below zero and wrapped around would show up as a darker
    // speck.
    EXPECT_GE(std::ranges::min(picture.Pixels(), {}, &Pixel::R).R, 255 - Darkest - 1);
}

TEST_F(Pictures, LieOnTheirSideWhenTurnedByAQuarterAlsoWhenMirrored) {
    // The first two cases are pure quarter turns and the last two are mirrored as well. In the
    // first, the sprite's right points up and its top points left, so the blue row is at the left
    // and the green column at the bottom.
    const std::tuple<Vec2, Vec2, std::string> cases[] = {
        {{0, 1}, {-1, 0}, "..brrr.. ..brrr.. ..brrr.. ..bggg.."},
        {{0, -1}, {1, 0}, "..gggb.. ..rrrb.. ..rrrb.. ..rrrb.."},
        {{0, -1}, {-1, 0}, "..bggg.. ..brrr.. ..brrr.. ..brrr.."},
        {{0, 1}, {1, 0}, "..rrrb.. ..rrrb.. ..rrrb.. ..gggb.."},
    };
    for (const auto& [right, up, expected] : cases) {
        const Affine turn{right, up, screen.Centre()};
        const Rect area = Rect::Around({}, screen.Size() / 2);
        EXPECT_THAT(Drawn([&](Painter& painter) { DrawSprite(painter, Flag(), area, turn); }), HasSubstr(expected));
    }
}

TEST_F(Pictures, MayBeFarLargerThanTheScreen) {
    const Rect vast = Rect::Around({}, {1e6, 1e6});
    const std::string drawn = Drawn([&](Painter& painter) { DrawSprite(painter, Flag(), vast, {}); });
    // The middle of the sprite lies on the lower left corner of the screen. The 80 units in view
    // are a tiny part right and above of that middle, where the flag is red.
    EXPECT_EQ(std::ranges::count(drawn, 'r'), Side * Side);
}

TEST_F(Pictures, NeighboursLeaveNoSeamAndNeverOverlap) {
    const Bitmap drawn = [&] {
        Painter& painter = stage.GetPainter();
        painter.BeginFrame({0, 0, 0});
        // Four squares share one corner and together surround it. Scaled to 140, they reach past
        // the screen on every side. A seam would stay black and an overlap would be brighter, so
        // equal pixels rule out both.
        for (const float turn : {0, 90, 180, 270}) {
            const Affine toTarget = Affine::Of({40.3f, 39.6f}, {7, 7}, turn + 33);
            painter.FillRect({{0, 0}, {20, 20}}, toTarget, {1, 1, 1, 0.5f});
        }
        return painter.ReadPixels();
    }();
    EXPECT_THAT(drawn.Pixels(), testing::Each(drawn.At(0, 0)));
}

TEST_F(Pictures, ClipsNestAndOutlastDrawingIntoATexture) {
    const std::string drawn = Drawn([&](Painter& painter) {
        Texture target(8, 8);
        painter.PushClip({{0, 0}, {40, 20}});
        painter.PushClip({{20, 0}, {80, 80}});
        // Drawing into a texture comes between the clips on purpose: the quad after it must still
        // be cut to x from 20 to 40 and y from 0 to 20.
        painter.DrawInto(target, {0, 1, 0}, [] {});
        painter.DrawQuad(target, {0, 0, 8, 8}, screen, {}, {});
        // This clip has nothing in common with the ones before it, so the red fill must leave no
        // trace.
        painter.PushClip({{60, 60}, {80, 80}});
        painter.FillRect(screen, {}, {1, 0, 0});
    });
    EXPECT_EQ(drawn, "........ ........ ........ ........ ........ ........ ..gg.... ..gg....");
}

TEST_F(Pictures, AnEditedTextureShowsFromItsNextUseOn) {
    Texture texture(Bitmap(1, 1, {255, 0, 0, 255}));
    const auto shown = [&] {
        return Drawn([&](Painter& painter) { painter.DrawQuad(texture, {0, 0, 1, 1}, screen, {}, {}); }).front();
    };
    EXPECT_EQ(shown(), 'r');
    // Calling Edit again is what tells the painter that these pixels have changed.
    texture.Edit({0, 0, 1, 1}).At(0, 0) = {0, 0, 255, 255};
    EXPECT_EQ(shown(), 'b');
}

TEST_F(Pictures, GreyAndOutlineCostASpriteAndNotItsPage) {
    const Sprite flag = Flag();
    // Begins at pixel (9, 9), so (1, 1) within the area is pixel (10, 10) of the page, the first
    // red one.
    const PixelArea corner{Square - 1, Square - 1, 3, 2};
    const Texture& grey = flag.Page->Grey(corner);
    // The area is 3 by 2, and the width comes out as 4.
    EXPECT_EQ(grey.Size(), (Vec2{4, 2}));
    // Red counts for 0.299 in grey, and 0.299 x 255 is about 76.
    EXPECT_EQ(grey.Pixels().At(1, 1), (Pixel{76, 76, 76, 255}));
    // A second request for the same area returns the same texture and does not make another.
    EXPECT_EQ(&flag.Page->Grey(corner), &grey);
    EXPECT_EQ(flag.Page->Silhouette(corner).Size(), grey.Size());
}

TEST_F(Pictures, AHalfThatWasMadeAheadIsTheOneDrawnSmall) {
    ASSERT_TRUE(Bitmap(320, 320, {255, 0, 0, 255}).SavePng(folder / "whole.png"));
    // The half has another colour than the whole, so the drawing shows which of the two was used.
    // At 80 across, a picture of 320 is shrunk to a quarter.
    ASSERT_TRUE(Bitmap(160, 160, {0, 255, 0, 255}).SavePng(folder / "half.png"));
    ASSERT_TRUE(files.Write(folder / "goods.json", R"({"pages": ["whole.png"], "halves": ["half.png"],
        "sprites": {"egg": {"rect": [0, 0, 320, 320]}}})"));
    const SpriteRef egg = Atlases(folder.Root()).Get("goods/egg");
    EXPECT_EQ(Drawn([&](Painter& painter) { DrawSprite(painter, *egg, screen, {}); }).front(), 'g');
}

TEST_F(Pictures, ABrokenOrMissingOneShowsAsAPlaceholder) {
    const std::string png = Bitmap(4, 4, {1, 2, 3, 4}).EncodePng();
    EXPECT_EQ(Bitmap::Decode(png)->At(3, 3), (Pixel{1, 2, 3, 4}));
    ASSERT_TRUE(files.Write(folder / "good.png", png) && files.Write(folder / "torn.png", png.substr(0, 40)));
    ASSERT_TRUE(files.Write(folder / "goods.json", R"({"pages": ["good.png", "torn.png"], "sprites": {
        "egg": {"page": 0, "rect": [1, 1, 2, 3], "pivot": [0, 1], "pixelsPerUnit": 2},
        "wide": {"page": 0, "rect": [1, 1, 9, 1]}, "milk": {"page": 1, "rect": [0, 0, 1, 1]}}})"));
    Atlases atlases(folder.Root());

    EXPECT_EQ(atlases.Get("goods/egg"), atlases.Find("goods/egg"));
    // The 2 by 3 pixels at 2 per unit measure 1 by 1.5. The pivot is the upper left corner, so the
    // sprite hangs below the origin.
    EXPECT_EQ(atlases.Get("goods/egg")->BoundsAt({}), (Rect{{0, -1.5f}, {1, 0}}));
    // The broken neighbours in the same atlas go unreported as long as just the good sprite is
    // asked for.
    EXPECT_EQ(log.Problems(), "");

    atlases.Preload("goods");
    for (const char* key : {"goods/wide", "goods/milk", "goods/absent", "nowhere/egg", "egg"}) {
        // Get falls back to the placeholder, so a caller can draw the result at once. Find returns
        // null and leaves the choice to the caller.
        EXPECT_EQ(atlases.Get(key)->Page, atlases.Missing()->Page) << key;
    }
    EXPECT_EQ(atlases.Find("goods/absent"), nullptr);
    EXPECT_THAT(log.Problems(),
                testing::AllOf(HasSubstr("goods/wide"), HasSubstr("torn.png"), HasSubstr("goods/absent")));
}

TEST_F(Pictures, ARawFileMustBeWholeAndIsNeverWrittenTo) {
    const Path file = folder / "page.rgba";
    // The length is given because the text contains zeros, and the first of them would otherwise
    // end it. Eight bytes stand before the pixels.
    const std::string raw("\2\0\0\0\1\0\0\0abcdefgh", 16);
    ASSERT_TRUE(files.Write(file, raw));
    Bitmap page = Bitmap::Load(file).value();
    const Bitmap copy = page;
    // The write must reach neither the copy nor the file from which the picture was loaded.
    page.At(1, 0) = {};
    EXPECT_EQ(copy.At(1, 0), (Pixel{'e', 'f', 'g', 'h'}));
    EXPECT_EQ(files.Read(file), raw);

    // A header with no pixels behind it. A check of the size whose product wrapped around to
    // nothing would accept it.
    const std::string overflowing("\0\0\0\x80\0\0\0\x80", 8);
    // The cuts leave nothing, a part of the header, and a picture that lacks its last byte.
    for (const std::string& broken : {std::string(), raw.substr(0, 5), raw.substr(0, 15), overflowing}) {
        ASSERT_TRUE(files.Write(file, broken));
        EXPECT_FALSE(Bitmap::Load(file)) << broken.size();
    }
}

}  // namespace
}  // namespace Ombrel::Kit
