#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/i_icon.h"
#include "balance/game/items/item_public_scheme.h"

namespace Ombrel::Tuppet {

using ItemsPublicScheme = OrderedMap<std::string, ItemPublicScheme>;
extern const Section<ItemsPublicScheme> ItemsSection;

/// The catalogue of items, each with its balance row.
class ItemsPublicModel : public BasePublicModel<ItemsPublicScheme>, public IIcon {
public:
    ItemsPublicModel() : BasePublicModel(ItemsSection) {}

    /// Null for an unknown id.
    const ItemPublicScheme* GetItem(std::string_view id) const { return Content().Find(id); }

    /// Those that open at exactly this player level, in the document's order.
    std::vector<const ItemPublicScheme*> GetItemsByLevel(int level) const;

    std::string GetIconKey(std::string_view id) const override { return std::string(id); }

private:
    std::shared_ptr<const ItemsPublicScheme> Unpack(const ISuperPublicScheme& document) const override;
};

}  // namespace Ombrel::Tuppet
