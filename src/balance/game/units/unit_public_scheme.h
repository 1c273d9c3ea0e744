#pragma once

#include "balance/engine/units/base_unit_public_scheme.h"
#include "balance/game/units/unit_balance_config.h"

namespace Ombrel::Tuppet {

enum class UnitType { Farming, Living, City, Production, Decor, Special, Hidden, Skin, System };
ENUM_NAMES(UnitType, Farming, Living, City, Production, Decor, Special, Hidden, Skin, System)

/// Special buildings stand in the town from the start; their further rows are lines for trucks and ships.
constexpr bool IsShopCategory(UnitType type) { return type <= UnitType::Decor; }

enum class DecorType { Other, Farming, Nature, City, Themed };
ENUM_NAMES(DecorType, Other, Farming, Nature, City, Themed)

/// A kind of thing that can stand on the map: a house, a field, a piece of road.
struct UnitPublicScheme final : BaseUnitPublicScheme {
    std::string Description;
    std::string RawDecorType;
    int SkinCount = 0;
    std::vector<std::string> Tags;
    /// By copy, then by upgrade level. The units model attaches at least one row, and its cache keeps them.
    std::vector<UnitBalanceConfig> Config;

    UnitType Type = UnitType::System;
    Tuppet::DecorType DecorType = Tuppet::DecorType::Other;
    void AfterReading();

    const std::string& Id() const override { return Config.at(0).Id; }
    bool IsInvisible() const override { return Type == UnitType::System; }
    bool HasTag(std::string_view tag) const;

    /// Whether a copy or an upgrade opens at exactly this player level.
    bool UnlockOnLevel(int level) const;
    bool IsAvailableOnCurrentLevel(int level) const;

    /// The row of this copy's highest upgrade up to `buildingLevel`; the first row for a copy without rows.
    const UnitBalanceConfig& GetUnitBalanceConfig(int instance, int buildingLevel) const;
};
RECORD_DERIVED(UnitPublicScheme, BaseUnitPublicScheme, (Description, "description"), (RawDecorType, "decortype"),
               (SkinCount, "skincount"), (Tags, "tags"), Config)

}  // namespace Ombrel::Tuppet
