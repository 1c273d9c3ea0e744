/*
 * Defines the section constants that the event models' headers declare as extern, each tying a
 * scheme type to the key of its part of the balance. The models hand them to their base class on
 * construction. As `constinit` they are initialised before any dynamic initialisation runs, so
 * even a model built that early finds them ready.
 */
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "balance/game/events/news_events_public_model.h"
#include "balance/game/events/quest_event_public_model.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/events/renovation_step_group_public_model.h"
#include "balance/game/events/renovation_step_public_model.h"
#include "balance/game/events/trail_points_public_model.h"

namespace Ombrel::Tuppet {

// This key and "questEvents" have a capital inside; their models also pass an all-lowercase name.
constinit const Section<BigBuildingEventsPublicScheme> BigBuildingEventsSection{"bigBuildingEvents"};
constinit const Section<ChallengeEventsPublicScheme> ChallengeEventsSection{"challengeevents"};
// The one section here that is placed in `Config`; the others leave the place at its default.
constinit const Section<NewsEventsPublicScheme> NewsEventsSection{"newsevents", SectionPlace::Config};
constinit const Section<QuestEventsPublicScheme> QuestEventsSection{"questEvents"};
constinit const Section<RenovationEventsPublicScheme> RenovationEventsSection{"renovationevents"};
constinit const Section<RenovationStepGroupsPublicScheme> RenovationStepGroupsSection{"renovationstepgroups"};
constinit const Section<RenovationStepsPublicScheme> RenovationStepsSection{"renovationstep"};
constinit const Section<TrailPointsPublicScheme> TrailPointsSection{"trailpoints"};

}  // namespace Ombrel::Tuppet
