// The transitions whose looks and motion come from their templates.
#pragma once

#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {

class BaseCloudsWindowController : public BaseWindowController {};
RECORD_DERIVED(BaseCloudsWindowController, BaseWindowController)

class BlackFadeWindowController : public BaseCloudsWindowController {};
RECORD_DERIVED(BlackFadeWindowController, BaseCloudsWindowController)

class CloudsFadeWindowController : public BaseCloudsWindowController {};
RECORD_DERIVED(CloudsFadeWindowController, BaseCloudsWindowController)

/// Comes in with one pair of clouds and leaves with another.
class CloudsMoveWindowController : public BaseCloudsWindowController {
protected:
    void BeforeOpenHook() override { ShowPair(true); }
    void BeforeCloseHook() override { OpeningTasks().Start(SwapPairs()); }

private:
    Task<> SwapPairs();
    void ShowPair(bool isForward);

    Ref<SceneObject> LeftForward, RightForward, LeftBack, RightBack;
    bool _firstClosing = true;

    RECORD_FRIEND(CloudsMoveWindowController);
};
RECORD_DERIVED(CloudsMoveWindowController, BaseCloudsWindowController, LeftForward, RightForward, LeftBack, RightBack)

}  // namespace Ombrel::Engine
