/*
 * Settles a unit's types after reading and answers level questions from its balance rows.
 */
#include "balance/game/units/unit_public_scheme.h"

#include "balance/engine/selection.h"
#include "core/engine/utility/lists.h"

namespace Ombrel::Tuppet {
namespace {

/// From a name in exactly its case, or from a number.
template <class E>
E ParseExactly(std::string_view text, E fallback) {
    // A name that differs only in case falls back, even if ParseEnum accepts it.
    const std::optional<E> value = ParseEnum<E>(text);
    return value && (ParseInt(text) || EnumText(*value) == Trim(text)) ? *value : fallback;
}

}  // namespace

void UnitPublicScheme::AfterReading() {
    Type = ParseExactly(RawType, UnitType::System);
    DecorType = ParseExactly(RawDecorType, Tuppet::DecorType::Other);
}

bool UnitPublicScheme::HasTag(std::string_view tag) const { return Contains(Tags, tag); }

bool UnitPublicScheme::UnlockOnLevel(int level) const {
    return std::ranges::any_of(Config, [&](const auto& row) { return row.RequiredLevel == level; });
}

bool UnitPublicScheme::IsAvailableOnCurrentLevel(int level) const {
    return std::ranges::any_of(Config, [&](const auto& row) { return row.RequiredLevel <= level; });
}

const UnitBalanceConfig& UnitPublicScheme::GetUnitBalanceConfig(int instance, int buildingLevel) const {
    auto rows = SelectRows(Config, [&](const auto& row) { return row.Instance == instance; });
    // An unknown copy gets the unit's first row; a unit without rows makes at throw.
    if (rows.empty()) return Config.at(0);

    std::ranges::stable_sort(rows, {}, &UnitBalanceConfig::RequiredLevel);
    const UnitBalanceConfig* chosen = rows.front();
    // The last fitting row wins, so the order by required level decides. If rows so sorted have
    // building levels 0, 1 and 2, level 1 picks the second. If none fits, the first stays.
    for (const UnitBalanceConfig* row : rows)
        if (row->BuildingLevel <= buildingLevel) chosen = row;
    return *chosen;
}

}  // namespace Ombrel::Tuppet
