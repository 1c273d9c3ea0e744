#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class IQuestsManager;
class QuestsModel;
class QuestsPublicModel;
class TriggersModel;
class TriggersPublicModel;
class UnitsManager;
struct DebugOptions;
struct QuestPublicScheme;
struct TriggerPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Gives players the quests that the game got after they had passed their level, where no trigger comes to life any
/// more. It opens those of the present level and of the two before: what is older asks for too little. The next part of
/// a story that the player has begun comes at any level. So it looks at each start, at each new level and whenever a
/// quest is closed.
class MissedQuests : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void OpenAll();

private:
    bool IsMissed(int triggerId, const TriggerPublicScheme& trigger) const;
    /// A finished building cannot be built again, while a ruin or a building site still waits for it.
    bool CanBeDone(const QuestPublicScheme& quest) const;

    Inject<IQuestsManager> _quests;
    Inject<QuestsModel> _model;
    Inject<QuestsPublicModel> _balance;
    Inject<TriggersModel> _triggers;
    Inject<TriggersPublicModel> _triggersBalance;
    Inject<BasePlayerModel> _player;
    Inject<UnitsManager> _units;
    Inject<DebugOptions> _debugOptions;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
