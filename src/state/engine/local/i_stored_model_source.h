#pragma once

#include "kit/base/records/value.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// The server's copy of the player's state, for a model whose own file is gone.
class IStoredModelSource {
public:
    virtual ~IStoredModelSource() = default;

    /// One model's stored values; empty when there are none.
    virtual Task<Value::Map> PullPrivateModelAsync(std::string dataName) = 0;
};

}  // namespace Ombrel::Engine
