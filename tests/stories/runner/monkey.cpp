#include "stories/runner/monkey.h"

#include "balance/game/items/items_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/stage.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "state/game/player_model.h"
#include "stories/runner/sight.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int StepsBetweenLeavings = 40;

/// Each is the move in so many of a thousand steps; the fingers get the rest.
const std::pair<int, const char*> OtherMoves[] = {
    {50, "back"},   {8, "back briefly"}, {10, "wait 3s"},          {12, "skip 40s"},  {10, "skip 10m"},
    {6, "skip 3h"}, {4, "skip 1d"},      {5, "restart unchanged"}, {4, "pause 1h"},   {3, "kill"},
    {2, "crash"},   {8, "pinch 2"},      {8, "pinch 0.5"},         {2, "neighbours"}, {1, "prompts"},
};
constexpr auto Handout = R"(handout '[{"id": 1, "gift": "3:bucks", "header_title_key": "gift:header:1"}]')";
constexpr int ShareOfGifts = 8;
constexpr int LevelAfterFirstLessons = 5;

/// What a faulty server does, each for as many steps as the dice say.
const std::vector<std::string> Troubles{"server away",      "server late 2s",  "server failing 2", "server failing 1",
                                        "server silent 2",  "server silent 1", "server cutting 2", "server drops",
                                        "server late 0.5s", "server resting"};
constexpr int StepsBetweenTroubles = 12;

/// Each kind of timed event runs in some week of them.
constexpr int WeeksOfTheCalendar = 12;

const std::vector GiftSizes{3, 30, 300};

const std::vector<std::string> TypedTexts{"Ann", "", "<b>{0}</b>", "Щедрый двор у самой синей реки 1234567890"};

/// These take a town, and a server that has heard of it.
bool NeedsServer(std::string_view line) {
    return line == "restart unchanged" || line == "neighbours" || line == "prompts";
}

/// Money is given apart, citizens come with their houses, and collectables only when the museum asks for them. The
/// server counts no more hearts than a player can earn.
bool IsGift(const std::string& id, const ItemPublicScheme& item) {
    return item.Type != ItemType::Common && item.Type != ItemType::Collectables && id != "citizens" &&
           id != "thank_you_heart";
}

std::string At(const MonkeySpot& spot) { return Format("pixel {0:0} {1:0}", spot.Point.X, spot.Point.Y); }

}  // namespace

Monkey::Monkey(Story& story, MonkeyPlan plan, std::function<void(const std::string&)> write)
    : _story(story), _plan(plan), _random(plan.Seed), _write(std::move(write)) {}

Result<> Monkey::Play() {
    WatchFirstTimes();
    const GameDriver& game = _story.Game();
    const std::string start = _plan.Level ? Format("start level {0}", *_plan.Level) : "start";
    for (const std::string& line :
         {Format("seed {0}", _plan.Seed), Format("screen {0} {1}", game.options.Width, game.options.Height),
          "language " + game.language, Format("skip {0}d", 7 * _random.Range(0, WeeksOfTheCalendar)),
          std::string(Handout), start + " with tutorial and events and offers", std::string("quests")})
        if (const Result<> done = Do(line); !done) return done;

    for (int step = 1; step <= _plan.Steps; ++step)
        if (const Result<> done = Do(NextLine(step)); !done) return done;
    return _story.Finish();
}

void Monkey::WatchFirstTimes() {
    _starts = _story.Game().Opened.On([this] {
        SignalBus& signals = _story.Get<SignalBus>();
        signals.On<WindowOpenedSignal>([this](auto& signal) { NoteFirstTime("window " + signal.WindowName); }).Detach();
        signals.On<GameEventSignal>([this](auto& signal) { NoteFirstTime("event " + signal.Eventname); }).Detach();
    });
}

void Monkey::NoteFirstTime(const std::string& what) {
    if (_known.insert(what).second) _news.push_back(what);
}

Result<> Monkey::Do(const std::string& line) {
    _write(line);
    const Result<> done = _story.PlayLine(line);
    for (const std::string& what : std::exchange(_news, {})) _write("# the first " + what);
    return done;
}

std::string Monkey::NextLine(int step) {
    const GameDriver& game = _story.Game();
    const bool leaves = step % StepsBetweenLeavings == 0;
    if (_plan.IsServerFaulty) {
        // Nobody can leave a screen that waits for the server.
        const bool leavesNext = (step + 1) % StepsBetweenLeavings == 0;
        if (game.HasTrouble() && leavesNext) return "server back";
        if (!leaves && !leavesNext && _random.Range(0, StepsBetweenTroubles) == 0)
            return game.HasTrouble() ? "server back" : GetRandomElement(_random, Troubles);
    }
    if (!game.IsRunning()) return "start";
    if (leaves) return "leave";
    // Whatever broke in on a purchase, what was paid is credited once the player is back in the town.
    return step % StepsBetweenLeavings == 1 ? "wait for payments 0 within 30s" : NextMove();
}

std::string Monkey::NextMove() {
    // The start-up may still wait for an answer.
    const bool isInTown = _story.Get<CamerasManager>().CurrentCameraController() &&
                          _story.Get<LocationManager>().LoadingState() == LoadingStatus::Done;
    // Ground that is painted but not paid for yet is rightly gone after a restart.
    const bool isPainting = _story.Get<IWindowManager>().IsWindowOpened("TerraformingWindow");
    const bool isWell = isInTown && !isPainting && !_story.Game().HasTrouble();
    int draw = _random.Range(0, 1000);
    if (isInTown && (draw -= ShareOfGifts) < 0) return Gift();
    for (const auto& [share, line] : OtherMoves)
        if ((draw -= share) < 0 && (isWell || !NeedsServer(line))) return line;
    if (EditedField(_story.Game()) && _random.Range(0, 2) == 0)
        return Format("type \"{0}\"", GetRandomElement(_random, TypedTexts));
    return FingerMove();
}

// By its own luck alone it would stay poor, and never see what a rich player sees.
std::string Monkey::Gift() {
    if (_random.Range(0, 2) == 0) {
        // Nobody leaps over the first lessons, which build what the later ones need.
        const bool mayRise = _story.Get<PlayerModel>().Level() >= LevelAfterFirstLessons;
        return Format("give coins 5000 bucks 200 xp {0}", mayRise ? _random.Range(0, 500) : 0);
    }
    std::vector<std::string> ids;
    for (const auto& [id, item] : _story.Get<ItemsPublicModel>().Content())
        if (IsGift(id, item)) ids.push_back(id);
    std::string line = "give";
    for (int kind = 0; kind < 4; ++kind)
        line += Format(" {0} {1}", GetRandomElement(_random, ids), GetRandomElement(_random, GiftSizes));
    return line;
}

std::string Monkey::FingerMove() {
    std::vector<MonkeySpot> offered = AllMonkeySpots(_story.Game());
    // It would go on as a beginner, without the town that it was given to try.
    std::erase_if(offered, [](const MonkeySpot& spot) { return spot.Name.ends_with("Answers/Delete"); });
    const MonkeySpot spot = AnySpot(offered);
    // An advert pays only those who watch it to its end.
    if (spot.Name.starts_with("Advert") && _random.Range(0, 2) == 0) return "wait 9s";

    // Most of what can be carried does something only where it is dropped.
    const int kind = _random.Range(0, spot.IsCarried ? 30 : 100);
    std::string line = "tap " + At(spot);
    if (kind < 6)
        line = "hold " + At(spot) + (kind < 3 ? " for 2s" : "");
    else if (kind < 22)
        line = Format("drag {0}{1} to {2}", At(spot), kind < 10 ? " after 2s" : "", At(AnySpot(offered)));

    // Impatient fingers find what is open to a second press while a window moves.
    if (_random.Range(0, 5) == 0) line += " briefly";
    return spot.Name.empty() ? line : line + "  # " + spot.Name;
}

MonkeySpot Monkey::AnySpot(const std::vector<MonkeySpot>& offered) {
    const Vec2 last = _story.Get<Stage>().ScreenSize() - Vec2{1, 1};
    if (offered.empty() || _random.Range(0, 8) == 0) return {{_random.Range(0.f, last.X), _random.Range(0.f, last.Y)}};

    // Of a few spots it takes the one that it knows least.
    MonkeySpot spot = GetRandomElement(_random, offered);
    for (int others = 0; others < 2; ++others) {
        const MonkeySpot& other = GetRandomElement(_random, offered);
        if (_choices[other.Name] < _choices[spot.Name]) spot = other;
    }
    ++_choices[spot.Name];
    spot.Point = {std::clamp(spot.Point.X, 0.f, last.X), std::clamp(spot.Point.Y, 0.f, last.Y)};
    return spot;
}

}  // namespace Ombrel::Tuppet
