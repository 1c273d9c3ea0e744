#pragma once

#include "core/engine/signals/camera_signals.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class Camera;
class Stage;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class CameraController;
class IAssetService;

/// Knows the camera through which the map is seen, and puts that of an extra location in the town's camera's place.
/// When its template fails, the request's `Complete` fails too and the town's camera stays in charge.
class CamerasManager : public IInitializable {
public:
    void Initialize() override;

    /// Both are null while the scene has none.
    Camera* CurrentCamera() const;
    CameraController* CurrentCameraController() const;
    bool IsExtraCameraShown() const { return bool(_extraCamera); }

private:
    Task<> OnExtraCameraAddSignal(AddExtraCameraSignal request);
    Task<Ref<SceneObject>> MakeCamera(std::string key);
    void OnExtraCameraRemoveSignal();

    Inject<SignalBus> _signals;
    Inject<IAssetService> _assets;
    Inject<Stage> _stage;
    Ref<SceneObject> _hiddenCamera;
    Ref<SceneObject> _extraCamera;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
