#pragma once

#include "flow/engine/quests/base_quests_manager.h"

namespace Ombrel::Engine {
class ITill;
class IWindowManager;
class ScreenOwner;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Keeps three ordinary quests and one of the type `Mechanics` open, and the others in a queue. A finished quest plays
/// its dialog once. Dialogs that hand out a reward come one after another.
class QuestManager : public BaseQuestsManager {
public:
    static constexpr auto MechanicKey = "Quest";

    Task<> InitializeAsync() override;

    bool PayQuest(int questId, const std::vector<Vec2>& from = {}) override;
    bool SkipMission(int questId, int missionId) override;
    SpriteRef GetMissionIcon(const MissionPublicScheme& mission) const override;

private:
    bool CanOpenQuest(int questId, const QuestPublicScheme& quest) const override;
    void TryDequenueQuest(QuestType type) override;
    void FinishQuest(int questId, QuestState state, bool isRepeated) override;

    void OnLoadingScreenClosed();
    void TryCloseCompletedQuest();
    void QueueRewardDialog(int questId);
    Task<> OfferRewardDialogsInTurn();
    void OfferRewardDialog();

    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<ITill> _till;
    Inject<PublicModelProvider> _balance;
    Inject<SpriteAtlasManager> _atlases;

    std::vector<int> _waitingRewardDialogs;
    std::optional<int> _offeredRewardDialog;
    TaskScope _offering;
};

}  // namespace Ombrel::Tuppet
