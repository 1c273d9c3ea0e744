/*
 * Leaves the container as it is: the body is empty.
 */
#include "features/collections/game/collections_installer.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallCollections(Container& container) {}

}  // namespace Ombrel::Tuppet
