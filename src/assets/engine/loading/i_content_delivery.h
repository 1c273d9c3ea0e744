#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/type_id.h"

namespace Ombrel::Engine {

/// A loaded asset of any kind. Dropping the last copy frees it.
using AssetHandle = std::shared_ptr<const void>;

/// Where the asset service gets what it does not have yet.
class IContentDelivery {
public:
    virtual ~IContentDelivery() = default;

    /// An object of the class `kind`, or null when the key names none.
    virtual Task<AssetHandle> LoadAsync(std::string key, TypeId kind) = 0;
};

}  // namespace Ombrel::Engine
