/*
 * Tests what the stage draws, largely by reading back single pixels, and how points map between
 * world, cells and screen. The fixture puts a camera under the root; Put adds one-unit squares of
 * a color, and At reads the pixel where a world point appears, so an expected color stands for an
 * order of drawing or for visibility. Where pixels would not tell, a Witness counts its draws or
 * the stage its frames. Many expectations build on the state that the lines before them left.
 */
#include "kit/scene/world/scenery.h"

#include "kit/base/random.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/sprite_view.h"
#include "kit/scene/world/tap_shape.h"
#include "kit/scene/world/tile_layer.h"
#include "support/stage_test.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr Pixel Black{0, 0, 0, 255}, Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255};

/// Counts how often it is drawn.
struct Witness : Drawable {
    Rect LocalBounds() const override { return Rect::Around({}, Size); }
    void Draw(Painter&, const Affine&) override { ++Drawn; }

    Vec2 Size{1, 1};
    int Drawn = 0;
};

/// A camera that shows 16 by 9 units, 20 pixels to each.
class World : public StageTest {
protected:
    World() { camera.SetHalfHeight(4.5f); }

    SpriteView& Put(Pixel color, Vec2 position, SceneObject* parent = nullptr) {
        SceneObject& object = (parent ? *parent : root).AddChild("sprite");
        object.SetLocalPosition(position);
        SpriteView& view = object.Add<SpriteView>();
        view.SetSprite(Square(color));
        return view;
    }

    Pixel At(Vec2 point) { return PixelAt(camera.WorldToScreen(point)); }

    // Initialized before the constructor's body, which already uses it; root belongs to the base
    // class and exists by then.
    Camera& camera = root.AddChild("camera").Add<Camera>();
};

TEST_F(World, DrawsByLayerThenOrderThenGroundLine) {
    SpriteView& front = Put(Red, {0, -0.1f});
    SpriteView& back = Put(Green, {0, 0.1f});
    EXPECT_EQ(At({}), Red);
    // Added to y 0.1 the depth gives -0.2, lower than the red sprite's -0.1, so green comes in
    // front. The next steps use stronger criteria: order beats the ground line, and the layer
    // beats order.
    back.SetDepth(-0.3f);
    EXPECT_EQ(At({}), Green);
    front.SetOrder(1);
    EXPECT_EQ(At({}), Red);
    front.SetSortingLayer(SortingLayer::Shadow);
    EXPECT_EQ(At({}), Green);
    back.SetEnabled(false);
    EXPECT_EQ(At({}), Red);
}

TEST_F(World, WhatLiesWhollyInFrontOfAFootprintIsDrawnAfterIt) {
    struct Thing : Witness {
        // Drawn holds the place in the drawing order here, not a count: the things share one clock
        // that goes up with each draw.
        void Draw(Painter&, const Affine&) override { Drawn = ++*Clock; }
        int* Clock = nullptr;
    };
    int clock = 0;
    // The whole town has to be in view, since a thing that is not drawn would keep a Drawn of 0
    // and spoil the comparison.
    camera.SetHalfHeight(30);

    // A crowded town of long and square footprints, with a walker in the middle of each cell that stays free.
    constexpr int Side = 14;
    const Vec2Int sizes[] = {{6, 1}, {1, 5}, {3, 2}, {2, 3}, {2, 2}, {1, 1}, {0, 0}};
    Random random(5);
    std::vector<std::pair<Rect, Thing*>> town;
    for (int cell = 0; cell < Side * Side; ++cell) {
        const Vec2 size = ToVec2(sizes[random.Range(0, 7)]), corner = ToVec2({cell % Side, cell / Side});
        // The tested area is drawn in by 0.1 on each side so that footprints may touch, and a
        // walker of size zero claims a full cell. For {6, 1} at the origin it is 0.1 to 5.9 by 0.1
        // to 0.9.
        const Rect inner{corner + Vec2{0.1f, 0.1f},
                         corner + Vec2{std::max(size.X, 1.f), std::max(size.Y, 1.f)} - Vec2{0.1f, 0.1f}};
        if (std::ranges::any_of(town, [&](const auto& other) { return other.first.Overlaps(inner); })) continue;
        const Vec2 place = size == Vec2{} ? corner + Vec2{0.5f, 0.5f} : corner;
        Thing& thing = root.AddChild("thing").Add<Thing>();
        // Grid to world: (3, 1) goes to x 3 - 1 = 2 and y (3 + 1) / 2 = 2, so smaller grid
        // coordinates lie lower and nearer.
        thing.Object().SetLocalPosition({place.X - place.Y, (place.X + place.Y) / 2});
        thing.SetFootprint(size);
        thing.Clock = &clock;
        town.emplace_back(Rect::FromSize(place, size), &thing);
    }
    stage.TakePicture();

    int misledByMiddles = 0;
    for (const auto& [near, nearThing] : town) {
        for (const auto& [far, farThing] : town) {
            // Footprints do not overlap, so a pair that gets past this has near on the lower side
            // of far in one axis and not beyond it in the other. With near from (0, 0) to (1, 1)
            // and far from (1, 0) to (3, 2) the pair counts; swapped, 1 >= 1 skips it.
            if (nearThing == farThing || near.Min.X >= far.Max.X || near.Min.Y >= far.Max.Y) continue;
            EXPECT_GT(nearThing->Drawn, farThing->Drawn);
            // Counts the pairs that sorting by ground line alone would get wrong. More than three
            // are demanded below, as otherwise the town would not exercise the harder ordering.
            misledByMiddles += nearThing->GroundLine() >= farThing->GroundLine();
        }
    }
    EXPECT_GT(misledByMiddles, 3);
}

TEST_F(World, AShadowStaysOnTheGroundWhenItsGroupIsLifted) {
    SceneObject& unit = root.AddChild("unit");
    unit.Add<DrawGroup>().SetSortingLayer(SortingLayer::OverUnit);
    Put(Red, {-1, 0}, &unit);
    Put(Blue, {1, 0}, &unit).SetSortingLayer(SortingLayer::Shadow);
    Put(Green, {1.4f, 0});
    SetOutlineOfSprites(unit, {1, 1, 1}, 0.2f);
    // Blue spans 0.5 to 1.5 and green 0.9 to 1.9. Green at 1.2 shows the shadow below a sprite
    // outside the group; black at 0.4 shows that the shadow has no outline, which would begin at
    // 0.3.
    EXPECT_THAT((std::array{At({0.7f, 0}), At({1.2f, 0}), At({0.4f, 0})}), ElementsAre(Blue, Green, Black));
    EXPECT_EQ(WorldBoundsOfSprites(unit), Rect::Around({-1, 0}, {1, 1}));
}

TEST_F(World, OnlyAChangeThatACameraSeesHasTheFrameDrawn) {
    SpriteView& walker = Put(Red, {50, 0});
    SceneObject& bubble = Make(R"({"at": [60, 0], "size": [2, 2], "WorldCanvas": {}})");
    SceneObject& button = *Make(R"({"Canvas": {}, "children": [{"size": [9, 9], "Image": {}}]})").Children().front();
    const auto draws = [&](const auto& change) {
        // These steps let the frame of an earlier change pass, so that the count reacts to the new
        // change alone.
        Step(3);
        const auto before = stage.FramesDrawn();
        change();
        Step();
        return stage.FramesDrawn() > before;
    };
    const auto moving = [](SceneObject& object, float x) { return [&object, x] { object.SetLocalPosition({x, 0}); }; };

    EXPECT_FALSE(draws(moving(walker.Object(), 40)));
    EXPECT_FALSE(draws([&] { walker.SetSprite(Square(Green)); }));
    EXPECT_FALSE(draws(moving(bubble, 70)));
    EXPECT_TRUE(draws(moving(walker.Object(), 0))) << "coming into view";
    EXPECT_TRUE(draws([&] { walker.SetAlpha(0.5f); }));
    EXPECT_TRUE(draws(moving(walker.Object(), 40))) << "leaving it";
    EXPECT_TRUE(draws(moving(bubble, 0)));
    EXPECT_TRUE(draws(moving(button, 5)));
    EXPECT_TRUE(draws(moving(camera.Object(), 1)));
}

TEST_F(World, NothingComesBetweenTheMembersOfAGroup) {
    SceneObject& house = root.AddChild("house");
    Put(Red, {0, -0.2f}, &house);
    Put(Blue, {0.5f, 0.2f}, &house);
    Put(Green, {-0.5f, -0.1f});
    EXPECT_THAT((std::array{At({-0.25f, 0}), At({0.25f, 0})}), ElementsAre(Red, Red));

    DrawGroup& group = house.Add<DrawGroup>();
    // The group is sorted as one at the house's y 0, behind green at -0.1. Inside it the ground
    // line no longer decides: blue, the later child, covers red although red stands lower.
    EXPECT_THAT((std::array{At({-0.25f, 0}), At({0.25f, 0})}), ElementsAre(Green, Blue));

    group.Destroy();
    Step();
    EXPECT_EQ(At({-0.25f, 0}), Red);
}

TEST_F(World, DrawsOnlyWhatIsInViewAndOnlyAfterAChange) {
    SceneObject& far = root.AddChild("far");
    far.SetLocalPosition({500, 0});
    Witness& small = far.AddChild("small").Add<Witness>();
    Witness& huge = far.Add<Witness>();
    huge.Size = {1000, 1};
    Step();
    EXPECT_THAT((std::array{small.Drawn, huge.Drawn}), ElementsAre(0, 1));

    // The small one now spans 7.9 to 8.9, just across the edge of the view at 8. Five steps give
    // one new frame, since nothing changes after the first.
    far.SetLocalPosition({8.4f, 0});
    Step(5);
    EXPECT_EQ(small.Drawn, 1);
    EXPECT_EQ(stage.FramesDrawn(), 2);

    camera.SetLayers({3});
    small.Object().SetLayer(3);
    Step();
    EXPECT_THAT((std::array{small.Drawn, huge.Drawn}), ElementsAre(2, 2));
}

TEST_F(World, SpritesOfOnePageShareADrawCall) {
    const SpriteRef sprite = Square(Red);
    for (int i = 0; i < 50; ++i) Put(Red, {i * 0.1f, 0}).SetSprite(sprite);
    Step();
    EXPECT_EQ(stage.GetPainter().DrawCalls(), 1);
}

TEST_F(World, OutlinesAndGreysASprite) {
    SpriteView& view = Put(Red, {});
    view.SetOutline({0, 0, 1}, 0.2f);
    view.SetGrey(true);
    EXPECT_THAT((std::array{At({}), At({0.6f, 0}), At({0.8f, 0})}), ElementsAre(Pixel{76, 76, 76, 255}, Blue, Black));
    view.SetFill(0.1f);
    EXPECT_EQ(WorldBoundsOfSprites(root), Rect::Around({}, {1, 1}));
}

TEST_F(World, ASecondCameraDrawsItsLayerIntoATexture) {
    camera.SetLayers({0});
    Put(Green, {0, 2}).Object().SetLayer(1);
    Camera& second = root.AddChild("second").Add<Camera>();
    second.SetLayers({1});
    // This camera sees y from -2 to 2, so the green square, which spans 1.5 to 2.5, shows just at
    // the top of the texture, above blue background.
    second.SetHalfHeight(2);
    second.SetBackground({0, 0, 1});
    second.SetTarget(std::make_shared<Texture>(100, 100));
    Put(Red, {}).SetSprite(Sprite::Of(second.Target()));

    EXPECT_EQ(stage.GetScenery().MainCamera(), &camera);
    EXPECT_THAT((std::array{At({0, 0.45f}), At({0, -0.45f}), At({0, 2})}), ElementsAre(Green, Blue, Black));
}

TEST_F(World, ConvertsBetweenWorldAndScreen) {
    camera.Object().SetLocalPosition({100, 50});
    // The camera's position falls on the middle of the screen, (160, 90). One unit right and two
    // up add 20 and 40 pixels, so y grows upwards.
    EXPECT_EQ(camera.WorldToScreen({101, 52}), (Vec2{180, 130}));
    EXPECT_EQ(camera.ScreenToWorld({180, 130}), (Vec2{101, 52}));
    EXPECT_EQ(camera.WorldToViewport({108, 45.5f}), (Vec2{1, 0}));
}

TEST_F(World, FindsShapesUnderAPoint) {
    SceneObject& unit = Make(R"({"at": [10, 0], "scale": [-0.01, 0.01],
        "TapPolygon": {"_offset": [100, 0], "_paths": [[[0, 0], [400, 0], [0, 400]], [[50, 50], [100, 50], [100, 100], [50, 100]]]},
        "TapBox": {"_size": [300, 50]}})");
    const auto at = [&](float x, float y) { return stage.GetScenery().ShapesAt({x, y}); };

    // The scale of -0.01 turns the x axis round: 8.8 becomes local 120, or 20 after the polygon's
    // offset, which is within the triangle and also within the box's half width of 150. The point
    // 8.25, 0.75 becomes (75, 75) in the polygon, inside the second path, which cuts a hole.
    EXPECT_THAT(at(8.8f, 0.2f), ElementsAre(unit.Get<TapPolygon>(), unit.Get<TapBox>()));
    EXPECT_THAT(at(11, 0.2f), ElementsAre(unit.Get<TapBox>()));
    EXPECT_THAT(at(8.25f, 0.75f), IsEmpty()) << "in the hole";
    EXPECT_THAT(at(6, 3), IsEmpty());
    unit.SetActive(false);
    EXPECT_THAT(at(8.8f, 0.2f), IsEmpty());
}

TEST_F(World, CellsAreFoundFromTheirLowestCorner) {
    TileLayer& layer = root.AddChild("ground").Add<TileLayer>();
    EXPECT_EQ(layer.CellToWorld({3, 1}), (Vec2{2, 2}));
    // The inverse gives -0.01 for both coordinates. They have to be rounded down to -1; cutting
    // off the fraction would give cell (0, 0).
    EXPECT_EQ(layer.WorldToCell({0, -0.01f}), (Vec2Int{-1, -1}));
    layer.Object().SetLocalPosition({0.3f, -7.1f});
    for (const Vec2Int cell : {Vec2Int{0, 0}, {-5, 17}, {40, -33}})
        EXPECT_EQ(layer.WorldToCell(layer.CellToWorld(cell)), cell);
}

TEST_F(World, RoadsFollowTheirNeighbours) {
    TileLayer& layer = *Make(R"({"TileLayer": {"_plans": [{"rows": ["###", " #"]}], "_tiles": {"#": {"rules": [
        {"when": [{"offset": [1, 0]}, {"offset": [0, 1]}, {"offset": [-1, 0]}], "sprites": ["tiles/road_7"]},
        {"when": [{"offset": [1, 0]}, {"offset": [-1, 0]}], "turns": true,
         "sprites": ["tiles/road_5", "tiles/road_10"]},
        {"when": [{"offset": [1, 0]}], "turns": true,
         "sprites": ["tiles/road_1", "tiles/road_2", "tiles/road_4", "tiles/road_8"]}]}}}})")
                            .Get<TileLayer>();
    const auto shown = [&](int x, int y) { return layer.SpriteAt({x, y}, 0)->Name; };
    // Cell (1, 0) has neighbours left, right and above and would satisfy the other two rules as
    // well, so the first that fits wins. Cell (1, 1) has just the one at (0, -1), which the last
    // rule reaches after three quarter turns, hence its fourth sprite.
    EXPECT_THAT((std::array{shown(0, 0), shown(1, 0), shown(1, 1)}), ElementsAre("road_1", "road_7", "road_8"));

    layer.Set({1, 1}, 0, nullptr);
    layer.Set({0, 0}, 0, nullptr);
    EXPECT_EQ(shown(1, 0), "road_1");
    EXPECT_EQ(layer.FilledCells()->Min, (Vec2Int{1, 0}));

    // The test receives offsets that are already turned. After one quarter turn the second rule
    // asks for (0, 1) and (0, -1), both accepted here, and yields its second sprite.
    layer.SetNeighbourTest(
        [](const Tile&, Vec2Int, const TileCondition& condition) { return condition.Offset.X == 0; });
    EXPECT_EQ(shown(1, 0), "road_10");
}

TEST_F(World, StillGroundIsRememberedUntilANeighbourChanges) {
    const Tile tile{.Sprites = {Square(Red)}, .Rules = {{.When = {{.Offset = {1, 0}}}, .Sprites = {Square(Green)}}}};
    TileLayer& layer = root.AddChild("ground").Add<TileLayer>();
    int questions = 0;
    layer.SetNeighbourTest([&](const Tile&, Vec2Int cell, const TileCondition& condition) {
        ++questions;
        return layer.Get(cell + condition.Offset, 0) != nullptr;
    });
    layer.Set({-1, 0}, 0, &tile);
    const Vec2 middle{-1, 0};
    EXPECT_EQ(At(middle), Red) << "painted directly";
    EXPECT_EQ(At(middle), Red) << "painted into textures";

    questions = 0;
    // A moved camera has to reuse the textures, so no rule is evaluated again and the count stays
    // at 0.
    camera.Object().SetLocalPosition({1, 1});
    EXPECT_EQ(At(middle), Red);
    EXPECT_EQ(questions, 0);

    layer.Set({0, 0}, 0, &tile);
    EXPECT_EQ(At(middle), Green);
}

TEST_F(World, ASpriteOnACanvasIsDrawnOnceAlsoWithinAGroup) {
    SceneObject& unit =
        Make(R"({"DrawGroup": {}, "children": [{"name": "Bubble", "size": [2, 2], "WorldCanvas": {}}]})");
    const Witness& icon = unit.FindChild("Bubble")->AddChild("icon").Add<Witness>();
    Step();
    EXPECT_EQ(icon.Drawn, 1);
}

TEST_F(World, ASpriteShowsAfterLeavingACanvasThatNeverDrewIt) {
    SpriteView& view = Put(Red, {}, &Make(R"({"Canvas": {}, "OpacityGroup": {"_alpha": 0}})"));
    // This picture matters: the sprite goes through a frame in which it exists but its canvas, at
    // alpha 0, shows nothing.
    EXPECT_EQ(At({}), Black);
    view.Object().SetParent(root);
    EXPECT_EQ(At({}), Red);
}

TEST_F(World, GroundIsNotRememberedInTheFadeOfItsCanvas) {
    const Tile tile{.Sprites = {Square(Red)}};
    SceneObject& canvas = Make(R"({"size": [4, 4], "WorldCanvas": {}, "OpacityGroup": {"_alpha": 0.5}})");
    canvas.AddChild("ground").Add<TileLayer>().Set({0, 0}, 0, &tile);
    // The second picture paints the ground into textures. If the fade of 0.5 went into them too,
    // the ground would stay dim at alpha 1.
    stage.TakePicture();
    stage.TakePicture();
    canvas.Get<OpacityGroup>()->SetAlpha(1);
    EXPECT_EQ(At({0, 0.5f}), Red);
}

TEST_F(World, TintsFadesAndOutlinesAllSpritesOfAnObject) {
    SceneObject& unit = root.AddChild("unit");
    // The child is inactive while tint and outline are set, so both have to reach inactive sprites
    // too.
    SpriteView& hidden = Put({255, 255, 255, 255}, {}, &unit.AddChild("state", false));
    SetTintOfSprites(unit, {0, 1, 0});
    SetOutlineOfSprites(unit, {0, 0, 1}, 0.2f);
    unit.FindChild("state")->SetActive(true);
    EXPECT_THAT((std::array{At({}), At({0.6f, 0})}), ElementsAre(Green, Blue));

    SetAlphaOfSprites(unit, 0);
    EXPECT_EQ(hidden.Tint(), (Color{0, 1, 0, 0}));
    EXPECT_THAT((std::array{At({}), At({0.6f, 0})}), ElementsAre(Black, Black)) << "the outline fades too";
}

TEST_F(World, ATapHitsOnlyTheSolidPartsOfASprite) {
    Bitmap page(4, 2);
    page.At(2, 0) = Red;
    SpriteView& view = Put(Red, {});
    const TapShape& shape = view.Object().Add<TapSprite>();
    // The sprite is the right half of the page and covers two by two units, one pixel each. Pixel
    // (2, 0) is its upper left quarter, and mirroring moves that to the right.
    view.SetSprite(std::make_shared<Sprite>(
        Sprite{.Page = std::make_shared<Texture>(page), .Area = {2, 0, 2, 2}, .PixelsPerUnit = 1}));
    const auto hits = [&] {
        return std::array{shape.Holds({-0.5f, 0.5f}), shape.Holds({0.5f, 0.5f}), shape.Holds({-0.5f, -0.5f}),
                          shape.Holds({-1.5f, 0.5f})};
    };
    EXPECT_THAT(hits(), ElementsAre(true, false, false, false));
    view.SetMirrored(true);
    EXPECT_THAT(hits(), ElementsAre(false, true, false, false));
    view.SetSprite(nullptr);
    EXPECT_FALSE(shape.Holds({}));
}

}  // namespace
}  // namespace Ombrel::Kit
