#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Engine {

/// The root of a template that `UnitComponentsPool` hands out.
class PooledUnitComponent : public Component, public IPoolableView {
public:
    std::string Id() const final { return Object().Name(); }
    int Index() const final { return Object().Id(); }
    void Release() override {}
};

}  // namespace Ombrel::Engine
