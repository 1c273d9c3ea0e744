#pragma once

#include "kit/base/result.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class SceneObject;
class Stage;
class Translations;
class ViewTemplates;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// `./play --view KEY`: one template alone on the stage, made anew whenever a template changes.
class ViewPreview {
public:
    /// Fails when there is no such template.
    Result<> Show(std::string key);

private:
    void Rebuild();

    Inject<Stage> _stage;
    Inject<ViewTemplates> _templates;
    Inject<Translations> _translations;
    Inject<DeviceInfo> _device;
    std::string _key;
    Ref<SceneObject> _preview;
    Subscription _templatesChanged;
};

/// `./play --watch`: has the templates look at their files a few times a second.
class TemplateWatcher : public ITickable {
public:
    void Tick() override;

private:
    Inject<ViewTemplates> _templates;
    double _nextLook = 0;
};

}  // namespace Ombrel::Tuppet
