#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

/// For cells that come from data: one so far out that sums with it could overflow becomes (0, 0), and throws.
void RefuseIfFar(Vec2Int& cell);

/// What a rule asks of one neighbour.
struct TileCondition {
    static constexpr int Any = 0, Same = 1, Other = 2;

    Vec2Int Offset;
    int Code = Same;  ///< further codes mean what the layer's neighbour test makes of them

    void AfterReading() { RefuseIfFar(Offset); }
};
RECORD(TileCondition, Offset, Code)

struct TileRule {
    std::vector<TileCondition> When;

    /// Variants, one of which is chosen by the place; for a rule that turns, one for each quarter turn.
    std::vector<SpriteRef> Sprites;

    /// Also tried with its offsets turned by one, two and three quarters, from +x towards +y.
    bool Turns = false;
};
RECORD(TileRule, When, Sprites, Turns)

/// A kind of ground, whose picture may depend on its neighbours: the first rule that matches decides.
struct Tile {
    int Id = 0;                      ///< for the program's own use
    std::vector<SpriteRef> Sprites;  ///< variants for when no rule matches
    std::vector<TileRule> Rules;

    /// `holds` answers for one condition, its offset already turned. Null when there is nothing to show.
    SpriteRef SpriteAt(Vec2Int cell, FunctionRef<bool(const TileCondition&)> holds) const;
};
RECORD(Tile, Id, Sprites, Rules)

}  // namespace Ombrel::Kit
