// Adverts, the store, downloads, reminders and analytics: using them where no feature does, and making them fail.
#include "app/game_home.h"
#include "assets/engine/loading/content_downloads.h"
#include "balance/engine/features/content_config_model.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "kit/base/records/json.h"
#include "kit/device/device_info.h"
#include "platform/engine/analytics/analytics_journal.h"
#include "platform/engine/downloads/content_loading_manager.h"
#include "platform/engine/reminders/notifications_file.h"
#include "platform/engine/reminders/notifications_manager.h"
#include "platform/engine/reminders/notifications_platform_adapter.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "platform/game/ads/house_ads.h"
#include "platform/game/store/test_store.h"
#include "server/local_server.h"
#include "state/engine/offers/purchase_private_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

/// What these verbs keep for one run of the game.
struct ServiceUser {
    // One bridge serves both the verb and the condition `advert`, so the counters shown are those
    // of the adverts that the story has watched.
    MarketAdsBridge Market;
    // Stays `none` until a purchase fails, and BeginPurchase sets it back.
    std::string LastFailure = "none";
    // Declared after `LastFailure`, which it writes to: the text exists before the first signal
    // can come, and the subscription ends before the text goes. The handler holds `this`, so the
    // object must stay where it was made.
    Subscription Failures = Inject<SignalBus>()->On<PurchaseProcessFail>(
        [this](const PurchaseProcessFail& signal) { LastFailure = EnumText(signal.ErrorCode); });
    // Holds the loading that Withhold starts, which may go on after the verb has returned.
    TaskScope Tasks;
};

// Makes the ServiceUser at its first use and hands out the same one afterwards. Failures of
// purchases are heard only from then on, so a verb that may cause one has to call this first.
ServiceUser& UserOf(Story& story) {
    Container& container = story.Get<Container>();
    if (!container.Has<ServiceUser>()) container.Bind<ServiceUser>();
    return container.Get<ServiceUser>();
}

// Reads one word and looks it up; the known words serve both as the prompt and as the error. The
// result is a copy, because the callers build the map within the call and it is gone when their
// statement ends.
template <class T>
T Choose(Words& words, const OrderedMap<std::string, T>& choices) {
    const std::string names = "one of " + Join(choices.Keys(), ", ");
    const T* choice = choices.Find(words.Next(names));
    if (!choice) throw std::invalid_argument("write " + names);
    return *choice;
}

// ---- Adverts

void ShowAdvert(Story& story, Words&) {
    // The coins are paid by the callback, so an advert that does not get as far as calling it
    // brings nothing.
    UserOf(story).Market.ShowAd([&story](auto&) { story.Get<SignalBus>().Fire(RewardSignal("coins", 10, "Story")); });
    story.Game().Settle();
}
STORY_VERB("advert", ShowAdvert)

void TroubleAdverts(Story& story, Words& words) {
    using enum HouseAds::Trouble;
    // The type has to be written out, as nested braces give the compiler nothing to deduce `T`
    // from.
    story.Get<HouseAds>().SetTrouble(
        Choose<HouseAds::Trouble>(words, {{"work", None}, {"fail", ShowFails}, {"missing", NothingReady}}));
}
STORY_VERB("adverts", TroubleAdverts)

Finding IsAdvertOffered(Story& story, Words&) {
    const bool isOffered = UserOf(story).Market.CanShowAd();
    return {isOffered, Format("{0} is offered, with the counters {1}", isOffered ? "an advert" : "no advert",
                              ToJson(UserOf(story).Market.Save()))};
}
STORY_CONDITION("advert", IsAdvertOffered)

// ---- The store

void BeginPurchase(Story& story, Words& words) {
    // Forgets the failure of an earlier purchase. It also makes sure that somebody listens before
    // this one starts; otherwise a failure at the first purchase would go unheard.
    UserOf(story).LastFailure = "none";
    story.Get<IPurchaseManager>().Purchase(words.Next("a product"));
    story.Game().Settle();
}
STORY_VERB("purchase", BeginPurchase)

void TroubleStore(Story& story, Words& words) {
    words.Require("stalls");
    story.Get<TestStore>().StallAfterPayment();
}
STORY_VERB("store", TroubleStore)

Finding HasPurchaseFailed(Story& story, Words& words) {
    // After a purchase without a failure this is `none`, so a story can ask for `none` to check
    // that nothing was refused.
    const std::string& failure = UserOf(story).LastFailure;
    return {failure == words.Next("an error code"), "the failure of the last purchase is " + failure};
}
STORY_CONDITION("refusal", HasPurchaseFailed)

Finding CountsOpenPayments(Story& story, Words& words) {
    const std::size_t count = story.Get<TestStore>().OpenPayments().size();
    return {words.Compared().Holds(count), Format("the store keeps {0} payments", count)};
}
STORY_CONDITION("payments", CountsOpenPayments)

Finding CountsPurchases(Story& story, Words& words) {
    const auto record = story.Get<PurchasePrivateModel>().GetOffer(words.Next("a product"));
    // A product without a record counts as bought 0 times, so a story can also check that nothing
    // was booked.
    const int count = record ? record->BuyCount : 0;
    return {words.Compared().Holds(count), Format("it is booked {0} times", count)};
}
STORY_CONDITION("purchased", CountsPurchases)

// ---- Downloads

std::vector<std::string> FilesOf(const std::string& label) {
    // The file maps each label to names of files, which HasContent takes relative to the content
    // folder.
    const std::string json = Files().Read(ContentFolder() / "delivery" / "labels.json").value();
    return ParseJson<OrderedMap<std::string, std::vector<std::string>>>(json).value().At(label);
}

void Withhold(Story& story, Words& words) {
    const std::string label = words.Next("a label");
    // The order matters: the files are held back and the configuration names the label before the
    // loading starts, so the loader finds both in place.
    story.Get<ContentDownloads>().HoldBack(FilesOf(label));
    story.Get<ContentConfigModel>().Update(std::make_shared<ContentConfigScheme>(1, ConfigElement{1, 1, {label}}));
    // The scope keeps the task alive beyond this verb. The game then runs for one second, which
    // need not be enough for the loading to end; `content` checks the outcome.
    UserOf(story).Tasks.Start(story.Get<ContentLoadingManager>().NeedToLoad(1, words.Take("forced")));
    story.Game().RunSeconds(1);
}
STORY_VERB("withhold", Withhold)

void TroubleDownloads(Story& story, Words& words) {
    using Server::Fault;
    const auto fault =
        Choose<Fault>(words, {{"work", Fault::None}, {"cut", Fault::HalfAnswer}, {"garbled", Fault::Garbled}});
    // The fault is tied to paths below `/content/files/`, so the game's other requests are
    // answered as before. `work` sets the fault to none and thereby ends an earlier one.
    story.Get<GameHome>().OwnServer()->SetFaults({.Kind = fault, .PathPrefix = "/content/files/"});
}
STORY_VERB("downloads", TroubleDownloads)

Finding HasContent(Story& story, Words& words) {
    // Compares the whole content of each file, as the downloads locate it, with the one in the
    // content folder, and stops at the first that differs.
    for (const std::string& name : FilesOf(words.Next("a label")))
        if (Files().Read(story.Get<ContentDownloads>().Locate(name)) != Files().Read(ContentFolder() / name))
            return {false, name + " is missing or wrong"};
    return {true, "all its files are there"};
}
STORY_CONDITION("content", HasContent)

// ---- Reminders and analytics

void Remind(Story& story, Words& words) {
    const int id = words.Integer();
    words.Require("in");
    // Rounds to whole seconds, halves upwards: 2.5 becomes 3 and 0.4 becomes 0.
    story.Get<NotificationsManager>().ScheduleNotification(id, std::chrono::seconds(std::lround(words.Seconds())));
}
STORY_VERB("remind", Remind)

/// What a game that is closed has left to the program that reminds its player, each with the file that holds it.
std::vector<std::pair<GameNotification, Path>> LeftReminders(Story& story) {
    const std::string player = story.Game().options.Player;
    // The folder is `player` for a nameless player and `player-two` for one called `two`.
    // Comparing it below keeps out the reminders of other players under the same root.
    const Path own = player.empty() ? "player" : "player-" + player;
    std::vector<std::pair<GameNotification, Path>> left;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(story.Game().folder.Root()))
        if (entry.path().filename() == NotificationsFile::Name && entry.path().parent_path().filename() == own)
            for (const GameNotification& saved : NotificationsFile::Load(Files(), entry.path()))
                left.emplace_back(saved, entry.path());
    return left;
}

/// As that program does.
void HeedWhileClosed(Story& story, const std::string& type) {
    for (const auto& [saved, file] : LeftReminders(story))
        if (saved.Group == type)
            return void(Files().Write(file.parent_path() / NotificationsFile::ClickedName,
                                      NotificationsFile::Serialize({&saved, 1})));
    throw std::runtime_error("no reminder of that type was left");
}

// Plays the player's tap on a reminder. With the game running, the platform's signal is fired;
// with the game closed, only a file can carry the news, and HeedWhileClosed writes it.
void HeedReminder(Story& story, Words& words) {
    const std::string type = words.Next("a type of reminder");
    if (!story.Game().IsRunning()) return HeedWhileClosed(story, type);
    const auto& queue = story.Get<NotificationsPlatformAdapter>().PendingNotifications();
    const auto found = std::ranges::find(queue, type, [](const auto& entry) { return entry.Notification.Group; });
    if (found == queue.end()) throw std::runtime_error("no reminder of that type is queued");
    // A copy, since those who hear the signal may change the queue that `found` points into.
    const GameNotification clicked = found->Notification;
    story.Get<IGameNotificationsPlatform>().NotificationReceived.Fire(clicked);
    story.Game().Settle();
}
STORY_VERB("heed", HeedReminder)

Finding IsReminderQueued(Story& story, Words& words) {
    const std::string type = words.Next("a type of reminder");
    // Both `says` and `at` may be left out. The part is then empty, and any title contains it.
    const std::string part = words.Take("says") ? words.Next("a part of its title") : "";
    const std::string hour = words.Take("at") ? words.Next("a time of the day") : "";
    Finding finding{false, "the queue holds:"};
    const auto look = [&](const GameNotification& reminder) {
        const std::string time = reminder.DeliveryTime ? LocalTimeText(*reminder.DeliveryTime) : "";
        // The blank before the hour marks where it begins, so `9:00` does not match a reminder at
        // 19:00. A reminder without a delivery time has an empty text here, which contains no
        // blank and so does not match.
        finding.Holds |= reminder.Group == type && reminder.Title.contains(part) && time.contains(" " + hour);
        finding.Seen += Format(" {0} ({1}, {2})", reminder.Group, reminder.Title, time);
    };
    // A closed game has no queue to ask, so its saved files are read instead.
    if (story.Game().IsRunning())
        for (const auto& entry : story.Get<NotificationsPlatformAdapter>().PendingNotifications())
            look(entry.Notification);
    else
        for (const auto& [saved, file] : LeftReminders(story)) look(saved);
    return finding;
}
STORY_CONDITION("reminder", IsReminderQueued)

Finding CountsAnalyticsEvents(Story& story, Words& words) {
    const Value name = words.Next("an event's name");
    // Has the journal write out what it still holds, as the count is taken from the file.
    story.Get<AnalyticsJournal>().Flush();
    const auto lines = Files().Read(story.Get<DeviceInfo>().DataFolder / AnalyticsJournal::FileName);
    // A missing file counts as empty. A line that cannot be parsed, such as the empty one after
    // the last line break, becomes an empty value and matches no name.
    const auto count = std::ranges::count_if(Split(lines.value_or(""), '\n'), [&](const std::string& line) {
        return ParseJson(line).value_or(Value())["event"] == name;
    });
    return {words.Compared().Holds(count), Format("it was sent {0} times", count)};
}
STORY_CONDITION("analytics", CountsAnalyticsEvents)

}  // namespace
}  // namespace Ombrel::Tuppet
