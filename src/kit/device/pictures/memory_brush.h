#pragma once

#include "kit/base/tasks/crew.h"
#include "kit/device/pictures/brush.h"

struct SDL_Texture;

namespace Ombrel::Kit {

/// Draws with all processors, into pictures in main memory. Shapes are collected until the target changes or is read,
/// and then each processor draws some rows of them all.
class MemoryBrush : public Brush {
public:
    explicit MemoryBrush(Display& display);
    ~MemoryBrush() override;

    void BeginFrame() override;
    void Fill(const Texture* texture, std::span<const Vertex> corners, Blend blend) override;
    void Clear(Pixel background) override;
    void SetClip(PixelArea area) override;
    void SetTarget(Texture* target) override;
    Bitmap Read() override;
    void Present() override;

private:
    struct Shape;
    struct Farewell;

    void DrawShapes();
    void DrawRows(PixelArea rows) const;

    Display& _display;
    Bitmap _screen;
    std::shared_ptr<SDL_Texture> _inWindow;

    Bitmap* _target = &_screen;
    PixelArea _clip;

    // What is still to be drawn into the target.
    std::optional<Pixel> _background;
    std::vector<Shape> _shapes;
    std::vector<Vertex> _corners;  // of all shapes
    Crew _crew;
    const std::shared_ptr<MemoryBrush*> _self = std::make_shared<MemoryBrush*>(this);
};

}  // namespace Ombrel::Kit
