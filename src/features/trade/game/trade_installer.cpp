/*
 * Provides the trade feature's install function, which adds nothing to the container.
 */
#include "features/trade/game/trade_installer.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallTrade(Container& container) {}

}  // namespace Ombrel::Tuppet
