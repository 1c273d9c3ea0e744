#pragma once

#include <deque>
#include <string>

#include "core/engine/boot/boot_dependency.h"

namespace Ombrel::Engine {

enum class BootState { Wait, Initializing, Initialized, Error };

/// One bootable as the start-up knows it.
struct BootRegisteredType {
    /// The full name of its class.
    std::string RegisteredType;
    BootDependencies Dependencies;
    IAsyncBootable* TypeRef;
    Engine::BootState BootState;
    float LoadingWeight;

    bool HasFinished() const { return BootState == BootState::Initialized || BootState == BootState::Error; }
};

/// In the order of registration. Items stay in place while it grows.
using BootRegister = std::deque<BootRegisteredType>;

}  // namespace Ombrel::Engine
