#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Fields, workshops, paddocks, the foundry and the mine.
void InstallProduction(Container& container);

}  // namespace Ombrel::Tuppet
