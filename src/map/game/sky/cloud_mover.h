#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {
class AmbientRandom;
class CamerasManager;
class TownEditing;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A cloud that drifts through a box. Where it leaves, it fades out, and comes in again at the opposite side. It never
/// hides the town from somebody who looks at it closely or rearranges it.
class CloudMover : public Component {
public:
    /// Takes a direction, and with it a share of its speed, by chance.
    void UpdateDirection();

private:
    void OnStart() override;
    void OnUpdate() override;
    bool IsLeaving(Vec2 velocity) const;
    Task<> GoRound();
    Task<> FadeTo(float presence);
    float ShareByDistance() const;
    void ShowOpacity();

    Inject<AmbientRandom> _random;
    Inject<CamerasManager> _cameras;  // may be missing, like the next
    Inject<TownEditing> _editing;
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
    /// Shares of the full opacity: by its way round, and by what the player does.
    float _presence = 1;
    float _distance = 1;

    RECORD_FRIEND(CloudMover);
};
RECORD(CloudMover, _movingBounds, _sprite, _dencity, _fadeDuration, _movingSpeed, _translation)

}  // namespace Ombrel::Tuppet
