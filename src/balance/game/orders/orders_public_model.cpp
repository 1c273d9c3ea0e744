/*
 * Joins the order templates and the power configs into one content and answers lookups on it by
 * order type, producer and level. The `AfterReading` hooks turn the raw text of each row into
 * numbers before `Unpack` copies both tables. `GetTemplates` and `GetConfigForPower` hand out
 * pointers into that content, so they must not outlive it.
 */
#include "balance/game/orders/orders_public_model.h"

#include "balance/engine/selection.h"
#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void OrderTemplatePublicItem::AfterReading() { Template = RawDataConverter::ToStringFloatPairs(RawTemplate); }

void OrderPowerConfigItem::AfterReading() {
    // Whole weights become shares: 1 and 3 turn into 0.25 and 0.75.
    WeigthItems = RawDataConverter::Normalize(RawDataConverter::ToIntList(RawWeigthItems));
}

std::vector<const OrderTemplatePublicItem*> OrdersPublicModel::GetTemplates(std::string_view orderType,
                                                                            int level) const {
    return SelectRows(Content().Templates, [&](const auto& row) {
        // Both ends count: a row from 5 to 10 fits levels 5 and 10, but not 11.
        return row.Type == orderType && row.MinLevel <= level && level <= row.MaxLevel;
    });
}

const OrderPowerConfigItem* OrdersPublicModel::GetConfigForPower(std::string_view unitId, int level) const {
    const OrderPowerConfigItem* last = nullptr;
    // The last fitting row in table order wins, not the one with the highest level, so a
    // producer's rows must stand in ascending level. With rows for 1, 5 and 10, level 7 gets the
    // row for 5.
    for (const OrderPowerConfigItem& row : Content().PowerConfig)
        if (row.Level <= level && row.UnitId == unitId) last = &row;
    return last;
}

int OrdersPublicModel::GetTemplateIndex(const OrderTemplatePublicItem& orderTemplate) const {
    const OrderTemplatesPublicScheme& templates = Content().Templates;
    // Compared by address, not by value: an equal copy of a template is not found and gives -1.
    const auto found = std::ranges::find_if(templates, [&](const auto& row) { return &row == &orderTemplate; });
    return found == templates.end() ? -1 : static_cast<int>(found - templates.begin());
}

std::shared_ptr<const OrderPublickScheme> OrdersPublicModel::Unpack(const ISuperPublicScheme& document) const {
    const auto templates = document.Find(OrderTemplatesSection);
    const auto powers = document.Find(OrderPowerConfigSection);
    // One table without the other gives no content, so templates and powers always come from the
    // same document.
    if (!templates || !powers) return nullptr;
    return std::make_shared<OrderPublickScheme>(*templates, *powers);
}

}  // namespace Ombrel::Tuppet
