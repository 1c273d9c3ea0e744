/*
 * Checks pictures taken of a canvas branch or of a camera's view by reading single pixels back
 * from the screen. The scenes use flat, strongly different colours, so a wrong source or position
 * shows up as a wrong colour. Tests of the two background renderers also hold a weak pointer to
 * the picture's page, to prove that it is released when replaced or switched off.
 */
#include "kit/canvas/branch_picture.h"
#include "kit/scene/world/sprite_view.h"
#include "support/canvas_test.h"
#include "ui/windows/engine/screens/background_renderers.h"

namespace Ombrel::Engine {

namespace {

using StillPictures = CanvasTest;

TEST_F(StillPictures, OfABranchKeepsItsLooksWithoutWhatIsAroundIt) {
    Show(
        R"({"name": "Faded", "margins": 0, "Image": {"_color": "#0000ff"}, "OpacityGroup": {"_alpha": 0.3}, "children": [
                {"name": "Branch", "size": [40, 40], "at": [-100, 30], "children": [
                    {"size": [20, 20], "at": [10, 10], "Image": {"_color": "#ff0000"}}]}]},
            {"name": "Ground", "size": [40, 40], "Image": {"_color": "#00ff00"}},
            {"name": "Copy", "size": [40, 40], "Image": {}})");
    The<Image>("Copy").SetSprite(PictureOfBranch(The<CanvasRect>("Branch")));
    // With the source gone before the first pixel is read, the copy has to live on its own pixels.
    Named("Faded").Destroy();

    // The red child is centred 10 right and 10 up in the branch, and must be pure red despite the
    // parent's 0.3 opacity. The other point is empty in the branch, so the green Ground shows
    // through instead of the parent's blue.
    EXPECT_EQ(PixelAt(Middle + Vec2{10, 10}), (Pixel{255, 0, 0, 255}));
    EXPECT_EQ(PixelAt(Middle + Vec2{10, -10}), (Pixel{0, 255, 0, 255}));
}

TEST_F(StillPictures, ALargeMirroredSpriteShowsItsOwnPartOfThePage) {
    Bitmap page(4096, 16, {255, 0, 0, 255});
    for (int y = 0; y < page.Height(); ++y)
        for (int x = 4000; x < page.Width(); ++x) page.At(x, y) = {0, 255, 0, 255};
    Sprite farEnd = *Sprite::Of(std::make_shared<Texture>(page));
    // Green starts at column 4000 and this area covers 4060 to 4075, so red on the screen would
    // mean that another part of the page was read.
    farEnd.Area = {4060, 0, 16, 16};

    Show(R"({"name": "Large", "size": [900, 900], "scale": [-1, 1], "Image": {}})");
    The<Image>("Large").SetSprite(std::make_shared<Sprite>(farEnd));
    EXPECT_EQ(PixelAt(Middle + Vec2{20, 30}), (Pixel{0, 255, 0, 255}));
}

TEST_F(StillPictures, OfTheWorldSoftenPassByPassAndAreFreed) {
    Make(
        R"({"Camera": {"_background": "#000000"}, "children": [{"name": "Left", "SpriteView": {}, "at": [-10, 0], "scale": 20}]})");
    The<SpriteView>("Left").SetSprite(Square({255, 255, 255, 255}));
    Show(R"({"name": "Blur", "margins": 0, "Image": {}, "BackgroundBlurRenderer": {"rawImage": "."}})");
    auto& blur = The<BackgroundBlurRenderer>("Blur");
    EXPECT_EQ(blur.BlurIterations(), 12);

    // Compares the brightness three pixels to either side of the middle, where white meets black.
    // A sharp edge gives nearly 255, and each blur pass lowers it.
    const auto stepAtEdge = [this] { return PixelAt(Middle - Vec2{3, 0}).R - PixelAt(Middle + Vec2{3, 0}).R; };
    blur.SmoothBlurTargetRenderTexture();
    EXPECT_GT(stepAtEdge(), 240);
    Pass(1);
    EXPECT_LT(stepAtEdge(), 180);
    // Far from the edge the white must stay bright: blurring softens, but does not darken.
    EXPECT_GT(PixelAt({40, 90}).R, 200);

    blur.SetSmoothAlpha(0, 0.5f);
    Pass(0.3);
    EXPECT_NEAR(blur.GetColor().A, 0.5, 0.06);

    // A weak pointer does not keep the page alive, so it expires as soon as the last owner lets
    // go.
    const std::weak_ptr picture = The<Image>("Blur").GetSprite()->Page;
    Named("Blur").SetActive(false);
    EXPECT_TRUE(picture.expired());
}

TEST_F(StillPictures, OfTheMainCameraStayAsTakenUntilTheNextAndAreFreed) {
    Make(R"({"Camera": {"_background": "#000000"}, "children": [{"name": "Wall", "SpriteView": {}, "scale": 20}]})");
    The<SpriteView>("Wall").SetSprite(Square({255, 0, 0, 255}));
    Show(R"({"name": "Still", "margins": 0, "Image": {}, "BackgroundCameraRenderer": {}})");
    The<BackgroundCameraRenderer>("Still").GenerateTexture();
    const std::weak_ptr first = The<Image>("Still").GetSprite()->Page;
    // The wall changes after the picture was taken, so red below proves that the picture is not
    // live.
    The<SpriteView>("Wall").SetSprite(Square({0, 255, 0, 255}));
    EXPECT_EQ(PixelAt(Middle), (Pixel{255, 0, 0, 255}));

    The<BackgroundCameraRenderer>("Still").GenerateTexture();
    EXPECT_EQ(PixelAt(Middle), (Pixel{0, 255, 0, 255}));
    // Taking a new picture must release the old one, or each further call would add another page
    // to memory.
    EXPECT_TRUE(first.expired());

    const std::weak_ptr second = The<Image>("Still").GetSprite()->Page;
    Named("Still").SetActive(false);
    EXPECT_TRUE(second.expired());
}

}  // namespace

}  // namespace Ombrel::Engine
