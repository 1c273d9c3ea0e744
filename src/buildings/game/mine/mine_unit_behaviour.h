// The mine: a tool goes in and ore comes out, with no waiting in between.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/saved_moment.h"
#include "core/engine/utility/item_pairs.h"
#include "economy/game/boosters/boosters.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {
class DefaultRewardActionComponent;
class ISoundAdapter;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// What one tool digs.
struct MiningOrder {
    /// A number from 1, which also chooses the effect in the window.
    std::string Id;
    std::string RawRequired, RawMainItems, RawElementsLevel;
    /// How many goods are drawn on top of the main ones.
    int randomItems = 0;

    /// The first entry is the tool.
    ItemPairs Required;
    ItemPairs MainItems;
    void AfterReading();
};
RECORD(MiningOrder, Id, (RawRequired, "required"), (RawMainItems, "mainItems"), randomItems,
       (RawElementsLevel, "elementsLevel"))

struct MineSettingsScheme : BaseSettingsScheme {
    std::vector<MiningOrder> Mining;
    std::string RawItemsChance;

    /// The goods that can be drawn, with their weights.
    std::vector<std::pair<std::string, float>> ItemsChance;
    void AfterReading();
};
RECORD_DERIVED(MineSettingsScheme, BaseSettingsScheme, Mining, (RawItemsChance, "itemsChance"))

struct MineSlotScheme {
    /// Of the order in progress.
    std::optional<std::string> Id;
    SavedMoment CreateAt;
    int GenerationSeed = 0;

    /// These two are not saved: they follow from the three above. The mine is free while there is no order.
    const MiningOrder* OrderScheme = nullptr;
    ItemPairs Reward;
};
RECORD(MineSlotScheme, Id, CreateAt, GenerationSeed)

struct MineUnitScheme {
    MineSlotScheme MineSlot;
};
RECORD(MineUnitScheme, MineSlot)

struct MineUnitBoosterLayer : BaseBoosterLayer {
    MineUnitBoosterLayer() : BaseBoosterLayer("goodsbooster", "Mine") {}

    // A count is boosted and rounded just as a time is.
    int GetRewardCount(int startTime, int count) const { return GetProcessTime(startTime, static_cast<float>(count)); }
    int GetRewardCountForNow(int count) const { return GetProcessTimeForNow(static_cast<float>(count)); }
};

/// Draws the reward when the digging starts, from a seed that it saves: a game that ends before the ore is collected
/// gives the same ore afterwards.
class MineUnitBehaviour : public TypedUnitBehaviour<MineSettingsScheme> {
public:
    static constexpr auto Key = "Mine";

    Event<> OnWindowClosed;

    bool IsFree() const { return !_data.MineSlot.OrderScheme; }
    const MineSlotScheme& GetMineSlot() const { return _data.MineSlot; }
    const std::vector<MiningOrder>& GetOrdersSchemes() const { return Settings().Mining; }
    /// Null when the mine has none of that id.
    const MiningOrder* FindOrder(std::string_view orderId) const;

    /// Takes the tool. Says no and changes nothing without it, for an unknown id, and while the mine is busy.
    bool StartMining(const std::string& orderId);
    /// Frees the mine and credits the ore. Each kind flies as a copy of `rewardAction` from its point on the screen.
    void CollectReward(FunctionRef<Vec2(const std::string&)> positionOf,
                       Ref<DefaultRewardActionComponent> rewardAction);
    void WindowClosed() { OnWindowClosed.Fire(); }

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void ParseSave(const Value& saved) override;
    void Setup() override;
    Task<> PlayWorkAsync();
    Task<> OpenAsync();
    ItemPairs DrawReward(const MiningOrder& order, int startTime, int seed) const;

    MineUnitScheme _data;
    MineUnitBoosterLayer _boosterLayer;
    Inject<TimeManager> _time;
    Inject<IStockModel> _stock;
    Inject<ISoundAdapter> _sound;
};

struct MineWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "MineWindow";

    Ref<Tuppet::MineUnitBehaviour> MineUnitBehaviour;
};

}  // namespace Ombrel::Tuppet
