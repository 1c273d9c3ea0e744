/*
 * Swaps the town for an extra location and back. A show removes the current location, waits for
 * the camera, then for the view, and sets `_current` as its last step. `Showing` spans these
 * waits: its destructor takes a missing `_current` for a failure and calls `TakeDown`, which is
 * also the end of an ordinary removal.
 */
#include "map/engine/extra_locations/extra_locations_manager.h"

#include "core/engine/signals/camera_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine {
namespace {

constexpr double CameraPatienceSeconds = 10;

}  // namespace

/// Lasts while a location is on its way, and undoes what was done if it does not arrive.
class ExtraLocationsManager::Showing {
public:
    explicit Showing(ExtraLocationsManager& manager) : _manager(manager) {
        // Throwing from the constructor means that this object's destructor does not run, so the
        // show already on its way keeps its flag and its camera.
        if (std::exchange(manager._isShowing, true)) throw std::logic_error("An extra location is on its way already");
    }
    ~Showing() {
        _manager._isShowing = false;
        if (!_manager._current) _manager.TakeDown();
    }

private:
    ExtraLocationsManager& _manager;
};

Task<> ExtraLocationsManager::InitializeAsync() {
    _root = _stage->Root().AddChild("ExtraLocations", false);
    return {};
}

Task<IExtraLocationView*> ExtraLocationsManager::ShowExtraLocationAsync(IExtraLocationBehaviour& owner, std::string id,
                                                                        std::string cameraFileName) {
    // A location that is already shown is returned as it is: neither the owner nor the camera's
    // name is looked at.
    if (IExtraLocationView* shown = GetCurrent(); shown && shown->Id() == id) co_return shown;
    RemoveLocation();

    const Showing showing(*this);
    co_await AddCamera(std::move(cameraFileName));
    IExtraLocationView* view = co_await _pool.GetFreeUnit(id);
    Camera* camera = _stage->GetScenery().MainCamera();
    if (!view || !camera) throw std::runtime_error(Format("The extra location \"{0}\" cannot be shown", id));

    _root->SetActive(true);
    view->ViewObject().SetParent(*_root);
    view->Initialize(owner, *camera);
    // Set after everything that can throw, as `Showing` reads it to tell success from failure.
    _current = dynamic_cast<Component&>(*view);
    co_return view;
}

Task<> ExtraLocationsManager::AddCamera(std::string fileName) {
    AddExtraCameraSignal request{fileName, ExtraLocationFolder + fileName, {}};
    _signals->Fire(request);
    if (!co_await Until([&] { return request.Complete.IsDone(); }, CameraPatienceSeconds))
        throw std::runtime_error(Format("The camera \"{0}\" did not come", fileName));
    co_await request.Complete;
    // `TakeDown` gives back only a camera that has come, so a failed request fires no removal.
    _hasCamera = true;
}

void ExtraLocationsManager::RemoveLocation() {
    if (!_current) return;
    // Guarded, so that a view that fails to close does not keep the town from getting its camera
    // back.
    Guarded("An extra location failed to close", [this] { GetCurrent()->UnInitialize(); });
    TakeDown();
}

void ExtraLocationsManager::TakeDown() {
    // The exchange clears the flag first, so one camera is not given back twice.
    if (std::exchange(_hasCamera, false)) _signals->FireGuarded<RemoveExtraCameraSignal>();
    _pool.ReleaseUnits();
    if (_root) _root->SetActive(false);
    _current = nullptr;
}

}  // namespace Ombrel::Engine
