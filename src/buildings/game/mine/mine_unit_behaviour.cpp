/*
 * Runs the mine: one slot holds the order in progress together with its ore. `StartMining` takes
 * the tool, draws the ore and saves the slot, and `CollectReward` frees the slot and sends the ore
 * out as signals. After a restart `ParseSave` looks the order up again and repeats the draw, so
 * both draws have to be fed the same start time and seed.
 */
#include "buildings/game/mine/mine_unit_behaviour.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/raw_data_converter.h"
#include "core/engine/utility/uneven_dice.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_state_machine.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(MineUnitBehaviour, "Mine", Home)

void MiningOrder::AfterReading() {
    Required = RawDataConverter::ToStringIntPairs(RawRequired);
    MainItems = RawDataConverter::ToStringIntPairs(RawMainItems);
}

void MineSettingsScheme::AfterReading() { ItemsChance = RawDataConverter::ToStringFloatPairs(RawItemsChance); }

void MineUnitBehaviour::ParseSave(const Value& saved) {
    _data = ReadSave<MineUnitScheme>(saved);
    MineSlotScheme& slot = _data.MineSlot;
    // An id that the settings no longer contain gives null, and the mine then counts as free.
    slot.OrderScheme = slot.Id ? FindOrder(*slot.Id) : nullptr;
    if (slot.OrderScheme) slot.Reward = DrawReward(*slot.OrderScheme, slot.CreateAt.Seconds(), slot.GenerationSeed);
    Tasks().Start(PlayWorkAsync());
}

void MineUnitBehaviour::Setup() {
    // Without a record, every start of the game would open the mine anew.
    Save(_data);
    Tasks().Start(OpenAsync());
}

Task<> MineUnitBehaviour::OpenAsync() {
    co_await Delay(0.7);
    co_await PlayWorkAsync();
    co_await Delay(0.15);
    _sound->PlaySound(SFX::World().Units.RestoreBuilding);
}

// The animation behaviour is fetched or added first, which may take a while, hence the task. If
// something else comes back, nothing is played.
Task<> MineUnitBehaviour::PlayWorkAsync() {
    const auto behaviour = co_await StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    if (auto* animation = dynamic_cast<AnimationUnitBehaviour*>(behaviour.Get())) animation->PlayWork(true);
}

void MineUnitBehaviour::OnClick() {
    const auto params = std::make_shared<MineWindowParams>();
    params->MineUnitBehaviour = this;
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{MineWindowParams::WindowName, params});
}

const MiningOrder* MineUnitBehaviour::FindOrder(std::string_view orderId) const {
    const auto order = std::ranges::find(Settings().Mining, orderId, &MiningOrder::Id);
    // Points into the settings' own list, so the slot can keep it without a copy.
    return order == Settings().Mining.end() ? nullptr : &*order;
}

bool MineUnitBehaviour::StartMining(const std::string& orderId) {
    const MiningOrder* order = FindOrder(orderId);
    if (!order || !IsFree()) return false;
    // Only the first entry is asked for and taken.
    const ItemPairs tool{order->Required.front()};
    if (!_stock->HasItems(tool)) return false;

    _stock->TakeItems(tool, MineWindowParams::WindowName);
    const int now = _time->CurrentTime();
    // The start time doubles as the seed. `ParseSave` passes the same two values to `DrawReward`.
    _data.MineSlot = {orderId, now, now, order, DrawReward(*order, now, now)};
    Save(_data);
    return true;
}

// The main goods come first, boosted as of the start time and not of the present, so a booster
// that ends later changes nothing. Then each random draw adds one, and equal goods are summed:
// with 2 stones unboosted and three draws of stone, coal, coal, the result is 3 stones and 2 coal.
ItemPairs MineUnitBehaviour::DrawReward(const MiningOrder& order, int startTime, int seed) const {
    OrderedMap<std::string, int> counts;
    for (const auto& [id, count] : order.MainItems) SafeAdd(counts, id, _boosterLayer.GetRewardCount(startTime, count));
    // A generator of its own, made afresh from the seed, is what makes the draw repeatable. The
    // order of the draws and of the weights is therefore part of the result.
    Random random(seed);
    for (int i = 0; i < order.randomItems; ++i)
        SafeAdd(counts, UnevenDice::Throw(random, Settings().ItemsChance).first, 1);
    return {counts.begin(), counts.end()};
}

void MineUnitBehaviour::CollectReward(FunctionRef<Vec2(const std::string&)> positionOf,
                                      Ref<DefaultRewardActionComponent> rewardAction) {
    // The slot is freed first, so that nobody who hears of the reward can collect it again.
    const MineSlotScheme dug = std::exchange(_data.MineSlot, {.GenerationSeed = _data.MineSlot.GenerationSeed});
    // The free slot is saved before the first signal, so a reload in between cannot bring the same
    // ore back. On a free mine the reward is empty and no signal is fired.
    Save(_data);
    for (const ItemPair& ore : dug.Reward) {
        RewardSignal reward(ore, Key);
        _signals->Fire(reward.AddPosition(positionOf(ore.first)).AddRewardAction(rewardAction));
    }
}

}  // namespace Ombrel::Tuppet
