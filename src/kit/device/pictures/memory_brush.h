#pragma once

#include "kit/device/pictures/brush.h"

struct SDL_Texture;

namespace Ombrel::Kit {

/// Draws with the processor, into pictures in main memory.
class MemoryBrush : public Brush {
public:
    explicit MemoryBrush(Display& display);

    void BeginFrame() override;
    void Fill(const Texture* texture, std::span<const Vertex> corners, Blend blend) override;
    void Clear(Pixel background) override;
    void SetClip(PixelArea area) override;
    void SetTarget(Texture* target) override;
    Bitmap Read() override { return *_target; }
    void Present() override;

private:
    Display& _display;
    Bitmap _screen;
    std::shared_ptr<SDL_Texture> _inWindow;

    Bitmap* _target = &_screen;
    PixelArea _clip;
};

}  // namespace Ombrel::Kit
