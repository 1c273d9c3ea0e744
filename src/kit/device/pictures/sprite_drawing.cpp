/*
 * Draws a sprite as convex pieces, stretched whole or cut in nine so that its border keeps its
 * size. `FittingSize` picks the full or halved page, `LookOf` finds the sprite on it or on a grey
 * or white texture derived from it, and `DrawLook` cuts both axes and sends each piece through the
 * fill to the painter. Cutting happens in the coordinates of the area, and only the finished
 * corners are carried to the target, so fills and borders turn and scale with the picture.
 */
#include "kit/device/pictures/sprite_drawing.h"

#include "kit/device/pictures/convex_piece.h"

namespace Ombrel::Kit {
namespace {

/// The places at which a picture is cut along one axis, in the area and in the texture.
struct Cuts {
    std::array<float, 4> Place;
    std::array<float, 4> Uv;
    // 2 for a plain stretch, 4 with a border; entries beyond that are not used.
    int Count;
};

// One axis of a sprite. The near end is the one at `From`: left for columns, bottom for rows.
// Borders are in pixels of the sprite.
struct Side {
    float From, Length;  // in the area
    float FromUv, ToUv;
    float Pixels, NearBorder, FarBorder;
};

Cuts CutsAlong(Side side, float borderScale, bool isFlipped) {
    // Only the texture's side is turned round; the places still rise. `uvPerPixel` below then
    // comes out negative, which makes the inner cuts step the right way.
    if (isFlipped) {
        std::swap(side.FromUv, side.ToUv);
        std::swap(side.NearBorder, side.FarBorder);
    }
    const float to = side.From + side.Length;
    if (borderScale <= 0 || side.NearBorder + side.FarBorder <= 0)
        return {{side.From, to}, {side.FromUv, side.ToUv}, 2};

    // For a side of 100 pixels with borders 10 and 20, stretched over 0 to 200 at scale 1 and UV 0
    // to 1, the places are 0, 10, 180, 200 and the UVs 0, 0.1, 0.8, 1.
    const float uvPerPixel = (side.ToUv - side.FromUv) / side.Pixels;
    return {
        {side.From, side.From + side.NearBorder * borderScale, to - side.FarBorder * borderScale, to},
        {side.FromUv, side.FromUv + side.NearBorder * uvPerPixel, side.ToUv - side.FarBorder * uvPerPixel, side.ToUv},
        4};
}

/// Both axes shrink alike, so that round corners stay round.
float FittingBorderScale(const SpriteBorder& border, Rect area, float wanted) {
    const float across = border.Left + border.Right, up = border.Bottom + border.Top;
    // Borders of 30 and 30 in a width of 30 allow at most 0.5, which leaves no middle. The check
    // also keeps a missing border from dividing by zero.
    if (across > 0) wanted = std::min(wanted, area.Width() / across);
    if (up > 0) wanted = std::min(wanted, area.Height() / up);
    return wanted;
}

template <class Draw>
void DrawRoundFill(const ConvexPiece& piece, Vec2 centre, float fill, float turn, const Draw& draw) {
    // The angle runs from twelve o'clock, and `turn` is 1 for clockwise or -1 for the mirror
    // image. `Cut` keeps the side that its direction points to: at a clockwise fill of 0.25
    // `behindHand` is (0, 1), which leaves the upper right quarter.
    const float angle = fill * 2 * std::numbers::pi_v<float>;
    const Vec2 behindHand{-std::cos(angle) * turn, std::sin(angle)};
    const ConvexPiece firstHalf = piece.Cut(centre, {turn, 0});
    if (fill <= 0.5f) return draw(firstHalf.Cut(centre, behindHand));
    draw(firstHalf);
    // Past one half the filled shape is no longer convex, so the second half is cut and drawn as a
    // piece of its own.
    draw(piece.Cut(centre, {-turn, 0}).Cut(centre, behindHand));
}

template <class Draw>
void DrawFilledPart(const ConvexPiece& piece, Rect area, const SpriteStyle& style, const Draw& draw) {
    if (style.Fill >= 1) return draw(piece);
    // Measured on the whole area, not on the piece, so that the nine parts of a bordered picture
    // share one edge of the fill.
    const float across = area.Width() * style.Fill, up = area.Height() * style.Fill;
    switch (style.FillFrom) {
        case FillOrigin::Left: return draw(piece.Cut({area.Min.X + across, 0}, {-1, 0}));
        case FillOrigin::Right: return draw(piece.Cut({area.Max.X - across, 0}, {1, 0}));
        case FillOrigin::Bottom: return draw(piece.Cut({0, area.Min.Y + up}, {0, -1}));
        case FillOrigin::Top: return draw(piece.Cut({0, area.Max.Y - up}, {0, 1}));
        case FillOrigin::Clockwise: return DrawRoundFill(piece, area.Centre(), style.Fill, 1, draw);
        case FillOrigin::Anticlockwise: return DrawRoundFill(piece, area.Centre(), style.Fill, -1, draw);
    }
}

/// Smooth scaling reads two texture pixels for each on the target; a picture drawn smaller than that would glitter.
const Texture& FittingSize(const Sprite& sprite, Rect area, const Affine& toTarget, const SpriteStyle& style) {
    // The determinant is the factor by which the transform changes areas. A 100 by 100 sprite
    // drawn at 40 by 40 takes the halved page, since 1600 * 5 is below 10000; at 45 by 45 it keeps
    // the full one.
    const float covered = std::abs(toTarget.Determinant()) * area.Width() * area.Height();
    const bool isSmall = style.BorderScale <= 0 && covered * 5 < sprite.PixelSize().X * sprite.PixelSize().Y;
    return isSmall ? sprite.Page->Halved() : *sprite.Page;
}

/// Where a look of a sprite lies: on its page, or alone on a texture that was derived from it. The lengths count the
/// sprite's own pixels, also where the texture has half the size.
struct Look {
    // Owned by the sprite's page or its caches, so a look must be used up before the next
    // `Texture::Edit` of that page.
    const Texture& Page;
    Vec2 PageSize;
    Vec2 Corner;  ///< the upper left one of the sprite
};

Look LookOf(const Sprite& sprite, const Texture& page, const Texture& (Texture::*derive)(PixelArea) const) {
    const auto [x, y, width, height] = sprite.Area;
    // The full page's size also serves the halved one, because UVs are fractions and come out the
    // same on both.
    if (!derive || page.IsTarget()) return {page, sprite.Page->Size(), ToVec2({x, y})};

    // 2 on a halved page, otherwise 1. The edges round outwards: x 5 and width 10 at scale 2 take
    // columns 2 to 8, which stand for 12 full pixels, and the sprite begins 1 pixel into them.
    const int scale = sprite.Page->Width() / page.Width();
    const int left = x / scale, right = (x + width + scale - 1) / scale;
    const int top = y / scale, bottom = (y + height + scale - 1) / scale;
    const Texture& derived = (page.*derive)({left, top, right - left, bottom - top});
    return {derived, derived.Size() * scale, ToVec2({x % scale, y % scale})};
}

void DrawLook(Painter& painter, const Look& look, const Sprite& sprite, Rect area, const Affine& toTarget,
              const SpriteStyle& style) {
    if (style.Tint.A <= 0 || style.Fill <= 0 || area.IsEmpty()) return;

    const Vec2 source = look.Corner, pageSize = look.PageSize;
    const SpriteBorder& border = sprite.Border;
    const Vec2 pixels = sprite.PixelSize();
    const float borderScale = FittingBorderScale(border, area, style.BorderScale);
    const Cuts columns = CutsAlong({area.Min.X, area.Width(), source.X / pageSize.X, (source.X + pixels.X) / pageSize.X,
                                    pixels.X, border.Left, border.Right},
                                   borderScale, style.FlipX);
    // Starts at the sprite's lower edge, which has the larger V, as places go up and texture rows
    // go down.
    const Cuts rows = CutsAlong({area.Min.Y, area.Height(), (source.Y + pixels.Y) / pageSize.Y, source.Y / pageSize.Y,
                                 pixels.Y, border.Bottom, border.Top},
                                borderScale, style.FlipY);

    const auto draw = [&](ConvexPiece piece) {
        for (Vertex& corner : piece.Corners()) corner.Position = toTarget.Point(corner.Position);
        painter.DrawPolygon(&look.Page, piece.Corners(), style.Blending);
    };
    const auto corner = [&, tint = ToPixel(style.Tint)](int column, int row) {
        return Vertex{{columns.Place[column], rows.Place[row]}, tint, {columns.Uv[column], rows.Uv[row]}};
    };
    for (int y = 0; y + 1 < rows.Count; ++y) {
        for (int x = 0; x + 1 < columns.Count; ++x) {
            // Drops strips without extent, such as a border of 0 on one side or a middle that the
            // borders have used up.
            if (columns.Place[x] >= columns.Place[x + 1] || rows.Place[y] >= rows.Place[y + 1]) continue;
            const ConvexPiece piece(std::array{corner(x, y + 1), corner(x + 1, y + 1), corner(x + 1, y), corner(x, y)});
            DrawFilledPart(piece, area, style, draw);
        }
    }
}

}  // namespace

void DrawSprite(Painter& painter, const Sprite& sprite, Rect area, const Affine& toTarget, const SpriteStyle& style) {
    const Texture& page = FittingSize(sprite, area, toTarget, style);
    DrawLook(painter, LookOf(sprite, page, style.IsGrey ? &Texture::Grey : nullptr), sprite, area, toTarget, style);
}

void DrawOutline(Painter& painter, const Sprite& sprite, Rect area, const Affine& toTarget, SpriteStyle style,
                 Color color, float width) {
    constexpr int Copies = 12;
    const Look silhouette = LookOf(sprite, FittingSize(sprite, area, toTarget, style), &Texture::Silhouette);
    style.Tint = color;
    for (int copy = 0; copy < Copies; ++copy) {
        const float angle = copy * 2 * std::numbers::pi_v<float> / Copies;
        Affine shifted = toTarget;
        // Moves the origin after the transform, so `width` stays in target pixels at any scale.
        // The copies stand 30 degrees apart on a circle.
        shifted.Origin += Vec2{std::cos(angle), std::sin(angle)} * width;
        DrawLook(painter, silhouette, sprite, area, shifted, style);
    }
}

}  // namespace Ombrel::Kit
