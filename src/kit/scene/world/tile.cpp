/*
 * Chooses the sprite for a cell: rules are tried in order, a turning one in four positions, and
 * the first whose conditions all hold decides, even if it has no sprites to show. Nothing is
 * remembered between calls.
 */
#include "kit/scene/world/tile.h"

namespace Ombrel::Kit {
namespace {

/// Looks random, but a cell keeps its variant for ever.
SpriteRef VariantAt(Vec2Int cell, const std::vector<SpriteRef>& variants) {
    if (variants.empty()) return nullptr;
    // Unsigned arithmetic lets negative cells and overflow wrap around in a defined way.
    std::uint32_t mixed =
        static_cast<std::uint32_t>(cell.X) * 0x9E3779B1u ^ static_cast<std::uint32_t>(cell.Y) * 0x85EBCA77u;
    mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
    return variants[(mixed >> 16) % variants.size()];
}

// One quarter takes (1, 0) to (0, 1), two take it to (-1, 0).
TileCondition Turned(TileCondition condition, int quarters) {
    for (int turn = 0; turn < quarters; ++turn) condition.Offset = {-condition.Offset.Y, condition.Offset.X};
    return condition;
}

}  // namespace

void RefuseIfFar(Vec2Int& cell) {
    constexpr float Farthest = 1e6f;
    if (ToVec2(cell).Length() <= Farthest) return;
    // Reset before the throw, so that whoever catches it is left with a usable cell.
    cell = {};
    throw std::out_of_range("this cell lies too far out");
}

SpriteRef Tile::SpriteAt(Vec2Int cell, FunctionRef<bool(const TileCondition&)> holds) const {
    for (const TileRule& rule : Rules) {
        for (int quarters = 0; quarters < (rule.Turns ? 4 : 1); ++quarters) {
            const bool matches = std::ranges::all_of(rule.When, [&](const TileCondition& condition) {
                return condition.Code == TileCondition::Any || holds(Turned(condition, quarters));
            });
            if (!matches) continue;
            if (!rule.Turns || rule.Sprites.empty()) return VariantAt(cell, rule.Sprites);
            // Fewer than four sprites are shared out in rotation: with two, the half turn gets the
            // first again.
            return rule.Sprites[quarters % rule.Sprites.size()];
        }
    }
    return VariantAt(cell, Sprites);
}

}  // namespace Ombrel::Kit
