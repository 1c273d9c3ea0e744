/*
 * Works out where the items of a row, column or grid go, from the sizes they claim. Measure gives
 * the room they need and Arrange their places, both by way of LineSize or Grid. The arranging
 * functions count downwards from the upper left corner inside the padding, and Arrange turns their
 * results into the upward coordinates of the area.
 */
#include "kit/canvas/layout/arrangement.h"

namespace Ombrel::Kit {
namespace {

// A column is worked out as a row with the axes exchanged.
Vec2 AsInRow(Vec2 pair, Flow flow) { return flow == Flow::Column ? Vec2{pair.Y, pair.X} : pair; }

// Needs at least one claim, as the count less one would wrap around at zero. Lengths of 100 and 50
// with a growing item and gaps of 10 make 170.
Vec2 LineSize(const Arrangement& plan, std::span<const Claim> claims) {
    Vec2 line{AsInRow(plan.Gap, plan.Direction).X * static_cast<float>(claims.size() - 1), 0};
    for (const Claim& claim : claims) {
        const Vec2 size = AsInRow(claim.Size, plan.Direction);
        line = {line.X + (claim.Grow > 0 ? 0 : size.X), std::max(line.Y, size.Y)};
    }
    return AsInRow(line, plan.Direction);
}

struct Grid {
    Grid(const Arrangement& plan, std::span<const Claim> claims, float width) {
        for (const Claim& claim : claims) Cell = {std::max(Cell.X, claim.Size.X), std::max(Cell.Y, claim.Size.Y)};
        Step = Cell + plan.Gap;
        const auto count = static_cast<float>(claims.size());
        // The last column needs no gap after it, so one is added to the width: cells of 100 with
        // gaps of 10 fit three times into 320. The 0.01 makes up for rounding, and the lower bound
        // of 1 keeps the divisor above zero.
        const float fitting = std::floor((width + plan.Gap.X + 0.01f) / std::max(Step.X, 1.0f));
        // No more columns than items, so 5 asked for with 3 items become 3. The bounds need a
        // count of at least 1.
        const float columns = std::clamp(plan.Columns > 0 ? static_cast<float>(plan.Columns) : fitting, 1.0f, count);
        Columns = static_cast<std::size_t>(columns);
        Size = Step * Vec2{columns, std::ceil(count / columns)} - plan.Gap;
    }

    Vec2 Cell;
    Vec2 Step;
    Vec2 Size;
    std::size_t Columns = 1;
};

// The two functions below count from the upper left corner, y downwards, as one reads.

std::vector<Rect> ArrangeLine(const Arrangement& plan, std::span<const Claim> claims, Vec2 room, Vec2 align) {
    const auto turn = [&plan](Vec2 pair) { return AsInRow(pair, plan.Direction); };
    // Below 0 when the items do not fit; a centred line then sticks out equally at both ends.
    const float spare = turn(room - LineSize(plan, claims)).X;
    float shares = 0;
    for (const Claim& claim : claims) shares += std::max(claim.Grow, 0.0f);

    std::vector<Rect> places;
    float along = shares > 0 ? 0 : spare * turn(align).X;
    for (const Claim& claim : claims) {
        Vec2 size = turn(claim.Size);
        // With 90 to spare, items that grow by 1 and 2 get 30 and 60.
        if (claim.Grow > 0) size.X = std::max(spare, 0.0f) * claim.Grow / shares;
        if (plan.Stretches) size.Y = turn(room).Y;
        places.push_back(Rect::FromSize(turn({along, (turn(room).Y - size.Y) * turn(align).Y}), turn(size)));
        along += size.X + turn(plan.Gap).X;
    }
    return places;
}

std::vector<Rect> ArrangeGrid(const Arrangement& plan, std::span<const Claim> claims, Vec2 room, Vec2 align) {
    const Grid grid(plan, claims, room.X);
    std::vector<Rect> places;
    for (std::size_t index = 0; index < claims.size(); ++index) {
        const std::size_t row = index / grid.Columns;
        const Vec2 cell = grid.Step * Vec2{static_cast<float>(index % grid.Columns), static_cast<float>(row)};
        const Vec2 size = claims[index].Size;
        // An item smaller than its cell is centred in it, whatever the alignment of the grid.
        places.push_back(Rect::FromSize((room - grid.Size) * align + cell + (grid.Cell - size) / 2, size));
    }
    return places;
}

}  // namespace

Vec2 Arrangement::Measure(std::span<const Claim> claims, float width) const {
    // LineSize and Grid rely on there being at least one claim.
    if (claims.empty()) return Padding * 2;
    return Padding * 2 +
           (Direction == Flow::Grid ? Grid(*this, claims, width - Padding.X * 2).Size : LineSize(*this, claims));
}

std::vector<Rect> Arrangement::Arrange(std::span<const Claim> claims, Rect area) const {
    if (claims.empty()) return {};
    const Vec2 room = area.Size() - Padding * 2;
    // FractionsOf counts from the bottom, the arranging functions from the top, so TopLeft becomes
    // {0, 0}.
    const Vec2 align{FractionsOf(Align).X, 1 - FractionsOf(Align).Y};
    std::vector<Rect> places = (Direction == Flow::Grid ? ArrangeGrid : ArrangeLine)(*this, claims, room, align);
    for (Rect& place : places) {
        // In an area 100 high with a padding of 10, an item from 0 to 20 below the top gets its
        // lower edge at 70.
        place =
            Rect::FromSize({area.Min.X + Padding.X + place.Min.X, area.Max.Y - Padding.Y - place.Max.Y}, place.Size());
    }
    return places;
}

}  // namespace Ombrel::Kit
