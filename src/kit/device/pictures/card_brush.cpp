/*
 * Collects shapes as indexed triangles and hands them to SDL in one call once something forces it.
 * Fill goes through Use, which brings the texture's pixels to the card and flushes if texture or
 * blend differ from the batch. Whatever changes the target, the clip or a texture's pixels, or
 * reads or shows the picture, flushes first, so that earlier shapes are drawn under the state they
 * were meant for. CardMemory may take a copy away between uses; Upload then makes it anew from the
 * bitmap in main memory.
 */
#include "kit/device/pictures/card_brush.h"

#include "kit/base/log.h"
#include "kit/device/display.h"
#include "kit/device/pictures/card_memory.h"
#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

// Flush hands the vertices to SDL by a plain cast, so size and offsets must agree.
static_assert(sizeof(Vertex) == sizeof(SDL_Vertex) && offsetof(Vertex, Tint) == offsetof(SDL_Vertex, color) &&
              offsetof(Vertex, Uv) == offsetof(SDL_Vertex, tex_coord));

SDL_BlendMode BlendModeOf(Blend blend, bool isPremultiplied) {
    if (!isPremultiplied) return blend == Blend::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
    // Colours in a target are already multiplied by alpha, and the usual blend would do it again:
    // half-transparent white, kept as 0.5, would add only 0.25.
    const SDL_BlendFactor behind = blend == Blend::Additive ? SDL_BLENDFACTOR_ONE : SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, behind, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE, behind,
                                      SDL_BLENDOPERATION_ADD);
}

}  // namespace

CardBrush::CardBrush(Display& display, std::size_t textureMemory)
    : _display(display), _memory(std::make_unique<CardMemory>(textureMemory)) {}

CardBrush::~CardBrush() = default;

void CardBrush::BeginFrame() { _memory->BeginFrame(); }

void CardBrush::Fill(const Texture* texture, std::span<const Vertex> corners, Blend blend) {
    Use(texture, blend);
    // Must be taken after Use, which may have flushed and emptied the list.
    const int first = static_cast<int>(_vertices.size());
    _vertices.insert(_vertices.end(), corners.begin(), corners.end());
    // A fan around the first corner: four corners from index 8 on give 8, 9, 10 and 8, 10, 11.
    // Fewer than three corners draw nothing.
    for (int corner = 2; corner < std::ssize(corners); ++corner) {
        _indices.insert(_indices.end(), {first, first + corner - 1, first + corner});
    }
}

void CardBrush::Clear(Pixel background) {
    // Shapes still in the batch would otherwise be drawn on top of the new background.
    Flush();
    SDL_Renderer* renderer = _display.Renderer().get();
    SDL_SetRenderDrawColor(renderer, background.R, background.G, background.B, background.A);
    SDL_RenderClear(renderer);
}

void CardBrush::SetClip(PixelArea area) {
    Flush();
    const SDL_Rect clip{area.X, area.Y, area.Width, area.Height};
    SDL_RenderSetClipRect(_display.Renderer().get(), &clip);
}

void CardBrush::SetTarget(Texture* target) {
    Flush();
    if (target) Upload(*target);
    SDL_SetRenderTarget(_display.Renderer().get(), target ? target->_copy->Handle.get() : nullptr);
}

Bitmap CardBrush::Read() {
    Flush();
    SDL_Renderer* renderer = _display.Renderer().get();
    SDL_Rect whole{};
    SDL_GetRendererOutputSize(renderer, &whole.w, &whole.h);
    Bitmap picture(whole.w, whole.h);
    SDL_RenderReadPixels(renderer, &whole, PixelFormat, picture.Pixels().data(), BytesPerRow(picture));
    return picture;
}

void CardBrush::Present() {
    Flush();
    SDL_RenderPresent(_display.Renderer().get());
}

void CardBrush::Use(const Texture* texture, Blend blend) {
    if (texture) Upload(*texture);
    if ((texture ? texture->_copy->Handle.get() : nullptr) == _texture.get() && blend == _blend) return;
    Flush();
    // The batch shares the handle, so its texture outlives being dropped by CardMemory, and no new
    // copy can turn up at the same address and pass for it in the comparison above.
    _texture = texture ? texture->_copy->Handle : nullptr;
    _blend = blend;
    _isPremultiplied = texture && texture->IsTarget();
}

void CardBrush::Upload(const Texture& texture) {
    if (!IsOnCard(texture)) MakeCopy(texture);
    _memory->MarkDrawn(*texture._copy);
    if (!texture._edited) return;

    const PixelArea area = *std::exchange(texture._edited, std::nullopt);
    if (area.Width <= 0 || area.Height <= 0) return;
    // Shapes in the batch may use this very texture and must still show its old pixels.
    Flush();
    const SDL_Rect place{area.X, area.Y, area.Width, area.Height};
    SDL_UpdateTexture(texture._copy->Handle.get(), &place, &texture._pixels.At(area.X, area.Y),
                      BytesPerRow(texture._pixels));
}

bool CardBrush::IsOnCard(const Texture& texture) const {
    const CardCopy* copy = texture._copy.get();
    // Fails for a copy that CardMemory has let go, whose renderer is null, and for one from
    // another renderer or texture generation.
    return copy && copy->Renderer == _display.Renderer().get() && copy->Generation == _display.TextureGeneration();
}

void CardBrush::MakeCopy(const Texture& texture) {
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
    // Targets stay out of the budget: what is drawn into them is not written back to the bitmap,
    // so it could not be sent again.
    if (texture.IsTarget()) return;
    // Marks the whole picture as edited, so that the Upload that called this sends it right after.
    texture._edited = PixelArea{0, 0, texture.Width(), texture.Height()};
    _memory->Add(texture._copy);

    // Both sizes come and stay together: a zoom would otherwise send the other size of all the town's pages within one
    // frame.
    if (!texture._halved) return;
    Upload(*texture._halved);
    // With the same LastFrame both sizes count as equally old in CardMemory.
    texture._halved->_copy->LastFrame = texture._copy->LastFrame;
}

void CardBrush::Flush() {
    if (!_indices.empty()) {
        SDL_Renderer* renderer = _display.Renderer().get();
        const SDL_BlendMode mode = BlendModeOf(_blend, _isPremultiplied);
        // A texture carries its own blend mode; plain shapes take the renderer's.
        _texture ? SDL_SetTextureBlendMode(_texture.get(), mode) : SDL_SetRenderDrawBlendMode(renderer, mode);
        SDL_RenderGeometry(renderer, _texture.get(), reinterpret_cast<const SDL_Vertex*>(_vertices.data()),
                           static_cast<int>(_vertices.size()), _indices.data(), static_cast<int>(_indices.size()));
    }
    _vertices.clear();
    _indices.clear();
}

}  // namespace Ombrel::Kit
