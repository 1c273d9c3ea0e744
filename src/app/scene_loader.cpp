/*
 * Declares that windows must be ready first, then builds the main scene under the stage's root.
 */
#include "app/scene_loader.h"

#include "core/engine/boot/boot_needs.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Engine {

BootDependencies SceneLoader::Dependencies() const { return DependsOn<IWindowsReady>(); }

Task<> SceneLoader::InitializeAsync() {
    // This task carries no result, so an unreadable file has to be reported by throwing.
    if (const Result<> file = _templates->CheckFile(SceneKey); !file)
        throw std::runtime_error("The main scene cannot be loaded: " + file.error());
    _templates->Instantiate(SceneKey, _stage->Root());
    co_return;
}

}  // namespace Ombrel::Engine
