#include "kit/device/pictures/sprite_drawing.h"

#include "kit/device/pictures/convex_piece.h"

namespace Ombrel::Kit {
namespace {

/// The places at which a picture is cut along one axis, in the area and in the texture.
struct Cuts {
    std::array<float, 4> Place;
    std::array<float, 4> Uv;
    int Count;
};

struct Side {
    float From, Length;  // in the area
    float FromUv, ToUv;
    float Pixels, NearBorder, FarBorder;
};

Cuts CutsAlong(Side side, float borderScale, bool isFlipped) {
    if (isFlipped) {
        std::swap(side.FromUv, side.ToUv);
        std::swap(side.NearBorder, side.FarBorder);
    }
    const float to = side.From + side.Length;
    if (borderScale <= 0 || side.NearBorder + side.FarBorder <= 0)
        return {{side.From, to}, {side.FromUv, side.ToUv}, 2};

    const float uvPerPixel = (side.ToUv - side.FromUv) / side.Pixels;
    return {
        {side.From, side.From + side.NearBorder * borderScale, to - side.FarBorder * borderScale, to},
        {side.FromUv, side.FromUv + side.NearBorder * uvPerPixel, side.ToUv - side.FarBorder * uvPerPixel, side.ToUv},
        4};
}

/// Both axes shrink alike, so that round corners stay round.
float FittingBorderScale(const SpriteBorder& border, Rect area, float wanted) {
    const float across = border.Left + border.Right, up = border.Bottom + border.Top;
    if (across > 0) wanted = std::min(wanted, area.Width() / across);
    if (up > 0) wanted = std::min(wanted, area.Height() / up);
    return wanted;
}

template <class Draw>
void DrawRoundFill(const ConvexPiece& piece, Vec2 centre, float fill, float turn, const Draw& draw) {
    const float angle = fill * 2 * std::numbers::pi_v<float>;
    const Vec2 behindHand{-std::cos(angle) * turn, std::sin(angle)};
    const ConvexPiece firstHalf = piece.Cut(centre, {turn, 0});
    if (fill <= 0.5f) return draw(firstHalf.Cut(centre, behindHand));
    draw(firstHalf);
    draw(piece.Cut(centre, {-turn, 0}).Cut(centre, behindHand));
}

template <class Draw>
void DrawFilledPart(const ConvexPiece& piece, Rect area, const SpriteStyle& style, const Draw& draw) {
    if (style.Fill >= 1) return draw(piece);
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
const Texture& FittingSize(const Texture& page, const Sprite& sprite, Rect area, const Affine& toTarget) {
    const float covered = std::abs(toTarget.Determinant()) * area.Width() * area.Height();
    return covered * 5 < sprite.PixelSize().X * sprite.PixelSize().Y ? page.Halved() : page;
}

/// Where a look of a sprite lies: on the sprite's page, or alone on a texture that was derived from it.
struct Look {
    const Texture& Page;
    PixelArea Area;
};

Look LookOf(const Sprite& sprite, const Texture& (Texture::*derive)(PixelArea) const) {
    if (!derive || sprite.Page->IsTarget()) return {*sprite.Page, sprite.Area};
    return {(*sprite.Page.*derive)(sprite.Area), {0, 0, sprite.Area.Width, sprite.Area.Height}};
}

void DrawLook(Painter& painter, const Look& look, const Sprite& sprite, Rect area, const Affine& toTarget,
              const SpriteStyle& style) {
    if (style.Tint.A <= 0 || style.Fill <= 0 || area.IsEmpty()) return;

    const auto& [page, source] = look;
    const SpriteBorder& border = sprite.Border;
    const Vec2 pixels = sprite.PixelSize();
    const float pageWidth = page.Width(), pageHeight = page.Height();
    const float borderScale = FittingBorderScale(border, area, style.BorderScale);
    const Cuts columns = CutsAlong({area.Min.X, area.Width(), source.X / pageWidth, (source.X + pixels.X) / pageWidth,
                                    pixels.X, border.Left, border.Right},
                                   borderScale, style.FlipX);
    const Cuts rows = CutsAlong({area.Min.Y, area.Height(), (source.Y + pixels.Y) / pageHeight, source.Y / pageHeight,
                                 pixels.Y, border.Bottom, border.Top},
                                borderScale, style.FlipY);

    const Texture& texture = borderScale > 0 ? page : FittingSize(page, sprite, area, toTarget);
    const auto draw = [&](ConvexPiece piece) {
        for (Vertex& corner : piece.Corners()) corner.Position = toTarget.Point(corner.Position);
        painter.DrawPolygon(&texture, piece.Corners(), style.Blending);
    };
    const auto corner = [&, tint = ToPixel(style.Tint)](int column, int row) {
        return Vertex{{columns.Place[column], rows.Place[row]}, tint, {columns.Uv[column], rows.Uv[row]}};
    };
    for (int y = 0; y + 1 < rows.Count; ++y) {
        for (int x = 0; x + 1 < columns.Count; ++x) {
            if (columns.Place[x] >= columns.Place[x + 1] || rows.Place[y] >= rows.Place[y + 1]) continue;
            const ConvexPiece piece(std::array{corner(x, y + 1), corner(x + 1, y + 1), corner(x + 1, y), corner(x, y)});
            DrawFilledPart(piece, area, style, draw);
        }
    }
}

}  // namespace

void DrawSprite(Painter& painter, const Sprite& sprite, Rect area, const Affine& toTarget, const SpriteStyle& style) {
    DrawLook(painter, LookOf(sprite, style.IsGrey ? &Texture::Grey : nullptr), sprite, area, toTarget, style);
}

void DrawOutline(Painter& painter, const Sprite& sprite, Rect area, const Affine& toTarget, SpriteStyle style,
                 Color color, float width) {
    constexpr int Copies = 12;
    const Look silhouette = LookOf(sprite, &Texture::Silhouette);
    style.Tint = color;
    for (int copy = 0; copy < Copies; ++copy) {
        const float angle = copy * 2 * std::numbers::pi_v<float> / Copies;
        Affine shifted = toTarget;
        shifted.Origin += Vec2{std::cos(angle), std::sin(angle)} * width;
        DrawLook(painter, silhouette, sprite, area, shifted, style);
    }
}

}  // namespace Ombrel::Kit
