#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// The amounts in which one item is sold.
struct ItemPackPublicScheme {
    struct Pack {
        bool operator==(const Pack&) const = default;

        int Count = 0;
        int Price = 0;
    };

    void AfterReading();

    std::string Title;
    std::string RawItems;

    std::vector<Pack> Items;
};
RECORD(ItemPackPublicScheme, (Title, "title"), (RawItems, "items"))

/// By the id of the item.
using ItemPacksPublicScheme = OrderedMap<std::string, ItemPackPublicScheme>;
extern const Section<ItemPacksPublicScheme> ItemPacksSection;

class ItemPackPublicModel : public BasePublicModel<ItemPacksPublicScheme> {
public:
    ItemPackPublicModel() : BasePublicModel(ItemPacksSection) {}
};

}  // namespace Ombrel::Tuppet
