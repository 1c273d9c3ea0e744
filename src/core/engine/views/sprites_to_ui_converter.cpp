/*
 * Replaces sprites by canvas images, lowest drawing order first, so that each later one is moved
 * in front of those before it.
 */
#include "core/engine/views/sprites_to_ui_converter.h"

#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

COMPONENT(SpritesToUIConverter, Convert)

void SpritesToUIConverter::Convert() {
    constexpr float canvasUnitsPerWorldUnit = 100;

    std::vector<SpriteView*> sprites = Object().FindAllInChildren<SpriteView>();
    // Stable, so sprites of equal order keep the order in which they were found.
    std::ranges::stable_sort(sprites, {}, &SpriteView::Order);
    for (SpriteView* sprite : sprites) {
        SceneObject& object = sprite->Object();
        Image& image = object.Add<Image>();
        image.SetSprite(sprite->GetSprite());
        image.UseNaturalSize();
        object.SetLocalPosition(object.LocalPosition() * canvasUnitsPerWorldUnit);
        object.MoveToFront();
        // Comes last, because the image takes its picture from the sprite.
        sprite->Destroy();
    }
}

}  // namespace Ombrel::Engine
