// The kinds of field that only views have: sprites by "atlas/name", and references by the name of an object.
#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/type_id.h"
#include "kit/device/pictures/sprite.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {

/// Knows what the names in a view's data stand for. `Reading::Context` points to one while a view is being made.
class ViewLinks {
public:
    /// Throws outside the making of a view.
    static ViewLinks& Of(Reader& from);

    /// Both complain of what they can't find.
    virtual SceneObject* ReadObject(Reader& from) = 0;
    virtual SpriteRef ReadSprite(Reader& from) = 0;

protected:
    ~ViewLinks() = default;
};

template <>
struct Codec<SpriteRef> {
    static void Read(Reader& from, SpriteRef& target) { target = ViewLinks::Of(from).ReadSprite(from); }
    static Value Write(const SpriteRef& source) { return source && !source->Key.empty() ? source->Key : Value(); }
};

template <>
struct Codec<Ref<SceneObject>> {
    static void Read(Reader& from, Ref<SceneObject>& target) { target = ViewLinks::Of(from).ReadObject(from); }
    static Value Write(const Ref<SceneObject>& source) { return source ? source->Id() : Value(); }
};

/// The first component of that class on the named object.
template <class T>
struct Codec<Ref<T>> {
    static void Read(Reader& from, Ref<T>& target) {
        const SceneObject* object = ViewLinks::Of(from).ReadObject(from);
        target = object ? object->Get<T>() : nullptr;
        if (object && !target) from.Complain(Format("\"{0}\" has no {1}", object->Name(), TypeOf<T>()->Name));
    }
    static Value Write(const Ref<T>& source) { return source ? source->Object().Id() : Value(); }
};

}  // namespace Ombrel::Kit
