#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "kit/base/records/value.h"
#include "kit/base/tasks/task.h"
#include "state/engine/dirty_keys.h"

namespace Ombrel::Kit {
class Reader;
}

namespace Ombrel::Engine {

/// What one model has to tell the server: a copy, which later changes of the model do not touch.
struct ModelChanges {
    /// As it is sent. Empty when there is nothing to push.
    Value::Map Data;
    /// The dirty keys that `Data` stands for, and when they were collected.
    std::vector<std::string> Keys;
    DirtyKeys::Revision CollectedAt = 0;
};

/// One named document of the player's state, as its provider sees it. Write a model with `BaseRuntimeModel`.
class IRuntimeModel {
public:
    virtual ~IRuntimeModel() = default;

    /// The model's key in the server's documents.
    virtual std::string_view DataName() const = 0;

    /// Gives the state of a brand-new player.
    virtual void Setup() = 0;

    /// Makes the default state, unless there is one. Called before every merge of pulled data.
    virtual void Initialize() = 0;

    /// Replaces the state and the dirty keys with the server's copy. Data that does not fit throws and changes
    /// nothing: playing on with half of it would push defaults over the player's progress.
    virtual void Merge(Reader& from) = 0;

    /// The part of a merge that has to wait for something; the reader is gone by then.
    virtual Task<> FinishMerge() { return {}; }

    /// Looks only at what is marked.
    virtual ModelChanges GetChanges() const = 0;

    /// The server has accepted these changes. Keys that were marked again meanwhile stay dirty.
    virtual void ChangesPushed(const ModelChanges& pushed) = 0;

    /// The whole state, and under "DirtyKeys" the dirty keys if there are any.
    virtual Value Serialize() const = 0;
};

}  // namespace Ombrel::Engine
