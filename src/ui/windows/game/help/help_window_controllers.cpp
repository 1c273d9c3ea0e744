#include "ui/windows/game/help/help_window_controllers.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(BumpHelpWindowController)
COMPONENT(TrailPassHelpWindowController)

Task<> BumpHelpWindowController::CreateContent() {
    co_await BaseHelpWindowController::CreateContent();

    // An arrow that would point at no page is left out.
    for (std::size_t index = 0; index < _arrows.size(); ++index)
        _arrows[index]->SetActive(index + 1 < _elements.size());
    for (std::size_t index = 0; index < _elements.size(); ++index) {
        PopIn(_elements[index]->Object());
        if (index < _arrows.size()) PopIn(*_arrows[index]);
    }
}

// The arrows outlast the opening, so none may be left half grown.
void BumpHelpWindowController::AfterCloseHook() {
    for (const Tween& pop : std::exchange(_pops, {})) pop.Complete();
    BaseHelpWindowController::AfterCloseHook();
}

void BumpHelpWindowController::PopIn(SceneObject& object) {
    const float delay = _appearInterval * static_cast<float>(_pops.size() + 1);
    const Vec2 ownScale = object.LocalScale();
    object.SetLocalScale({0, 0});
    _pops.push_back(ScaleTo(object, ownScale, _appearTime).Eased(Ease::OutBack).After(delay).Play());
}

}  // namespace Ombrel::Tuppet
