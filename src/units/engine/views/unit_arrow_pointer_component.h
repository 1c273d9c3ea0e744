#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

class UnitController;

enum class ArrowVerticalPositions { Top, Center };
ENUM_NAMES(ArrowVerticalPositions, Top, Center)

/// The arrow or finger with which the tutorial points at something on the map: the templates
/// "UiElements/Tutorial/UnitArrowPointer" and "UnitFingerPointer".
class UnitArrowPointerComponent : public Component {
public:
    /// Both show the pointer: at the top of the unit's picture or the middle of its footprint, or at a fixed point.
    UnitArrowPointerComponent& Initialize(UnitController& unit, ArrowVerticalPositions position);
    UnitArrowPointerComponent& Initialize(Vec2 worldPoint, ArrowVerticalPositions position);

    /// Shows it again, where its unit is now.
    void Enable();
    void Disable();

    void Play();

    /// Degrees, anticlockwise; at 0 it points down.
    void SetRotation(float degrees);

private:
    Ref<SceneObject> _body;
    Ref<UnitController> _unit;
    ArrowVerticalPositions _yPosition = ArrowVerticalPositions::Top;

    RECORD_FRIEND(UnitArrowPointerComponent);
};
RECORD(UnitArrowPointerComponent, _body)

}  // namespace Ombrel::Engine
