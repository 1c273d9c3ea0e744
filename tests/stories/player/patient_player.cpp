/*
 * Plays a story by making up script lines from what the game shows at the moment. Play starts the
 * game and repeats rounds; a round runs the registered errands, clears the windows around them and
 * then skips time in Rest. Errands and answers to windows act through Do, which writes a line, has
 * the story play it and throws when it fails; Play turns that into a failed result. The diary
 * exists only once the start line has been played, so Do and Read test for it, while Rest relies
 * on it.
 */
#include "stories/player/patient_player.h"

#include "balance/game/items/i_item_provider.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/stage.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "stories/player/openings.h"
#include "stories/player/waits.h"
#include "stories/runner/sight.h"
#include "stories/runner/words.h"
#include "stories/verbs/people/pointers.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double SecondsForDeed = 2, SecondsForPhrase = 3;
/// In the first two hours the player only rests when there is nothing to do, later for a growing part of what was
/// played.
constexpr double ShortestRest = 10, LongestRest = 1200, EagerSeconds = 7200, PartOfPlay = 0.015;
/// An errand is repeated while it finds something to do.
constexpr int MostTimes = 6;
/// Of one line in a row: some lessons let a player wait for minutes.
constexpr int MostRepeats = 600;
/// While a lesson shows nothing to do, and how often in a row before its window is left.
constexpr auto LookOn = "wait 1s";
constexpr int MostLooks = 5;
constexpr TimeSpan MostTimeForLevel = std::chrono::days(7);

/// What a player presses in a window that came by itself, the most welcome first.
constexpr const char* Answers[] = {"Take", "Collect", "Good", "Ok", "GoOn", "Done", "Close", "Skip", "Later"};
/// Of one answer, until the map is free again. A price that the player cannot pay and the mark of a done task lead
/// nowhere.
constexpr int MostAnswers = 5;

}  // namespace

PatientPlayer::PatientPlayer(Story& story, int seed, std::optional<int> from,
                             std::function<void(const std::string&)> write)
    : _story(story), _seed(seed), _from(from), _write(std::move(write)) {}

Result<> PatientPlayer::Play(int untilLevel) {
    try {
        const GameDriver& game = _story.Game();
        Do(Format("seed {0}", _seed));
        Do(Format("screen {0} {1}", game.options.Width, game.options.Height));
        Do("language " + game.language);
        Do(Format("start{0} with tutorial and events and offers", _from ? Format(" level {0}", *_from) : ""));
        // Made after the opening lines, so these count neither as deeds nor as delay.
        _diary.emplace(_story.Game());
        // The openings are counted only once the level is reached, and anew before each further
        // round, as they describe a single moment.
        while (Level() < untilLevel || !Openings(_story.Game(), untilLevel).Missing().empty()) {
            PlayRound();
            // Goes through the catch below, so a game that is stuck still gets its reports.
            if (_diary->TimeOnLevel() > MostTimeForLevel) throw std::runtime_error("nothing new ever comes");
        }
        _diary->ReportOpenings(untilLevel);
        if (Result<> bars = _diary->ReportBars(); !bars) return bars;
    } catch (const std::exception& error) {
        // The start itself may have failed, and then there is no diary or no running game to
        // report on.
        if (_diary && _story.Game().IsRunning()) {
            _diary->ReportLevel(Level());
            _diary->ReportOpenings(untilLevel);
            // The result is dropped because the error that was caught is the one to return.
            static_cast<void>(_diary->ReportBars());
        }
        return Failure(error.what());
    }
    return _story.Finish();
}

int PatientPlayer::Level() { return Get<PlayerModel>().Level(); }

bool PatientPlayer::IsOpen(std::string_view itemId) {
    return Get<IItemProvider>().GetItemSheme(itemId).Config.Level <= Level();
}

bool PatientPlayer::Owns(const ItemPairs& items) { return Get<IStockModel>().HasItems(items); }

TimeSpan PatientPlayer::KnownFor(int orderId) {
    const DateTime now = _story.Game().Now();
    // An entry that exists is left as it is, so the first question stores the present time and
    // gives zero. Asked at 100 s and again at 400 s, an order is known for 300 s.
    return now - _knownSince.try_emplace(orderId, now).first->second;
}

bool PatientPlayer::IsCalledBy(const UnitController& unit) {
    return unit.Object().FindInChildren<BaseCloudUnitComponent>() != nullptr;
}

// ---- Deeds

void PatientPlayer::Do(const std::string& line) {
    // Counts an unbroken run of the same line, starting at 1; the line after the 600th repeat in a
    // row throws. AnswerWhatComes reads the same count to tell how long it has been looking on.
    if (_lastLine != line) _repeats = 0;
    if (++_repeats > MostRepeats) throw std::runtime_error("nothing ever comes of " + line);
    _lastLine = line;
    // Written before it is played, so a line that the story fails at is the last one written.
    _write(line);
    const DateTime began = _story.Game().Now();
    if (const Result<> done = _story.PlayLine(line); !done) throw std::runtime_error(done.error());
    // These lines pass time by themselves, so they are no deed and add no delay.
    if (line.starts_with("skip") || line.starts_with("wait")) return;
    if (!_diary) return;
    _diary->NoteDeed();
    // Time that the line itself took is taken off: after 0.5 s, another 1.5 s are noted. A line
    // longer than two seconds notes a negative delay.
    _diary->NoteDelay(SecondsForDeed - TotalSeconds(_story.Game().Now() - began));
}

bool PatientPlayer::IsFound(const std::string& target, bool isForPress) {
    Words words(target);
    return _story.FindTarget(words, isForPress).has_value();
}

bool PatientPlayer::CanReach(const std::string& target) {
    constexpr float Margin = 90;
    Words words(target);
    const Result<Target> place = _story.FindTarget(words, false);
    const Vec2 screen = Get<Stage>().ScreenSize();
    // On a screen of 1000 by 700 the point has to lie between 90 and 910 across and between 90 and
    // 610 down.
    return place && Rect::FromSize({Margin, Margin}, screen - Vec2(2 * Margin, 2 * Margin)).Contains(place->Point);
}

bool PatientPlayer::Tap(const std::string& target) {
    // Looks six times with five waits of 0.2 s between, so a target gets about one second to
    // become free.
    for (int tries = 0; !CanTap(target); ++tries) {
        if (tries == 5) return false;
        Do("wait 0.2s");
    }
    Do("tap " + target);
    return true;
}

bool PatientPlayer::CanTapSoon(const std::string& target) {
    for (int second = 0; second < 10 && !CanTap(target); ++second) Do("wait 1s");
    return CanTap(target);
}

bool PatientPlayer::TapIfSeen(const std::string& target) { return CanTap(target) && Tap(target); }

bool PatientPlayer::TurnTo(const std::string& list, const std::string& entry) {
    constexpr int MostPages = 3;
    // Up to three presses on one arrow, then up to three on the other. An arrow that cannot be
    // pressed ends its own direction only, and nothing is turned once the entry can be pressed.
    for (const char* arrow : {"/Next", "/Previous"})
        for (int page = 0; page < MostPages && !CanTap(list + "/" + entry); ++page)
            if (!TapIfSeen(list + arrow)) break;
    return CanTap(list + "/" + entry);
}

bool PatientPlayer::Tap(const UnitController& unit) {
    const std::string name = NameOf(unit);
    if (!CanTap(name)) Do("look at " + name);
    return Tap(name);
}

void PatientPlayer::CloseWindows() {
    // Each pass plays at least one line, so the repeat limit in Do also ends a window or lesson
    // that never changes.
    while (AnswerWhatComes()) {
    }
}

std::string PatientPlayer::NameOf(const UnitController& unit) {
    const UnitList kin = Get<UnitsManager>().GetAllUnits(unit.Id());
    // Found by address, not by id, and numbered from 1: the third of its kind ends in #3. The unit
    // has to be on the manager's list.
    const auto place = std::ranges::find(kin, &unit, [](const auto& other) { return other.Get(); });
    return Format("unit {0}#{1}", unit.Id(), place - kin.begin() + 1);
}

// ---- The day

void PatientPlayer::PlayRound() {
    bool hasWorked = false;
    CloseWindows();
    for (const auto& [name, errand] : Registered<Errand>()) {
        for (int times = 0; times < MostTimes && errand(*this); ++times) {
            hasWorked = true;
            // The errand may run again at once, and it expects to begin at the map.
            CloseWindows();
        }
        // An errand that reports nothing done may still have opened a window before it gave up.
        CloseWindows();
    }
    Rest(hasWorked);
}

/// Lessons, dialogs, presents, and windows that an errand has left open.
bool PatientPlayer::AnswerWhatComes() {
    GameDriver& game = _story.Game();
    if (EditedField(game)) return Do("type \"Sunnyvale\" enter"), true;
    const bool isTaught = game.Get<TutorialsModel>().IsRunning();
    // Read comes before the deed, so that the phrase is noted even when the lesson can be followed
    // at once.
    if (isTaught) Read(ShownPhrase(game));
    if (isTaught && IsDeedShown(game)) return Do("follow"), true;
    const IWindowController* window = game.Get<IWindowManager>().GetTopWindow();
    if (!window && isTaught) return Do(LookOn), true;
    if (!window) return _answers.clear(), false;

    for (const char* answer : Answers) {
        const std::string target = window->Object().Name() + "/" + answer;
        // The count goes up only when the answer can be pressed. After five presses the next
        // answer gets its turn, and when none is left the window is left.
        if (window->Object().FindBelow(answer) && CanTap(target) && _answers[target]++ < MostAnswers)
            return Do("tap " + target), true;
    }
    // A lesson may still be on its way to its next word.
    if (isTaught && !(_lastLine == LookOn && _repeats >= MostLooks)) return Do(LookOn), true;
    Do("leave");
    return true;
}

void PatientPlayer::Read(std::string phrase) {
    // A phrase stays on screen over many looks but is counted once.
    if (_diary && !phrase.empty() && phrase != _lastPhrase) _diary->NoteDelay(SecondsForPhrase);
    _lastPhrase = std::move(phrase);
}

void PatientPlayer::Rest(bool hasWorked) {
    const double untilGain = SecondsToNextGain(_story.Game());
    // Nothing for the first two hours, then 1.5 percent of the time beyond them: after 27200 s
    // played, (27200 - 7200) * 0.015 = 300 s.
    const double pause = std::clamp((TotalSeconds(_diary->TimePlayed()) - EagerSeconds) * PartOfPlay, 0., LongestRest);
    // After work only the pause counts. Without work the player waits for the next gain, within
    // limits: with a pause of 300, a gain in 90 s still means 300 s, and one in 5000 s means 1200
    // s.
    const double rest = hasWorked ? pause : std::clamp(untilGain, std::max(pause, ShortestRest), LongestRest);
    _diary->NoteRest(rest, std::min(untilGain, rest), MakeWishes());
    // The delay of deeds and phrases is paid here in one skip, so that a busy round takes game
    // time even when its rest is zero. Fractions of a second are cut off.
    Do(Format("skip {0}s", static_cast<int>(rest + _diary->TakeDelay())));
}

}  // namespace Ombrel::Tuppet
