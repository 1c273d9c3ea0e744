#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

class CanvasPlanes;

/// Lifts a branch of a screen canvas out of the order of the tree: it is drawn over all planes of a lower order and
/// asked before them for pointers, and no clip of its ancestors cuts it. Their opacity still applies.
/// While the component is disabled, the branch is back in its place.
class CanvasPlane : public Widget {
public:
    int Order() const { return _order; }
    void SetOrder(int order) { Change(_order, order); }
    void SetTakesPointers(bool takesPointers) { _takesPointers = takesPointers; }

    /// A picture has no buttons of its own. Through it a tap reaches only a button that takes nothing, such as a cross.
    bool IsPicture() const { return _isPicture; }
    void SetPicture(bool isPicture) { _isPicture = isPicture; }

    void Pass(Branch& branch) const override { branch.TakesPointers &= _takesPointers; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    int _order = 0;
    bool _takesPointers = true;
    bool _isPicture = false;
    Inject<CanvasPlanes> _planes;

    RECORD_FRIEND(CanvasPlane);
};
RECORD(CanvasPlane, _order, _takesPointers)

}  // namespace Ombrel::Kit
