/*
 * Swaps the scene's main camera for one built from a template on request, and later brings the
 * former one back. An add request runs as a coroutine that first loads and checks the template,
 * and touches the camera in charge only after that, so a failure changes nothing in view. The
 * outcome goes back through the request's `Complete`. Adding begins with the same step that a
 * remove request runs.
 */
#include "map/engine/camera/cameras_manager.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/camera/camera_controller.h"

namespace Ombrel::Engine {

void CamerasManager::Initialize() {
    _subscriptions += _signals->On<AddExtraCameraSignal>(
        [this](const auto& request) { _tasks.Start(OnExtraCameraAddSignal(request)); });
    _subscriptions += _signals->On<RemoveExtraCameraSignal>([this] { OnExtraCameraRemoveSignal(); });
}

Camera* CamerasManager::CurrentCamera() const { return _stage->GetScenery().MainCamera(); }

CameraController* CamerasManager::CurrentCameraController() const {
    return CurrentCamera() ? CurrentCamera()->Object().Get<CameraController>() : nullptr;
}

// Takes the request by value, as the coroutine goes on after the signal's handler has returned.
Task<> CamerasManager::OnExtraCameraAddSignal(AddExtraCameraSignal request) {
    Ref<SceneObject> camera;
    try {
        camera = co_await MakeCamera(request.Path);
    } catch (...) {
        co_return request.Complete.Fail(std::current_exception());
    }

    // This comes before the next line, or a second request would remember the first extra camera
    // as the one to bring back.
    OnExtraCameraRemoveSignal();
    if (CurrentCamera()) _hiddenCamera = CurrentCamera()->Object();
    if (_hiddenCamera) _hiddenCamera->SetActive(false);
    _extraCamera = camera;
    camera->SetName(request.Id);
    camera->SetActive(true);
    request.Complete.Set();
}

Task<Ref<SceneObject>> CamerasManager::MakeCamera(std::string key) {
    const auto view = co_await _assets->GetAssetAsync<ViewTemplate>(key, TypeOf<CamerasManager>());
    if (!view) throw std::runtime_error(Format("There is no camera \"{0}\"", key));

    SceneObject& camera = view->Instantiate(_stage->Root(), false);
    // Released before the check, so neither of its outcomes keeps a hold on the template.
    _assets->ReleaseAsset(key, TypeOf<CamerasManager>());
    if (camera.Get<CameraController>()) co_return camera;
    camera.Destroy();
    throw std::runtime_error(Format("The camera \"{0}\" has no CameraController", key));
}

void CamerasManager::OnExtraCameraRemoveSignal() {
    if (_extraCamera) _extraCamera->Destroy();
    if (_hiddenCamera) _hiddenCamera->SetActive(true);
}

}  // namespace Ombrel::Engine
