/*
 * Binds the services of the canvas and creates at once those that have to work unasked.
 * `CanvasDriver` ties them to the frame: layouts are applied in the layout phase, and the planes
 * are drawn when the stage announces the interface.
 */
#include "kit/canvas/canvas_installer.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/canvas_shorthands.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/text/glyph_atlas.h"
#include "kit/canvas/text/text_styles.h"
#include "kit/canvas/text/translations.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Kit {
namespace {

class CanvasDriver {
public:
    CanvasDriver() {
        _subscriptions += FrameLoop::Current().On(Phase::Layout, [this] { _layout->ApplyAll(); });
        _subscriptions += _stage->DrawingInterface.On([this](Painter& painter) { _planes->Draw(painter); });
    }

private:
    Inject<Stage> _stage;
    Inject<LayoutQueue> _layout;
    Inject<CanvasPlanes> _planes;
    // Declared last and so destroyed first, while the members that the handlers use still exist.
    Subscriptions _subscriptions;
};

}  // namespace

void InstallCanvas(Container& container, const Path& content) {
    container.Bind<Translations>();
    container.Bind<TextStyles>(content);
    container.Bind<GlyphAtlas>();
    container.Bind<LayoutQueue>();
    container.Bind<CanvasPlanes>();
    container.Bind<CanvasPointers>();
    container.Bind<CanvasDriver>();

    // The loading screen is an interface too, so none of this waits for the container's start.
    container.Get<CanvasPointers>();
    // No code outside this file can name the driver, so it has to be created here; its constructor
    // does the subscribing.
    container.Get<CanvasDriver>();
    DefineCanvasShorthands(container.Get<ViewTemplates>());
}

}  // namespace Ombrel::Kit
