#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of offers and the bank.
void InstallOffers(Container& container);

}  // namespace Ombrel::Engine
