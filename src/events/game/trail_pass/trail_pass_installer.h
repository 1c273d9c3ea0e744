/*
 * Declares the call that adds the season pass to a container.
 */
#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

void InstallTrailPass(Container& container);

}  // namespace Ombrel::Tuppet
