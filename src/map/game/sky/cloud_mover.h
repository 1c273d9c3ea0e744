#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {
class AmbientRandom;
}

namespace Ombrel::Tuppet {

/// A cloud that drifts through a box. Where it leaves, it fades out, and comes in again at the opposite side.
class CloudMover : public Component {
public:
    /// Takes a direction, and with it a share of its speed, by chance.
    void UpdateDirection();

private:
    void OnStart() override;
    void OnUpdate() override;
    bool IsLeaving(Vec2 velocity) const;
    Task<> GoRound();
    Task<> FadeTo(float alpha);

    Inject<AmbientRandom> _random;
    /// In the parent's space, around its origin.
    Rect _movingBounds;
    /// The pictures below it, such as its shadow, fade with it.
    Ref<SpriteView> _sprite;
    /// The opacity when it is fully there.
    float _dencity = 0.5f;
    float _fadeDuration = 2;
    float _movingSpeed = 0;
    /// Zero leaves the direction to chance.
    Vec2 _translation;
    bool _fadeInProgress = false;

    RECORD_FRIEND(CloudMover);
};
RECORD(CloudMover, _movingBounds, _sprite, _dencity, _fadeDuration, _movingSpeed, _translation)

}  // namespace Ombrel::Tuppet
