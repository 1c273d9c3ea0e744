#pragma once

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

/// Binds this game's balance models and the reader of its document.
void InstallGamePublicModels(Container& container);

/// Binds what works prices and rewards out of the balance.
void InstallBalanceProviders(Container& container);

}  // namespace Ombrel::Tuppet
