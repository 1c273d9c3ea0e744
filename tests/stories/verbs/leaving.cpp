// No screen may hold the player for good.
#include "kit/canvas/canvas_planes.h"
#include "kit/device/app_events.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "state/engine/progress/tutorials_model.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "stories/verbs/people/pointers.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double SecondsToLeave = 60;

/// What keeps the player from the map; empty when nothing does.
std::string Obstacle(GameDriver& game) {
    if (IsDeedShown(game)) return "what the tutorial asks for";
    if (const IWindowController* window = game.Get<IWindowManager>().GetTopWindow()) return window->Object().Name();

    const SceneObject* cover = nullptr;
    for (const float x : {0.2f, 0.8f, 0.5f}) {
        for (const float y : {0.25f, 0.75f, 0.5f}) {
            cover = game.Get<CanvasPlanes>().HitAt(game.Get<Stage>().ScreenSize() * Vec2{x, y}).Object;
            if (!cover) return "";
        }
    }
    return PathOf(*cover);
}

/// As a person would: what the tutorial shows, the back key, a close button, a word where one is asked for, beside the
/// window, and then one button after the other.
void TryWayOut(GameDriver& game, int attempt) {
    if (IsDeedShown(game)) return DoShownDeed(game);
    if (attempt % 3 == 0 && game.Get<IWindowManager>().HasOpenWindow()) return game.PressKey(Key::Back);

    std::vector<MonkeySpot> spots = AllMonkeySpots(game);
    const auto closer =
        std::ranges::find_if(spots, [](const MonkeySpot& spot) { return spot.Name.ends_with("Close"); });
    if (attempt % 3 == 1 && closer != spots.end()) return game.Press(closer->Point);

    if (EditedField(game)) {
        game.Type("Home");
        return game.PressKey(Key::Enter);
    }

    spots.insert(spots.begin(), {game.Get<Stage>().ScreenSize() * Vec2{0.01f, 0.5f}});
    game.Press(spots[attempt / 3 % spots.size()].Point);
}

/// A window in which something would be lost asks first, and whoever wants to leave says yes.
void Agree(GameDriver& game) {
    std::vector<MonkeySpot> spots = AllMonkeySpots(game);
    const auto yes = std::ranges::find_if(spots, [](const MonkeySpot& spot) { return spot.Name.ends_with("Green"); });
    if (yes == spots.end()) return;
    game.Press(yes->Point);
    game.Settle();
}

/// Only grows, and not for a script that goes round in circles.
std::size_t StepsReached(GameDriver& game) {
    const TutorialsModel& saved = game.Get<TutorialsModel>();
    if (!saved.HasData()) return 0;
    std::size_t count = 0;
    for (const auto& [id, history] : saved.Steps()) count += std::set(history.begin(), history.end()).size();
    return count;
}

void Leave(Story& story, Words&) {
    GameDriver& game = story.Game();
    game.Settle();
    DateTime began = game.Now();
    std::size_t steps = StepsReached(game);
    for (int attempt = 0; !Obstacle(game).empty() && !game.Get<AppEvents>().IsQuitRequested(); ++attempt) {
        if (std::exchange(steps, StepsReached(game)) < StepsReached(game)) began = game.Now();
        if (TotalSeconds(game.Now() - began) > SecondsToLeave)
            throw std::runtime_error(Obstacle(game) + " cannot be left within a minute");
        const std::string obstacle = Obstacle(game);
        TryWayOut(game, attempt);
        game.Settle();
        const auto isQuestion = [](const std::string& name) { return name == MessageWindowParams::WindowName; };
        if (isQuestion(Obstacle(game)) && !isQuestion(obstacle)) Agree(game);
    }
}
STORY_VERB("leave", Leave)

}  // namespace
}  // namespace Ombrel::Tuppet
