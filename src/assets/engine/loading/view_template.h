#pragma once

#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {

/// What views are made from: a template of the content, or a live view that is copied. The views do not depend on it
/// once they are made.
class ViewTemplate {
public:
    ViewTemplate(ViewTemplates& templates, std::string key) : _templates(&templates), _key(std::move(key)) {}
    explicit ViewTemplate(SceneObject& original) : _original(original) {}

    bool IsLiveView() const { return _templates == nullptr; }

    /// A new view as the last child of `parent`. With `isActive` false no hook of it runs yet. Throws when the
    /// template's file or the live view has gone meanwhile.
    SceneObject& Instantiate(SceneObject& parent, bool isActive = true) const;

private:
    ViewTemplates* _templates = nullptr;
    std::string _key;
    Ref<SceneObject> _original;
};

}  // namespace Ombrel::Engine
