#pragma once

#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

/// Shows a share of a sprite, from one of its sides: a route that grows along the way.
class SpriteFillComponent : public Component {
public:
    /// Unless the template names another, the sprite on the same object. Null when there is none.
    SpriteView* Target();

    float FillAmount() const { return _fillAmount; }
    /// Kept from 0 to 1.
    void SetFillAmount(float amount);

    FillOrigin FillOrigir() const { return _fillOrigin; }
    void SetFillOrigir(FillOrigin origin);

    void Refresh();

protected:
    void OnCreate() override { Refresh(); }

private:
    Ref<SpriteView> _target;
    FillOrigin _fillOrigin = FillOrigin::Bottom;
    float _fillAmount = 1;

    RECORD_FRIEND(SpriteFillComponent);
};
RECORD(SpriteFillComponent, _target, _fillOrigin, _fillAmount)

}  // namespace Ombrel::Engine
