/*
 * Places the main scene under the stage's root during start-up, and declares that this step
 * depends on the window manager.
 */
#include "core/engine/scene_loader.h"

#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

BootDependencies SceneLoader::Dependencies() const { return DependsOn<IWindowManager>(); }

Task<> SceneLoader::InitializeAsync() {
    // Checked before anything is instantiated, so a bad template file ends in an exception that
    // carries its error text.
    if (const Result<> file = _templates->CheckFile(SceneKey); !file)
        throw std::runtime_error("The main scene cannot be loaded: " + file.error());
    _templates->Instantiate(SceneKey, _stage->Root());
    co_return;
}

}  // namespace Ombrel::Engine
