#include "ui/windows/game/game_windows_installer.h"

#include "kit/base/wiring/container.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

namespace {

/// Puts on the stage what covers the whole screen on request.
class ScreenCovers : public IInitializable {
public:
    void Initialize() override {
        for (const char* key : {"Windows/LoadingScreen", "Windows/ScreenFade"})
            if (!_templates->Instantiate(key, _stage->Root())) Log::Error("The view {0} is missing", key);
    }

private:
    Inject<Stage> _stage;
    Inject<ViewTemplates> _templates;
};

}  // namespace

void InstallGameWindows(Container& container) {
    container.Bind<CharactersTemplatePool>();

    // Before the start-up, whose first act is to ask for the loading screen.
    container.Bind<ScreenCovers>().Order(-200);
}

}  // namespace Ombrel::Tuppet
