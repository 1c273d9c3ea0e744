#pragma once

#include "tutorial_steps/engine/base_tutorial_command.h"

namespace Ombrel::Engine {

class LocationManager;
class UnitsManager;

/// Moves the map's camera, even a locked one, and waits for it unless "await" is false or code has made the step.
class MoveCameraCommand : public BaseTutorialCommand {
protected:
    explicit MoveCameraCommand(bool instantly = false) : _instantly(instantly) {}

    void Configure() override { _instantly = Optional("instantly", false); }
    Task<int> RunAsync() override;
    /// In the world. Asked when the town is there.
    virtual Vec2 CalculatePosition() const = 0;

private:
    bool _instantly;
    Inject<LocationManager> _locations;
};

class CameraMoveToPositionCommand : public MoveCameraCommand {
    Vec2 CalculatePosition() const override;
};

/// To the unit of that instance id, or else to the newest of that id. It can be put into the queue of commands too.
class CameraFocusOnUnitCommand : public MoveCameraCommand {
public:
    CameraFocusOnUnitCommand() = default;
    CameraFocusOnUnitCommand(std::string unitId, int instanceId, bool instantly)
        : MoveCameraCommand(instantly), _unitId(std::move(unitId)), _unitInstanceId(instanceId) {}

private:
    void Configure() override;
    Vec2 CalculatePosition() const override;

    std::string _unitId;
    int _unitInstanceId = 0;
    Inject<UnitsManager> _units;
};

}  // namespace Ombrel::Engine
