#pragma once

#include <memory>
#include <optional>

#include "core/engine/signals/values/reward_params.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/ref.h"
#include "kit/base/wiring/type_id.h"

namespace Ombrel::Engine {

class DefaultRewardActionComponent;
struct UnitScheme;

/// The player gains items, currencies or units. The reward workers credit them and fly their icons to the HUD.
///
///     signals.Fire(RewardSignal("coins", 5, "harvest").AddPosition(place).AddByPiece());
struct RewardSignal {
    enum class Type { flyMaterial, chest, material, bestMaterial, materialTitle, moneyboxPoints };

    RewardSignal() = default;
    RewardSignal(ItemPairs reward, std::string mechanickTag);
    RewardSignal(ItemPairs reward, std::string mechanickTag, RewardViewParams params);
    RewardSignal(ItemPair item, std::string mechanickTag);
    RewardSignal(std::string id, int count, std::string mechanickTag);

    RewardSignal& SetMoneybox();
    RewardSignal& SetChest(ChestRewardParam param);
    RewardSignal& SetMaterial(MaterialRewardParam param);
    RewardSignal& SetBestMaterial(MaterialRewardParam param);
    RewardSignal& SetMaterialTitle(MaterialTitleRewardParam param);

    RewardSignal& SetOverrideWindowType(TypeId type);
    RewardSignal& AddPutToTemporaryStock(bool isPut);
    RewardSignal& AddRewardAction(Ref<DefaultRewardActionComponent> action);
    RewardSignal& AddPosition(Vec2 position, float secondsToWait = 0);
    RewardSignal& AddRewarUnits(const std::vector<std::shared_ptr<UnitScheme>>& units);
    RewardSignal& AddRewarUnit(std::shared_ptr<UnitScheme> unit);
    RewardSignal& AddByPiece();
    RewardSignal& SetOnClick(std::function<void()> onClick);
    RewardSignal& SetOnClose(std::function<void()> onClose);
    /// Also keeps the reward out of the temporary stock.
    RewardSignal& SetIsUIIcon();
    /// For what the sender has credited by itself: the icons fly, and nothing is recorded or credited.
    RewardSignal& SetOnlyFly();
    /// Never less than 0.
    RewardSignal& SetChestCustomItemOffset(float offset);
    void SetUpdatedReward(ItemPairs reward) { Reward = std::move(reward); }

    ItemPairs Reward;
    /// Names the mechanic that gives the reward.
    std::string MechanickTag = "Unknown";
    std::optional<RewardViewParams> Params;
    std::vector<std::shared_ptr<UnitScheme>> RewardUnits;
    /// Where the icons start, and after how many seconds.
    Vec2 Position;
    float SecondsToWait = 0;
    /// Off for a reward that is recorded already: its pieces are then only credited as they land.
    bool IsPutToTemporaryStock = true;
    Type TypeReward = Type::flyMaterial;
    Engine::ChestRewardParam ChestRewardParam;
    Engine::MaterialRewardParam MaterialRewardParam;
    Engine::MaterialTitleRewardParam MaterialTitleRewardParam;
    /// Replaces the reward window's own behaviour.
    TypeId WindowBehaviourType = nullptr;
    bool ByPiece = false;
    std::function<void()> OnClick;
    std::function<void()> OnClose;
    Ref<DefaultRewardActionComponent> RewardAction;
    bool IsUiIcon = false;
    bool IsOnlyFly = false;
    float CustomItemOffset = 0;
};

}  // namespace Ombrel::Engine
