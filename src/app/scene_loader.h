#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/boot/essential_bootable.h"

namespace Ombrel::Kit {
class Stage;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Adds the main scene to what is on the stage, once windows can be opened. It fails when the scene is unreadable.
class SceneLoader : public BaseAsyncBootable, public IEssentialBootable {
public:
    static constexpr auto SceneKey = "Scenes/Main";

    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 125; }
    Task<> InitializeAsync() override;

private:
    Inject<Stage> _stage;
    Inject<ViewTemplates> _templates;
};

}  // namespace Ombrel::Engine
