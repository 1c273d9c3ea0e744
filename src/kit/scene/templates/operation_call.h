#pragma once

#include "kit/base/records/value.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {

class Reader;
class SceneObject;

/// A field by which a template has a button or an animation call an operation that a component names in `COMPONENT`:
///
///     "Hide"                                              on the object itself, or the nearest ancestor that has it
///     {"call": "Select", "target": "Tabs", "with": 2}     on that object (or an ancestor), with an argument
struct OperationCall {
    std::string Operation;
    std::optional<Ref<SceneObject>> Target;
    Value Argument;

    /// Does nothing without an operation or when the target is gone; logs an error when no component has it.
    void Invoke(const SceneObject& from) const;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

}  // namespace Ombrel::Kit
