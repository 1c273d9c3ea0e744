#pragma once

#include "kit/base/files.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

namespace UserDataRemover {

/// For a deleted account: forgets all settings and empties the data folder. It stops at what cannot be removed.
Result<> FlushUserData(SettingsStore& settings, const Files& files, const Path& dataFolder);

}  // namespace UserDataRemover

}  // namespace Ombrel::Engine
