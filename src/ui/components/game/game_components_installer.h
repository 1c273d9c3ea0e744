#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of the services behind the widgets and the HUD.
void InstallGameComponents(Container& container);

}  // namespace Ombrel::Tuppet
