#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of offers and the bank.
void InstallGameOffers(Container& container);

}  // namespace Ombrel::Tuppet
