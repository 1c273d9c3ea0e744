#pragma once

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

/// The models of the player's state that only this game has.
void InstallPrivateModels(Container& container);

}  // namespace Ombrel::Tuppet
