#pragma once

#include <variant>

#include "kit/base/color.h"
#include "kit/base/geometry.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

class Reader;
class SceneObject;
class Value;

using AspectValue = std::variant<float, Vec2, Color, bool, SpriteRef, std::string>;

/// Numbers, vectors and colours glide; all else is `to` at once.
AspectValue Mix(const AspectValue& from, const AspectValue& to, float share);
bool Glides(const AspectValue& value);
Value AspectData(const AspectValue& value);

/// One thing about an object that clips can move, in the world and on the interface alike. A further one is a row in
/// the table of aspect.cpp and one in content/views/Effects/README.md.
struct Aspect {
    std::string_view Name;

    /// Reads a value of a clip, and complains of what does not fit. The object is null while the view is unfinished.
    AspectValue (*Read)(Reader& from, const SceneObject* object);

    /// None for an object that lacks the component for it.
    std::optional<AspectValue> (*Get)(const SceneObject& object);
    void (*Set)(SceneObject& object, const AspectValue& value);

    /// What a clip's value makes of the one below it: places add up, scales multiply, all else is replaced.
    AspectValue (*LayOver)(const AspectValue& below, const AspectValue& value);

    /// Null for an unknown name.
    static const Aspect* Find(std::string_view name);
    static std::vector<std::string> Names();
};

}  // namespace Ombrel::Kit
