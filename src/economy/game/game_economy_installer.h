#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of rewards, the warehouse, levels and orders.
void InstallGameEconomy(Container& container);

}  // namespace Ombrel::Tuppet
