/*
 * Builds the catalogue by giving each item its balance row, and selects items by level. Both the
 * id and the level of an item come from that row, so nothing here works on an item before Unpack
 * has joined the two.
 */
#include "balance/game/items/items_public_model.h"

#include "balance/engine/selection.h"

namespace Ombrel::Tuppet {

// Matches the level exactly. An item without a balance row has the default level 0 and so turns up
// there.
std::vector<const ItemPublicScheme*> ItemsPublicModel::GetItemsByLevel(int level) const {
    return SelectEntries(Content(), [&](const auto& item) { return item.Config.Level == level; }).Values();
}

std::shared_ptr<const ItemsPublicScheme> ItemsPublicModel::Unpack(const ISuperPublicScheme& document) const {
    const auto section = document.Find(ItemsSection);
    if (!section) return nullptr;

    // Items without their balance section are not accepted: the reference is taken with no check
    // for null.
    const ItemsBalancePublicScheme& rows = *document.Require(ItemsBalanceSection);
    const auto items = std::make_shared<ItemsPublicScheme>(*section);
    for (auto& [id, item] : *items) {
        const ItemBalanceConfig* row = rows.Find(id);
        // A missing row is replaced without a log entry, so the item stays in the catalogue at the
        // default prices and keeps its id.
        item.Config = row ? *row : ItemBalanceConfig::Default(id);
    }
    return items;
}

}  // namespace Ombrel::Tuppet
