#pragma once

#include <string>
#include <vector>

#include "kit/base/geometry.h"

namespace Ombrel::Engine {

/// On the root of a view that `ShotFlyTextSignal` can ask for.
class IFlyTextComponent {
public:
    virtual void SetText(const std::string& key, const std::vector<std::string>& parameters) = 0;

    /// Shows the view at that screen point. It destroys itself when it has played.
    virtual void Fly(Vec2 startPosition) = 0;

protected:
    ~IFlyTextComponent() = default;
};

}  // namespace Ombrel::Engine
