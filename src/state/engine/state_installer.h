#pragma once

#include "kit/base/wiring/container.h"
#include "state/engine/runtime_model.h"

namespace Ombrel::Engine {

/// Binds a model of the player's state under its class, and so that the `RuntimeModelProvider` finds it.
template <class Model>
Container::Binder<Model> BindModel(Container& container) {
    return container.Bind<Model>().template As<IRuntimeModel>();
}

/// The provider, and the models that any game on this engine has.
void InstallDataModel(Container& container);

}  // namespace Ombrel::Engine
