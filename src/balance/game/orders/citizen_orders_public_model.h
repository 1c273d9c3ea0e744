#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// How many orders may stand at once from a player level on, and how long each is held.
struct OrderConfigByLevel {
    int Level = 0;
    int Count = 0;
    int Hold = 0;
};
RECORD(OrderConfigByLevel, Level, Count, Hold)

struct CitizenOrderConfigByLevel : OrderConfigByLevel {
    /// Seconds between two new orders.
    int CreateFrequency = 0;
};
RECORD_DERIVED(CitizenOrderConfigByLevel, OrderConfigByLevel, CreateFrequency)

struct CitizenOrderPublicScheme {
    /// Finds the presets and templates of citizens' orders.
    std::string OrderType;
    std::vector<CitizenOrderConfigByLevel> ByLevelConfig;
    /// The presets that a new player gets first.
    std::vector<int> StartOrderIds;

    void AfterReading() { std::ranges::stable_sort(ByLevelConfig, {}, &CitizenOrderConfigByLevel::Level); }
};
RECORD(CitizenOrderPublicScheme, OrderType, ByLevelConfig, StartOrderIds)

extern const Section<CitizenOrderPublicScheme> CitizenOrderSection;

class CitizenOrdersPublicModel : public BasePublicModel<CitizenOrderPublicScheme> {
public:
    CitizenOrdersPublicModel() : BasePublicModel(CitizenOrderSection) {}

    /// The highest row that the level has reached, or null.
    const CitizenOrderConfigByLevel* GetCurentLevelSettings(int level) const {
        const auto& rows = Content().ByLevelConfig;
        const auto above = std::ranges::upper_bound(rows, level, {}, &CitizenOrderConfigByLevel::Level);
        return above == rows.begin() ? nullptr : &*std::prev(above);
    }
};

}  // namespace Ombrel::Tuppet
