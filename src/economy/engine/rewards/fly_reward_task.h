#pragma once

#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Display;
class Random;
class SceneObject;
class SignalBus;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IRewardActionComponent;
class ResourceManager;
class RewardLedger;
class StockUnitsModel;

class IFlyRewardTargetResolver {
public:
    virtual ~IFlyRewardTargetResolver() = default;

    /// Null when there is nowhere to fly.
    virtual ResourceTargetComponent* GetTarget(std::string_view itemId, std::string_view type) const = 0;
};

/// The flight of rewards that are recorded already. It is only their picture: a piece that cannot fly, for whatever
/// reason, has landed at once, so that it is credited and the reward's `OnClose` runs all the same.
class FlyRewardTask {
public:
    explicit FlyRewardTask(const IFlyRewardTargetResolver& targets) : _targets(targets) {}

    /// Drops each entry of the reward as one piece, and then its units. Any number of rewards may be in the air.
    void Start(RewardSignal reward) { _flights.Start(FlyAsync(std::move(reward))); }

private:
    struct Piece {
        ItemPair Item;
        std::string_view Type;  // the atlas of its icon
        int Index = 0;
    };

    Task<> FlyAsync(RewardSignal reward);
    Task<> DropReward(const RewardSignal& reward, Piece piece, Vec2 position);
    IRewardActionComponent& InstantiateRewardAction(const RewardSignal& reward, const Piece& piece,
                                                    const ResourceTargetComponent& target, SceneObject& holder);
    Vec2 RandomDisposition(Vec2 position, std::string_view itemId);
    /// Units are in storage already, and mere pictures bring nothing.
    static bool IsCredited(const RewardSignal& reward, const Piece& piece);
    void Credit(const RewardSignal& reward, const Piece& piece);
    void CountInFlight(const RewardSignal& reward, const Piece& piece, int change);

    const IFlyRewardTargetResolver& _targets;
    Inject<SignalBus> _signals;
    Inject<ResourceManager> _resourceManager;
    Inject<RewardLedger> _ledger;
    Inject<StockUnitsModel> _stockUnitsModel;
    Inject<ViewTemplates> _templates;
    Inject<Display> _display;
    Inject<Random> _random;
    TaskScope _flights;
};

}  // namespace Ombrel::Engine
