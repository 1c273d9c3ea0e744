#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Payments, the bank's products and the money box.
void InstallBank(Container& container);

}  // namespace Ombrel::Tuppet
