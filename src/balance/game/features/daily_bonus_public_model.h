#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/selection.h"

namespace Ombrel::Tuppet {

/// One day of a series of daily bonuses.
struct DailyBonusPublicItem {
    /// The series.
    std::string Type;
    int Number = 0;
    /// The id of a reward template.
    std::string Reward;
    std::string View;
};
RECORD(DailyBonusPublicItem, Type, Number, Reward, View)

using DailyBonusPublicScheme = std::vector<DailyBonusPublicItem>;
extern const Section<DailyBonusPublicScheme> DailyBonusSection;

class DailyBonusPublicModel : public BasePublicModel<DailyBonusPublicScheme> {
public:
    DailyBonusPublicModel() : BasePublicModel(DailyBonusSection) {}

    /// The days of one series, from the first.
    std::vector<const DailyBonusPublicItem*> GetItems(std::string_view type) const {
        auto days = SelectRows(Content(), [&](const auto& day) { return day.Type == type; });
        std::ranges::stable_sort(days, {}, &DailyBonusPublicItem::Number);
        return days;
    }
};

}  // namespace Ombrel::Tuppet
