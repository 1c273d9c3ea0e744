/*
 * Defines the sections for items and collections, two for each: the entries themselves and the
 * balance rows that their models attach by id. The headers declare these constants extern, which
 * gives them external linkage; without that, a const at namespace scope would be private to its
 * source file.
 */
#include "balance/game/items/collections_public_model.h"
#include "balance/game/items/item_balance_config.h"
#include "balance/game/items/items_public_model.h"

namespace Ombrel::Tuppet {

// Rows are looked up in the config part, unlike the collections they belong to.
constinit const Section<CollectionsConfigScheme> CollectionsConfigSection{"collectionsconfig", SectionPlace::Config};
constinit const Section<CollectionsPublickScheme> CollectionsSection{"collections"};
constinit const Section<ItemsBalancePublicScheme> ItemsBalanceSection{"itembalance", SectionPlace::Config};
constinit const Section<ItemsPublicScheme> ItemsSection{"items"};

}  // namespace Ombrel::Tuppet
