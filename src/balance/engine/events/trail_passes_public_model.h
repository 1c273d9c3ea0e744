#pragma once

#include "balance/engine/events/numbered_public_model.h"
#include "balance/engine/missions/mission_public_scheme.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// How many tasks of each period are in progress at once.
struct AmountOfTasksScheme {
    int Day1 = 0;
    int Day3 = 0;
    int Week = 0;
    int Month = 0;
    int Events = 0;
};
RECORD(AmountOfTasksScheme, Day1, Day3, Week, Month, Events)

/// One level of the two reward tracks. A track gives its template; where that is empty, its fixed item.
struct PassReward {
    ItemPair FreeReward() const { return {FreeMaterial, FreeCount}; }
    ItemPair GoldReward() const { return {GoldMaterial, GoldCount}; }

    int Level = 0;
    /// The pass points that reach it.
    int Points = 0;

    std::string FreeTemplate;
    std::string FreeMaterial;
    int FreeCount = 0;
    /// Whether it is shown as a key reward.
    bool FreeKeyLevel = false;
    std::string FreeRewardType;

    std::string GoldTemplate;
    std::string GoldMaterial;
    int GoldCount = 0;
    bool GoldKeyLevel = false;
    std::string GoldRewardType;
};
RECORD(PassReward, (Level, "level"), (Points, "points"), (FreeTemplate, "freeTemplate"), (FreeMaterial, "freeMaterial"),
       (FreeCount, "freeCount"), (FreeKeyLevel, "freeKeyLevel"), (FreeRewardType, "freeRewardType"),
       (GoldTemplate, "goldTemplate"), (GoldMaterial, "goldMaterial"), (GoldCount, "goldCount"),
       (GoldKeyLevel, "goldKeyLevel"), (GoldRewardType, "goldRewardType"))

struct ConfigScheme {
    AmountOfTasksScheme AmountOfTasks;
    /// In rising order of points.
    std::vector<PassReward> Rewards;
};
RECORD(ConfigScheme, AmountOfTasks, Rewards)

struct TrailPassTaskPublicScheme {
    bool IsOpenTo(int playerLevel) const { return LevelStart <= playerLevel && playerLevel <= LevelEnd; }

    int Id = 0;
    /// The period after which it is renewed: "day1", "day3", "week" or "month".
    std::string Type;
    int LevelStart = 0;
    int LevelEnd = 0;
    MissionPublicScheme Mission;
    /// Pass points.
    int Reward = 0;
};
RECORD(TrailPassTaskPublicScheme, (Id, "id"), (Type, "type"), (LevelStart, "level_start"), (LevelEnd, "level_end"),
       (Mission, "mission"), Reward)

/// A season pass: tasks earn points, and points open the rewards of a free and a paid track.
struct TrailPassPublicScheme {
    /// Null when the pass has no such task.
    const TrailPassTaskPublicScheme* FindTask(int taskId) const {
        const auto found = std::ranges::find(Tasks, taskId, &TrailPassTaskPublicScheme::Id);
        return found != Tasks.end() ? &*found : nullptr;
    }

    std::string ToText() const { return Format("[title: {0}, price: {1}]", Title, Price); }

    std::string Title;
    std::string Subtitle;
    std::string Theme;
    /// The player level that is needed to take part.
    int Level = 0;
    ConfigScheme Config;
    std::string SoftIcon;
    std::string HardIcon;
    std::vector<TrailPassTaskPublicScheme> Tasks;
    std::string Type;
    /// What the window that sells the pass lists.
    std::vector<std::string> Benefits;
    float Price = 0;
};
RECORD(TrailPassPublicScheme, (Title, "title"), (Subtitle, "subtitle"), (Theme, "theme"), (Level, "level"),
       (Config, "config"), (SoftIcon, "softicon"), (HardIcon, "hardicon"), (Tasks, "tasks"), (Type, "type"),
       (Benefits, "benefits"), (Price, "price"))

using TrailPassesPublicScheme = OrderedMap<int, TrailPassPublicScheme>;
extern const Section<TrailPassesPublicScheme> TrailPassesSection;

class TrailPassesPublicModel : public NumberedPublicModel<TrailPassPublicScheme> {
public:
    TrailPassesPublicModel() : NumberedPublicModel(TrailPassesSection) {}

    /// Null when there is none.
    const TrailPassPublicScheme* GetTrailpass(int eventId) const { return Find(eventId); }
};

}  // namespace Ombrel::Engine
