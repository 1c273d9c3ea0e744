/*
 * Puts one template on the stage and builds it anew on each change of the templates. Show settles
 * the key and the preview texts before the first Rebuild, which later changes repeat with the same
 * key. TemplateWatcher works apart from it, and only asks for changed templates to be reloaded.
 */
#include "tools/view_preview.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/world_canvas.h"
#include "kit/device/device_info.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/template_reader.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/scenery.h"
#include "tools/preview_texts.h"

namespace Ombrel::Tuppet {

Result<> ViewPreview::Show(std::string key) {
    // Checked before anything is stored, so a wrong key leaves an earlier preview as it was.
    if (!_templates->Has(key)) return Failure(UnknownName("view", key, _templates->Keys()));
    _key = std::move(key);
    _translations->Use(std::make_shared<PreviewTexts>(_device->Language));
    _templatesChanged = _templates->Changed.On([this] { Rebuild(); });
    Rebuild();
    return {};
}

void ViewPreview::Rebuild() {
    if (_preview) _preview->Destroy();
    _preview = _stage->Root().AddChild("Preview");
    if (SceneObject* view = _templates->Instantiate(_key, *_preview, false)) {
        if (view->Get<CanvasRect>() && !view->Get<Canvas>() && !view->Get<WorldCanvas>()) {
            SceneObject& canvas = _preview->AddChild("Canvas");
            canvas.Add<Canvas>();
            view->SetParent(canvas);
        }
        // Comes last, so that the view wakes with its canvas already above it.
        view->SetActive(true);
    }

    // A building or a window brings no camera of its own.
    if (!_stage->GetScenery().MainCamera()) _templates->Instantiate("Samples/Lawn", *_preview);
}

void TemplateWatcher::Tick() {
    constexpr double SecondsBetweenLooks = 0.25;
    const double now = FrameLoop::Current().RealTime();
    if (now < _nextLook) return;
    // Counted from this look, so a long frame brings one late look and no burst of them.
    _nextLook = now + SecondsBetweenLooks;
    _templates->ReloadChanged();
}

}  // namespace Ombrel::Tuppet
