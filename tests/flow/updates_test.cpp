/*
 * Plays the game level by level with the published triggers, swaps in today's at a chosen level,
 * and checks which quests and lessons the player ends up with. Play drives one run: Begin empties
 * the saved progress, Reach announces a level, Update makes the swap, and Close ends quests so
 * that others can follow. The tests then read the outcome from the quest, trigger and tutorial
 * models. These models live on from run to run within a test, so each run has to start with Begin.
 */
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "features/quests/game/quests/missed_lessons.h"
#include "features/quests/game/quests/missed_quests.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using Triggers = OrderedMap<int, TriggerPublicScheme>;

constexpr int HighestLevel = 32;
/// A new quest of a level that lies further back asks for too little.
constexpr int LevelsBack = 2;

struct Published {
    Triggers Triggers;
};
RECORD_KEYS(Published, (Triggers, "triggers"))

/// Players whose games were saved with the last published balance, and go on with today's.
class Updates : public GameTest {
protected:
    Updates() {
        StartGame();
        Get<DebugOptions>().FreezesTriggers = Get<DebugOptions>().SkipsTutorials = false;
        const std::string json = Files().Read(ContentFolder() / "../../tests/content/published.json").value();
        last = ParseJson<Published>(json).value().Triggers;
        // Has to be copied here, because Begin later puts the published triggers into the same
        // model.
        today = Get<TriggersPublicModel>().Content();
    }

    void Begin() {
        // Quest ids recur in each run, and a level left over from the run before would give Close
        // the wrong wait.
        openSince.clear();
        UseBalance(last);
        Get<TriggersModel>().Replace({});
        Get<QuestsModel>().Replace({});
        Get<TutorialsModel>().Replace({});
        Reach(1);
    }

    /// With the start of the game that follows.
    void Update() {
        UseBalance(today);
        // Each trigger still saved is looked up by its id in today's balance, so that id has to
        // exist there too.
        for (auto& [id, saved] : Get<TriggersModel>().Triggers()) saved.ActualizeConditions(today.At(id));
        Get<MissedQuests>().OpenAll();
        Get<MissedLessons>().ReviveTriggers();
    }

    void UseBalance(const Triggers& triggers) {
        Get<TriggersPublicModel>().Update(std::make_shared<Triggers>(triggers));
    }

    void Reach(int level) {
        auto& signals = Get<SignalBus>();
        // The level is set before any signal is fired, so that a listener reading the player model
        // finds the new one.
        Get<BasePlayerModel>().SetLevel(level);
        signals.Fire(LevelUpSignal{level});
        signals.Fire(GameEventSignal(BaseGameEvents::LevelUp).Add(EventParams::Level, level));
        for (const char* event : {"loading_screen_closed", "item_get"}) signals.Fire(GameEventSignal(event));
    }

    /// Ends the quests that have been open for so many levels. The end of one may open the next.
    void Close(int levelsOpen, int level) {
        // The exchange hands out the old flag and clears it, so another pass follows each pass
        // that closed something. The loop can end only if CloseQuest takes the quest out of
        // OPENED.
        for (bool isAnyClosed = true; std::exchange(isAnyClosed, false);) {
            // Walks a copy, since closing a quest may change the model's own map.
            for (const auto& [id, quest] : OrderedMap(Get<QuestsModel>().Quests())) {
                // Keeps the level at which Close first met the quest, whatever its state was. With
                // levelsOpen at 7, a quest met at level 3 is passed over up to level 9 and ended
                // at 10.
                const auto since = openSince.try_emplace(id, level).first->second;
                if (quest.State != QuestState::OPENED || level < since + levelsOpen || id == putOff) continue;
                Get<IQuestsManager>().CloseQuest(id);
                isAnyClosed = true;
            }
        }
    }

    void Play(int updatedAt, int levelsForAQuest) {
        Begin();
        for (int level = 1; level <= HighestLevel; ++level) {
            if (level > 1) Reach(level);
            // The player reaches this level under the published balance and ends its quests under
            // today's, so whatever their end opens falls under the new triggers.
            if (level == updatedAt) Update();
            Close(levelsForAQuest, level);
        }
    }

    bool WasBegun(const std::string& lesson) {
        const auto& lessons = Get<TutorialsModel>();
        return lessons.Steps().Contains(lesson) || std::ranges::count(lessons.TutorialsQueue(), lesson) > 0;
    }

    /// What the player misses for good of this trigger: it is too old, or else has come or still waits.
    std::string MissingOf(int id, const TriggerPublicScheme& trigger, int updatedAt) {
        std::string missing;
        for (const auto& [collection, item] : trigger.Entities) {
            // Looks at the first opening condition only, so a trigger with a tutorial must have
            // one. Lessons that open on a level-up are not asked for.
            const bool isLesson = collection == "tutorials" && trigger.Open[0].EventName != BaseGameEvents::LevelUp;
            if (isLesson && !WasBegun(item) && !Get<TriggersModel>().Triggers().Contains(id))
                missing += " lesson " + item;
            // For an update at level 10, a quest opening at level 8 must have been closed, while
            // one of level 7 is excused. Lessons have no such limit.
            if (collection != "quests" || trigger.OpeningLevel() < updatedAt - LevelsBack) continue;
            if (!std::ranges::count(Get<QuestsModel>().ClosedQuests(), *ParseInt(item))) missing += " quest " + item;
        }
        return missing;
    }

    Triggers last, today;
    std::map<int, int> openSince;
    /// The quest that the player leaves undone.
    int putOff = 0;
};

TEST_F(Updates, BringWhatIsNotTooOldToPlayersOfEachLevelAndPace) {
    for (const int levelsForAQuest : {0, 7}) {
        for (int updatedAt = 1; updatedAt <= HighestLevel; ++updatedAt) {
            Play(updatedAt, levelsForAQuest);
            // At 7 levels for each quest, one met at level 30 would stay open until 37. A wait of
            // 0 ends it now, along with what it opens in turn, so it does not count as missing.
            Close(0, HighestLevel + levelsForAQuest);

            std::string missing;
            for (const auto& [id, trigger] : today) missing += MissingOf(id, trigger, updatedAt);
            EXPECT_EQ(missing, "") << "updated at level " << updatedAt << ", with " << levelsForAQuest
                                   << " levels for each quest";
        }
    }
}

TEST_F(Updates, HoldTheWeddingBackUntilThereAreAShirtAndRings) {
    constexpr int Shirt = 61, Rings = 63, Wedding = 64;
    for (const auto& [late, updatedAt] : {std::pair{Shirt, 30}, {Rings, 29}}) {
        putOff = late;
        Play(updatedAt, 0);
        EXPECT_FALSE(Get<QuestsModel>().Quests().Contains(Wedding)) << "without quest " << late;
        // Releases the late quest, and keeps the wedding from being ended within the same Close,
        // so that it is still there to be found.
        putOff = Wedding;
        Close(0, HighestLevel);
        EXPECT_TRUE(Get<QuestsModel>().Quests().Contains(Wedding)) << "after quest " << late;
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
