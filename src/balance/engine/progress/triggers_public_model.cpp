/*
 * Works out the level at which a trigger can open.
 */
#include "balance/engine/progress/triggers_public_model.h"

#include "core/engine/game_events/base_game_events.h"

namespace Ombrel::Engine {

int TriggerPublicScheme::OpeningLevel() const {
    int level = Level;
    // With `Level` 3 and level-up conditions for 5 and 8 the result is 8. A value that is no
    // number counts as 0.
    for (const TriggerCondition& condition : Open)
        if (condition.EventName == BaseGameEvents::LevelUp)
            level = std::max(level, ParseInt(condition.Value).value_or(0));
    return level;
}

}  // namespace Ombrel::Engine
