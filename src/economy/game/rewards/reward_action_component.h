#pragma once

#include "economy/engine/rewards/default_reward_action_component.h"

namespace Ombrel::Tuppet {

/// The game's flying icon, with a trail. The way to the level bar has a trail of its own.
class RewardActionComponent : public DefaultRewardActionComponent {
public:
    void Init(const std::string& itemId, std::string_view type, int count, ResourceTargetComponent& target) override;

private:
    void InitializeVFX(const ResourceTargetComponent& target);

    Ref<SceneObject> VFX_trail_xp;
    Ref<SceneObject> VFX_trail;

    RECORD_FRIEND(RewardActionComponent);
};
RECORD_DERIVED(RewardActionComponent, DefaultRewardActionComponent, VFX_trail_xp, VFX_trail)

}  // namespace Ombrel::Tuppet
