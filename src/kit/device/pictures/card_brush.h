#pragma once

#include "kit/device/pictures/brush.h"

struct SDL_Texture;

namespace Ombrel::Kit {

class CardMemory;

/// Shapes are collected into one draw call for as long as texture, blend and clip stay the same.
class CardBrush : public Brush {
public:
    // The town takes up to 250 MB, and a window some 50: those that a player opens again and again all stay.
    static constexpr std::size_t UsualTextureMemory = 480 << 20;

    /// Once textures take more bytes of the graphics card than that, those not drawn for longest leave it for a while.
    explicit CardBrush(Display& display, std::size_t textureMemory = UsualTextureMemory);
    ~CardBrush() override;

    void BeginFrame() override;
    void Fill(const Texture* texture, std::span<const Vertex> corners, Blend blend) override;
    void Clear(Pixel background) override;
    void SetClip(PixelArea area) override;
    void SetTarget(Texture* target) override;
    Bitmap Read() override;
    void Present() override;

private:
    void Use(const Texture* texture, Blend blend);
    void Upload(const Texture& texture);
    bool IsOnCard(const Texture& texture) const;
    void MakeCopy(const Texture& texture);
    void Flush();

    Display& _display;
    const std::unique_ptr<CardMemory> _memory;

    // The batch that is being collected.
    std::shared_ptr<SDL_Texture> _texture;
    Blend _blend = Blend::Normal;
    bool _isPremultiplied = false;
    std::vector<Vertex> _vertices;
    std::vector<int> _indices;
};

}  // namespace Ombrel::Kit
