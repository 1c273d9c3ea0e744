#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// A component on the root of a view that a pool hands out again and again.
///
/// Every `Ref` to this component reads as null once the view has gone back, so that nobody mistakes its next use for
/// the last. The view's own parts therefore reach it with `FindInParents`, not through a field of their template.
class IPoolableView {
public:
    virtual ~IPoolableView() = default;

    SceneObject& ViewObject() const { return dynamic_cast<const Component&>(*this).Object(); }

    /// The id under which the pool was asked for it. A new view's object has it as its name.
    virtual std::string Id() const = 0;

    /// Unique among the views in use, such as a unit's instance id. It may be given after the view was handed out.
    virtual int Index() const = 0;

    /// Resets the view before it goes back.
    virtual void Release() = 0;
};

}  // namespace Ombrel::Engine
