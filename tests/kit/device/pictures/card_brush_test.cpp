/*
 * Checks which textures the card brush keeps when its room runs out, and that a window without a
 * card still shows the processor's drawing. Edits that the painter is not told about reveal
 * whether a texture was kept or sent anew: the old colour means kept, the new one sent again.
 */
#include "kit/device/pictures/card_brush.h"

#include <SDL.h>

#include "kit/device/display.h"

namespace Ombrel::Kit {
namespace {

/// The library's own renderer plays the card, in a window that nobody sees.
class PicturesOnACard : public testing::Test {
protected:
    static constexpr int Side = 8, Square = 10;

    static std::unique_ptr<Display> OpenUnseenWindow() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        return Display::Open({.Width = Side * Square, .Height = Side * Square}).value();
    }

    std::unique_ptr<Display> window = OpenUnseenWindow();
};

TEST_F(PicturesOnACard, ThoseLongUnseenMakeRoomAndComeBack) {
    struct Page {
        Texture Whole{Bitmap(Square, Square, {0, 0, 255, 255})};
        Pixel& Corner = Whole.Edit({0, 0, Square, Square}).At(3, 5);
    };
    // Just enough for two whole pages.
    constexpr std::size_t Room = 2 * Square * Square * sizeof(Pixel);
    Painter painter(*window, std::make_unique<CardBrush>(*window, Room));
    const Rect corner{{}, {Square, Square}};
    const auto shown = [&](const Texture& texture) {
        painter.BeginFrame({0, 0, 0});
        painter.DrawQuad(texture, {0, 0, texture.Width(), texture.Height()}, corner, {}, {1, 1, 1, 1});
        // The quad lies in the lower left corner and picture rows count from the top, so this
        // reads the pixel (3, 5) of a page, the one called Corner.
        return painter.ReadPixels().At(3, Side * Square - 5);
    };
    const Pixel blue{0, 0, 255, 255}, red{255, 0, 0, 255}, green{0, 255, 0, 255};

    Texture target(Square, Square);
    // This picture was drawn and has no source to send again, so it must outlast the shortage of
    // room.
    painter.DrawInto(target, {0, 1, 0}, [] {});
    Page unseen, seen, further;
    const Texture& half = seen.Whole.Halved();
    shown(Page().Whole);
    shown(unseen.Whole);
    shown(seen.Whole);
    // Drawing the half keeps its whole page in use as well, while the other page grows old.
    for (int frame = 0; frame < 100; ++frame) shown(half);

    // Changed behind the painter's back, which shows only in what is sent anew.
    unseen.Corner = seen.Corner = red;
    // A further page needs room, and the one that was long unseen has to give way.
    shown(further.Whole);
    EXPECT_EQ(shown(seen.Whole), blue) << "It was on the screen all the time, at half its size";
    EXPECT_EQ(shown(unseen.Whole), red);
    EXPECT_EQ(shown(target), green);
}

TEST_F(PicturesOnACard, WithoutOneTheWindowShowsWhatTheProcessorHasDrawn) {
    ASSERT_FALSE(window->HasCard());
    Painter painter(*window);
    painter.BeginFrame({1, 0, 0});
    painter.FillRect({{0, 0}, {80, 40}}, {}, {0, 1, 0});
    painter.EndFrame();
    // Reads back what EndFrame has put into the window. The filled half is the lower one, so it is
    // found at row 75.
    const Bitmap shown = CardBrush(*window).Read();
    EXPECT_EQ(shown.At(5, 5), (Pixel{255, 0, 0, 255}));
    EXPECT_EQ(shown.At(5, 75), (Pixel{0, 255, 0, 255}));
}

}  // namespace
}  // namespace Ombrel::Kit
