/*
 * Defines the section key of the reward templates that `RewardTemplatePublicModel` reads first.
 */
#include "balance/game/rewards/reward_template_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<RewardTemplatePublicScheme> RewardTemplatesSection{"rewardstemplates", SectionPlace::Config};

}  // namespace Ombrel::Tuppet
