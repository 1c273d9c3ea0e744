#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {

/// The badge that tells how many points of an event a deed gives.
class EventInfoPointsView : public Component {
public:
    /// It shows only in the active state, and with a sprite.
    void EnableEventIcon(SpriteRef sprite, int count, bool isActiveState);

private:
    Ref<Image> _challengeEventIcon;
    Ref<Label> _challengeEventCounter;
    Ref<SceneObject> _container;
    std::string _textFormat = "{0}";

    RECORD_FRIEND(EventInfoPointsView);
};
RECORD(EventInfoPointsView, _challengeEventIcon, _challengeEventCounter, _container, _textFormat)

}  // namespace Ombrel::Engine
