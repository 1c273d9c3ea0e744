#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of rewards, the warehouse, levels and orders.
void InstallEconomy(Container& container);

}  // namespace Ombrel::Engine
