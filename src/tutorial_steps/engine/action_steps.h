// The steps that act for the player without waiting for him: a tap on the map, a gift of goods, an alert.
#pragma once

#include "core/engine/i_command.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

/// Taps a point of the world. It is for the queue of commands; scripts have "SimulateClickTutorialCommand".
class SimulateClickCommand : public ICommand {
public:
    explicit SimulateClickCommand(Vec2 worldPosition = {}) : _worldPos(worldPosition) {}

    void SetParameters(const Value::Map& parameters) override;
    Task<> LaunchAsync() override;

private:
    Vec2 _worldPos;
};

}  // namespace Ombrel::Engine
