#include "kit/device/pictures/painter.h"

#include "kit/base/log.h"
#include "kit/device/display.h"
#include "kit/device/pictures/card_memory.h"
#include "kit/device/pictures/convex_piece.h"
#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

// The town takes up to 250 MB, and a window some 50.
constexpr std::size_t UsualTextureMemory = 320 << 20;

static_assert(sizeof(Vertex) == sizeof(SDL_Vertex) && offsetof(Vertex, Tint) == offsetof(SDL_Vertex, color) &&
              offsetof(Vertex, Uv) == offsetof(SDL_Vertex, tex_coord));

/// What was drawn into a clear texture has its colours multiplied by alpha already.
SDL_BlendMode BlendModeOf(Blend blend, bool isPremultiplied) {
    if (!isPremultiplied) return blend == Blend::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
    const SDL_BlendFactor behind = blend == Blend::Additive ? SDL_BLENDFACTOR_ONE : SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, behind, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE, behind,
                                      SDL_BLENDOPERATION_ADD);
}

Pixel Premultiplied(Pixel pixel) {
    const auto scaled = [&](std::uint8_t channel) { return static_cast<std::uint8_t>(channel * pixel.A / 255); };
    return {scaled(pixel.R), scaled(pixel.G), scaled(pixel.B), pixel.A};
}

std::array<Vertex, 4> CornersOf(Rect area, const Affine& toTarget, Pixel tint, Vec2 topLeftUv, Vec2 lowerRightUv) {
    return {{{toTarget.Point({area.Min.X, area.Max.Y}), tint, topLeftUv},
             {toTarget.Point({area.Max.X, area.Max.Y}), tint, {lowerRightUv.X, topLeftUv.Y}},
             {toTarget.Point({area.Max.X, area.Min.Y}), tint, lowerRightUv},
             {toTarget.Point({area.Min.X, area.Min.Y}), tint, {topLeftUv.X, lowerRightUv.Y}}}};
}

/// A rectangle that is neither turned nor mirrored, which the software renderer copies without making triangles of it.
bool IsUpright(std::span<const Vertex> corners) {
    if (corners.size() != 4) return false;
    const Vec2 along = corners[1].Position - corners[0].Position;
    const Vec2 across = corners[2].Position - corners[0].Position, acrossUv = corners[2].Uv - corners[0].Uv;
    return along.X * along.Y == 0 && across.X * acrossUv.X > 0 && across.Y * acrossUv.Y < 0;
}

/// A rectangle whose picture lies on its side.
bool IsQuarterTurned(std::span<const Vertex> corners) {
    if (corners.size() != 4) return false;
    const Vec2 along = corners[1].Position - corners[0].Position, alongUv = corners[1].Uv - corners[0].Uv;
    return alongUv.Y == 0 ? std::abs(along.X) < 1 && std::abs(along.Y) >= 1
                          : alongUv.X == 0 && std::abs(along.Y) < 1 && std::abs(along.X) >= 1;
}

Rect BoundsOf(std::span<const Vertex> corners) {
    if (corners.empty()) return {};
    Rect bounds{corners[0].Position, corners[0].Position};
    for (const Vertex& corner : corners) bounds = bounds.Union({corner.Position, corner.Position});
    return bounds;
}

// The software renderer multiplies a triangle's area by its place in the texture in 32 bits, so a large one shows
// other parts of the page.
constexpr float TileSide = 256;

bool NeedsTiles(std::span<const Vertex> corners) {
    const Vec2 size = BoundsOf(corners).Size();
    return size.X * size.Y > TileSide * TileSide && !IsUpright(corners);
}

}  // namespace

Pixel ToPixel(Color color) {
    const auto byte = [](float channel) {
        return static_cast<std::uint8_t>(channel > 0 ? std::min(channel, 1.f) * 255 + 0.5f : 0);
    };
    return {byte(color.R), byte(color.G), byte(color.B), byte(color.A)};
}

Painter::Painter(Display& display) : Painter(display, UsualTextureMemory) {}

Painter::Painter(Display& display, std::size_t textureMemory)
    : _display(display),
      _memory(std::make_unique<CardMemory>(textureMemory)),
      _targetSize(display.Size()),
      _clips{Rect{{}, _targetSize}} {}

Painter::~Painter() = default;

void Painter::BeginFrame(Color background) {
    _memory->BeginFrame();
    _drawCalls = 0;
    _opacity = 1;
    _targetSize = _display.Size();
    _clips = {Rect{{}, _targetSize}};
    ApplyClip();
    Clear(background);
}

void Painter::EndFrame() {
    Flush();
    SDL_RenderPresent(_display.Renderer().get());
}

void Painter::DrawPolygon(const Texture* texture, std::span<const Vertex> corners, Blend blend) {
    Use(texture, blend);
    const bool isTooLarge = _display.IsSoftware() &&
                            std::ranges::any_of(corners, [this](const Vertex& corner) { return IsFarOut(corner); });
    if (isTooLarge) return AppendVisiblePart(corners);
    if (!_display.IsSoftware() || !texture) return Append(corners);
    if (NeedsTiles(corners)) return AppendInTiles(corners);
    IsQuarterTurned(corners) ? AppendAsFan(corners) : Append(corners);
}

void Painter::AppendInTiles(std::span<const Vertex> corners) {
    const ConvexPiece whole(corners);
    const Rect seen = BoundsOf(corners).Intersection(Clip());
    for (float y = std::floor(seen.Min.Y); y < seen.Max.Y; y += TileSide)
        for (float x = std::floor(seen.Min.X); x < seen.Max.X; x += TileSide)
            AppendAsFan(whole.Within(Rect::FromSize({x, y}, {TileSide, TileSide})).Corners());
}

bool Painter::IsFarOut(const Vertex& corner) const {
    constexpr float Margin = 1024;
    return !Rect{{-Margin, -Margin}, _targetSize + Vec2{Margin, Margin}}.Contains(corner.Position);
}

// The software renderer scales the whole of a rectangle before it clips it, which can take all memory. What is left
// of one may lie within a single pixel of its texture, which only triangles can show.
void Painter::AppendVisiblePart(std::span<const Vertex> corners) {
    ConvexPiece piece = ConvexPiece(corners).Within(Clip());
    const std::span<const Vertex> rim = piece.Corners();
    if (std::ranges::none_of(rim, [this](const Vertex& corner) { return IsFarOut(corner); })) AppendInTiles(rim);
}

// The software renderer copies two triangles that make an upright rectangle, however the picture in them is turned.
void Painter::AppendAsFan(std::span<const Vertex> rim) {
    if (rim.size() < 3) return;
    const Vertex hub{(rim[0].Position + rim[1].Position + rim[2].Position) / 3, rim[0].Tint,
                     (rim[0].Uv + rim[1].Uv + rim[2].Uv) / 3};
    for (std::size_t i = 0; i < rim.size(); ++i) Append(std::array{hub, rim[i], rim[(i + 1) % rim.size()]});
}

void Painter::Append(std::span<const Vertex> corners) {
    const int first = static_cast<int>(_vertices.size());
    for (Vertex corner : corners) {
        corner.Position.Y = _targetSize.Y - corner.Position.Y;
        if (_opacity < 1) corner.Tint.A = static_cast<std::uint8_t>(corner.Tint.A * _opacity);
        if (_isPremultiplied) corner.Tint = Premultiplied(corner.Tint);
        _vertices.push_back(corner);
    }
    for (int corner = 2; corner < std::ssize(corners); ++corner) {
        _indices.insert(_indices.end(), {first, first + corner - 1, first + corner});
    }
}

void Painter::DrawQuad(const Texture& texture, PixelArea source, Rect area, const Affine& toTarget, Color tint,
                       Blend blend) {
    const auto uv = [&](float x, float y) { return Vec2{x / texture.Width(), y / texture.Height()}; };
    const Vec2 lowerRight = uv(source.X + source.Width, source.Y + source.Height);
    DrawPolygon(&texture, CornersOf(area, toTarget, ToPixel(tint), uv(source.X, source.Y), lowerRight), blend);
}

void Painter::FillRect(Rect area, const Affine& toTarget, Color color) {
    DrawPolygon(nullptr, CornersOf(area, toTarget, ToPixel(color), {}, {}));
}

void Painter::PushClip(Rect area) {
    Flush();
    _clips.push_back(Clip().Intersection(area));
    ApplyClip();
}

void Painter::PopClip() {
    if (_clips.size() == 1) throw std::logic_error("No clip to pop");
    Flush();
    _clips.pop_back();
    ApplyClip();
}

void Painter::DrawInto(Texture& target, Color background, FunctionRef<void()> draw) {
    if (!target.IsTarget()) throw std::logic_error("Only a target texture can be drawn into");
    Flush();
    Upload(target);
    SDL_Texture* handle = target._copy->Handle.get();
    if (!handle) return;

    SDL_Renderer* renderer = _display.Renderer().get();
    SDL_Texture* outerTarget = SDL_GetRenderTarget(renderer);
    const Vec2 size = target.Size();
    const Vec2 outerSize = std::exchange(_targetSize, size);
    const float outerOpacity = std::exchange(_opacity, 1);
    std::vector<Rect> outerClips = std::exchange(_clips, {Rect{{}, size}});
    SDL_SetRenderTarget(renderer, handle);
    Clear(background);

    Guarded("Drawing into a texture failed", draw);

    Flush();
    SDL_SetRenderTarget(renderer, outerTarget);
    _targetSize = outerSize;
    _opacity = outerOpacity;
    _clips = std::move(outerClips);
    ApplyClip();
}

Bitmap Painter::ReadPixels() {
    Flush();
    Bitmap picture(static_cast<int>(_targetSize.X), static_cast<int>(_targetSize.Y));
    const SDL_Rect whole{0, 0, picture.Width(), picture.Height()};
    SDL_RenderReadPixels(_display.Renderer().get(), &whole, PixelFormat, picture.Pixels().data(), BytesPerRow(picture));
    return picture;
}

void Painter::Use(const Texture* texture, Blend blend) {
    if (texture) Upload(*texture);
    if ((texture ? texture->_copy->Handle.get() : nullptr) == _texture.get() && blend == _blend) return;
    Flush();
    _texture = texture ? texture->_copy->Handle : nullptr;
    _textureSize = texture ? texture->Size() : Vec2{1, 1};
    _blend = blend;
    _isPremultiplied = texture && texture->IsTarget() && !_display.IsSoftware();
}

void Painter::Upload(const Texture& texture) {
    if (!IsOnCard(texture)) MakeCopy(texture);
    _memory->MarkDrawn(*texture._copy);
    if (!texture._edited) return;

    const PixelArea area = *std::exchange(texture._edited, std::nullopt);
    if (area.Width <= 0 || area.Height <= 0) return;
    Flush();
    const SDL_Rect place{area.X, area.Y, area.Width, area.Height};
    SDL_UpdateTexture(texture._copy->Handle.get(), &place, &texture._pixels.At(area.X, area.Y),
                      BytesPerRow(texture._pixels));
}

bool Painter::IsOnCard(const Texture& texture) const {
    const CardCopy* copy = texture._copy.get();
    return copy && copy->Renderer == _display.Renderer().get() && copy->Generation == _display.TextureGeneration();
}

void Painter::MakeCopy(const Texture& texture) {
    const std::shared_ptr<SDL_Renderer>& renderer = _display.Renderer();
    const int access = texture.IsTarget() ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC;
    SDL_Texture* made = SDL_CreateTexture(renderer.get(), PixelFormat, access, texture.Width(), texture.Height());
    if (!made) Log::Error("No texture could be made: {0}", SDL_GetError());
    SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);

    // A renderer takes its textures with it, so each keeps it alive.
    texture._copy =
        std::make_shared<CardCopy>(CardCopy{.Handle = {made, [renderer](SDL_Texture* old) { SDL_DestroyTexture(old); }},
                                            .Renderer = renderer.get(),
                                            .Generation = _display.TextureGeneration(),
                                            .Bytes = texture._pixels.Pixels().size_bytes()});
    if (texture.IsTarget()) return;
    texture._edited = PixelArea{0, 0, texture.Width(), texture.Height()};
    _memory->Add(texture._copy);

    // Both sizes come and stay together: a zoom would otherwise send the other size of all the town's pages within one
    // frame.
    if (!texture._halved) return;
    Upload(*texture._halved);
    texture._halved->_copy->LastFrame = texture._copy->LastFrame;
}

void Painter::Flush() {
    if (!Clip().IsEmpty() && !_indices.empty()) {
        if (_display.IsSoftware()) SnapToPixels();
        SDL_Renderer* renderer = _display.Renderer().get();
        const SDL_BlendMode mode = BlendModeOf(_blend, _isPremultiplied);
        _texture ? SDL_SetTextureBlendMode(_texture.get(), mode) : SDL_SetRenderDrawBlendMode(renderer, mode);
        SDL_RenderGeometry(renderer, _texture.get(), reinterpret_cast<const SDL_Vertex*>(_vertices.data()),
                           static_cast<int>(_vertices.size()), _indices.data(), static_cast<int>(_indices.size()));
        ++_drawCalls;
    }
    _vertices.clear();
    _indices.clear();
}

// The software renderer cuts off the fractions of corners and sizes one by one, which would open seams between
// neighbouring pieces and shift a picture within its page.
void Painter::SnapToPixels() {
    const auto snapped = [](float uv, float side) { return std::min((std::round(uv * side) + 0.01f) / side, 1.f); };
    for (Vertex& vertex : _vertices) {
        vertex.Position = {std::floor(vertex.Position.X + 0.5f), std::floor(vertex.Position.Y + 0.5f)};
        vertex.Uv = {snapped(vertex.Uv.X, _textureSize.X), snapped(vertex.Uv.Y, _textureSize.Y)};
    }
}

void Painter::Clear(Color background) {
    const Pixel pixel = ToPixel(background);
    SDL_SetRenderDrawColor(_display.Renderer().get(), pixel.R, pixel.G, pixel.B, pixel.A);
    SDL_RenderClear(_display.Renderer().get());
}

void Painter::ApplyClip() {
    const auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    const Rect clip = Clip();
    const int left = whole(clip.Min.X), top = whole(_targetSize.Y - clip.Max.Y);
    const SDL_Rect area{left, top, whole(clip.Max.X) - left, whole(_targetSize.Y - clip.Min.Y) - top};
    SDL_RenderSetClipRect(_display.Renderer().get(), _clips.size() > 1 ? &area : nullptr);
}

}  // namespace Ombrel::Kit
