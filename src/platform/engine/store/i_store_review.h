#pragma once

#include "kit/base/result.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// The store's own dialog for rating the game.
class IStoreReview {
public:
    virtual ~IStoreReview() = default;

    /// Ends when the dialog has gone, without telling what the player did. Fails when it cannot be shown.
    virtual Task<Result<>> ShowAsync() = 0;
};

}  // namespace Ombrel::Engine
