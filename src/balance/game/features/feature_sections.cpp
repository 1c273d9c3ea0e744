/*
 * Defines the section constants that the feature models' headers declare as extern, all of them
 * placed in `Config`. Each constant's type argument fixes the shape that its model's content
 * takes: a single record, a keyed table, an indexed list or a plain list.
 */
#include "balance/game/features/ads_bell_public_model.h"
#include "balance/game/features/ads_configs_model.h"
#include "balance/game/features/avatars_public_model.h"
#include "balance/game/features/daily_bonus_public_model.h"
#include "balance/game/features/join_to_group_public_model.h"
#include "balance/game/features/museum_service_public_model.h"
#include "balance/game/features/mystery_chest_public_model.h"
#include "balance/game/features/rate_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<AdsBellPublicScheme> AdsBellSection{"adsbell", SectionPlace::Config};
constinit const Section<AdsConfigsScheme> AdsConfigsSection{"adsconfigs", SectionPlace::Config};
constinit const Section<AvatarsPublicScheme> AvatarsSection{"avatars", SectionPlace::Config};
// A plain list that may mix the days of several series; `GetItems` picks out one series and sorts
// it by number.
constinit const Section<DailyBonusPublicScheme> DailyBonusSection{"dailybonuses", SectionPlace::Config};
// The key lacks the "to" of the constant's name.
constinit const Section<JoinToGroupPublicScheme> JoinToGroupSection{"joingroup", SectionPlace::Config};
constinit const Section<MuseumServicePublicScheme> MuseumServiceSection{"museumservice", SectionPlace::Config};
constinit const Section<MysteryChestPublicScheme> MysteryChestSection{"mysterychest", SectionPlace::Config};
constinit const Section<RatePublicScheme> RateSection{"rate", SectionPlace::Config};

}  // namespace Ombrel::Tuppet
