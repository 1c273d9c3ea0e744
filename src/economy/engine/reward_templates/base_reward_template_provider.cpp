/*
 * Supplies the player's level and a scaling rule to the games' reward providers.
 */
#include "economy/engine/reward_templates/base_reward_template_provider.h"

#include "kit/base/numbers.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Engine {

BootDependencies BaseRewardTemplateProvider::Dependencies() const { return DependsOn<SyncManager>(); }

int BaseRewardTemplateProvider::PlayerLevel() const { return _player->Level(); }

int BaseRewardTemplateProvider::ApplyScaleFactor(int count, float factor) const {
    // A count of 3 at 1.5 gives 4.5 and so 4; a count of 1 at 0.5 gives 0.
    return FloorToInt(factor * static_cast<float>(count));
}

}  // namespace Ombrel::Engine
