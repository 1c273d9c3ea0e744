#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class TriggersModel;
class TriggersPublicModel;
class TutorialsModel;
struct DebugOptions;
struct TriggerEntity;
struct TriggerPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ComplexAnalysisPrivateModel;

/// Gives players the lessons that the game got after they had passed their level. A lesson waits for a deed, such as
/// the first visit to a friend, so its trigger comes to life at the next start and the lesson with that deed. One that
/// comes with a new level belongs to that level, and stays away.
class MissedLessons : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    /// At each start.
    void ReviveTriggers();

private:
    bool IsMissed(int triggerId, const TriggerPublicScheme& trigger) const;
    /// Whether the player has never had that lesson, nor the watcher that marks the building where one waits.
    bool IsNew(const TriggerEntity& entity) const;
    /// A watcher for a hint, whose words a trigger brings, does not come late.
    bool BringsWords(int watcherId) const;

    Inject<TutorialsModel> _tutorials;
    Inject<ComplexAnalysisPrivateModel> _analysis;
    Inject<TriggersModel> _triggers;
    Inject<TriggersPublicModel> _balance;
    Inject<BasePlayerModel> _player;
    Inject<DebugOptions> _debugOptions;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
