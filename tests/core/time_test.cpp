/*
 * Drives the game's clock, the countdowns that run on it and the texts that show durations.
 * GameClock turns the signals it hears into words in one string, so a test compares what was
 * fired, how often and in which order; Heard and Told empty their record when read. Countdowns
 * builds on that fixture and binds its clock in the container. The text tests use a translation
 * source that echoes keys and values, which shows the choice of unit.
 */
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "kit/canvas/text/translations.h"
#include "support/kit_test.h"

namespace Ombrel::Engine {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

// A whole number of days since 1970, hence midnight in UTC, and at 1,728,000,000 still within an
// int.
constexpr int Midnight = 20'000 * TimeManager::SecondsInDay;

class GameClock : public KitTest {
protected:
    GameClock() {
        Note<EverySecondSignal>("second ");
        Note<OnMidnightSignal>("midnight ");
        Note<OnLocalMidnightSignal>("local ");
        Note<OnMinutePassedSignal>("minute ");
        Note<OnServerTimeUpdatedSignal>("corrected ");
        subscriptions += signals.On<GameEventSignal>([this](auto& event) { _heard += event.Eventname + ' '; });
        // Created after the listeners are subscribed, so anything fired during construction would
        // be recorded too.
        time.emplace();
    }

    template <class Signal>
    void Note(std::string word) {
        // The word is captured by value because the listener outlives this call.
        subscriptions += signals.On<Signal>([this, word] { _heard += word; });
    }

    /// What was fired since the last call.
    std::string Heard() { return std::exchange(_heard, ""); }

    void SetServerTime(int seconds) {
        signals.Fire(UpdateServerTimeSignal{seconds});
        // Throws away what the correction itself caused, so a test hears only what follows.
        Heard();
    }

    Subscriptions subscriptions;
    std::optional<TimeManager> time;

private:
    std::string _heard;
};

TEST_F(GameClock, StartsSilentlyAtTheDevicesTime) {
    EXPECT_EQ(time->CurrentDateTime(), clock.UtcNow());
    Pass(0.9);
    EXPECT_EQ(Heard(), "");
    Pass(0.1);
    EXPECT_EQ(Heard(), "second ");
}

TEST_F(GameClock, LosesNoTimeToUnevenFrames) {
    SetServerTime(Midnight);
    // 1001 * 0.3 is 300.3 seconds. The extra frame keeps the sum clear of 300, where rounding
    // could cost the last second.
    Step(1001, 0.3);
    EXPECT_EQ(time->CurrentTime(), Midnight + 300);
}

TEST_F(GameClock, CatchesUpAfterASuspensionAndTellsOfWhatWasDueOnce) {
    SetServerTime(Midnight - 100);
    // The 50 hours cross three midnights and thousands of seconds, yet each kind of signal comes
    // once, after the clock has caught up.
    clock.Skip(50h);
    Step();
    EXPECT_EQ(time->CurrentTime(), Midnight - 100 + 50 * 3600);
    EXPECT_EQ(Heard(), "second midnight local minute minute_passed ");
}

TEST_F(GameClock, FollowsTheTimeScaleButNotTheDevicesClock) {
    SetServerTime(Midnight);
    // Setting the device's clock moves nothing; only the scaled frames count: 5 * 0.5 * 4 = 10
    // seconds.
    clock.Set(clock.UtcNow() + 24h);
    loop.SetTimeScale(4);
    Step(5, 0.5);
    EXPECT_EQ(time->CurrentTime(), Midnight + 10);
}

TEST_F(GameClock, JumpsToTheServersTimeAndTellsOfASkippedMidnightOnce) {
    SetServerTime(Midnight - 5);
    // A server time equal to the clock's own is no correction and stays silent.
    signals.Fire(UpdateServerTimeSignal{Midnight - 5});
    EXPECT_EQ(Heard(), "");
    signals.Fire(UpdateServerTimeSignal{Midnight + 5});
    Pass(1);
    // The correction tells of the midnight it jumped over but not of the minute. The "second"
    // comes from the ordinary second after it.
    EXPECT_EQ(Heard(), "corrected midnight local second ");
    EXPECT_EQ(time->CurrentTime(), Midnight + 6);
    // Going back over midnight is a correction only, so the day is not announced again.
    signals.Fire(UpdateServerTimeSignal{Midnight - 3600});
    EXPECT_EQ(Heard(), "corrected ");
}

TEST_F(GameClock, TellsEveryoneThoughAReceiverFails) {
    // Stands between two recording listeners; hearing "again" proves that its exception does not
    // end the round.
    subscriptions += signals.On<EverySecondSignal>([] { throw std::runtime_error("deaf"); });
    Note<EverySecondSignal>("again ");
    SetServerTime(Midnight - 1);
    Pass(1);
    EXPECT_EQ(Heard(), "second again midnight local minute minute_passed ");
    EXPECT_THAT(log.Errors(), HasSubstr("deaf"));
    // The exact second of midnight belongs to the new day, so it is the previous midnight and the
    // next one is a full day away.
    EXPECT_EQ(time->PrevMidnight(), Midnight);
    EXPECT_EQ(time->NextMidnight(), Midnight + 86400);
}

TEST_F(GameClock, KeepsLocalTimeInWholeHours) {
    // The offset of -3.5 hours is cut to -3, so three hours after midnight in UTC is local
    // midnight, and only the local signal is due.
    clock.SetBaseUtcOffset(-210min);
    SetServerTime(Midnight + 3 * 3600 - 1);
    EXPECT_EQ(time->LocalTime(), Midnight - 1);
    EXPECT_EQ(time->LocalNextMidnight(), Midnight);
    Pass(1);
    EXPECT_EQ(Heard(), "second local minute minute_passed ");
}

TEST_F(GameClock, SurvivesAServerAtEitherEndOfTime) {
    SetServerTime(-5);
    EXPECT_EQ(time->CurrentTime(), 0);
    clock.SetBaseUtcOffset(5h);
    // Both the next two seconds and the offset of five hours would carry values past the range of
    // int. A wrapped sum would put the next midnight before the current time.
    SetServerTime(std::numeric_limits<int>::max());
    Pass(2);
    EXPECT_GE(time->NextMidnight(), time->CurrentTime());
    EXPECT_GE(time->LocalNextMidnight(), time->CurrentTime());
}

class Countdowns : public GameClock {
protected:
    Countdowns() { container.BindInstance(*time); }

    void Start(int secondsAgo, int duration) {
        timer = std::make_unique<Countdown>();
        // The start lies in the past by secondsAgo; a negative number puts it in the future.
        timer->Start(
            time->CurrentTime() - secondsAgo, duration, [this](int left) { told += Format("{0}s ", left); },
            [this](float progress) { told += Format("{0} ", progress); }, [this] { told += "done "; });
    }

    std::string Told() { return std::exchange(told, ""); }

    std::string told;
    std::unique_ptr<Countdown> timer;
};

TEST_F(Countdowns, ReportsEachSecondAndFinishesOnce) {
    Start(2, 4);
    Pass(5);
    // The first pair is reported by Start itself: 2 of 4 seconds are left, so progress is 0.5. The
    // fifth second adds nothing after the finish.
    EXPECT_EQ(Told(), "2s 0.5 1s 0.75 0s 1 done ");
    EXPECT_FALSE(timer->IsPlaying());
}

TEST_F(Countdowns, FinishesInsideItsStartWhenItsEndHasPassed) {
    // The last was saved on a day when the clock was wrong.
    for (const auto& [secondsAgo, duration] : {std::pair{10, 0}, {10, 5}, {-TimeManager::SecondsInDay, 5}}) {
        Start(secondsAgo, duration);
        // Subscribes after the finish was reported inside Start, so "late" must not appear.
        const Subscription late = timer->SubscribeToFinish([this] { told += "late "; });
        Pass(2);
        EXPECT_EQ(Told(), "0s 1 done ");
    }
}

TEST_F(Countdowns, RestartsAtTheNextSecondWhilePlayingAndAtOnceWhenStopped) {
    Start(0, 2);
    Told();
    // While playing, nothing is told until the next second, when 3 of the new 4 seconds are left:
    // "3s 0.25".
    timer->Restart(time->CurrentTime(), 4);
    EXPECT_EQ(Told(), "");
    Pass(1);
    timer->Stop();
    Pass(1);
    timer->UpdateDuration(8);
    Pass(1);
    EXPECT_EQ(Told(), "3s 0.25 6s 0.25 ");
    timer->Restart(time->CurrentTime(), 1);
    Pass(1);
    // "1s 0" can only come from Restart itself, as a second later nothing is left.
    EXPECT_EQ(Told(), "1s 0 0s 1 done ");
}

TEST_F(Countdowns, MayBeDestroyedOrShortenedByItsOwnCallback) {
    Start(0, 2);
    subscriptions += timer->SubscribeToTick([this](int left) {
        // The callback destroys the countdown that is calling it. The report has to stop there:
        // "1s " is not followed by its progress.
        if (left == 1) timer.reset();
    });
    Told();
    Pass(3);
    EXPECT_EQ(Told(), "1s ");

    Start(0, 10);
    subscriptions += timer->SubscribeToTick([this](int left) {
        // One second has passed, so a duration of 1 is over at once. The finish is reported from
        // within the tick, and the progress belonging to "9s" is dropped.
        if (left == 9) timer->UpdateDuration(1);
    });
    Told();
    Pass(3);
    EXPECT_EQ(Told(), "9s 0s 1 done ");
}

TEST_F(Countdowns, AQueueCatchesUpAfterAnAbsenceAndGoesOn) {
    Countdown craft;
    int finished = 0, seenByOnlooker = 0;
    // Subscribed before the first start and kept through the restarts, so it sees the same four
    // finishes as the callback.
    subscriptions += craft.SubscribeToFinish([&] { ++seenByOnlooker; });
    std::function<void(int)> startAt = [&](int start) {
        craft.Start(start, 10, [&, start] {
            ++finished;
            // Restarts the countdown from its own finish callback, at the time the last item ended
            // rather than now, so no time is lost between items.
            startAt(start + 10);
        });
    };

    startAt(time->CurrentTime() - 35);
    // Items ended 25, 15 and 5 seconds ago, all within this one call. The fourth began 5 seconds
    // ago and has 5 left.
    EXPECT_EQ(finished, 3);
    EXPECT_EQ(craft.TimeLeft(), 5);
    Pass(5);
    EXPECT_EQ(finished, 4);
    EXPECT_EQ(seenByOnlooker, 4);
    EXPECT_TRUE(craft.IsPlaying());
}

TEST_F(Countdowns, RunsToADate) {
    Countdown event;
    event.StartUntil(time->CurrentDateTime() + 2500ms);
    // The half second is dropped. A date whose seconds do not fit an int throws instead of
    // wrapping.
    EXPECT_EQ(event.TimeLeft(), 2);
    EXPECT_THROW(event.StartUntil(DateTime(2200, 1, 1)), std::overflow_error);
}

/// A key reads as itself, followed by its values.
struct EchoTexts : ITextSource {
    std::string Translate(std::string_view key, const std::vector<std::string>& values) const override {
        // Trimming removes the space left over when a key has no values.
        return std::string(Trim(Format("{0} {1}", key, Join(values, " "))));
    }
};

class DurationText : public KitTest {
protected:
    DurationText() {
        container.Bind<Translations>();
        container.Get<Translations>().Use(std::make_shared<EchoTexts>());
    }

    TimeConvertUtil texts;
};

TEST_F(DurationText, ReadsLikeAClock) {
    // Hours are not carried into days, so 90000 seconds read as 25 hours, and a negative duration
    // reads as zero.
    EXPECT_THAT((std::array{texts.SecondsToString(125), texts.SecondsToString(3725), texts.SecondsToString(90000),
                            texts.SecondsToString(-3)}),
                ElementsAre("02:05", "01:02:05", "25:00:00", "00:00"));
}

TEST_F(DurationText, NamesTheTwoLargestUnits) {
    constexpr int day = 86400;
    // The smaller unit is rounded up and carried: 3601 gives 1 hour 1 minute, while 7199 would be
    // 1 hour 60 minutes and so reads as 2 hours. A year is 365 days, and from five years on
    // another key is used.
    const std::pair<int, std::string> cases[] = {{-1, "seconds 0"},
                                                 {59, "seconds 59"},
                                                 {120, "minutes 2"},
                                                 {3599, "minutes_seconds 59 59"},
                                                 {3600, "hours 1"},
                                                 {3601, "hours_minutes 1 1"},
                                                 {7199, "hours 2"},
                                                 {day, "days 1"},
                                                 {90000, "days_hours 1 1"},
                                                 {365 * day, "years 1"},
                                                 {1824 * day, "years_days 4 364"},
                                                 {1825 * day, "years_multiple 5"},
                                                 {1826 * day, "years_days_multiple 5 1"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(texts.SecondsToStringLocalized(seconds), text);
    // The first flag keeps a smaller unit that is zero; the second makes hours the largest unit.
    EXPECT_EQ(texts.SecondsToStringLocalized(120, true), "minutes_seconds 2 0");
    EXPECT_EQ(texts.SecondsToStringLocalized(90000, false, true), "hours 25");
}

TEST_F(DurationText, FillsAPatternOrFallsBack) {
    // The largest unit in the pattern takes in what lies above it and the smallest is rounded up:
    // 90061 seconds are 25 hours, 1 minute and 1 second, hence "25:02".
    const std::tuple<std::string, int, std::string> cases[] = {
        {"{h}:{mm}", 90061, "25:02"}, {"{h}:{mm}", 3599, "1:00"}, {"{m}:{ss}", 3700, "61:40"}, {"{d}", 86401, "2"}};
    for (const auto& [pattern, seconds, text] : cases)
        EXPECT_EQ(texts.SecondsToStringByPattern(seconds, pattern), text);

    // One pattern has no placeholder, the others leave out a unit in between. Each falls back to
    // the localized text.
    for (const char* pattern : {"soon", "{h}:{ss}", "{d} {m}"}) {
        // Cleared in each round, so every pattern has to log an error of its own.
        log.Clear();
        EXPECT_EQ(texts.SecondsToStringByPattern(120, pattern), "minutes 2");
        EXPECT_THAT(log.Errors(), HasSubstr("локаль времени"));
    }
}

}  // namespace
}  // namespace Ombrel::Engine
