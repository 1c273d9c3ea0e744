#pragma once

#include "kit/base/files.h"

namespace Ombrel::Kit {

class Container;

/// Binds the device and the scene, and joins them to the frame loop: `Input`, `AppEvents`, `Painter`, `Atlases`,
/// `Audio`, `SettingsStore`, `Stage`, `Tweens` and `ViewTemplates`. `Display`, `DeviceInfo` and `Files` must be bound
/// by the caller. `content` holds the folders "atlases", "sounds", "views", "made_views" and those of `FurtherViews`.
void InstallStage(Container& container, const Path& content = ContentFolder());

/// For programs that hold more than the game, such as its samples: their templates' folders. Add to it before `main`.
std::vector<std::string>& FurtherViews();

}  // namespace Ombrel::Kit
