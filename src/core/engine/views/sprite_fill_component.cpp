/*
 * Keeps its own fill amount and side and pushes both to the sprite at each change, so what was set
 * while there was no sprite still takes effect at a later `Refresh()`.
 */
#include "core/engine/views/sprite_fill_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SpriteFillComponent, SetFillAmount)

SpriteView* SpriteFillComponent::Target() {
    // Looked up once and kept; while nothing is found, each call searches again.
    if (!_target) _target = Object().Get<SpriteView>();
    return _target.Get();
}

void SpriteFillComponent::SetFillAmount(float amount) {
    _fillAmount = std::clamp(amount, 0.f, 1.f);
    Refresh();
}

void SpriteFillComponent::SetFillOrigir(FillOrigin origin) {
    _fillOrigin = origin;
    Refresh();
}

void SpriteFillComponent::Refresh() {
    SpriteView* sprite = Target();
    if (!sprite) return;
    sprite->SetFillOrigin(_fillOrigin);
    sprite->SetFill(_fillAmount);
}

}  // namespace Ombrel::Engine
