// The commands that move the map's camera. One whose request a locked camera drops ends at once.
#pragma once

#include "core/engine/i_command.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

/// Ends when the camera has arrived, or when its flight is cut short.
class MoveCameraToPositionCommand : public ICommand {
public:
    /// With `resetsHud` all windows close and the whole HUD is shown first.
    MoveCameraToPositionCommand(Vec2 worldPosition, std::optional<float> motionTime, bool resetsHud)
        : _worldPosition(worldPosition), _motionTime(motionTime), _resetsHud(resetsHud) {}

    Task<> LaunchAsync() override;

private:
    Vec2 _worldPosition;
    std::optional<float> _motionTime;
    bool _resetsHud;
    Inject<SignalBus> _signals;
};

/// Puts the camera on the point at `startZoom`, and ends while it zooms from there to the usual view.
class GameStartCameraMoveCommand : public ICommand {
public:
    GameStartCameraMoveCommand(Vec2 worldPosition, float startZoom)
        : _worldPosition(worldPosition), _startZoom(startZoom) {}

    Task<> LaunchAsync() override;

private:
    Vec2 _worldPosition;
    float _startZoom;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
