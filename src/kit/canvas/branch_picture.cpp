/*
 * Draws one branch of a canvas into a texture of its own, shifted so that the least corner of the
 * root's world bounds lands at zero, and hands the texture back as a sprite.
 */
#include "kit/canvas/branch_picture.h"

#include "kit/canvas/branch_walk.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/stage.h"

namespace Ombrel::Kit {

SpriteRef PictureOfBranch(const CanvasRect& root) {
    const Rect bounds = root.WorldBounds();
    // Rounded up so that no edge is lost: 100.2 units become 101 pixels.
    const auto pixels = [](float length) { return static_cast<int>(std::ceil(length)); };
    const auto texture = std::make_shared<Texture>(pixels(bounds.Size().X), pixels(bounds.Size().Y));

    Painter& painter = root.GetStage().GetPainter();
    const Branch branch{.WorldToTarget = Affine::Of(-bounds.Min, {1, 1})};
    painter.DrawInto(*texture, {0, 0, 0, 0}, [&] { DrawBranch(painter, root.Object(), branch); });
    return Sprite::Of(texture, root.Object().Name());
}

}  // namespace Ombrel::Kit
