#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

class LayoutQueue;

/// A widget that sizes or places rectangles. It is applied before the next drawing, and only after something that it
/// depends on has changed: its own size, or the sizes, order or activity of its children.
class LayoutRule : public Widget {
public:
    /// Has all rules of an object applied before the next drawing.
    static void MarkStale(const SceneObject& object);

    /// Applies the rules on and below an object now, so that sizes and places can be read in the next line.
    /// Works on a view that is not shown yet.
    static void ApplyNow(SceneObject& root);

protected:
    virtual void Apply() = 0;

    void MarkStale();

    /// Sets a field that bears on the layout of the object.
    template <class T>
    void ChangeLayout(T& field, const std::type_identity_t<T>& value) {
        if (Change(field, value)) MarkStale(Object());
    }

    void OnEnable() override { MarkStale(); }
    void OnChildrenChanged() override { MarkStale(); }
    void OnResized() override { MarkStale(); }
    void OnChildResized() override { MarkStale(); }

private:
    friend class LayoutQueue;

    bool ApplyIfStale();

    bool _isStale = true;
    bool _isQueued = false;
    Inject<LayoutQueue> _queue;
};

/// The rules that wait to be applied.
class LayoutQueue {
public:
    /// Children before their parents, and again for as long as one rule upsets another.
    void ApplyAll();

private:
    friend class LayoutRule;

    std::vector<Ref<LayoutRule>> _waiting;
};

}  // namespace Ombrel::Kit
