/*
 * Defines the sections of the balance document for achievements, constants, quests, triggers and
 * tutorials. Each takes the default place, so its key stands at the top of the document, and
 * `constinit` has them ready before any dynamic initialisation runs.
 */
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "balance/engine/progress/tutorials_public_model.h"

namespace Ombrel::Engine {

constinit const Section<AchievementsPublicScheme> AchievementsSection{"achievements"};
constinit const Section<ConstantsPublicScheme> ConstantsSection{"constants"};
constinit const Section<QuestsPublicScheme> QuestsSection{"quests"};
constinit const Section<TriggersPublicScheme> TriggersSection{"triggers"};
constinit const Section<TutorialsPublicScheme> TutorialsSection{"tutorials"};

}  // namespace Ombrel::Engine
