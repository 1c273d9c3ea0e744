/*
 * Defines the event sections that the models point to; constinit makes them ready before any
 * dynamic initialization runs, so models can take their addresses early.
 */
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/events/trail_passes_public_model.h"

namespace Ombrel::Engine {

constinit const Section<EventsPublicScheme> EventsSection{"events"};
constinit const Section<RatingEventsPublicScheme> RatingEventsSection{"ratingevents"};
constinit const Section<TrailPassesPublicScheme> TrailPassesSection{"trailpass"};

}  // namespace Ombrel::Engine
