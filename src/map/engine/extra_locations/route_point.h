/*
 * Keeps whether a dot is shown in its sprite's enabled flag alone, so hiding it leaves the object
 * itself active. `OnCreate` reads the usual scale, to which `Show` returns.
 */
#pragma once

#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

/// A dot of a route on an extra location, which pops up as the route is travelled.
class RoutePoint : public Component {
public:
    bool IsShown() const { return _spriteRenderer->IsEnabled(); }
    void Show();
    // The scale is left alone, as `Show` starts it from zero anyway.
    void Hide() { _spriteRenderer->SetEnabled(false); }
    void ChangeView(SpriteRef sprite) { _spriteRenderer->SetSprite(std::move(sprite)); }

    std::string ToString() const;

protected:
    // Only x is kept, so `Show` gives both axes the same scale.
    void OnCreate() override { _defaultScale = Object().LocalScale().X; }

private:
    Ref<SpriteView> _spriteRenderer;
    float _bumpUpTime = 0.5f;
    float _bumpDownTime = 0.5f;
    float _bumpUpScaleMultiplier = 1.2f;
    Ease _bumpUpEase = DefaultEase;
    Ease _bumpDownEase = DefaultEase;

    float _defaultScale = 1;
    Tween _bump;

    RECORD_FRIEND(RoutePoint);
};
RECORD(RoutePoint, _spriteRenderer, _bumpUpTime, _bumpDownTime, _bumpUpScaleMultiplier, _bumpUpEase, _bumpDownEase)

}  // namespace Ombrel::Engine
