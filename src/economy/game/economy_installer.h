#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Rewards, and the services around the warehouse.
void InstallEconomy(Container& container);

}  // namespace Ombrel::Tuppet
