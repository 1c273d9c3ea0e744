// The stock, the player's level, orders and the rewards of timed events.
#pragma once

#include <memory>

#include "core/engine/signals/values/hud_state.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Engine {

struct BaseOrder;
class ResourceTargetComponent;

/// A cost is taken from the player.
struct SpentSignal {
    /// An empty tag throws `std::logic_error`.
    SpentSignal(ItemPairs materials, std::string mechanickTag);

    ItemPairs Materials;
    /// Names the mechanic that takes the cost.
    std::string MechanickTag;
};

/// Only the picture of a cost: the icons of what has been taken already fly to their target.
struct ShowSpentSignal {
    ItemPairs Materials;
    /// Where they start on the screen.
    Vec2 StartPosition;
    Ref<Engine::ResourceTargetComponent> ResourceTargetComponent;
};

struct StockChangedSignal {
    StockChangedSignal(std::string id, int count, bool isPlayTakeSound = true);
    /// Tells of the first pair only. Without one it is empty and silent.
    explicit StockChangedSignal(const ItemPairs& items, bool isPlayTakeSound = true);

    std::string Id;
    int Count = 0;
    bool IsPlayTakeSound = false;
};

struct LevelUpSignal {
    /// The new level.
    int Level = 0;
};

struct SetAllowedLevelUpWindowSignal {
    bool Value = false;
};

struct RecountCapacitySignal {};
struct ActiveBoosterChangeStatusSignal {};

/// An icon has left for the HUD, or has arrived.
struct StartOrFinishFlyResourceSignal {
    enum class StateFly { Start, Finish };

    StateFly State{};
    HudGroup Group{};
    Ref<ResourceTargetComponent> Target;
    std::string MaterialId;
    int MaterialCount = 0;
    int RewardIndex = 0;
};

struct OrderCreatedSignal {
    std::shared_ptr<BaseOrder> NewOrder;
};

struct MysteryChestOpenedSignal {
    /// Of the chest's unit.
    int InstanceID = 0;
    std::string UnitId;
    std::string ChestType;
    ItemPairs Rewards;
};

struct EventRewardCompleteSignal {
    int Id = 0;
    int EventId = 0;
};

struct OnEventRewardTakenSignal {
    int Id = 0;
    int EventId = 0;
    std::string Reward;
};

}  // namespace Ombrel::Engine
