// Starting and ending the game, its time and its server.
#include "core/engine/signals/sync_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/app_events.h"
#include "state/engine/stock/stock_model.h"
#include "stories/runner/saved_state.h"
#include "stories/runner/story.h"
#include "stories/verbs/goods/stock.h"

namespace Ombrel::Tuppet {
namespace {

// Runs the game's life from a story: starting and ending it, letting time pass, choosing the
// player, disturbing the server and setting options. Verbs that set options such as the date or
// the screen demand a closed game through RequireClosed, and switching the player quits the game
// first. Starts are counted for each player in the story's memory, because a first start allows
// and does more than later ones. Changes to the server or the network go through GoThrough, which
// tells the log when failed requests are to be expected.
TimeSpan SpanOf(double seconds) { return std::chrono::round<TimeSpan>(std::chrono::duration<double>(seconds)); }

void RequireClosed(Story& story) {
    if (story.Game().IsRunning()) throw std::runtime_error("this comes while the game is closed, and it is running");
}

/// Tells whether this is the first start of the current player.
bool NoteStart(Story& story) { return story.Memory["starts of " + story.Game().options.Player]++ == 0; }

/// "triggers and offers"
GameDriver::Awake ReadAwake(Words& words) {
    GameDriver::Awake awake;
    // One part is read per round, and "and" asks for another: "triggers and offers" sets two
    // flags, then stops at the next word that is not "and".
    do {
        if (words.Take("triggers")) {
            awake.Triggers = true;
        } else if (words.Take("events")) {
            awake.Events = true;
        } else if (words.Take("offers")) {
            awake.Offers = true;
        } else {
            // Peek leaves the word where it is, so that Require can take it and complain of an
            // unknown one. The film and the tutorial both wake the triggers as well.
            awake.Film |= words.Peek() == "film";
            words.Require(awake.Film ? "film" : "tutorial");
            awake.Triggers = awake.Tutorials = true;
        }
    } while (words.Take("and"));
    return awake;
}

void Start(Story& story, Words& words) {
    RequireClosed(story);
    // Asking also counts the start, so this may be called only once for each start, and its answer
    // has to be kept for the steps below.
    const bool isNew = NoteStart(story);
    const std::optional<int> level = words.Take("level") ? std::optional(words.Integer()) : std::nullopt;
    if (level && !isNew) throw std::runtime_error("only a player's first start can name a level");
    // What is to be awake is stored before the game starts. The level comes first in the story's
    // words, as in "start level 5 with triggers".
    if (words.Take("with")) story.Game().awake = ReadAwake(words);
    level ? story.Game().StartPrepared(*level) : story.Game().StartGame();
    if (isNew) MarkStock(story);
}
STORY_VERB("start", Start)

// The new run is looked at right after its pull, before anything has caught up with the time.
void RestartUnchanged(GameDriver& game) {
    // A start credits what is still in the air or in a chest, and that is no difference to complain of.
    if (game.Get<StockModel>().HasData()) game.Get<StockModel>().SubmitAllPendingItems();

    // The state is read after the pause, so what pausing itself changes does not count as a
    // difference.
    game.Pause();
    const Value before = StateOf(game);
    Value after;
    // Declared outside the callback that fills it, because the subscription has to last beyond
    // that callback, until StartGame has returned.
    Subscription pulled;
    const Subscription opened = game.Opened.On([&] {
        // The bus is asked for only once the game has opened, so that the listener sits on the bus
        // of the new run and not on that of the old one.
        pulled = game.Get<SignalBus>().On<PushDataSuccessSignal>([&] {
            // Only the first signal counts. A later one would bring a state in which the new run
            // has already moved on.
            if (after.IsNull()) after = StateOf(game);
        });
    });
    game.StartGame();
    if (const std::vector<std::string> lost = Differences(before, after); !lost.empty())
        throw std::runtime_error("the state differs after a clean restart:\n" + Join(lost, "\n"));
}

void Restart(Story& story, Words& words) {
    if (!story.Game().IsRunning()) throw std::runtime_error("the game is not running");
    words.Take("unchanged") ? RestartUnchanged(story.Game()) : story.Game().StartGame();
}
STORY_VERB("restart", Restart)

void Quit(Story& story, Words&) { story.Game().Quit(); }
STORY_VERB("quit", Quit)

void Kill(Story& story, Words&) { story.Game().Kill(); }
STORY_VERB("kill", Kill)

void Crash(Story& story, Words&) { story.Game().Crash(); }
STORY_VERB("crash", Crash)

void Pause(Story& story, Words& words) {
    // The time passes while the game is paused, and StillPaused fires before the pause is lifted.
    // Only then does the game settle, with the whole absence behind it.
    story.Game().Pause();
    story.Game().Skip(SpanOf(words.Seconds()));
    story.Get<AppEvents>().StillPaused.Fire();
    story.Get<AppEvents>().SetPaused(false);
    story.Game().Settle();
}
STORY_VERB("pause", Pause)

void Skip(Story& story, Words& words) {
    story.Game().Skip(SpanOf(words.Seconds()));
    // Time can also pass while the game is closed, and then there is nothing to settle.
    if (story.Game().IsRunning()) story.Game().Settle();
}
STORY_VERB("skip", Skip)

void SwitchPlayer(Story& story, Words& words) {
    const std::string name = words.Next("a player's name");
    // The name has to pass as a relative path and may not contain a slash: "anna" is accepted,
    // "anna/old" is not.
    if (!IsSafeRelativePath(name) || name.contains('/')) throw std::invalid_argument("a player's name is one word");
    // The game quits while the old name is still set, so the run that ends belongs to the player
    // who played it.
    story.Game().Quit();
    // "first" is the story's word for the player whose name is empty.
    story.Game().options.Player = name == "first" ? "" : name;
}
STORY_VERB("player", SwitchPlayer)

std::optional<GameDriver::Trouble> ReadTrouble(Words& words) {
    using Server::Fault;
    if (words.Take("away")) return GameDriver::Trouble{{Fault::CutOff}};
    if (words.Take("resting")) return GameDriver::Trouble{{Fault::Maintenance}};
    if (words.Take("full")) return GameDriver::Trouble{{Fault::DiskFull}};
    if (words.Take("replaced")) return GameDriver::Trouble{{.Kind = Fault::Stranger, .Status = words.Integer()}};
    // Only the lag is given here, and the kind of fault stays at its default.
    if (words.Take("late")) return GameDriver::Trouble{.Lag = words.Seconds()};
    if (words.Take("failing")) return GameDriver::Trouble{{Fault::Error, words.Integer()}};
    if (words.Take("silent")) return GameDriver::Trouble{{Fault::NoAnswer, words.Integer()}};
    if (words.Take("cutting")) return GameDriver::Trouble{{Fault::HalfAnswer, words.Integer()}};
    // "back" is the last word possible, and it gives an empty optional: no trouble at all.
    words.Require("back");
    return {};
}

void GoThrough(Story& story, FunctionRef<void()> trouble) {
    // What failed under the trouble before is still to be heard.
    story.GetLog().ForgiveNetwork(true);
    trouble();
    if (story.Game().IsRunning()) story.Game().Settle();
    // Forgiveness goes on for as long as the trouble does. After "server back" it ends only here,
    // once the game has settled, so failures that were still under way are covered too.
    story.GetLog().ForgiveNetwork(story.Game().HasTrouble());
}

void TroubleServer(Story& story, Words& words) {
    if (words.Take("drops")) return GoThrough(story, [&] { story.Game().DropConnections(); });
    // The words are read before GoThrough begins, so a misspelt one throws before anything about
    // the log has changed.
    const std::optional<GameDriver::Trouble> trouble = ReadTrouble(words);
    GoThrough(story, [&] { story.Game().SetTrouble(trouble); });
}
STORY_VERB("server", TroubleServer)

void GoOffline(Story& story, Words&) {
    GoThrough(story, [&] { story.Game().SetTrouble(GameDriver::Trouble{.IsOffline = true}); });
}
STORY_VERB("offline", GoOffline)

void GoOnline(Story& story, Words&) {
    GoThrough(story, [&] { story.Game().SetTrouble({}); });
}
STORY_VERB("online", GoOnline)

void SetSeed(Story& story, Words& words) {
    RequireClosed(story);
    story.Game().options.Seed = words.Integer();
}
STORY_VERB("seed", SetSeed)

void SetDate(Story& story, Words& words) {
    RequireClosed(story);
    const std::optional<DateTime> date = DateTime::Parse(words.Next("a date"));
    if (!date) throw std::invalid_argument("write a date as 2027-01-31 or 2027-01-31T23:59");
    story.Game().options.Date = date;
}
STORY_VERB("date", SetDate)

void SetSettings(Story& story, Words& words) {
    RequireClosed(story);
    // The option holds only the path. The story's JSON is written to that file at once, so that it
    // is there at the next start.
    story.Game().options.SettingsFile = story.Game().folder / "settings.json";
    const Result<> written = Files().Write(story.Game().options.SettingsFile, words.Next("the settings, as JSON"));
    if (!written) throw std::runtime_error(written.error());
}
STORY_VERB("settings", SetSettings)

void SetLanguage(Story& story, Words& words) {
    RequireClosed(story);
    story.Game().language = words.Next("a language code");
}
STORY_VERB("language", SetLanguage)

void SetScreen(Story& story, Words& words) {
    RequireClosed(story);
    // The width comes before the height, as in "screen 1080 1920".
    story.Game().options.Width = words.Integer();
    story.Game().options.Height = words.Integer();
}
STORY_VERB("screen", SetScreen)

void Include(Story& story, Words& words) { story.Include(words.Next("a story's file")); }
STORY_VERB("include", Include)

}  // namespace
}  // namespace Ombrel::Tuppet
