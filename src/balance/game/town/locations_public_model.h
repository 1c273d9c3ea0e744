/*
 * Describes each location's texts and the grounds that can be laid there, and selects those
 * grounds by location and chunk type. Both lookups go through the same map, and their results
 * refer to rows that the model's content owns.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/i_icon.h"
#include "balance/engine/selection.h"
#include "core/engine/signals/values/chunk_type.h"

namespace Ombrel::Tuppet {

/// A kind of ground that the player can lay.
struct TilesetItem {
    int ID = 0;
    Engine::ChunkType ChunkType = Engine::ChunkType::None;
    OrderedMap<std::string, int> Cost;
    int Level = 0;
};
RECORD(TilesetItem, ID, ChunkType, Cost, Level)

struct LocationPublicScheme {
    std::string Title;
    std::string Description;
    std::vector<TilesetItem> Terraforming;
};
RECORD_KEYS(LocationPublicScheme, (Title, "title"), (Description, "description"), (Terraforming, "terraforming"))

/// By the location's id in lower case.
using LocationsPublicScheme = OrderedMap<std::string, LocationPublicScheme>;
extern const Section<LocationsPublicScheme> LocationsSection;

class LocationsPublicModel : public BasePublicModel<LocationsPublicScheme>, public IIcon {
public:
    LocationsPublicModel() : BasePublicModel(LocationsSection) {}

    /// The location must exist; its id may be in any case.
    const std::vector<TilesetItem>& GetTeraformingSet(std::string_view locationId) const {
        // The map is keyed by lower-case ids, so without the conversion an id such as "Forest"
        // would miss the entry "forest".
        return Content().At(ToLower(locationId)).Terraforming;
    }

    // The pointers lead into the content and must not outlive it. An empty set of types selects
    // nothing, rather than everything.
    std::vector<const TilesetItem*> GetTeraformingSet(std::string_view locationId,
                                                      const std::set<ChunkType>& types) const {
        return SelectRows(GetTeraformingSet(locationId),
                          [&](const auto& tile) { return types.contains(tile.ChunkType); });
    }

    // The id itself is the icon key, with its letter case kept, unlike in the lookups above.
    std::string GetIconKey(std::string_view id) const override { return std::string(id); }
};

}  // namespace Ombrel::Tuppet
