#pragma once

#include "kit/base/wiring/observable.h"

namespace Ombrel::Engine {

/// Gathers what a window shows, for a controller that keeps that apart from showing it.
template <class T>
class BaseWindowModel {
public:
    virtual ~BaseWindowModel() = default;

    /// Fills `Data`.
    virtual void CollectData() = 0;

    Observable<T> Data;
};

}  // namespace Ombrel::Engine
