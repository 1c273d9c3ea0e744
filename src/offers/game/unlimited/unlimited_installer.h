#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The chains of gifts.
void InstallUnlimitedOffers(Container& container);

}  // namespace Ombrel::Tuppet
