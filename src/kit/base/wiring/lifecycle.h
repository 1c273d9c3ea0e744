// What the container calls on the objects that are bound in it, when their class derives from these.
#pragma once

namespace Ombrel::Kit {

class IInitializable {
public:
    virtual ~IInitializable() = default;

    /// Called once, when all eager objects exist. Having it makes a binding eager.
    virtual void Initialize() = 0;
};

class ITickable {
public:
    virtual ~ITickable() = default;

    /// Called once a frame, in its update step. Having it makes a binding eager.
    virtual void Tick() = 0;
};

class IDisposable {
public:
    virtual ~IDisposable() = default;

    /// The last moment at which collaborators may be used: in a destructor they may be gone.
    virtual void Dispose() = 0;
};

}  // namespace Ombrel::Kit
