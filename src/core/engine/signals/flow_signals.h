// Commands, triggers, the tutorial and dialogs.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/engine/signals/values/trigger_entity.h"

namespace Ombrel::Engine {

class ICommand;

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
    /// It is spoken in the window that is open, and ends with it.
    bool GoesWithWindow = false;
};

struct HighlightFoundProductItemSignal {
    std::string ProductId;
};

}  // namespace Ombrel::Engine
