#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"
#include "balance/engine/rewards/random_item_receipt_public_scheme.h"

namespace Ombrel::Tuppet {

/// An order that the balance spells out.
struct OrderPresetItem {
    /// Unique within its type.
    int Id = 0;
    std::string Type;
    std::string RawReceipt;
    std::string RawReward;

    std::vector<RandomItemReceiptPublicScheme> Receipt;
    ItemPairs Reward;
    void AfterReading();

    /// The goods that it asks for. A seed always gives the same.
    ItemPairs GetRequirement(int seed) const;

    static std::string KeyOf(std::string_view type, int id) { return Format("{0}:{1}", type, id); }
    std::string Key() const { return KeyOf(Type, Id); }
};
RECORD_KEYS(OrderPresetItem, Id, Type, (RawReceipt, "receipt"), (RawReward, "reward"))

using PresettedOrderScheme = IndexedList<OrderPresetItem, &OrderPresetItem::Key>;
extern const Section<PresettedOrderScheme> PresettedOrderSection;

class PresettedOrderPublicModel : public BasePublicModel<PresettedOrderScheme> {
public:
    PresettedOrderPublicModel() : BasePublicModel(PresettedOrderSection, "orderPresets") {}

    /// Null when there is no such preset.
    const OrderPresetItem* Find(std::string_view orderType, int id) const {
        return Content().Find(OrderPresetItem::KeyOf(orderType, id));
    }
};

}  // namespace Ombrel::Tuppet
