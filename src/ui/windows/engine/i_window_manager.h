#pragma once

namespace Ombrel::Engine {

/// The bootable that answers `OpenWindowSignal`. Those that may open a window during the start-up depend on it.
class IWindowManager {
public:
    virtual ~IWindowManager() = 0;
};

inline IWindowManager::~IWindowManager() = default;

}  // namespace Ombrel::Engine
