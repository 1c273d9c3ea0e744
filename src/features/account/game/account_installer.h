#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Friends, the profile and the options.
void InstallAccount(Container& container);

}  // namespace Ombrel::Tuppet
