#pragma once

#include "core/engine/signals/input_signals.h"
#include "core/engine/views/bounds_holder_component.h"
#include "kit/scene/templates/view_links.h"
#include "map/engine/extra_locations/i_extra_location_view.h"

namespace Ombrel::Engine {

/// The half of `BaseExtraLocationController` that does not depend on the owner's class. A subclass's table derives
/// from this one's. Its interface is a `WorldCanvas` anywhere below it.
class ExtraLocationView : public Component, public IExtraLocationView {
public:
    std::string Id() const override { return Object().Name(); }
    int Index() const override { return Object().Id(); }
    void UnInitialize() override {}
    void Release() override {}

    /// For a subclass to subscribe.
    virtual void OnMapClick(const ClickSignal&) {}

    /// Put the view, or something that it has made, on the layer of its camera's object.
    void SetLayers() { SetLayers(Object()); }
    void SetLayers(SceneObject& object) const;

protected:
    /// Moves the camera beside the view, and keeps it within the view's bounds.
    void TakeCamera(Camera& renderCamera);

    Ref<Camera> _renderCamera;

private:
    Ref<BoundsHolderComponent> _bounds;

    RECORD_FRIEND(ExtraLocationView);
};
RECORD(ExtraLocationView, _bounds)

/// The base of the component on the root of a template in "ExtraLocation/". `T` is the behaviour that owns it.
template <std::derived_from<IExtraLocationBehaviour> T>
class BaseExtraLocationController : public ExtraLocationView {
public:
    /// An owner of another class throws `std::bad_cast`. An override calls this one first.
    void Initialize(IExtraLocationBehaviour& owner, Camera& renderCamera) override {
        _owner = &dynamic_cast<T&>(owner);
        TakeCamera(renderCamera);
    }

protected:
    /// It removes the location before it ends.
    T* _owner = nullptr;
};

}  // namespace Ombrel::Engine
