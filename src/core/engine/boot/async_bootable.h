#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/lifecycle.h"

namespace Ombrel::Engine {

class IObservableManager {
public:
    virtual ~IObservableManager() = default;

    /// How far its preparation is, from 0 to 1.
    virtual float GetLoadingProgress() const = 0;
};

/// A manager that must be prepared before the game can start. Derive from `BaseAsyncBootable`.
class IAsyncBootable : public IInitializable, public IObservableManager {
public:
    /// The preparation. It fails by throwing.
    virtual Task<> InitializeAsync() = 0;

    /// Its share of the loading bar, beside the weights of all the others.
    virtual float LoadingWeight() const = 0;

    virtual void MakeInitialised() = 0;
    virtual bool IsInitialised() const = 0;
};

}  // namespace Ombrel::Engine
