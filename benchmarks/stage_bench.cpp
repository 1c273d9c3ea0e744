// The processor draws, as every machine has one.
#include <SDL.h>

#include "assets/engine/cache/cryptography_parser.h"
#include "core/game/game_settings.h"
#include "kit/animation/state_animator.h"
#include "kit/base/random.h"
#include "kit/base/records/json.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/tiles/location_tilemap_view.h"
#include "map/engine/tiles/tilemap_controller.h"
#include "measure.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Tuppet {
namespace {

/// A stage of 1280 by 720 pixels in memory.
struct Theatre {
    explicit Theatre(float pixelsPerUnit) {
        Bindings.BindInstance(Loop);
        Bindings.BindInstance(*Screen);
        Bindings.Bind<Files>();
        Bindings.Bind<SignalBus>();
        Bindings.Bind<DeviceInfo>(DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
        InstallStage(Bindings);
        InstallCanvas(Bindings);
        // One unit of the world covers pixelsPerUnit pixels of the screen: at 40, half of 720
        // pixels is 9 units.
        Root().AddChild("Camera").Add<Camera>().SetHalfHeight(Screen->Size().Y / 2 / pixelsPerUnit);
    }

    Stage& GetStage() { return Bindings.Get<Stage>(); }
    SceneObject& Root() { return GetStage().Root(); }
    SceneObject& Make(std::string_view key) { return *Bindings.Get<ViewTemplates>().Instantiate(key, Root()); }

    // The three steps before the timed loop take the work of the first frames out of the figure.
    // With isChanging the stage is marked before each timed step, so that it has to draw. Without
    // it the steps show what a stage at rest costs.
    void TimeFrames(benchmark::State& state, bool isChanging) {
        for (int frame = 0; frame < 3; ++frame) Loop.Step(0.1);
        for (auto _ : state) {
            if (isChanging) GetStage().MarkChanged();
            Loop.Step(1.0 / 60);
        }
    }

    // Bindings holds references to the screen and the loop. Members are destroyed in reverse
    // order, so it has to stay the last of the three.
    std::unique_ptr<Display> Screen = Display::Open({.IsHeadless = true}).value();
    FrameLoop Loop;
    Container Bindings;
};

// Many sprites

constexpr int SpriteSide = 32;
// An alpha of 200 makes the pixels blend with what lies below, so neither side can get by with
// plain copying.
constexpr Pixel SpriteColor{200, 120, 40, 200};

/// Whole pixels from the middle of the screen, y up.
std::vector<Vec2> SpritePlaces() {
    // The fixed seed gives both renderers the same places. A sprite reaches 16 pixels from its
    // middle, so at most 636 of 640 and 356 of 360 are used, and no sprite is cut off at an edge.
    Random random(1);
    std::vector<Vec2> places(10'000);
    for (Vec2& place : places) place = ToVec2({random.Range(-620, 620), random.Range(-340, 340)});
    return places;
}

void DrawSprites(benchmark::State& state) {
    const SpriteRef sprite = Sprite::Of(std::make_shared<Texture>(Bitmap(SpriteSide, SpriteSide, SpriteColor)));
    Theatre theatre(sprite->PixelsPerUnit);
    for (const Vec2 place : SpritePlaces()) {
        SceneObject& object = theatre.Root().AddChild("Sprite");
        // Places are in pixels and positions in units. The theatre was made with the sprite's own
        // scale, so a pixel of the picture falls on one pixel of the screen.
        object.SetLocalPosition(place / sprite->PixelsPerUnit);
        object.Add<SpriteView>().SetSprite(sprite);
    }
    theatre.TimeFrames(state, true);
    // All sprites share one texture, so a single draw call is expected. More calls would make the
    // comparison with the single call of DrawRawQuads unequal.
    if (theatre.GetStage().GetPainter().DrawCalls() != 1) state.SkipWithError("The sprites were not one batch");
}

/// The same with the library's own renderer.
void DrawRawQuads(benchmark::State& state) {
    constexpr Vec2 Size{1280, 720};
    SDL_Surface* screen = SDL_CreateRGBSurfaceWithFormat(0, static_cast<int>(Size.X), static_cast<int>(Size.Y), 32,
                                                         SDL_PIXELFORMAT_RGB888);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(screen);
    SDL_Texture* texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, SpriteSide, SpriteSide);
    SDL_UpdateTexture(texture, nullptr, Bitmap(SpriteSide, SpriteSide, SpriteColor).Pixels().data(),
                      SpriteSide * sizeof(Pixel));
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);

    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    std::vector<Vec2> places = SpritePlaces();
    // Triangles are painted in the order of their indices, so the sort has to come before the
    // vertices are built. Higher sprites come first and lower ones cover them; equal heights keep
    // their order.
    std::ranges::stable_sort(places, std::greater(), &Vec2::Y);
    for (const Vec2 place : places) {
        // Two triangles share the corners 0 and 2. The size is read before this sprite's four
        // vertices are added, so the third sprite starts at 8 and gets 8, 9, 10, 8, 10, 11.
        for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(static_cast<int>(vertices.size()) + corner);
        for (const Vec2 uv : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
            // SDL counts y downwards, hence the minus. A sprite at {100, 50} has its middle at
            // {740, 310} and its first corner, 16 pixels up and left, at {724, 294}.
            const Vec2 corner = Size / 2 + Vec2{place.X, -place.Y} + (uv - Vec2{0.5f, 0.5f}) * SpriteSide;
            vertices.push_back({{corner.X, corner.Y}, {255, 255, 255, 255}, {uv.X, uv.Y}});
        }
    }
    for (auto _ : state) {
        SDL_RenderClear(renderer);
        SDL_RenderGeometry(renderer, texture, vertices.data(), std::ssize(vertices), indices.data(),
                           std::ssize(indices));
        SDL_RenderPresent(renderer);
    }
    // This frees the texture too. The surface goes last, because the renderer draws into it.
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(screen);
}

const Measure sprites("stage/10000-sprites", DrawSprites, DrawRawQuads, Times{1.2});

// A large town

/// 150 units in view, and the others around them. They are small, so that painting them does not hide the search.
template <int Units>
void DrawTown(benchmark::State& state) {
    Theatre theatre(40);
    const Rect view = theatre.Root().FindInChildren<Camera>()->View();
    // The margin of 10 leaves 5 units free on each side of the view, so that a unit outside does
    // not reach into it with its picture or shadow.
    const Rect near = Rect::Around({}, view.Size() + Vec2{10, 10});
    const SpriteRef picture = theatre.Bindings.Get<Atlases>().Get("units/hen");
    const SpriteRef shadow = theatre.Bindings.Get<Atlases>().Get("units/hen_shadow");
    Random random(1);
    // The count rises only when a unit is placed, so a rejected place is drawn again. With the
    // same seed, the first 150 units stand at the same places in both sizes of town.
    for (int unit = 0; unit < Units;) {
        const Rect area = unit < 150 ? view : Rect::Around({}, view.Size() * 4.7f);
        const Vec2 place{random.Range(area.Min.X, area.Max.X), random.Range(area.Min.Y, area.Max.Y)};
        if (unit >= 150 && near.Contains(place)) continue;
        SceneObject& object = theatre.Root().AddChild("Unit");
        object.Add<SpriteView>().SetSprite(picture);
        SpriteView& shade = object.Add<SpriteView>();
        shade.SetSprite(shadow);
        shade.SetSortingLayer(SortingLayer::Shadow);
        object.SetLocalPosition(place);
        ++unit;
    }
    theatre.TimeFrames(state, true);
}

const Measure culling("stage/3000-units-150-in-view", DrawTown<3000>, DrawTown<150>, Times{1.3});

// The first frame with a new look, beside the same frame once more

/// A picture from each page of the town's atlases.
void PutUpSamples(Theatre& theatre) {
    // A page enters the set once, and only the sprite that brought it in is shown. DrawChanged
    // draws these before the change, so that bringing in the pages is not counted as part of it.
    Atlases& atlases = theatre.Bindings.Get<Atlases>();
    std::set<const Texture*> pages;
    for (const char* atlas : {"units", "tiles", "crops", "life"})
        for (const std::string& key : atlases.Keys(atlas))
            if (const SpriteRef sprite = atlases.Get(key); pages.insert(sprite->Page.get()).second)
                theatre.Root().AddChild("Sample").Add<SpriteView>().SetSprite(sprite);
}

void GreyAndOutline(SceneObject& root) {
    SetGreyOfSprites(root, true);
    SetOutlineOfSprites(root, Color{1, 1, 0, 1}, 0.04f);
}

// DrawChanged starts with a half height of 4.5 units, so 18 shows the pictures at a quarter of
// their size, 20 pixels to a unit instead of 80.
void ZoomOut(SceneObject& root) { root.FindInChildren<Camera>()->SetHalfHeight(18); }

template <void (*Change)(SceneObject&), bool IsFirst>
void DrawChanged(benchmark::State& state) {
    Theatre theatre(80);
    PutUpSamples(theatre);
    theatre.Loop.Step(0.1);
    Change(theatre.Root());
    // The peer draws the changed look once before the clock starts. The first side leaves that to
    // its timed frame, which is why these measures run once: a second pass would already be the
    // repeated frame.
    if (!IsFirst) theatre.Loop.Step(0.1);
    for (auto _ : state) {
        theatre.GetStage().MarkChanged();
        theatre.Loop.Step(1.0 / 60);
    }
}

const Measure firstGrey("stage/first-grey-and-outline", DrawChanged<GreyAndOutline, true>,
                        DrawChanged<GreyAndOutline, false>, Plus{1.0 / 60}, Measure::Runs::Once);
const Measure firstZoom("stage/first-zoom-out", DrawChanged<ZoomOut, true>, DrawChanged<ZoomOut, false>, Plus{1.0 / 30},
                        Measure::Runs::Once);

// An idle window

GridsScheme HomeGrid() {
    // The grid is stored encrypted, so the bytes are decrypted before they are parsed as JSON.
    const std::string bytes = Files().Read(ContentFolder() / "locations/Main_grid.bytes").value();
    return ParseJson<GridsScheme>(CryptographyParser(GameSettings().ContentPassPhrase).DeShifrovka(bytes).value())
        .value();
}

void IdleWindow(benchmark::State& state) {
    Theatre theatre(40);
    GridModel grid({.DontSendChanges = true});
    grid.LocationId = "Main";
    grid.Replace(HomeGrid());
    SceneObject& town = theatre.Make("Tilemap/Main");
    TilemapController(*town.Get<LocationTilemapView>()).InstantiateTilemap(grid);
    // Birds, animals and traffic lights are never idle.
    town.FindChild("Sky")->SetActive(false);
    for (StateAnimator* animator : town.FindAllInChildren<StateAnimator>()) animator->Object().SetActive(false);
    theatre.Make("Samples/Hud");
    theatre.Make("Samples/Controls");
    // Three seconds of game time let the town and the windows come to rest before the count of
    // drawn frames is taken.
    for (int frame = 0; frame < 30; ++frame) theatre.Loop.Step(0.1);
    // Taken before TimeFrames, so its three untimed steps may not draw either.
    const std::int64_t drawn = theatre.GetStage().FramesDrawn();
    theatre.TimeFrames(state, false);
    if (theatre.GetStage().FramesDrawn() != drawn) state.SkipWithError("An idle frame was drawn");
}

// A loop with no stage on it, so what IdleWindow takes beyond this is the price of a stage at
// rest.
void IdleLoop(benchmark::State& state) {
    FrameLoop loop;
    for (auto _ : state) loop.Step(1.0 / 60);
}

const Measure idle("stage/idle-frame", IdleWindow, IdleLoop, Plus{2e-6});

}  // namespace
}  // namespace Ombrel::Tuppet
