/*
 * Plays short story scripts and checks which lines pass and how the failing ones explain
 * themselves. Most tests build a Story, play "start" and then feed single lines to PlayLine, whose
 * Result holds the error text. Open windows, shown things and logged messages carry over from line
 * to line, so the order of lines matters. One test runs the built program as a child process
 * instead, and the last one records a Monkey's lines and replays them to compare both end states.
 */
#include "stories/runner/story.h"

#include "kit/base/child_process.h"
#include "kit/device/input.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "state/engine/stock/stock_model.h"
#include "state/game/player_model.h"
#include "stories/runner/monkey.h"
#include "stories/runner/saved_state.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

// Turns a success into "it passed", so comparing with that text prints the real error when a line
// fails unexpectedly, and a check for a reason also fails when the line passes by mistake.
std::string FailureOf(const Result<>& outcome) { return outcome ? "it passed" : outcome.error(); }

// Doubled braces come out of Format as single ones, and the single quotes hold the JSON together
// as one argument: "margins": 0 becomes show '{ "name": "Thing", "margins": 0 }'.
std::string Showing(std::string_view fields) { return Format("show '{{ \"name\": \"Thing\", {0} }}'", fields); }

TEST(Story, FailsOnWhatAPlayerWouldStumbleOver) {
    const std::string button = R"("use": "Common/GreenButton", "literal": "Go")";
    // A row holds a line that sets the scene and must pass, a line that must fail, and a part of
    // the expected reason. An empty first cell keeps the scene that earlier rows left, so moving a
    // row can change its outcome.
    const std::string cases[][3] = {
        {"open StockWindow", "tap unit c_bakery", "unit is covered by GUI/"},
        {"close StockWindow", "tap StockWindow/Close", "is switched off"},
        {Showing(button + R"(, "at": [900, 0])"), "tap Thing", "is off the screen"},
        {Showing(button + R"(, "OpacityGroup": { "_alpha": 0 })"), "tap Thing", "transparent"},
        {Showing(R"("size": [50, 50], "ClipArea": {}, "children": [{ "name": "Far", "at": [200, 0], )" + button + "}]"),
         "tap Far", "outside its list"},
        {"", Showing(R"("size": [400, 40], "text": "no:such_text")"), "Thing lacks its text"},
        {"", Showing(R"("size": [40, 40], "literal": "Far too long for this box")"), "Thing runs out of its box"},
        {"", Showing(R"("size": [40, 40], "image": "items/no_such_item")"), "items/no_such_item"},
        {Showing(R"("margins": 0, "Button": {})"), "leave", "Thing cannot be left"},
        {"hide", "expect stock wheat +1", "holds 0 wheat"},
        {"", "expect no stock wheat 0", "holds 0 wheat"},
        {"", "expect text Hud/Coins 15", "shows \"150\""},
        {"", "wait for window StockWindow within 1s", "after 1 s, no window is open"},
        {"", "expect no stock weat 1", "did you mean \"wheat\""},
        {"", "tpa Hud", "unknown verb"},
        {"", "skip 5", "a time such as"},
        {"", "mark twice", "expected the end of the line"},
        {"", "start", "it is running"},
    };
    Story story({});
    // The last row relies on this start: a second one must be refused because the story is
    // running.
    ASSERT_TRUE(story.PlayLine("start"));
    for (const auto& [scene, line, reason] : cases) {
        ASSERT_EQ(FailureOf(story.PlayLine(scene)), "it passed");
        EXPECT_THAT(FailureOf(story.PlayLine(line)), HasSubstr(reason)) << line;
    }

    // Logged between two lines, so the next line, here "mark", has to notice it and fail.
    Log::Warning("The well is dry");
    EXPECT_THAT(FailureOf(story.PlayLine("mark")), HasSubstr("a warning: The well is dry"));
    ASSERT_TRUE(story.PlayLine("allow well"));
    // Nothing logged contains "mill", so this permission stays unused and makes Finish fail, while
    // "well" is used up by the error below.
    ASSERT_TRUE(story.PlayLine("allow mill"));
    Log::Error("The well is dry");
    EXPECT_TRUE(story.PlayLine("mark"));
    EXPECT_THAT(FailureOf(story.Finish()), HasSubstr("\"mill\" was allowed, but never logged"));
}

TEST(Story, ItsFingersReachTheMapThroughTheCamera) {
    Story story({});
    ASSERT_TRUE(story.PlayLine("start"));
    std::vector<PointerEvent> lifts;
    // Declared after lifts, so the subscription ends before the vector that its callback fills is
    // destroyed.
    const Subscription heard = story.Get<Input>().Map.Pointer.On([&lifts](const PointerEvent& event) {
        if (event.Phase == PointerPhase::Up) lifts.push_back(event);
    });
    // Takes the world point under the screen position 700, 300, so that a line written in world
    // units can be checked against events in screen pixels.
    const Vec2 point = story.Get<Stage>().GetScenery().MainCamera()->ScreenToWorld({700, 300});
    const std::string world = Format("world {0} {1}", point.X, point.Y);

    ASSERT_EQ(FailureOf(story.PlayLine("drag " + world + " by 100 0")), "it passed");
    ASSERT_TRUE(story.PlayLine("pinch 2"));

    // One lift comes from the drag and two from the pinch.
    ASSERT_EQ(lifts.size(), 3);
    // A pixel of tolerance covers the way through text and back through the camera. Dragging by
    // 100 0 then takes the finger from 700 to 800.
    EXPECT_LT((lifts[0].PressPosition - Vec2{700, 300}).Length(), 1);
    EXPECT_LT((lifts[0].Position - Vec2{800, 300}).Length(), 1);
    // The first finger has drifted before the second came, 160 pixels beside it.
    EXPECT_EQ(lifts[2].Position - lifts[1].Position, Vec2(320, 0));

    ASSERT_TRUE(story.PlayLine("open OptionsWindow"));
    // The open window lies over this screen position, so the tap is refused although the point
    // itself is on the screen.
    const Vec2 middle = story.Get<Stage>().GetScenery().MainCamera()->ScreenToWorld({640, 360});
    EXPECT_THAT(FailureOf(story.PlayLine(Format("tap world {0} {1}", middle.X, middle.Y))), HasSubstr("is covered"));
    EXPECT_THAT(FailureOf(story.PlayLine("tap world 9000 0")), HasSubstr("off the screen"));
}

TEST(Story, NoticesAChangeThatARestartLoses) {
    Story story({});
    ASSERT_TRUE(story.PlayLine("start"));
    ASSERT_TRUE(story.PlayLine("wait 10s"));
    PlayerModel& player = story.Get<PlayerModel>();
    player.SetLastGift(4);
    // Reports the changes as pushed although nothing here has pushed them, so the restart loses
    // the gift and the comparison must name the field.
    player.ChangesPushed(player.GetChanges());

    EXPECT_THAT(FailureOf(story.PlayLine("restart unchanged")), HasSubstr("LastGift: 4 became"));
}

TEST(Story, ARewardOnItsWayIsNoLossButANegativeCountIsAFault) {
    Story story({});
    ASSERT_TRUE(story.PlayLine("start"));
    story.Get<StockModel>().AddPendingItem("wheat", 3, "Gift");
    EXPECT_EQ(FailureOf(story.PlayLine("restart unchanged")), "it passed");

    // The 3 wheat that were on their way count by now, so taking 8 leaves 3 - 8 = -5.
    story.Get<StockModel>().AddItem("wheat", -8, "Gift", true, false);
    EXPECT_THAT(FailureOf(story.PlayLine("mark")), HasSubstr("the stock holds -5 wheat"));
}

TEST(Story, AFailureEndsTheProgramWithFileLineAndPicture) {
    const TemporaryFolder folder;
    const Path file = folder / "lost.story";
    ASSERT_TRUE(Files().Write(file, "# Nothing is called so.\nstart\ntap Atlantis\npicture never\n"));

    ChildProcess program({ContentFolder().parent_path() / "checked/story", file, "--failures", folder.Root(),
                          "--pictures", folder.Root(), "--size", "640x360"});
    // The output is read to its end before Wait asks for the exit code.
    std::string output;
    while (const std::optional<std::string> line = program.ReadLine()) output += *line + "\n";

    EXPECT_EQ(program.Wait(), 1);
    EXPECT_THAT(output, HasSubstr("lost.story:3: tap Atlantis"));
    EXPECT_EQ(Bitmap::Load(folder / "lost-failure-en.png").value().Width(), 640);
    // These are the story itself and the picture of the failure; "picture never" has added no
    // third file.
    EXPECT_EQ(Files().List(folder.Root()).size(), 2);
}

TEST(Monkey, ItsStoryLeadsToTheSameState) {
    std::vector<std::string> lines;
    Value state;
    DateTime end;
    {
        // The inner block destroys the first story before the replay is built, so the two never
        // exist together; lines, state and end outlive it.
        Story story({});
        ASSERT_EQ(FailureOf(Monkey(story, {.Seed = 3, .Steps = 100, .Level = 4},
                                   [&](const std::string& line) { lines.push_back(line); })
                                .Play()),
                  "it passed");
        // Called on both stories before their states are taken, so it affects both sides of the
        // comparison alike.
        story.Game().StartGame();
        state = StateOf(story.Game());
        end = story.Game().Now();
    }
    Story replay({});
    ASSERT_EQ(FailureOf(replay.Play(Join(lines, "\n"))), "it passed");
    replay.Game().StartGame();

    // An installation's token and the numbers of the store's orders are drawn from no seed.
    Value replayed = StateOf(replay.Game());
    // Copied from the first run, so that these two values cannot show up as differences.
    replayed.AsMap().At("player").AsMap().Set("MessagingToken", state["player"]["MessagingToken"]);
    replayed.AsMap().At("purchase").AsMap().Set("CreditedOrders", state["purchase"]["CreditedOrders"]);
    EXPECT_THAT(Differences(state, replayed), IsEmpty());
    EXPECT_EQ(replay.Game().Now(), end);
}

}  // namespace
}  // namespace Ombrel::Tuppet
