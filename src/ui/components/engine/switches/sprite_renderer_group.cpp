/*
 * Sets one opacity on a list of sprites, at once or as a stepped fade.
 */
#include "ui/components/engine/switches/sprite_renderer_group.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SpriteRendererGroup)

void SpriteRendererGroup::OnCreate() {
    if (_groupMode == GroupMode::Auto) FindSpriteRenderers();
    // An opacity of 1 is not applied at creation.
    if (_alpha < 1) SetAlphaGroup();
}

void SpriteRendererGroup::FindSpriteRenderers() {
    const std::vector<SpriteView*> sprites = Object().FindAllInChildren<SpriteView>(Search::InactiveToo);
    _spriteRenderers.assign(sprites.begin(), sprites.end());
}

void SpriteRendererGroup::SetAlphaGroup(float alpha) {
    _alpha = AsShare(alpha);
    for (const Ref<SpriteView>& sprite : _spriteRenderers) {
        if (sprite) sprite->SetAlpha(_alpha);
    }
}

Task<> SpriteRendererGroup::Fade(float from, float to, float step, int delay) {
    // A step of 0 would loop forever, and the negated test refuses NaN too.
    if (!(step > 0)) throw std::logic_error("A fade needs a step above 0");

    // The task is its caller's, who may outlive the sprites.
    const Ref<SpriteRendererGroup> self = this;
    // From 0 to 1 with step 0.25 this sets 0, 0.25, 0.5 and 0.75, and the line after the loop sets
    // 1.
    for (int count = 0; self && count * step < 1; ++count) {
        SetAlphaGroup(Lerp(from, to, count * step));
        co_await Delay(delay / 1000.0);
    }
    if (self) SetAlphaGroup(to);
}

}  // namespace Ombrel::Engine
