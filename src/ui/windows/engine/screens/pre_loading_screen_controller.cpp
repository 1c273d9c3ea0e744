/*
 * Removes the pre-loading screen. The parent is found before the animation and checked after it,
 * since it may be gone by then.
 */
#include "ui/windows/engine/screens/pre_loading_screen_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(PreLoadingScreenController)

Task<> PreLoadingScreenController::Release() {
    const Ref<SceneObject> baseHud = Object().Parent();
    co_await CloseAndResetAll(_animationComponents);
    if (baseHud) baseHud->Destroy();
}

}  // namespace Ombrel::Engine
