#pragma once

#include "kit/base/files.h"

namespace Ombrel::Kit {

class Container;

/// Binds the device and the scene, and joins them to the frame loop: `Input`, `AppEvents`, `Painter`, `Atlases`,
/// `Audio`, `SettingsStore`, `Stage`, `Tweens` and `ViewTemplates`. `Display`, `DeviceInfo` and `Files` must be bound
/// by the caller. `content` holds the folders "atlases", "sounds", "views" and "made_views".
void InstallStage(Container& container, const Path& content = ContentFolder());

}  // namespace Ombrel::Kit
