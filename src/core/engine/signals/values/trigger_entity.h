#pragma once

#include <string>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

enum class TriggerState { ACTIVATE, OPEN, CLOSE, DONE, UNDEFINED };
ENUM_NAMES(TriggerState, ACTIVATE, OPEN, CLOSE, DONE, UNDEFINED)

/// What a trigger acts on: an item of a collection such as "dialogs" or "quests".
struct TriggerEntity {
    std::string Collection;
    std::string Item;
};
RECORD_KEYS(TriggerEntity, (Collection, "collection"), (Item, "item"))

}  // namespace Ombrel::Engine
