/*
 * Drives alerts through signals against a container with just the game config, the game and time
 * managers and the alerts classes, then checks what the model keeps and what the indicator badges
 * show. The fixture's constructor binds and initializes all of it, so a test can raise an alert at
 * once; starting the game is a separate step for the badge tests. Raising and deleting merely fire
 * request signals, and `deleted` is filled from the signal that answers a deletion. An alert is
 * identified by its set of tags, and a query also finds alerts that carry more tags than it names.
 */
#include "core/engine/game_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/game_config.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "flow/game/alerts/multiple_alerts_group_indicator.h"
#include "kit/base/records/json.h"
#include "support/canvas_test.h"

namespace Ombrel::Tuppet {
namespace {

using Tags = AlertsModel::Tags;
using testing::ElementsAre;

class Alerts : public CanvasTest {
protected:
    Alerts() {
        container.Bind<GameConfig>().As<IMainConfig>();
        container.Bind<GameManager>().As<IGameManager>();
        container.Bind<TimeManager>();
        container.Bind<AlertsModel>();
        container.Bind<AlertsManager>();
        container.Get<GameManager>().Initialize();
        Model().Setup();
        Await(Manager().InitializeAsync());
        signals.On<AlertDeletedSignal>([this](auto& signal) { deleted.push_back(Join(signal.Tags, " ")); }).Detach();
    }

    void StartGame() {
        Manager().MakeInitialised();
        signals.Fire<GameStartedSignal>();
    }

    void Raise(Tags tags, bool deleteAfterRead = false) {
        RegisterAlertSignal request(std::move(tags));
        request.DeleteAfterRead = deleteAfterRead;
        signals.Fire(request);
    }

    void Delete(Tags tags, bool all) {
        DeleteAlertSignal request(std::move(tags));
        request.DeleteAll = all;
        signals.Fire(request);
    }

    AlertsModel& Model() { return container.Get<AlertsModel>(); }
    AlertsManager& Manager() { return container.Get<AlertsManager>(); }

    std::vector<std::string> deleted;
};

TEST_F(Alerts, AreKeptOnceForEachSetOfTagsAndNeverWithout) {
    // Six requests leave two alerts. Order and repeats do not count, so the first three are all
    // the set a, b and the next two are the set a, while the request without tags is dropped. Both
    // alerts contain "a", hence the count of 2.
    for (const Tags& tags : std::vector<Tags>{{"a", "b"}, {"b", "a"}, {"a", "b", "a"}, {"a"}, {"a", "a"}, {}})
        Raise(tags);
    EXPECT_EQ(Model().CountAlerts({"a"}), 2);
    EXPECT_EQ(Model().CountAlerts({"b", "a"}), 1);
    EXPECT_EQ(Model().Serialize().Find("AlertsList")->AsList().size(), 2u);

    // Replacing discards the old alerts. Entries with empty or absent tags are left out, so one of
    // these three remains.
    Model().Replace(FromValue<AlertsScheme>(*ParseJson(R"({"AlertsList": [{"Tags": []}, {"Tags": ["c"]}, {}]})")));
    EXPECT_EQ(Model().Serialize().Find("AlertsList")->AsList().size(), 1u);
    EXPECT_TRUE(Model().HasAlert({"c"}) && !Model().HasAlert({"a"}));
}

TEST_F(Alerts, AreReadOnlyByAQueryForThemAloneAndOnlyThenDeletedUnforced) {
    Raise({"a"});
    Raise({"a", "b"});
    Raise({"a", "c"});
    // The first query finds three alerts and marks none of them as read, and {"c"} is just a part
    // of the tags of "a c". {"b", "a"} is the full set of "a b", so that is the one alert now
    // read.
    EXPECT_EQ(Manager().GetAlerts({"a"}).size(), 3u);
    EXPECT_TRUE(Manager().HasAlert({"c"}));
    EXPECT_TRUE(Manager().HasAlert({"b", "a"}));

    Delete({"a"}, false);
    EXPECT_THAT(deleted, ElementsAre("a b"));
    // No tags means no alerts, even with DeleteAll. The forced deletion by "a" then takes the
    // unread ones too, "a c" before "a".
    Delete({}, true);
    Delete({"a"}, true);
    EXPECT_THAT(deleted, ElementsAre("a b", "a c", "a"));
}

TEST_F(Alerts, ShowOnABadgeThatUsesThemUp) {
    Show(R"({"use": "Common/AlertBadge", "AlertsGroupIndicator": {"_tags": ["a"]}})");
    StartGame();
    EXPECT_FALSE(Named("Badge").IsActive());

    Raise({"a"}, true);
    EXPECT_TRUE(Named("Badge").IsActive());
    EXPECT_EQ(The<Label>("Text").Text(), "1");
    // Showing the alert has read it, and DeleteAfterRead then removes it from the model. The badge
    // keeps its 1 until the next Refresh counts 0.
    EXPECT_FALSE(Model().HasAlert({"a"}));
    The<AlertsGroupIndicator>("Alerts").Refresh();
    EXPECT_FALSE(Named("Badge").IsActive());
}

TEST_F(Alerts, PopAnAnimatedBadgeUpAndTakeItAwayAgain) {
    StartGame();
    Show(
        R"({"AnimateAlertsGroupIndicator": {"_tags": ["a"], "_alertTransform": "Dot"}, "children": [{"name": "Dot"}]})");
    Raise({"a", "b"});
    // Growing takes time, but the removal is checked without letting any pass, so the scale must
    // drop to zero at once.
    Pass(0.7);
    EXPECT_EQ(Named("Dot").LocalScale(), (Vec2{1, 1}));
    Delete({"a"}, true);
    EXPECT_EQ(Named("Dot").LocalScale(), Vec2{});
}

TEST_F(Alerts, ShowOnlyTheFirstOfSeveralBadgesAndNoneInTheTutorial) {
    StartGame();
    Show(R"({"MultipleAlertsGroupIndicator": {"alerts": [{"tags": ["a"], "alertTransform": "A"},
                                                         {"tags": ["b"], "alertTransform": "B", "counter": "B"}]},
             "children": [{"name": "A"}, {"name": "B", "literal": ""}]})");
    const auto shown = [this] {
        return std::string(Named("A").IsActive() ? "A" : "") + (Named("B").IsActive() ? "B" : "");
    };
    Raise({"b"});
    EXPECT_EQ(shown(), "B");
    // The order of the list decides, not the order of raising: A wins although B was there first.
    // Hidden B still keeps its counter.
    Raise({"a"});
    EXPECT_EQ(shown(), "A");
    EXPECT_EQ(The<Label>("B").Text(), "1");

    signals.Fire(ChangeGameStateSignal{GameState::Tutorial});
    EXPECT_EQ(shown(), "");
    // A deletion during the tutorial must not bring a badge back, yet it counts afterwards: only
    // "b" is left, so B shows.
    Delete({"a"}, true);
    EXPECT_EQ(shown(), "");
    signals.Fire(ChangeGameStateSignal{GameState::Default});
    EXPECT_EQ(shown(), "B");
}

TEST_F(Alerts, MayShareABadge) {
    StartGame();
    Show(R"({"MultipleAlertsGroupIndicator": {"alerts": [{"tags": ["a"], "alertTransform": "Dot"},
                                                         {"tags": ["b"], "alertTransform": "Dot"}]},
             "children": [{"name": "Dot", "active": false}]})");
    // Both entries drive the same Dot, so an entry without alerts must not switch off what the
    // other has switched on. The two passes try this for the first and for the last entry.
    for (const char* tag : {"a", "b"}) {
        Raise({tag, "finer"});
        EXPECT_TRUE(Named("Dot").IsActive()) << tag;
        Delete({tag}, true);
        EXPECT_FALSE(Named("Dot").IsActive()) << tag;
    }
}

}  // namespace

}  // namespace Ombrel::Tuppet
