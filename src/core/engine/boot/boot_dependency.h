#pragma once

#include <vector>

#include "core/engine/boot/async_bootable.h"
#include "kit/base/wiring/type_id.h"

namespace Ombrel::Engine {

/// A type that a bootable waits for: a bootable's class, or an interface that some bootable implements.
struct BootDependency {
    TypeId Type;
    /// False for a class that no bootable can be, which is its declarer's mistake.
    bool IsBootable;
    bool (*IsMetBy)(const IAsyncBootable& bootable);
};

using BootDependencies = std::vector<BootDependency>;

namespace BootDetail {

template <class T>
bool IsA(const IAsyncBootable& bootable) {
    return dynamic_cast<const T*>(&bootable) != nullptr;
}

}  // namespace BootDetail

/// The types must be complete, so call it in a source file.
template <class... Types>
BootDependencies DependsOn() {
    return {BootDependency{TypeOf<Types>(), std::derived_from<Types, IAsyncBootable> || std::is_abstract_v<Types>,
                           &BootDetail::IsA<Types>}...};
}

}  // namespace Ombrel::Engine
