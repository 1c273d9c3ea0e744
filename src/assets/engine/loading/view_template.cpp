/*
 * Makes a view in one of two ways: by copying the live view, or by asking the template store for
 * the key, where a null answer becomes an exception.
 */
#include "assets/engine/loading/view_template.h"

#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Engine {

SceneObject& ViewTemplate::Instantiate(SceneObject& parent, bool isActive) const {
    if (IsLiveView()) return CopyOf(*_original, parent, isActive);
    if (SceneObject* view = _templates->Instantiate(_key, parent, isActive)) return *view;
    throw std::runtime_error(Format("The view template \"{0}\" is gone", _key));
}

}  // namespace Ombrel::Engine
