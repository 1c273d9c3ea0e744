#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The chains of gifts.
void InstallUnlimitedOffers(Container& container);

}  // namespace Ombrel::Engine
