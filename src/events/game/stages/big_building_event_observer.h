#pragma once

#include "balance/game/events/big_building_event_public_model.h"
#include "economy/game/orders/plain_order_creators.h"
#include "events/game/stages/big_building_window_params.h"
#include "events/game/stages/staged_event_observer.h"
#include "state/game/events/big_building_event_model.h"

namespace Ombrel::Engine {
class IFormulasProvider;
class IOrderManager;
class ISoundAdapter;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class DialogManagerPrivateModel;
class ItemsPublicModel;
class LevelsBalancePublicModel;

/// Runs the events in which special orders pay the points that raise a big building, stage by stage.
class BigBuildingEventObserver
    : public StagedEventObserver<BigBuildingEventModel, BigBuildingEventScheme, BigBuildingEventPublicModel,
                                 BigBuildingEventPublicScheme, IBigBuildingEventObserver>,
      public IBigBuildingOrderRules {
public:
    using Slot = std::shared_ptr<CitizenOrderPrivateItem>;
    static constexpr int OrderSlots = 3;

    /// Answers for the running event, and throws `std::logic_error` while there is none.
    class DataProvider {
    public:
        explicit DataProvider(BigBuildingEventObserver& owner) : _owner(owner) {}

        /// The stage being worked on, from 0.
        int CurrentStage() const { return GetEarnedRewardIndex() + 1; }
        int MaxLevel() const { return static_cast<int>(_owner.PublicScheme().Stages.size()) - 1; }
        bool Completed() const { return CurrentStage() > MaxLevel(); }
        int GetEarnedRewardIndex() const { return _owner.PrivateScheme().EarnedRewardIndex; }

        int Points() const;
        /// What the current stage costs; 0 when all are done.
        int NextPoints() const { return Completed() ? 0 : GetStagePoints(CurrentStage()); }
        int GetStagePoints(int stage) const {
            return _owner.PointsOf(_owner.PublicScheme(), _owner.GetRunningEvent(), stage);
        }
        const std::string& Currency() const { return _owner.PublicScheme().Currency; }
        const std::string& HudEventIcon() const { return GetOrderCreatorSettings().HudIcon; }
        const ItemPairs& GetStageReward(int index) const { return _owner.PublicScheme().Stages.at(index).Reward; }
        const BigBuildingEventConfig& GetOrderCreatorSettings() const { return _owner.PublicScheme().Config; }

        /// A multiple of 5. Also for an event that has ended.
        int CalculateStagePoints(const BigBuildingEventPublicScheme& event, int startedLevel, int baseFactor) const;
        /// What so many of the item earn in an order. None for an unknown item.
        std::optional<int> CalculateRewardPoints(std::string_view itemId, int count) const;

    private:
        BigBuildingEventObserver& _owner;
        Inject<LevelsBalancePublicModel> _levels;
        Inject<ItemsPublicModel> _items;
    };

    /// Keeps the open orders, and does what the player asks for. `slot` counts from 0.
    class ProgressHandler : public BaseEventProgressHandler {
    public:
        explicit ProgressHandler(BigBuildingEventObserver& owner) : BaseEventProgressHandler(owner), _owner(owner) {}

        void OnEvent(const GameEventSignal&) override {}

        /// Fills the slots that have lost their order.
        void RefreshOrders();
        /// Takes the goods, and flies the points from `position`. With too few goods it changes nothing.
        Slot CompleteOrder(int slot, Vec2 position);
        /// The next order shows when the slot has waited.
        Slot SkipOrder(int slot);
        /// Ends the wait, for its price.
        bool SpeedUp(int slot);
        bool ExistOrderReadyToComplete();

        /// Only the window that congratulates stays open.
        void OnCompletedAllStages();

    private:
        std::optional<std::span<const EventMissionScheme>> GetMissions(int) const override { return std::nullopt; }
        void OnImplementMission(const EventMissionScheme&, RunningEvent, const GameEventSignal&) override {}
        std::shared_ptr<BaseOrder> GetNewBaseOrder();
        std::string Tag() const;

        BigBuildingEventObserver& _owner;
        Inject<IOrderManager> _orders;
        Inject<ISoundAdapter> _sounds;
        Inject<ITill> _till;
        Inject<IFormulasProvider> _formulas;
        bool _areOrdersReady = false;
        TaskScope _tasks;
    };

    void OpenWindow(RunningEvent run) override;
    std::optional<int> GetNextStagePoints(RunningEvent run) const override;
    bool ExistOrderReadyToComplete() const override { return _handler->ExistOrderReadyToComplete(); }

    const BigBuildingEventConfig& GetOrderCreatorSettings() const override { return _data.GetOrderCreatorSettings(); }
    std::string Currency() const override { return _data.Currency(); }
    std::optional<int> CalculateRewardPoints(std::string_view itemId, int count) const override {
        return _data.CalculateRewardPoints(itemId, count);
    }

    const DataProvider& Data() const { return _data; }
    ProgressHandler& Handler() { return *_handler; }

    std::string WindowName() const { return BigBuildingEventWindowParams::WindowName(PublicScheme().Prefab); }

private:
    std::string PrefabWindowKey() const override { return "BigBuildingWindow"; }
    std::string CharacterName() const override { return "woodworker"; }
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override;
    std::string GetPreviewWindowPrefabName(Preview preview, int eventId) const override;

    int StageCount(const BigBuildingEventPublicScheme& event) const override { return std::ssize(event.Stages); }
    int PointsOf(const BigBuildingEventPublicScheme& event, RunningEvent run, int stage) const override {
        return _data.CalculateStagePoints(event, _model->Get(run.CalendarId).StartedLevel, event.Stages[stage].Points);
    }
    bool ArePointsSpent() const override { return true; }
    ItemPairs RewardOf(const BigBuildingEventPublicScheme& event, RunningEvent, int stage) override {
        return event.Stages[stage].Reward;
    }
    RewardSignal Wrap(ItemPairs reward) const override {
        return RewardSignal(std::move(reward), "MainBuildingEventWindow").SetMaterial({});
    }
    void CloseWindows(const BigBuildingEventPublicScheme& event) override;
    Task<> OpenFirstTimeAsync(RunningEvent run);

    DataProvider _data{*this};
    ProgressHandler* _handler = nullptr;
    Inject<DialogManagerPrivateModel> _dialogs;
    TaskScope _opening;
};

}  // namespace Ombrel::Tuppet
