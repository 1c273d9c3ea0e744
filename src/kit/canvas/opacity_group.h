#pragma once

#include "kit/canvas/share.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// Three separate switches over an object and all below it.
class OpacityGroup : public Widget {
public:
    /// What is invisible still takes pointers.
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);

    /// While off, the controls do nothing but keep their looks, and still keep pointers from what lies behind.
    void SetInteractable(bool isInteractable);

    /// While off, pointers reach what lies behind, but for controls that can be made out.
    bool TakesPointers() const { return _takesPointers; }
    void SetTakesPointers(bool takesPointers);

    /// Whether no group on or above the object forbids its use.
    static bool AllowsUseOf(const SceneObject& object);

    void Pass(Branch& branch) const override;

private:
    /// Whether what it holds can be seen and used, as far as the group has a say.
    bool IsOpen() const;
    template <class T>
    void Switch(T& field, T value);

    float _alpha = 1;
    bool _isInteractable = true;
    bool _takesPointers = true;

    RECORD_FRIEND(OpacityGroup);
};
RECORD(OpacityGroup, _alpha, _isInteractable, _takesPointers)

}  // namespace Ombrel::Kit
