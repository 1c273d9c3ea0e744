/*
 * Sets up the flying icon and then picks its trail by asking the target whether it takes
 * experience. The base is initialised first, and the trail is chosen anew on each `Init`.
 */
#include "economy/game/rewards/reward_action_component.h"

#include "core/game/currency_name.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(RewardActionComponent)

void RewardActionComponent::Init(const std::string& itemId, std::string_view type, int count,
                                 ResourceTargetComponent& target) {
    DefaultRewardActionComponent::Init(itemId, type, count, target);
    InitializeVFX(target);
}

void RewardActionComponent::InitializeVFX(const ResourceTargetComponent& target) {
    const bool isExperience = target.IsCanReceive(CurrencyName::Experience);
    // Both trails are switched, so one left on from an earlier use goes off. A template may lack
    // either.
    if (VFX_trail_xp) VFX_trail_xp->SetActive(isExperience);
    if (VFX_trail) VFX_trail->SetActive(!isExperience);
}

}  // namespace Ombrel::Tuppet
