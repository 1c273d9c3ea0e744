/*
 * Defines the section keys for daily tasks, their rewards and the balance of levels. Only the last
 * is placed in the configs, and its model checks `HasConfigs` before requiring it.
 */
#include "balance/game/progress/daily_tasks_public_model.h"
#include "balance/game/progress/daily_tasks_rewards_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<DailyTasksPublicScheme> DailyTasksSection{"Dailytasks"};
constinit const Section<DailyTasksRewardsPublicScheme> DailyTasksRewardsSection{"Dailytaskrewards"};
constinit const Section<LevelsBalancePublicScheme> LevelsBalanceSection{"levelsbalance", SectionPlace::Config};

}  // namespace Ombrel::Tuppet
