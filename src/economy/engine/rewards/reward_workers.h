// One worker for each way in which a gain or a cost is shown. `ResourceManager` owns them all.
#pragma once

#include "economy/engine/rewards/fly_reward_task.h"

namespace Ombrel::Engine {

class ISoundAdapter;
class ISpentActionComponent;
class IStockModel;

class IRewardWorker {
public:
    virtual ~IRewardWorker() = default;

    virtual bool CanExecute(const RewardSignal& signal) const = 0;

    /// Whatever has to be recorded is recorded when this returns.
    virtual void Execute(RewardSignal signal) = 0;
};

/// The plain reward: its pieces fly to the targets on the HUD, and each is credited as it lands.
class RewardWorker : public IRewardWorker, public IFlyRewardTargetResolver, public Referable {
public:
    bool CanExecute(const RewardSignal& signal) const override;
    void Execute(RewardSignal signal) override;

    /// There is one universal target at most: a new one replaces it.
    void RegisterTarget(ResourceTargetComponent& target, bool isUniversal);
    void RemoveTarget(const ResourceTargetComponent& target);
    ResourceTargetComponent* GetTarget(std::string_view itemId, std::string_view type) const override;

private:
    std::vector<Ref<ResourceTargetComponent>> _targets;  // the universal one first
    Inject<RewardLedger> _ledger;
    FlyRewardTask _flights{*this};
};

/// Points fly to the money box, which adds them itself in the signal's `OnClose`.
class MoneyboxRewardWorker : public IRewardWorker, public IFlyRewardTargetResolver {
public:
    /// The money box's icon sets itself here whenever it is shown.
    Ref<ResourceTargetComponent> Target;

    bool CanExecute(const RewardSignal& signal) const override;
    void Execute(RewardSignal signal) override { _flights.Start(std::move(signal.SetOnlyFly())); }
    ResourceTargetComponent* GetTarget(std::string_view itemId, std::string_view type) const override;

private:
    FlyRewardTask _flights{*this};
};

/// Takes costs, and pictures them.
class SpentWorker {
public:
    static constexpr auto DefaultTemplate = "FlyResources/Spent/DefaultSpentAction";

    /// Throws `std::logic_error` and takes nothing when the stock has too little.
    void OnSpent(const SpentSignal& signal);

    /// Nothing is shown without a target.
    void OnShowSpent(const ShowSpentSignal& signal);

    /// Only the picture of a cost, at a point of the screen.
    void DropSpentMaterial(const std::string& itemId, int count, Vec2 startPosition);

private:
    SceneObject& ShowIcon(const std::string& key, SceneObject& parent, const ItemPair& item, Vec2 startPosition);
    void PlaySpentSound(const std::string& itemId);

    Inject<ResourceManager> _resourceManager;
    Inject<IStockModel> _stock;
    Inject<ViewTemplates> _templates;
    Inject<ISoundAdapter> _sound;
    Ref<SceneObject> _spendRewardParent;
};

}  // namespace Ombrel::Engine
