#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Trucks, ships, the market and the merchants.
void InstallTrade(Container& container);

}  // namespace Ombrel::Tuppet
