/*
 * Binds the services of the device and the scene in a container, and hooks those that need a turn
 * in the frame to the frame loop. `InstallStage` does the binding; the hooks sit in a private
 * driver, whose constructor subscribes and whose disposal finishes the settings. `FurtherViews` is
 * a list that is filled beforehand and that `InstallStage` reads once.
 */
#include "kit/scene/stage_installer.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/input.h"
#include "kit/device/pictures/atlases.h"
#include "kit/device/pictures/painter.h"
#include "kit/device/settings_store.h"
#include "kit/device/sound/audio.h"
#include "kit/scene/motion/tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Kit {
namespace {

/// Gives each part of the device its turn in the frame.
class DeviceDriver : public IDisposable {
public:
    DeviceDriver() {
        FrameLoop& loop = FrameLoop::Current();
        _subscriptions += loop.On(Phase::Input, [this] { _input->Deliver(); });
        _subscriptions += loop.On(Phase::Tweens, [this, &loop] { _audio->Advance(loop.RealDeltaTime()); });
        _subscriptions += loop.On(Phase::Cleanup, [this] { _settings->SaveChanges(); });
        _subscriptions += _app->PauseChanged.On([this](bool isPaused) { _audio->SetPaused(isPaused); });
    }

    void Dispose() override { _settings->Finish(); }

private:
    Inject<AppEvents> _app;
    Inject<Audio> _audio;
    Inject<Input> _input;
    Inject<SettingsStore> _settings;
    Subscriptions _subscriptions;
};

}  // namespace

// A static inside the function exists from its first call on, so code that runs before `main` can
// add to it, whatever the order in which source files are initialised.
std::vector<std::string>& FurtherViews() {
    static std::vector<std::string> folders;
    return folders;
}

void InstallStage(Container& container, const Path& content) {
    container.Bind<Input>();
    container.Bind<AppEvents>();
    container.BindFactory<Painter>([&container] { return std::make_unique<Painter>(container.Get<Display>()); });
    container.Bind<Atlases>(content / "atlases");
    // `content` is captured by value, as the factory may run after this function has returned; the
    // container is captured by reference and must outlive its factories.
    container.BindFactory<Audio>([&container, content] {
        return std::make_unique<Audio>(content / "sounds", container.Get<Display>().IsHeadless());
    });
    container.BindFactory<SettingsStore>([&container] {
        return std::make_unique<SettingsStore>(container.Get<DeviceInfo>().DataFolder / "settings.json",
                                               container.Get<Files>());
    });
    std::vector<Path> further{content / "made_views"};
    // A folder added after this call has no effect.
    for (const std::string& folder : FurtherViews()) further.push_back(content / folder);
    container.Bind<ViewTemplates>(content / "views", std::move(further));

    // Views are disposed before the services that they use, and the settings are saved after all of them.
    container.Bind<Stage>().Order(std::numeric_limits<int>::max());
    container.Bind<Tweens>();
    container.Bind<DeviceDriver>().Order(std::numeric_limits<int>::min());
    // Asked for only to have its constructor run, which makes the subscriptions; nothing else here
    // needs the driver.
    container.Get<DeviceDriver>();
}

}  // namespace Ombrel::Kit
