/*
 * Defines the section constants of the town models, each tying a document key to a content type
 * and a place. The headers have to come first: their extern declarations give these constants
 * external linkage, which const alone would not.
 */
#include "balance/game/town/citizen_buildings_public_scheme.h"
#include "balance/game/town/crops_public_model.h"
#include "balance/game/town/farm_public_model.h"
#include "balance/game/town/feed_public_model.h"
#include "balance/game/town/lamp_balance_public_model.h"
#include "balance/game/town/locations_public_model.h"
#include "balance/game/town/points_of_interesting_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"

namespace Ombrel::Tuppet {

// With constinit the value is fixed before any dynamic initialisation runs, so start-up code
// elsewhere can use it. SuperPublicScheme finds content by this object's address.
constinit const Section<CitizenBuildingsPublicScheme> CitizenBuildingsSection{"citizensbuildings",
                                                                              SectionPlace::Config};
// No place is named here, so Section's own default applies.
constinit const Section<CropsPublicScheme> CropsSection{"crops"};
constinit const Section<FarmPublicScheme> FarmSection{"farmbalance", SectionPlace::Config};
constinit const Section<FeedPublicScheme> FeedSection{"feedbalance", SectionPlace::Config};
constinit const Section<LampBalancePublicScheme> LampBalanceSection{"lampbalance", SectionPlace::Config};
constinit const Section<LocationsPublicScheme> LocationsSection{"locations"};
constinit const Section<PointsOfInterestingScheme> PointsOfInterestingSection{"poibalance", SectionPlace::Config};
constinit const Section<UpgradeStockPublicScheme> UpgradeStockSection{"upgradestock", SectionPlace::Config};

}  // namespace Ombrel::Tuppet
