/*
 * Follows a reminder from the manager, which knows it by the number of its type, through the queue
 * to the device, which gets it when the game is paused. The first fixture uses a clock that the
 * tests move and a device that merely keeps what it is given. The desktop fixture puts a real
 * message bus in the place of that device. The last one works with the program that goes on after
 * the game has ended, and therefore with real time and processes. Game and program hand reminders
 * to each other in a file, whose bytes are checked on their own first.
 */
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <thread>

#include "assets/engine/cache/binary_parser.h"
#include "assets/engine/localisation/lockits_manager.h"
#include "balance/engine/messages/notifications_public_model.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/time_signals.h"
#include "kit/base/child_process.h"
#include "kit/device/app_events.h"
#include "platform/engine/reminders/desktop_notices.h"
#include "platform/engine/reminders/notification_type_helper.h"
#include "platform/engine/reminders/notifications_file.h"
#include "platform/engine/reminders/notifications_installer.h"
#include "platform/engine/reminders/notifications_manager.h"
#include "platform/game/reminders/mobile_notifications_adapter.h"
#include "platform/game/reminders/reminder_program.h"
#include "state/engine/player/base_player_model.h"
#include "support/state_test.h"
#include "support/temporary_folder.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;
using namespace std::string_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The night runs from 22:00 until just before 10:00. One second before 22:00 a time is kept as it
// is, and from 22:00 on it moves to the next day, here across the end of a month.
TEST(QuietHours, MoveTheNightToTenInTheMorning) {
    const std::pair<DateTime, DateTime> cases[] = {
        {{2027, 1, 4, 0}, {2027, 1, 4, 10}},
        {{2027, 1, 4, 9, 59, 59}, {2027, 1, 4, 10}},
        {{2027, 1, 4, 21, 59, 59}, {2027, 1, 4, 21, 59, 59}},
        {{2027, 1, 31, 22}, {2027, 2, 1, 10}},
    };
    for (const auto& [due, delivered] : cases) EXPECT_EQ(GetAppropriateDeliveryTime(due), delivered) << due.ToText();
}

// The literal is split after \x08 because the d and e of "delivery" are hexadecimal digits and
// would be read as part of that escape. The suffix s keeps the zero bytes, at which a plain
// literal would end.
const std::string Texts =
    "\x02Hi\0\0\x08"
    "delivery"s;
const std::string UserData = R"("{"UnitId":null,"UnitInstanceId":3})";  // the quotation mark is the length, 34
const std::string BadgeAndTime =
    "\x01\0\0\0\0"
    "\0\x50\xa2\xad\xed\x5c\xdf\x08"s;
const std::string CountAndId =
    "\x01\0\0\0"
    "\x01\xe3\x22\x02\0"s;
// Version 3 puts the system id, here 17, between the id and the texts. Version 2 lacks that id,
// and version 1 lacks the user data too, which is how the test below puts them together from the
// same pieces.
const std::string KnownFile = "\x03" + CountAndId + "\x11\0\0\0"s + Texts + UserData + BadgeAndTime;

TEST(NotificationsFile, HasItsExactBytesAndReadsOlderVersions) {
    GameNotification record;
    record.Id = 140003;
    record.Title = "Hi";
    record.Group = "delivery";
    record.BadgeNumber = 0;
    record.DeliveryTime = DateTime(2026, 12, 18, 10);
    EXPECT_EQ(NotificationsFile::Deserialize("\x01" + CountAndId + Texts + BadgeAndTime), std::vector{record});

    record.UserInfo = Value::Map{{"UnitId", nullptr}, {"UnitInstanceId", 3}};
    EXPECT_EQ(NotificationsFile::Deserialize("\x02" + CountAndId + Texts + UserData + BadgeAndTime),
              std::vector{record});

    record.SystemId = 17;
    // 1 byte of version, 9 of count and id, 4 of system id, 14 of texts, 35 of user data and 13 of
    // badge and time.
    EXPECT_EQ(KnownFile.size(), 76u);
    EXPECT_EQ(NotificationsFile::Serialize(std::vector{record}), KnownFile);
    EXPECT_EQ(NotificationsFile::Deserialize(KnownFile), std::vector{record});

    // A text of this length needs more than one byte for its length, so it goes through the longer
    // form of that number.
    record.Body = std::string(20'000, 'x');
    EXPECT_EQ(NotificationsFile::Deserialize(NotificationsFile::Serialize(std::vector{record})), std::vector{record});
}

TEST(NotificationsFile, IsRefusedWhenDamaged) {
    for (std::size_t size = 0; size < KnownFile.size(); ++size)
        EXPECT_FALSE(NotificationsFile::Deserialize(KnownFile.substr(0, size))) << size;
    // As signed numbers these counts are -1 and 2,147,483,647. Both have to be refused, though no
    // record follows that could be read wrongly.
    EXPECT_FALSE(NotificationsFile::Deserialize("\x03\xff\xff\xff\xff"));
    EXPECT_FALSE(NotificationsFile::Deserialize("\x03\xff\xff\xff\x7f"));
    // The new word is as long as the old one, so every length in the file still fits and the user
    // data alone are malformed.
    EXPECT_FALSE(NotificationsFile::Deserialize(ReplaceAll(KnownFile, "null", "nuts")));
}

/// Keeps what it is given, as a phone does.
struct TestDevice : IGameNotificationsPlatform {
    void Initialize() override {}
    GameNotification CreateNotification() const override { return {}; }
    // The ids go up from 1 and are not used again after a cancellation. Held is sorted by them, so
    // it lists the reminders in the order in which they were handed over.
    int ScheduleNotification(GameNotification& notification) override {
        notification.Scheduled = true;
        Held[++LastId] = notification;
        return LastId;
    }
    void CancelNotification(int systemId) override { Held.erase(systemId); }
    void CancelAllScheduledNotifications() override { Held.clear(); }
    void DismissNotification(int) override {}
    void DismissAllDisplayedNotifications() override {}
    std::optional<GameNotification> GetLastNotification() const override { return {}; }

    std::map<int, GameNotification> Held;
    int LastId = 0;
};

/// Asks the player back after each leaving.
struct ComebackNotifier : INotificationNotifiers {
    std::string_view NotificationType() const override { return "comeback"; }
    // Without this, each pause would add one more reminder to those of the pauses before.
    void OnAppUnpause() override { Manager->CancelNotifications(NotificationType()); }
    // The zero is added to the delay that the type has in the fixture's scheme, 3600 seconds, so
    // the reminder comes an hour after the pause.
    void OnAppPause() override { Manager->ScheduleNotification(4, 0s); }

    Inject<NotificationsManager> Manager;
};

/// It is noon.
class Reminders : public StateTest {
protected:
    // These are the keys of the scheme below. A build gets 60 seconds on top of the time that a
    // test asks for, so 5h at noon means 17:01.
    static constexpr int Build = 1, Retention = 5, Delivery = 12, Field = 17;

    Reminders() {
        container.Bind<LockitsManager>();
        container.Bind<BinaryParser>();
        container.Bind<NotificationsPublicModel>();
        Get<NotificationsPublicModel>().Update(std::make_shared<NotificationsPublicScheme>(
            ParseJson<NotificationsPublicScheme>(
                R"({"1": {"type": "build", "delay": 60}, "12": {"type": "delivery"}, "17": {"type": "field"},
                "4": {"type": "comeback", "delay": 3600}, "5": {"type": "day_retention", "delay": 86400}})")
                .value()));
        StartNewPlayer();
    }

    void Start(NotificationsSettings settings = {OperatingMode::QueueClearAndReschedule}) {
        // A derived fixture may have bound a device of its own already, and that one is kept. The
        // binding has to exist before the manager is initialised.
        if (!container.Has<IGameNotificationsPlatform>())
            container.BindInstance(phone).As<IGameNotificationsPlatform>();
        NotificationsInstaller::InstallBindings(container, settings);
        Await(Manager().InitializeAsync());
    }

    NotificationsManager& Manager() { return Get<NotificationsManager>(); }
    NotificationsPlatformAdapter& Queue() { return Get<NotificationsPlatformAdapter>(); }
    void SetPaused(bool isPaused) { signals.Fire(OnApplicationPauseSignal{isPaused}); }

    /// "build 14:01:00"
    std::vector<std::string> OnPhone() const {
        std::vector<std::string> held;
        // The text of the time begins with a date of ten characters. Cutting these off leaves the
        // space and the time, which then follow the group.
        for (const auto& [id, reminder] : phone.Held)
            held.push_back(reminder.Group + LocalTimeText(*reminder.DeliveryTime).substr(10));
        return held;
    }

    TestDevice phone;
};

TEST_F(Reminders, GoByTheLocalClockAndTheDelayOfTheirType) {
    clock.SetBaseUtcOffset(2h);
    Start({OperatingMode::NoQueue});
    // The local clock shows 14:00. 30 seconds and the type's 60 make 14:01:30, while the retention
    // reminder comes after its 100 seconds without the day in its scheme. The delivery would fall
    // on 23:00 and moves to ten in the morning. The second build is switched off by then.
    Manager().ScheduleNotification(Build, 30s, {.Data = NotificationData{std::nullopt, 7}});
    Manager().ScheduleNotification(Retention, 100s);
    Manager().ScheduleNotification(Delivery, 9h);
    Get<BasePlayerModel>().SetDisabledNotifications({"build"});
    Manager().ScheduleNotification(Build, 1h);
    Manager().ScheduleNotification(99, 1h);

    EXPECT_THAT(OnPhone(), ElementsAre("build 14:01:30", "day_retention 14:01:40", "delivery 10:00:00"));
    EXPECT_EQ(ToJson(phone.Held[1].UserInfo), R"({"UnitId":null,"UnitInstanceId":7})");
    EXPECT_TRUE(phone.Held[2].UserInfo.IsNull());
    EXPECT_EQ(log.Problems(), "Notification not found. Id 99\n");
}

TEST_F(Reminders, WithAUniqueIdAreCancelledByThatAlone) {
    Start({OperatingMode::NoQueue});
    Manager().ScheduleNotification(Delivery, 1h);
    Manager().ScheduleNotification(Delivery, 2h, {.UniqueId = 120003});
    // Cancelling by type passes over the reminder that was given an id of its own, though it is a
    // delivery too.
    Manager().CancelNotifications("delivery");
    EXPECT_THAT(OnPhone(), ElementsAre("delivery 14:00:00"));
    Manager().CancelNotification(120003);
    EXPECT_THAT(OnPhone(), IsEmpty());
}

TEST_F(Reminders, OfMechanicsAreOneEachTheEarliestAndFollowEachOtherButNeverComeEarly) {
    Start();
    // The builds are due at 17:01, 12:11 and 20:01, and the delivery at 12:11. One build goes to
    // the phone, the earliest, and as the delivery has its minute it follows at 12:12.
    Manager().ScheduleNotification(Build, 5h);
    Manager().ScheduleNotification(Build, 10min);
    Manager().ScheduleNotification(Build, 8h);
    Manager().ScheduleNotification(Delivery, 11min);
    EXPECT_THAT(OnPhone(), IsEmpty());
    SetPaused(true);
    EXPECT_THAT(OnPhone(), ElementsAre("delivery 12:11:00", "build 12:12:00"));

    // The other sites have not been forgotten.
    for (const char* next : {"build 17:01:00", "build 20:01:00"}) {
        // At 16:00 the next build still ahead is that of 17:01, and at 20:00 that of 20:01. They
        // had stayed in the queue all the time.
        clock.Skip(4h);
        SetPaused(false);
        SetPaused(true);
        EXPECT_THAT(OnPhone(), ElementsAre(next));
    }
}

TEST_F(Reminders, OfTheNightFillTheMorningAndThoseOfTheDayPassBetweenThem) {
    // The interval is in seconds: reminders that are moved out of the night follow each other by
    // half an hour in the morning, not by the minute that is kept during the day.
    Start({.OperatingMode = OperatingMode::QueueClearAndReschedule, .MorningInterval = 1800});
    const struct {
        TimeSpan Build, Delivery, Field;
        std::vector<std::string> Expected;
    } cases[] = {
        {1h, 1h, 2h, {"delivery 13:00:00", "build 13:01:00", "field 14:00:00"}},
        {12h, 15h, 16h, {"delivery 10:00:00", "build 10:30:00", "field 11:00:00"}},
        {12h, 15h, 22h + 10min, {"delivery 10:00:00", "field 10:10:00", "build 10:30:00"}},
        {12h, 15h, 22h + 30min, {"delivery 10:00:00", "build 10:30:00", "field 10:31:00"}},
        // One that the others keep waiting until the night takes its turn in the morning.
        {12h, 10h - 1s, 10h - 1s, {"delivery 21:59:59", "build 10:00:00", "field 10:30:00"}},
    };
    for (const auto& [build, delivery, field, expected] : cases) {
        // The minute taken off makes up for the 60 seconds of the build type, so that the table
        // can give the times from noon as they are. 22h + 10min is 10:10, which fits between 10:00
        // and 10:30, but 10:30 itself is taken and becomes 10:31.
        Manager().ScheduleNotification(Build, build - 1min);
        Manager().ScheduleNotification(Delivery, delivery);
        Manager().ScheduleNotification(Field, field);
        // Whoever looks in meanwhile changes nothing.
        for (int pause = 0; pause < 2; ++pause) {
            SetPaused(true);
            EXPECT_EQ(OnPhone(), expected);
            SetPaused(false);
        }
        // The clock stands still throughout, so what was left in the queue would mix with the next
        // case.
        Queue().CancelAllNotifications();
    }
}

TEST_F(Reminders, OfTheNightAreNoNewsToAPlayerWhoWasThereMeanwhile) {
    Start();
    // The truck is due at four and the building at 8:01. Both move to the morning, but the queue
    // remembers the hours at which they were really due.
    Manager().ScheduleNotification(Delivery, 16h);
    Manager().ScheduleNotification(Build, 20h, {.Data = NotificationData{std::nullopt, 7}});
    SetPaused(true);
    EXPECT_THAT(OnPhone(), ElementsAre("delivery 10:00:00", "build 10:01:00"));

    // At five, when the truck is back; and from eight o'clock on.
    clock.Skip(17h);
    SetPaused(false);
    SetPaused(true);
    EXPECT_THAT(OnPhone(), ElementsAre("build 10:01:00"));
    SetPaused(false);
    clock.Skip(3h + 2min);
    // It is 8:02, one minute after the building was finished in front of the player. The reminder
    // goes although its delivery was set for 10:01.
    signals.Fire<EverySecondSignal>();
    EXPECT_THAT(Queue().PendingNotifications(), IsEmpty());
}

TEST_F(Reminders, OfOtherTypesAreThinnedOutInTheOrderOfTheirTimes) {
    Start({OperatingMode::QueueClearAndReschedule, true});
    // Due at 12:11, 12:10, 12:10:30 and 12:00:01. The one that is half a minute behind that of
    // 12:10 is left out, and so is the one due after a second.
    for (const auto delay : {660s, 600s, 630s, 1s}) Manager().ScheduleNotification(Retention, delay);
    SetPaused(true);
    EXPECT_THAT(OnPhone(), ElementsAre("day_retention 12:10:00", "day_retention 12:11:00"));
    EXPECT_EQ(phone.Held[1].BadgeNumber, 1);

    SetPaused(false);
    ASSERT_EQ(Queue().PendingNotifications().size(), 2u);
    // The number belongs to the copy on the phone. Back in the queue the reminder has none, so the
    // next pause can count afresh.
    EXPECT_FALSE(Queue().PendingNotifications()[0].Notification.BadgeNumber);

    // At 12:10:30 the first of the two is past, and the one of 12:11 is left.
    clock.Skip(630s);
    signals.Fire<EverySecondSignal>();
    EXPECT_EQ(Queue().PendingNotifications().size(), 1u);
}

struct RemindersInMode : Reminders, testing::WithParamInterface<OperatingMode> {};

TEST_P(RemindersInMode, DoNotPileUpOverManyPauses) {
    container.Bind<ComebackNotifier>().As<INotificationNotifiers>();
    Start({GetParam()});
    Manager().ScheduleNotification(Delivery, 5h);
    // Two absences of ten minutes bring the clock to 12:20. The third pause must leave one
    // comeback, an hour later, and the one delivery, and not a copy from each pause.
    for (int pause = 0; pause < 2; ++pause) {
        SetPaused(true);
        clock.Skip(10min);
        SetPaused(false);
    }
    SetPaused(true);
    EXPECT_THAT(OnPhone(), ElementsAre("comeback 13:20:00", "delivery 17:00:00"));
}
INSTANTIATE_TEST_SUITE_P(Queued, RemindersInMode,
                         testing::Values(OperatingMode::Queue, OperatingMode::QueueClearAndReschedule));

TEST_F(Reminders, StartEmptyFromADamagedFile) {
    // 30 of the 76 bytes, written before Start, since the file is read when the manager is
    // initialised. The error is logged and the game goes on with an empty queue.
    ASSERT_TRUE(files.Write(folder / NotificationsFile::Name, KnownFile.substr(0, 30)));
    Start();
    EXPECT_THAT(Queue().PendingNotifications(), IsEmpty());
    EXPECT_THAT(log.Errors(), HasSubstr("ends early"));
}

/// A desktop of the test's own: a bus, and on demand a notification service.
class Desktop {
public:
    explicit Desktop(const Path& folder)
        : _bus({"dbus-daemon", Configure(folder / "bus.conf"), "--nofork", "--print-address"}),
          Address(_bus.ReadLine().value()) {}

    std::unique_ptr<ChildProcess> StartService() const {
        // The option -B keeps Python from writing compiled files beside the script. The line
        // "ready" is waited for, so that no reminder is sent before there is somebody to take it.
        const Path script = ContentFolder() / "../../tests/platform/notification_service.py";
        auto service = std::make_unique<ChildProcess>(
            std::vector<std::string>{"/usr/bin/python3", "-B", script.string(), Address});
        EXPECT_EQ(service->ReadLine(), "ready");
        return service;
    }

    /// As the end of a session does.
    void Close() { _bus.Kill(); }

private:
    // Static, because it runs while _bus is still being made. The policy lets each client own
    // names, send and receive, without which no service could take its name on this bus.
    static std::string Configure(const Path& file) {
        EXPECT_TRUE(Files().Write(file, R"(<busconfig><listen>unix:tmpdir=/tmp</listen><policy context="default">
            <allow own="*"/><allow send_destination="*"/><allow receive_sender="*"/></policy></busconfig>)"));
        return "--config-file=" + file.string();
    }

    // Declared above Address, which is read from the first line that this process prints. In the
    // other order it would be read from a process that does not exist yet.
    ChildProcess _bus;

public:
    const std::string Address;
};

/// With the real device side.
class RemindersOnTheDesktop : public Reminders {
protected:
    RemindersOnTheDesktop() {
        // These bindings precede Start, which therefore finds a device and does not bind the
        // phone.
        container.BindInstance(app);
        container.Bind<DesktopNotices>(desktop.Address);
        container.Bind<MobileNotificationsAdapter>().As<IGameNotificationsPlatform>();
        Start();
    }

    // Goes straight to the queue, past the manager and the delays of its types, so the reminder is
    // due exactly one hour after the call.
    void LeaveWithReminder(std::string title, std::string body) {
        GameNotification reminder = Queue().CreateNotification();
        reminder.Title = std::move(title);
        reminder.Body = std::move(body);
        reminder.Group = "build";
        reminder.DeliveryTime = clock.LocalNow() + 1h;
        Queue().ScheduleNotification(reminder);
        SetPaused(true);
    }

    void StayAway(TimeSpan span) {
        clock.Skip(span);
        app.StillPaused.Fire();
    }

    AppEvents app;
    Desktop desktop{folder.Root()};
};

TEST_F(RemindersOnTheDesktop, ReachItsServiceWhenDueAndAClickIsReported) {
    const auto service = desktop.StartService();
    const auto& events = Heard<AnalyticsCustomEventSignal>();

    // The body is text to the game and markup to the service. The special characters arrive
    // escaped, and the byte that is not valid UTF-8 as U+FFFD.
    LeaveWithReminder("Built", "Tom & <b>\xff");
    StayAway(59min);
    EXPECT_THAT(events, IsEmpty());
    StayAway(1min);
    ASSERT_EQ(events.size(), 1u) << log.All();
    EXPECT_EQ(service->ReadLine(), "notify|Tuppet|Built|Tom &amp; &lt;b&gt;\uFFFD|x-tuppet.build");
    EXPECT_EQ(events[0].GetAll().At("DeliveryTime"), EventValue("2027-01-04 13:00:00"));

    SetPaused(false);
    EXPECT_EQ(service->ReadLine(), "close 1");

    LeaveWithReminder("Please click", "");
    StayAway(1h);
    SetPaused(false);
    signals.Fire<EverySecondSignal>();
    EXPECT_EQ(events.back().EventName, "Transitio_by_notification");
}

TEST_F(RemindersOnTheDesktop, AreLeftToTheProgramWhereTheyStandWhenTheGameEnds) {
    const auto service = desktop.StartService();
    LeaveWithReminder("Built", "");
    StayAway(1h);
    // Takes the line about the shown reminder away, so that the next one read is that of the
    // closing.
    service->ReadLine();
    app.AnnounceQuit();
    EXPECT_EQ(service->ReadLine(), "close 1");
    const auto left = NotificationsFile::Load(files, folder / NotificationsFile::Name);
    ASSERT_FALSE(left.empty());
    EXPECT_EQ(left.back().Title, "Built");
    // A reminder that has been on the desktop is left without a time. The program reads this as
    // one to show at once and not as one to wait for.
    EXPECT_EQ(left.back().DeliveryTime, std::nullopt);
}

TEST_F(RemindersOnTheDesktop, AreOnlyLoggedWithoutAService) {
    LeaveWithReminder("Built", "The bakery is ready");
    StayAway(1h);
    EXPECT_THAT(log.All(), HasSubstr("Reminder: Built: The bakery is ready\nThe desktop did not show it"));
    EXPECT_EQ(log.Problems(), "");
}

/// The program that is left behind, by the device's real clock.
class RemindersOfAClosedGame : public testing::Test {
protected:
    // The program is started from this process and inherits the address, so it has to be set
    // before Leave.
    RemindersOfAClosedGame() { setenv("DBUS_SESSION_BUS_ADDRESS", desktop.Address.c_str(), 1); }
    ~RemindersOfAClosedGame() {
        // Runs before the members are destroyed, so the program ends while its folder and the bus
        // are still there.
        ReminderProgram::End(player);
        unsetenv("DBUS_SESSION_BUS_ADDRESS");
    }

    /// One without a delay stands on the desktop already.
    void Leave(std::initializer_list<std::pair<std::string, std::optional<TimeSpan>>> reminders) {
        std::vector<GameNotification> saved;
        for (const auto& [title, delay] : reminders) {
            GameNotification& reminder = saved.emplace_back();
            reminder.Title = title;
            reminder.Group = "build";
            // The program gets the same Lead, which moves its clock as far ahead as these times.
            // What remains is the plain delay from now.
            if (delay) reminder.DeliveryTime = SystemClock().LocalNow() + Lead + *delay;
        }
        EXPECT_TRUE(Files().Write(player / NotificationsFile::Name, NotificationsFile::Serialize(saved)));
        LeaveAgain();
    }
    // In the place of the game a command is started that makes the file "started", by which a test
    // sees that it ran.
    void LeaveAgain() { ReminderProgram::Leave({player, Lead, {"/usr/bin/touch", (player / "started").string()}}); }

    // The running program holds a lock on this file. If the lock can be taken here at once, nobody
    // has it, and closing the file gives it back. A file that cannot be opened counts as a running
    // program.
    static bool IsRunning(const Path& player) {
        const int lock = open((player / ReminderProgram::LockName).c_str(), O_RDONLY);
        const bool isFree = lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) == 0;
        close(lock);
        return !isFree;
    }
    static bool Soon(FunctionRef<bool()> condition) {
        // Waits up to 3000 times 10 ms, which is 30 seconds, and returns as soon as the condition
        // holds.
        for (int tries = 0; tries < 3000 && !condition(); ++tries) std::this_thread::sleep_for(10ms);
        return condition();
    }
    static bool EndsSoon(const Path& player) {
        return Soon([&] { return !IsRunning(player); });
    }

    static constexpr TimeSpan Lead = 3h;
    /// The program passes over what is due before it runs, and a busy machine starts it late.
    static constexpr TimeSpan InAMoment = 5s;
    TemporaryFolder folder;
    const Path player = folder / "player";
    Desktop desktop{folder.Root()};
};

TEST_F(RemindersOfAClosedGame, ComeInTimeFromOneProgramAndLeaveWithTheNextStart) {
    const auto service = desktop.StartService();
    Leave({{"Missed", -1s}, {"Baked", InAMoment}, {"Much later", 9h}});
    // Must not bring a second program beside the first. A second notice for "Baked" would come
    // between the two lines that are read below.
    LeaveAgain();
    EXPECT_EQ(service->ReadLine(), "notify|Tuppet|Baked||x-tuppet.build");
    EXPECT_TRUE(IsRunning(player));

    ReminderProgram::End(player);
    EXPECT_FALSE(IsRunning(player));
    EXPECT_EQ(service->ReadLine(), "close 1");
}

TEST_F(RemindersOfAClosedGame, StartTheGameWhenClicked) {
    const auto service = desktop.StartService();
    // The reminder in nine hours would keep the program alive. That it ends nevertheless is due to
    // the click, which starts the game and is left for it in a file.
    Leave({{"Please click", std::nullopt}, {"Much later", 9h}});
    EXPECT_TRUE(Soon([this] { return Files().Exists(player / "started"); }));
    EXPECT_EQ(NotificationsFile::Load(Files(), player / NotificationsFile::ClickedName).at(0).Title, "Please click");
    EXPECT_TRUE(EndsSoon(player));
}

TEST_F(RemindersOfAClosedGame, NeedAReminderAFolderAndADesktop) {
    Leave({{"Missed", -1s}});
    EXPECT_TRUE(EndsSoon(player));

    const auto service = desktop.StartService();
    Leave({{"Of a town that is gone", InAMoment}});
    // The lock file moves along with the folder, so the end of the program is looked for at the
    // new place. The next line that the service prints is "Shown", which proves that the reminder
    // of the old folder did not appear.
    std::filesystem::rename(player, folder / "gone");
    EXPECT_TRUE(EndsSoon(folder / "gone"));
    Leave({{"Shown", InAMoment}, {"Much later", 9h}});
    EXPECT_EQ(service->ReadLine(), "notify|Tuppet|Shown||x-tuppet.build");

    // One reminder is still nine hours away, but without the bus nothing could show it, and the
    // program has to give up.
    desktop.Close();
    EXPECT_TRUE(EndsSoon(player));
}

}  // namespace
}  // namespace Ombrel::Tuppet
