#pragma once

#include "kit/canvas/pointer/gesture.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Tuppet {

/// A figure that turns under the finger. Its pictures show it from all around: from the front, and then each turned a
/// little further to the viewer's right. It comes round once when it is shown, which tells that it can be turned.
class CharacterViewController : public Component, public IDraggable {
public:
    void OnDragMove(const Gesture& gesture) override;

private:
    void OnEnable() override { cameraAngle = destCameraAngle - 360; }
    void OnUpdate() override;

    Ref<SpriteView> _figure;
    std::vector<SpriteRef> _views;
    float cameraAngle = 0;
    float destCameraAngle = 0;

    RECORD_FRIEND(CharacterViewController);
};
RECORD(CharacterViewController, _figure, _views)

}  // namespace Ombrel::Tuppet
