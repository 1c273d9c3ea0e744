#pragma once

#include "ui/windows/engine/help/base_help_window_controller.h"

namespace Ombrel::Tuppet {

/// Its pages, and the arrows between them, pop in one after another.
class BumpHelpWindowController : public BaseHelpWindowController {
protected:
    Task<> CreateContent() override;
    void AfterCloseHook() override;

private:
    void PopIn(SceneObject& object);

    float _appearInterval = 0.12f;
    float _appearTime = 0.35f;
    std::vector<Ref<SceneObject>> _arrows;  // each follows the page of its index; any number

    std::vector<Tween> _pops;

    RECORD_FRIEND(BumpHelpWindowController);
};
RECORD_DERIVED(BumpHelpWindowController, BaseHelpWindowController, _appearInterval, _appearTime, _arrows)

class TrailPassHelpWindowController : public BaseHelpWindowController {};
RECORD_DERIVED(TrailPassHelpWindowController, BaseHelpWindowController)

}  // namespace Ombrel::Tuppet
