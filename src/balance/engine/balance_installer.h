#pragma once

#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

/// Binds the provider of balance models, their files, and the models that any game has.
void InstallPublicModels(Container& container);

}  // namespace Ombrel::Engine
