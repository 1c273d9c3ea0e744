// Commands, triggers, the tutorial, dialogs and hints.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/engine/signals/values/trigger_entity.h"
#include "kit/base/ref.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {

class ICommand;
class IHintParam;

/// Puts a command into the queue.
struct RegisterCommandSignal {
    std::shared_ptr<ICommand> Command;
    int Weight = 0;
};

struct InvokeTriggerSignal {
    std::vector<TriggerEntity> Entities;
    TriggerState State{};
};

struct StartTutorialSignal {
    /// The id of a tutorial block.
    std::string TutorialId;
};

struct OpenDialogSignal {
    int DialogId = 0;
};

struct HintCloudSignal {
    std::string HintCloudId;
    std::shared_ptr<IHintParam> Param;
    int InstanceTargetId = 0;
    bool IsGuiHint = false;
    bool CloseOnStartTouch = false;
    Ref<SceneObject> CustomParent;
};

struct HighlightFoundProductItemSignal {
    std::string ProductId;
};

}  // namespace Ombrel::Engine
