#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

struct AchievementPublicScheme;
class AchievementsModel;
class AchievementsPublicModel;
class GameEventSignal;
class StatsPrivateModel;

/// Counts game events into achievements and statistics. While a stage that was reached waits to be collected in the
/// profile window, each event that counts for it is followed by the game event "ach_completed".
class AchievementsManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// Gives the reward of the next stage, if that is reached: each part flies from its own place.
    bool Collect(int id, const std::vector<Vec2>& places);

private:
    void IndexByEvent();
    void OnGameEventSignal(const GameEventSignal& event);
    void Advance(int id, const AchievementPublicScheme& achievement, const GameEventSignal& event);

    Inject<AchievementsPublicModel> _definitions;
    Inject<AchievementsModel> _achievements;
    Inject<StatsPrivateModel> _stats;

    std::unordered_map<std::string, std::vector<int>> _idsByEvent;
    const void* _indexedContent = nullptr;
    Subscription _events;
};

/// Tells views what there is to collect. It is not bound: whoever needs one has it as a field.
class AchievementsViewService {
public:
    /// Whether a stage waits to be collected.
    bool IsComplete(int id, const AchievementPublicScheme& achievement) const;
    /// Whether all stages are collected.
    bool IsFinished(int id, const AchievementPublicScheme& achievement) const;
    int CountComplitedAchievement() const;
    bool ExistsComplitedAchievement() const { return CountComplitedAchievement() > 0; }

    Inject<AchievementsModel> Data;
    Inject<AchievementsPublicModel> Model;
};

}  // namespace Ombrel::Engine
