#pragma once

#include <string>

#include "kit/base/result.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// Gives the texts that are shipped with the build.
class ITextAssetSource {
public:
    virtual ~ITextAssetSource() = default;

    /// `address` is as in "GameData/LocalesData/en.json".
    virtual Task<Result<std::string>> GetTextAsync(std::string address) = 0;
};

}  // namespace Ombrel::Engine
