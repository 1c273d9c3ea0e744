#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// What the HUD's icons and toasts stand on.
void InstallHud(Container& container);

}  // namespace Ombrel::Tuppet
