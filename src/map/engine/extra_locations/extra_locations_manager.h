#pragma once

#include "assets/engine/pools/base_cached_template_pool.h"
#include "core/engine/boot/base_async_bootable.h"
#include "map/engine/extra_locations/i_extra_location_view.h"
#include "ui/windows/engine/screen/screen_guest.h"

namespace Ombrel::Engine {

inline constexpr auto ExtraLocationFolder = "ExtraLocation/";

class ExtraLocationsPool : public BaseCachedTemplatePool<IExtraLocationView> {
    std::string TemplateFolder() const override { return ExtraLocationFolder; }
};

/// Shows one extra location at a time. The caller freezes the town before, and unfreezes it after.
class ExtraLocationsManager : public BaseAsyncBootable, public IDisposable, public IScreenHolder {
public:
    Task<> InitializeAsync() override;
    void Dispose() override { RemoveLocation(); }

    /// Both names are templates of "ExtraLocation/". Another location that is shown goes first. When the camera or the
    /// view cannot be made, or another location is on its way, it throws and leaves the town's camera in charge.
    Task<IExtraLocationView*> ShowExtraLocationAsync(IExtraLocationBehaviour& owner, std::string id,
                                                     std::string cameraFileName);

    /// Does nothing while none is shown.
    void RemoveLocation();

    /// Makes the view ahead of time. A failure is only logged.
    void PreloadExtraLocation(std::string id) { _tasks.Start(_pool.PreinstantiateUnit(std::move(id))); }

    bool HasAnActiveLocation() const { return bool(_current); }
    bool KeepsOut(ScreenGuest /*guest*/) const override { return HasAnActiveLocation(); }

    /// Null while none is shown. A view of another class throws `std::bad_cast`.
    template <class T = IExtraLocationView>
    T* GetCurrent() const {
        return _current ? &dynamic_cast<T&>(*_current) : nullptr;
    }

private:
    class Showing;

    Task<> AddCamera(std::string fileName);
    void TakeDown();

    Inject<Stage> _stage;
    ExtraLocationsPool _pool;
    Ref<SceneObject> _root;
    Ref<Component> _current;
    bool _hasCamera = false;
    bool _isShowing = false;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
