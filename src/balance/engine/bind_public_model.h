#pragma once

#include "assets/engine/cache/i_public_model.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

/// Binds a balance model under its own class, and for the provider.
template <class Model>
Container::Binder<Model> BindPublicModel(Container& container) {
    return container.Bind<Model>().template As<IPublicModel>();
}

}  // namespace Ombrel::Engine
