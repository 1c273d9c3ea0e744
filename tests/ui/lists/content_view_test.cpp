/*
 * Fills one content view repeatedly and checks that nothing of an earlier fill survives, and that
 * the price text depends on the game mode. The fixture binds a game manager whose mode the tests
 * can set, then shows a view with a price, a note, an icon and a button. Each fill passes texts by
 * key, with an optional picture and click handler.
 */
#include "core/engine/game_manager.h"
#include "kit/canvas/image.h"
#include "support/canvas_test.h"
#include "ui/windows/engine/content/base_content_view.h"

namespace Ombrel::Engine {
namespace {

struct GameInMode : IGameManager {
    Engine::GameState GameState() const override { return Mode; }
    RoutineHandle StartRoutine(Task<>) override { return {}; }
    void StopRoutine(RoutineHandle) override {}
    void StopAllRoutines() override {}

    Engine::GameState Mode = Engine::GameState::Default;
};

class ContentView : public CanvasTest {
protected:
    ContentView() {
        container.Bind<GameInMode>().As<IGameManager>();
        Show(R"({"name": "View", "Button": {},
                 "BaseContentView": {"Image": "Icon", "ImageContainer": "Icon", "Button": ".", "_forceFreeWhileTutorial": true,
                   "BundleTextComponents": [{"_key": "price", "_plainText": "Price"}, {"_key": "note", "_plainText": "Note"}]},
                 "children": [{"name": "Icon", "Image": {}}, {"name": "Price", "literal": ""}, {"name": "Note", "literal": ""}]})");
    }

    BaseContentView& View() { return The<BaseContentView>("View"); }
};

TEST_F(ContentView, ShowsOnlyWhatItsLastFillNames) {
    const SpriteRef coin = Square({255, 200, 0, 255});
    int clicks = 0;
    View().InitView({{{"price", "5"}, {"note", "hot"}}, coin, [&] { clicks += 1; }});
    // This fill has no note, picture or handler, so the first two are hidden and the tap does
    // nothing. The key "nowhere" matches no text and is ignored.
    View().InitView({{{"price", "7"}, {"nowhere", "8"}}});
    Tap(Middle);
    EXPECT_EQ(The<Label>("Price").Text(), "7");
    EXPECT_FALSE(Named("Note").IsActive());
    EXPECT_FALSE(Named("Icon").IsActive());

    View().InitView({{}, coin, [&] {
                         // The handler replaces itself while it runs, yet must be able to finish
                         // and use its captures afterwards.
                         View().InitView({});
                         clicks += 10;
                     }});
    EXPECT_TRUE(Named("Icon").IsActive());
    Tap(Middle);
    // Exactly 10 also shows that the first fill's handler did not run on either tap, which would
    // have added 1.
    EXPECT_EQ(clicks, 10);
}

TEST_F(ContentView, MakesALiteralPriceZeroInTheTutorial) {
    using enum LocalizationTextType;
    // Only the tutorial together with ForciblySet turns "25" into "0"; either one alone leaves the
    // text as given.
    for (const auto& [mode, type, shown] : {std::tuple{GameState::Default, ForciblySet, "25"},
                                            {GameState::Tutorial, Default, "25"},
                                            {GameState::Tutorial, ForciblySet, "0"}}) {
        container.Get<GameInMode>().Mode = mode;
        View().InitView({{{"price", "25", ContentTextType::Main, type}}});
        EXPECT_EQ(The<Label>("Price").Text(), shown);
    }
}

}  // namespace
}  // namespace Ombrel::Engine
