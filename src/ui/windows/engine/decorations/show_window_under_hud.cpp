#include "ui/windows/engine/decorations/show_window_under_hud.h"

#include "kit/base/tasks/before_drawing.h"
#include "kit/canvas/world_canvas.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/decorations/click_catcher.h"
#include "ui/windows/engine/i_window_controller.h"

namespace Ombrel::Engine {

COMPONENT(ShowWindowUnderHUD)
COMPONENT(CanvasLayerSwitcher)

void ShowWindowUnderHUD::AddWindowParts(const std::vector<Ref<SceneObject>>& parts) {
    for (const Ref<SceneObject>& part : parts) SetupInnerCanvasOnObject(*part);
}

Task<> ShowWindowUnderHUD::LowerAsync() {
    co_await BeforeDrawing();
    const Ref<IWindowController> window = Object().Get<IWindowController>();
    const bool isDarkened = !window->DisableDefaultFader();
    // Lowered parts would be dimmed, too, where the fader stayed above them.
    const bool lowersFader = isDarkened && _showFaderUnderHud && (_partsToShowUnderHud || !HasWindowBelow());
    // It fades for longer than the window shows, so it stays there until its pool gets it back.
    if (SceneObject* fader = lowersFader ? FindFader() : nullptr)
        fader->GetOrAdd<CanvasPlane>().SetOrder(_hudSortingOrder - 1);
    SceneObject* catcher = Object().FindChild("ClickObject");
    if (_partsToShowUnderHud) {
        AddWindowParts(*_partsToShowUnderHud);
        AddWindowParts({catcher});
    }
    // What shines can be tapped, unless that would lead past an answer.
    catcher->Get<ClickCatcher>()->LetHudThrough((lowersFader || !isDarkened) && !window->MustBeAnswered());
}

// Backwards, so that a part that was lowered twice ends as it began.
void ShowWindowUnderHUD::OnDisable() {
    for (const auto& [plane, formerOrder] : _innerCanvases | std::views::reverse) {
        if (!plane) continue;
        formerOrder ? plane->SetOrder(*formerOrder) : plane->Destroy();
    }
    _innerCanvases.clear();
}

void ShowWindowUnderHUD::SetupInnerCanvasOnObject(SceneObject& part) {
    const CanvasPlane* own = part.Get<CanvasPlane>();
    CanvasPlane& plane = part.GetOrAdd<CanvasPlane>();
    _innerCanvases.push_back({plane, own ? std::optional(own->Order()) : std::nullopt});
    plane.SetOrder(_hudSortingOrder - 1);
}

// A fader that is switched off is the pool's, and one in front of the window is another window's.
SceneObject* ShowWindowUnderHUD::FindFader() const {
    SceneObject* last = nullptr;
    for (SceneObject* sibling : Object().Parent()->Children() | std::views::take(Object().SiblingIndex()))
        if (sibling->IsActive() && sibling->Name().contains("Fader")) last = sibling;
    return last;
}

// One that is hidden counts: both may be on their way back. One that is closing makes room for this one.
bool ShowWindowUnderHUD::HasWindowBelow() const {
    return std::ranges::any_of(Object().Parent()->Children() | std::views::take(Object().SiblingIndex()),
                               [](SceneObject* sibling) {
                                   const auto* window = sibling->Get<IWindowController>();
                                   return window && window->State() != WindowStatesEnum::Closed &&
                                          window->State() != WindowStatesEnum::Closing;
                               });
}

void CanvasLayerSwitcher::OnStart() { Ref(Object().Get<WorldCanvas>())->SetSortingLayer(_sortingLayerName); }

}  // namespace Ombrel::Engine
