#pragma once

namespace Ombrel::Engine {

/// Marks a bootable without which there is no game: its failure stops the start-up though no other waits for it.
class IEssentialBootable {
public:
    virtual ~IEssentialBootable() = default;
};

}  // namespace Ombrel::Engine
