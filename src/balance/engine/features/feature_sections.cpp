/*
 * Defines the sections of the feature tables, each with its key in the balance document and the
 * type it is read into.
 */
#include "balance/engine/features/boosters_public_model.h"
#include "balance/engine/features/content_config_model.h"
#include "balance/engine/features/friend_treasure_public_model.h"
#include "balance/engine/features/gifts_public_model.h"
#include "balance/engine/features/tops_public_model.h"

namespace Ombrel::Engine {

constinit const Section<BoostersPublicScheme> BoostersSection{"boosters"};
// This section and the next name `SectionPlace::Config`; the others leave the place at its
// default.
constinit const Section<ContentConfigScheme> ContentConfigSection{"addressableconfig", SectionPlace::Config};
constinit const Section<FriendTreasurePublicScheme> FriendTreasureSection{"friendtreasure", SectionPlace::Config};
constinit const Section<GiftsPublicScheme> GiftsSection{"gifts"};
constinit const Section<TopsPublicScheme> TopsSection{"tops"};

}  // namespace Ombrel::Engine
