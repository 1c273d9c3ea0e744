#pragma once

#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class IGameManager;
class IMainConfig;
class IStoreReview;
class ScreenOwner;
class TutorialManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class JoinToGroupPublicModel;
class RatePublicModel;

/// A question that comes on reaching certain levels, but never during a tutorial. The player's model holds its mark:
/// the level at which it was last put off, or `Answered`.
class LevelPrompt {
public:
    static constexpr int Answered = -1;

    virtual ~LevelPrompt() = default;

protected:
    LevelPrompt();

    virtual void OnLevelUp(int level) = 0;
    void Ask(OpenWindowSignal question);

    static bool IsDue(int level, bool isEnabled, const std::vector<int>& levels, int mark);
    /// An empty address stands for a page that the publisher does not have.
    static void OpenPage(const std::string& address);

    Inject<SignalBus> _signals;
    Inject<BasePlayerModel> _player;
    Inject<IMainConfig> _config;

private:
    bool IsTutorialInTheWay() const;

    Inject<IGameManager> _gameManager;
    Inject<TutorialManager> _tutorials;
    Inject<ScreenOwner> _screen;
    Subscription _levelUps;
    TaskScope _asking;
};

/// Asks whether the player likes the game, and leads one who does to the store's review.
class StoreReviewManager : public LevelPrompt {
public:
    bool CanShowRateWindow(int level) const;
    void RequestStoreReview();
    void RescheduleRate();

private:
    void OnLevelUp(int level) override;
    Task<> ReviewAsync();

    Inject<RatePublicModel> _rate;
    Inject<IStoreReview> _review;
    TaskScope _reviewing;
};

struct JoinToGroupWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "JoinToGroupWindow";

    ItemPairs Reward;
};
RECORD_DERIVED(JoinToGroupWindowParams, BaseWindowParams, Reward)

/// Invites the player to the game's community page, and pays for that once.
class JoinToGroupManager : public LevelPrompt {
public:
    bool CanShowWindow(int level) const;
    void RequestToGameGroup();
    /// Does nothing once the player has joined.
    void SkipWindow();

private:
    void OnLevelUp(int level) override;

    Inject<JoinToGroupPublicModel> _group;
};

}  // namespace Ombrel::Tuppet
