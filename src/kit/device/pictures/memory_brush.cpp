/*
 * Rasterises textured and tinted convex polygons on the processor. `Fill` only queues a shape with
 * its clip and corners; `DrawShapes` later cuts the target into strips of rows and has `_crew` lay
 * the queued shapes on them in order. Within a strip, `Filling` turns a shape into rows, picks a
 * source of ink for each row (plain, copied or mixed, perhaps tinted) and lays it two pixels at a
 * time. Queued shapes point at the pixels of their textures, so the queue must be drawn before
 * those change or go.
 */
#include "kit/device/pictures/memory_brush.h"

#include <bit>
#include <cstring>

#include "kit/device/display.h"
#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

// Two neighbouring pixels, and their channels with room to multiply them. In twos, a frame takes half the time.
using Pair = std::uint64_t;
using Bytes = std::uint8_t __attribute__((ext_vector_type(8)));
using Channels = std::uint16_t __attribute__((ext_vector_type(8)));

constexpr Pair Alphas = 0xFF000000FF000000;
constexpr std::uint16_t One = 256;

Channels Widen(Pair pixels) { return __builtin_convertvector(std::bit_cast<Bytes>(pixels), Channels); }
Pair Narrow(Channels channels) { return std::bit_cast<Pair>(__builtin_convertvector(channels, Bytes)); }

Pair PairAt(const Pixel* first) {
    Pair pixels;
    std::memcpy(&pixels, first, sizeof pixels);
    return pixels;
}

Pair PairOf(Pixel left, Pixel right) { return PairAt(std::array{left, right}.data()); }

/// From 0 to 255 to 0 to 256, so that a shift divides by it.
Channels SharesOf(Channels levels) { return levels + (levels >> 7); }

/// The mean of two, of which `second` has so many 256th parts.
Channels Between(Channels first, Channels second, Channels share) {
    // Fits in 16 bits because the two shares add up to 256: the sum is at most 255 * 256 = 65280.
    return (first * (One - share) + second * share) >> 8;
}

// ---- Laying colours over others

enum class Lay { Over, OverPremultiplied, Add, AddPremultiplied };

// Each pixel's own alpha is spread over its four channels as the share of the ink. Alpha 255
// counts as 256 and leaves nothing of what is below; 128 counts as 129 and leaves 127 parts.
template <Lay How>
Pair Laid(Channels ink, Pair under) {
    constexpr Channels FullAlpha{0, 0, 0, 255, 0, 0, 0, 255};
    const Channels shares = SharesOf(__builtin_shufflevector(ink, ink, 3, 3, 3, 3, 7, 7, 7, 7));
    const Channels below = Widen(under);
    // With its alpha set to 255, the ink's alpha goes through the same sum as its colours. On an
    // empty target this leaves colours already multiplied by alpha, which is why targets are later
    // laid as premultiplied.
    if constexpr (How == Lay::Over) {
        // Rounded, so that many thin layers do not darken what they cover.
        return Narrow(((ink | FullAlpha) * shares + below * (One - shares) + std::uint16_t{128}) >> 8);
    } else {
        if constexpr (How == Lay::Add) ink = (ink & ~FullAlpha) * shares >> 8;
        const Channels left =
            How == Lay::OverPremultiplied ? (below * (One - shares) + std::uint16_t{128}) >> 8 : below;
        // Two channels can add up to 510, which `Narrow` would wrap.
        return Narrow(__builtin_elementwise_min(ink + left, Channels(255)));
    }
}

template <Lay How>
void Put(Channels ink, Pixel* to, std::size_t count = 2) {
    const Pair colours = Narrow(ink);
    // Where both pixels are clear the target stays untouched. Added premultiplied ink is the
    // exception, as its colours count even at alpha 0.
    if ((colours & Alphas) == 0 && How != Lay::AddPremultiplied) return;
    constexpr bool Covers = How == Lay::Over || How == Lay::OverPremultiplied;
    // Ink that is opaque in both pixels is written without reading the target. A single pixel of
    // the target is doubled instead of read as a pair, as its neighbour may lie past the end of
    // the row.
    const Pair laid =
        Covers && (colours & Alphas) == Alphas ? colours : Laid<How>(ink, count == 2 ? PairAt(to) : PairOf(*to, *to));
    std::memcpy(to, &laid, count * sizeof(Pixel));
}

// ---- What comes next along a row: two pixels, or the last one twice

/// A picture at its own size.
struct Exact {
    const Pixel* From;

    Channels Next() { return Widen(PairAt(std::exchange(From, From + 2))); }
    Channels Last() const { return Widen(PairOf(*From, *From)); }
};

/// A place in the picture, in 65536th parts of its pixels.
struct Place {
    int X, Y;
};

enum class Way { Level, Slanted, AlongRim };

/// A picture at any size and angle: each pixel is mixed from the four nearest of the picture.
template <Way Along>
struct Mixed {
    const Pixel* Pixels;
    int Width, Height;
    Place At, Step;

    // Makes two target pixels, at `At` and one step on, then leaves `At` two steps ahead. For
    // each, upper and lower neighbours are mixed by the fraction of Y, then left and right by that
    // of X.
    Channels Next() {
        const Place second{At.X + Step.X, Along == Way::Level ? At.Y : At.Y + Step.Y};
        const Pair upper = Neighbours(At, 0), lower = Neighbours(At, 1);
        const Pair upper2 = Neighbours(second, 0), lower2 = Neighbours(second, 1);
        const Place at = std::exchange(At, {second.X + Step.X, second.Y + Step.Y});
        if (((upper | lower | upper2 | lower2) & Alphas) == 0) return 0;

        const Channels column = Between(Widen(upper), Widen(lower), Fraction(at.Y));
        const Channels column2 = Between(Widen(upper2), Widen(lower2), Fraction(second.Y));
        Channels shares;
        shares.lo = Fraction(at.X);
        shares.hi = Fraction(second.X);
        return Between(__builtin_shufflevector(column, column2, 0, 1, 2, 3, 8, 9, 10, 11),
                       __builtin_shufflevector(column, column2, 4, 5, 6, 7, 12, 13, 14, 15), shares);
    }

    Channels Last() {
        // Without a step both pixels read the same place, so nothing past the last place that
        // `FillRow` checked is touched.
        Step = {};
        return Next();
    }

private:
    // The upper 8 of the 16 fraction bits: 1.5 is 0x18000 and gives 128.
    static std::uint16_t Fraction(int place) { return place >> 8 & 255; }

    /// The pixel there and the next one on its right. Beyond the rim, the outermost ones go on.
    Pair Neighbours(Place place, int below) const {
        const int x = place.X >> 16, y = (place.Y >> 16) + below;
        // Reads the pixel to the right unchecked and, through `below`, the row beneath. `FillRow`
        // picks these ways only if both exist along the whole row.
        if constexpr (Along != Way::AlongRim) return PairAt(Pixels + static_cast<std::ptrdiff_t>(y) * Width + x);
        const Pixel* row = Pixels + static_cast<std::ptrdiff_t>(std::clamp(y, 0, Height - 1)) * Width;
        return PairOf(row[std::clamp(x, 0, Width - 1)], row[std::clamp(x + 1, 0, Width - 1)]);
    }
};

struct Plain {
    Channels Colours;

    Channels Next() const { return Colours; }
    Channels Last() const { return Colours; }
};

template <class Source>
struct Tinted {
    Source Inner;
    Channels Shares;

    Channels Next() { return Inner.Next() * Shares >> 8; }
    Channels Last() { return Inner.Last() * Shares >> 8; }
};

/// A tint that changes evenly along the row.
template <class Source>
struct Shaded {
    Source Inner;
    Channels At, Step;  // in 128th parts, two pixels ahead with each step

    Channels Next() { return Inner.Next() * TakeShares() >> 8; }
    Channels Last() { return Inner.Last() * TakeShares() >> 8; }

private:
    // A share is at most 256 * 128 = 32768 and fits in 16 bits. A falling shade has its negative
    // step stored modulo 65536, and the addition wraps round to the right value.
    Channels TakeShares() { return std::exchange(At, At + Step) >> 7; }
};

// ---- Shapes

struct Ink {
    const Bitmap* Picture;  // null: plain colour
    bool IsPremultiplied;
    Blend Blending;
};

constexpr float Whole = 65536;
constexpr float HalfPixel = 0.5f;

/// A value that grows evenly over the target.
struct Slope {
    float PerColumn = 0, PerRow = 0, AtOrigin = 0;

    float At(Vec2 place) const { return AtOrigin + PerColumn * place.X + PerRow * place.Y; }
};

/// The slopes of all values that are known at three corners.
class Triangle {
public:
    explicit Triangle(std::span<const Vertex> corners)
        : _origin(corners[0].Position), _p(corners[1].Position - _origin), _q(corners[2].Position - _origin) {}

    // Twice the area, its sign telling which way round the corners run; 0 when they lie on one
    // line. `Through` divides by it, so callers test it first.
    float Area() const { return _p.X * _q.Y - _p.Y * _q.X; }

    // Solves for the two rates that give the known differences along both sides from the first
    // corner. Corners (0, 0), (10, 0) and (0, 10) with values 0, 1 and 0 have an `Area` of 100, so
    // `p` is 0.01, `q` is 0 and the value grows by 0.1 per column.
    Slope Through(float atFirst, float atSecond, float atThird) const {
        const float p = (atSecond - atFirst) / Area(), q = (atThird - atFirst) / Area();
        Slope slope{p * _q.Y - q * _p.Y, q * _p.X - p * _q.X, 0};
        slope.AtOrigin = atFirst - slope.At(_origin);
        return slope;
    }

private:
    Vec2 _origin, _p, _q;
};

class Filling {
public:
    Filling(Bitmap& target, PixelArea clip, const Ink& ink) : _target(target), _clip(clip), _ink(ink) {}

    // Needs at least three corners, in order around a convex shape. An uneven shape is split into
    // a fan of triangles around the first corner: 0 1 2, then 0 2 3.
    void Fill(std::span<const Vertex> corners) {
        if (IsEven(corners)) return FillEven(corners);
        for (std::size_t i = 2; i < corners.size(); ++i) FillEven(std::array{corners[0], corners[i - 1], corners[i]});
    }

private:
    /// Whether the picture lies on the whole shape as on its first triangle, in one tint.
    static bool IsEven(std::span<const Vertex> corners);
    void FillEven(std::span<const Vertex> corners);
    void FillRow(int row, int from, int to);

    template <class Source>
    void TintRow(Pixel* to, int count, Source source, Vec2 start);
    template <class Source>
    void LayRow(Pixel* to, int count, Source source);

    Bitmap& _target;
    const PixelArea _clip;
    const Ink& _ink;

    Slope _u, _v;
    Pixel _tint;
    std::optional<std::array<Slope, 4>> _shades;
};

bool Filling::IsEven(std::span<const Vertex> corners) {
    const Triangle triangle(corners);
    if (triangle.Area() == 0) return false;
    const Slope u = triangle.Through(corners[0].Uv.X, corners[1].Uv.X, corners[2].Uv.X);
    const Slope v = triangle.Through(corners[0].Uv.Y, corners[1].Uv.Y, corners[2].Uv.Y);
    return std::ranges::all_of(corners.subspan(3), [&](const Vertex& corner) {
        constexpr float Near = 1e-5f;
        return corner.Tint == corners[0].Tint && std::abs(u.At(corner.Position) - corner.Uv.X) < Near &&
               std::abs(v.At(corner.Position) - corner.Uv.Y) < Near;
    });
}

void Filling::FillEven(std::span<const Vertex> corners) {
    const Triangle triangle(corners);
    if (triangle.Area() == 0) return;

    const auto through = [&](auto read) {
        return triangle.Through(read(corners[0]), read(corners[1]), read(corners[2]));
    };
    if (_ink.Picture) {
        _u = through([&](const Vertex& corner) { return corner.Uv.X * _ink.Picture->Width(); });
        _v = through([&](const Vertex& corner) { return corner.Uv.Y * _ink.Picture->Height(); });
    }
    _tint = corners[0].Tint;
    _shades.reset();
    if (corners[1].Tint != _tint || corners[2].Tint != _tint) {
        _shades = {through([](const Vertex& corner) { return static_cast<float>(corner.Tint.R); }),
                   through([](const Vertex& corner) { return static_cast<float>(corner.Tint.G); }),
                   through([](const Vertex& corner) { return static_cast<float>(corner.Tint.B); }),
                   through([](const Vertex& corner) { return static_cast<float>(corner.Tint.A); })};
    }

    // A pixel belongs to the shape that its centre lies in, so that neighbours leave no seam and never overlap.
    const auto firstWithin = [](float edge, int from, int count) {
        // Edge 2.5 gives 2 and edge 2.6 gives 3. It also serves as the excluded end, so a shape
        // that ends at 2.5 stops before pixel 2 and its neighbour begins there. Clamping comes
        // before the cast, which could not hold a very far edge.
        return static_cast<int>(std::ceil(std::clamp(edge - HalfPixel, float(from), float(from + count))));
    };
    const auto [highest, lowest] =
        std::ranges::minmax(corners | std::views::transform([](const Vertex& corner) { return corner.Position.Y; }));
    const int end = firstWithin(lowest, _clip.Y, _clip.Height);
    for (int row = firstWithin(highest, _clip.Y, _clip.Height); row < end; ++row) {
        const float y = row + HalfPixel;
        float left = std::numeric_limits<float>::max(), right = -left;
        for (std::size_t i = 0; i < corners.size(); ++i) {
            Vec2 upper = corners[i].Position, lower = corners[(i + 1) % corners.size()].Position;
            // Two shapes may walk a shared edge in opposite directions; sorted, both compute the
            // same crossing.
            if (upper.Y > lower.Y) std::swap(upper, lower);
            // Leaves out the lower end, and with it level edges, for which the division below
            // would be by 0.
            if (!(upper.Y <= y && y < lower.Y)) continue;
            const float crossing = upper.X + (y - upper.Y) * (lower.X - upper.X) / (lower.Y - upper.Y);
            left = std::min(left, crossing);
            right = std::max(right, crossing);
        }
        if (left < right)
            FillRow(row, firstWithin(left, _clip.X, _clip.Width), firstWithin(right, _clip.X, _clip.Width));
    }
}

void Filling::FillRow(int row, int from, int to) {
    const int count = to - from;
    if (count <= 0) return;
    Pixel* start = &_target.At(from, row);
    const Vec2 centre{from + HalfPixel, row + HalfPixel};
    if (!_ink.Picture) return TintRow(start, count, Plain{Channels(255)}, centre);

    const Bitmap& picture = *_ink.Picture;
    const int width = picture.Width(), height = picture.Height();
    const float u = std::clamp(_u.At(centre), 0.f, float(width)), v = std::clamp(_v.At(centre), 0.f, float(height));

    // At its own size a picture stays crisp wherever it lies.
    constexpr float Unseen = 0.25f;
    // Own size means less than a quarter of a pixel of drift over the whole row; the picture may
    // also stand upside down. `count <= width` gives the clamp below a valid range and keeps
    // `Exact` inside the row.
    const bool isOwnSize = std::abs(_u.PerColumn - 1) * count < Unseen && std::abs(_v.PerColumn) * count < Unseen &&
                           std::abs(std::abs(_v.PerRow) - 1) < 0.01f && count <= width;
    if (isOwnSize) {
        // Centres may lie just between two pixels, where rounding must not choose now one and now the other.
        constexpr float Bias = 1 / 64.f;
        // A `u` of 3.9999 and one of 4.0001 both take pixel 4.
        const int x = std::clamp(static_cast<int>(u + Bias), 0, width - count);
        const int y = std::clamp(static_cast<int>(v + Bias), 0, height - 1);
        return TintRow(start, count, Exact{&picture.At(x, y)}, centre);
    }

    // Half a pixel less, since mixing counts from pixel centres: a `u` of 3.75 becomes 3.25, that
    // is three quarters of pixel 3 and one of pixel 4.
    const Place at{static_cast<int>((u - HalfPixel) * Whole), static_cast<int>((v - HalfPixel) * Whole)};
    const Place step{static_cast<int>(_u.PerColumn * Whole), static_cast<int>(_v.PerColumn * Whole)};
    const Place last{at.X + step.X * (count - 1), at.Y + step.Y * (count - 1)};
    // Steps are even, so the two ends bound the row. The pixel after the last must exist too,
    // hence `side - 1`; a picture one pixel wide always goes along the rim.
    const auto isInside = [](int a, int b, int side) { return std::min(a, b) >= 0 && std::max(a, b) >> 16 < side - 1; };
    const auto mix = [&]<Way Along>() {
        TintRow(start, count, Mixed<Along>{picture.Pixels().data(), width, height, at, step}, centre);
    };
    if (!isInside(at.X, last.X, width) || !isInside(at.Y, last.Y, height))
        return mix.template operator()<Way::AlongRim>();
    step.Y == 0 ? mix.template operator()<Way::Level>() : mix.template operator()<Way::Slanted>();
}

template <class Source>
void Filling::TintRow(Pixel* to, int count, Source source, Vec2 start) {
    if (_shades) {
        Channels at, step;
        for (int i = 0; i < 8; ++i) {
            const Slope& shade = (*_shades)[i % 4];
            const auto shareAt = [&](int column) {
                const float level = std::clamp(shade.At({start.X + column, start.Y}), 0.f, 255.f);
                return static_cast<int>(level * (One / 255.f) * 128);
            };
            // Each of the two pixels goes its own way to its last column: a shade that is clamped on the way is no
            // straight line, and a common step would lead below 0.
            const int first = i / 4, steps = (count - 1 - first) / 2;
            // With a `count` of 5, the first pixel of each pair visits columns 0, 2 and 4 in 2
            // steps, the second columns 1 and 3 in 1.
            at[i] = shareAt(first);
            step[i] = steps > 0 ? (shareAt(first + 2 * steps) - shareAt(first)) / steps : 0;
        }
        return LayRow(to, count, Shaded<Source>{source, at, step});
    }
    if (_tint == Pixel{255, 255, 255, 255}) return LayRow(to, count, source);
    LayRow(to, count, Tinted<Source>{source, SharesOf(Widen(PairOf(_tint, _tint)))});
}

template <class Source>
void Filling::LayRow(Pixel* to, int count, Source source) {
    const auto lay = [&]<Lay How>() {
        for (Pixel* const end = to + (count & ~1); to != end; to += 2) Put<How>(source.Next(), to);
        if (count % 2 != 0) Put<How>(source.Last(), to, 1);
    };
    if (_ink.Blending == Blend::Normal)
        _ink.IsPremultiplied ? lay.template operator()<Lay::OverPremultiplied>() : lay.template operator()<Lay::Over>();
    else
        _ink.IsPremultiplied ? lay.template operator()<Lay::AddPremultiplied>() : lay.template operator()<Lay::Add>();
}

}  // namespace

// One call of `Fill`, kept until it is drawn. Its corners are held as a place in `_corners`, as
// that list can move in memory when it grows. `Top` and `Bottom` let strips skip shapes that do
// not touch them.
struct MemoryBrush::Shape {
    Ink Look;
    PixelArea Clip;
    std::size_t FirstCorner, CornerCount;
    float Top, Bottom;
};

/// Lies in each texture where a card would have its copy. A texture that goes is drawn first, where it still has to be.
struct MemoryBrush::Farewell {
    explicit Farewell(const MemoryBrush& brush) : Brush(brush._self) {}
    ~Farewell() {
        if (const auto brush = Brush.lock()) (*brush)->DrawShapes();
    }

    std::weak_ptr<MemoryBrush*> Brush;
};

MemoryBrush::MemoryBrush(Display& display) : _display(display) { SetTarget(nullptr); }

// Stands here because the list of shapes needs the complete `Shape`. `_self` is the last member
// and so goes first, after which no `Farewell` reaches the brush.
MemoryBrush::~MemoryBrush() = default;

void MemoryBrush::BeginFrame() {
    if (_display.Size() != Vec2{static_cast<float>(_screen.Width()), static_cast<float>(_screen.Height())})
        SetTarget(nullptr);
}

void MemoryBrush::Fill(const Texture* texture, std::span<const Vertex> corners, Blend blend) {
    const bool isBlank = texture && texture->_pixels.Width() == 0;  // nothing was drawn into it yet
    if (corners.size() < 3 || isBlank) return;
    // Owns a `Farewell` while pointing at null. The count is tested because the pointer itself
    // would look empty either way; one such object per texture is enough.
    if (texture && texture->_copy.use_count() == 0) texture->_copy = {std::make_shared<Farewell>(*this), nullptr};
    const auto [top, bottom] =
        std::ranges::minmax(corners | std::views::transform([](const Vertex& corner) { return corner.Position.Y; }));
    // `_clip` is copied, so a later `SetClip` does not touch shapes already queued.
    // `_corners.size()` is the place of the first corner only because the corners are appended
    // after this.
    _shapes.push_back({{texture ? &texture->_pixels : nullptr, texture && texture->IsTarget(), blend},
                       _clip,
                       _corners.size(),
                       corners.size(),
                       top,
                       bottom});
    _corners.insert(_corners.end(), corners.begin(), corners.end());
}

// Whatever waits would be covered, so it is dropped undrawn. The background fills the whole
// target, whatever the clip.
void MemoryBrush::Clear(Pixel background) {
    _shapes.clear();
    _corners.clear();
    _background = background;
}

void MemoryBrush::SetClip(PixelArea area) { _clip = area; }

// What waits belongs to the old target, so it is drawn before the switch. Null means the screen. A
// bitmap of the right size keeps its content, while the clip opens to the whole target, so
// `SetClip` has to come afterwards.
void MemoryBrush::SetTarget(Texture* target) {
    DrawShapes();
    _target = target ? &target->_pixels : &_screen;
    const Vec2 size = target ? target->Size() : _display.Size();
    const int width = static_cast<int>(size.X), height = static_cast<int>(size.Y);
    if (_target->Width() != width || _target->Height() != height) *_target = Bitmap(width, height);
    _clip = {0, 0, width, height};
}

Bitmap MemoryBrush::Read() {
    DrawShapes();
    return *_target;
}

void MemoryBrush::DrawShapes() {
    // So few rows stay in the processor's own memory while one shape after the other is laid on them.
    constexpr int RowsAtOnce = 32;
    if (!_background && _shapes.empty()) return;
    const int height = _target->Height();
    // Strips share no row and the lists are only read meanwhile, so parts need no locks. The count
    // rounds up: a height of 100 makes 4 parts, the last of 4 rows. The lists may be cleared only
    // once every part is done.
    _crew.Share((height + RowsAtOnce - 1) / RowsAtOnce, [&](int part) {
        const int top = part * RowsAtOnce;
        DrawRows({0, top, _target->Width(), std::min(RowsAtOnce, height - top)});
    });
    _background.reset();
    _shapes.clear();
    _corners.clear();
}

void MemoryBrush::DrawRows(PixelArea rows) const {
    if (_background) std::fill_n(&_target->At(0, rows.Y), rows.Width * rows.Height, *_background);
    for (const Shape& shape : _shapes) {
        const int top = std::max(rows.Y, shape.Clip.Y);
        const int bottom = std::min(rows.Y + rows.Height, shape.Clip.Y + shape.Clip.Height);
        if (top >= bottom || shape.Top >= bottom || shape.Bottom <= top) continue;
        Filling(*_target, {shape.Clip.X, top, shape.Clip.Width, bottom - top}, shape.Look)
            .Fill(std::span(_corners).subspan(shape.FirstCorner, shape.CornerCount));
    }
}

void MemoryBrush::Present() {
    // `_screen` is complete even while another target is set, as `SetTarget` drew what waited
    // before leaving it.
    DrawShapes();
    SDL_Renderer* window = _display.Renderer().get();
    if (_display.IsHeadless()) return;
    int width = 0, height = 0;
    if (_inWindow) SDL_QueryTexture(_inWindow.get(), nullptr, nullptr, &width, &height);
    if (width != _screen.Width() || height != _screen.Height()) {
        SDL_Texture* made =
            SDL_CreateTexture(window, PixelFormat, SDL_TEXTUREACCESS_STREAMING, _screen.Width(), _screen.Height());
        SDL_SetTextureBlendMode(made, SDL_BLENDMODE_NONE);
        // The deleter holds the renderer, so that it outlives the texture made with it.
        _inWindow = {made, [renderer = _display.Renderer()](SDL_Texture* old) { SDL_DestroyTexture(old); }};
    }
    SDL_UpdateTexture(_inWindow.get(), nullptr, _screen.Pixels().data(), BytesPerRow(_screen));
    SDL_RenderCopy(window, _inWindow.get(), nullptr, nullptr);
    SDL_RenderPresent(window);
}

}  // namespace Ombrel::Kit
