/*
 * Checks which reminders wait to be delivered after things happen in a running game. The notifiers
 * are called directly or through a model's signal, and their reminders are read back from the
 * platform adapter. Each is reduced to its id and the minutes left, which shows both when it is
 * due and whether it was replaced or withdrawn.
 */
#include "buildings/game/reminders/game_notifiers.h"
#include "kit/base/clock.h"
#include "platform/engine/reminders/notifications_platform_adapter.h"
#include "state/engine/friends/friends_private_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

class Notifiers : public GameTest {
protected:
    void SetUp() override { StartGame(); }

    /// The ids of a type, each with the minutes until it is due.
    std::vector<std::pair<int, int>> Queued(std::string_view type) {
        std::vector<std::pair<int, int>> queued;
        for (const auto& [reminder, reschedule] : Get<NotificationsPlatformAdapter>().PendingNotifications()) {
            // The delivery time is read before the type is compared, so every pending reminder
            // needs one, whatever its group.
            const double seconds = TotalSeconds(*reminder.DeliveryTime - Get<Clock>().LocalNow());
            // Rounding to whole minutes hides the few seconds that pass while the game runs its
            // frames.
            if (reminder.Group == type) queued.emplace_back(*reminder.Id, static_cast<int>(std::lround(seconds / 60)));
        }
        return queued;
    }
};

// Units have reminders of their own, and speeding up unit 1 withdraws its reminder alone. Reminder
// 12 is due with the later unit, at 900 s or 15 minutes, and stays after the speed-up.
TEST_F(Notifiers, KeepOneReminderForEachVehicleAndUnit) {
    auto& depot = Get<DeliveryNotificationNotifiers>();
    depot.SendActor(7, 0, 600, 600);
    depot.SendActor(7, 1, 900, 900);
    EXPECT_THAT(Queued("delivery"), UnorderedElementsAre(Pair(140000, 10), Pair(140001, 15), Pair(12, 15)));
    depot.SpeedUpActor(1);
    EXPECT_THAT(Queued("delivery"), UnorderedElementsAre(Pair(140000, 10), Pair(12, 15)));

    // The two times differ here to show which one counts: the reminder is due after 300 s, or 5
    // minutes, and not after 900 s.
    Get<PortNotificationNotifiers>().SendActor(8, 2, 300, 900);
    EXPECT_THAT(Queued("port"), ElementsAre(Pair(280002, 5)));

    // The ids are a base for the type plus the first argument, 20000 + 9 and 30000 + 7. Number 7
    // is used for both types, so completing its crafting must leave its feed reminder alone.
    auto& crafting = Get<CraftingNotificationNotifiers>();
    crafting.StartCrafting(7, "ut:ttl:c_bakery", 120);
    crafting.StartCrafting(9, "ut:ttl:c_bakery", 180);
    Get<FeedNotificationNotifiers>().StartCrafting(7, "ut:ttl:p_coop", 60);
    crafting.CompleteCrafting(7);
    EXPECT_THAT(Queued("crafting"), ElementsAre(Pair(20009, 3)));
    EXPECT_THAT(Queued("feed"), ElementsAre(Pair(30007, 1)));

    // With no requests in the list the signal queues nothing. One request makes the reminder due
    // at once, in 0 minutes.
    Get<FriendsPrivateModel>().OnHelpListChanged.Fire();
    EXPECT_THAT(Queued("friends"), ElementsAre());
    Get<FriendsPrivateModel>().OwnHelpRequests().push_back({.SendingUserId = 7});
    Get<FriendsPrivateModel>().OnHelpListChanged.Fire();
    EXPECT_THAT(Queued("friends"), ElementsAre(Pair(31, 0)));
}

// Retention is counted from the player's start, so a pause after 2 hours leaves 22 of the first
// 24. The comeback reminder is counted from the pause itself and gets its full 48 hours.
TEST_F(Notifiers, CountTheFirstDaysFromThePlayersStart) {
    auto& retention = Get<RetentionNotificationNotifiers>();
    Skip(2h);
    RunFrames(2);
    retention.OnAppPause();
    Get<ComebackNotificationNotifiers>().OnAppPause();
    EXPECT_THAT(Queued("retention"), ElementsAre(Pair(5, 22 * 60)));
    EXPECT_THAT(Queued("comeback"), ElementsAre(Pair(4, 48 * 60)));

    retention.OnAppUnpause();
    // Now 26 hours have passed since the start, so the first day is over. The next pause must
    // queue no retention reminder, and the earlier one must be gone.
    Skip(24h);
    RunFrames(2);
    retention.OnAppPause();
    EXPECT_THAT(Queued("retention"), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
