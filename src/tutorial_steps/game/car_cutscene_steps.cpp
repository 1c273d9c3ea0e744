// The mayor's arrival: her car has the streets to itself, and the camera follows it to the town hall.
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto CarTemplate = "little_car_fast";
constexpr int NoUnit = -1;
constexpr Vec2 StartPoint{-40, -18.5f}, Destination{-37, -16}, OpeningView{-39.5f, -18.25f};
constexpr double LongestWait = 5;

/// Ends at once, so that somebody can talk during the drive. The scene goes on in the step, which is kept until its
/// tutorial closes.
class StartCarCutsceneTutorialCommand : public BaseTutorialCommand, public Referable {
    Task<int> RunAsync() override {
        MuteUnits();
        _signals->Fire(SetCityActorsVisibleSignal{false});
        _endings += _signals->On<GameStateChangedSignal>([this](const GameStateChangedSignal& signal) {
            if (_hasArrived || signal.GameState != GameState::Tutorial) RestoreTown();
        });
        _endings += _signals->On<RewardSignal>([this] {
            if (_hasArrived) RestoreTown();
        });
        _scene.Start(PlayAsync());
        co_return SuccessExit();
    }

    void MuteUnits() {
        for (const auto& unit : _units->GetAllUnitsOnMap())
            for (auto* clicks : unit->Object().FindAllInChildren<OnClickUnitComponent>())
                if (!std::exchange(clicks->MuteClicks, true)) _clickableUnits.emplace_back(clicks);
    }

    void SendCar() {
        const Ref self(this);
        _signals->Fire(SpawnCityActorForPathSignal(
            NoUnit, CarTemplate, true, _grid->WorldToCell(StartPoint), _grid->WorldToCell(Destination), Vec2Int{1, 0},
            [self](ICityActor& car) {
                if (self) self->_car = car.Object();
            },
            [self](ICityActor&) {
                if (self) self->_hasStopped = true;
            }));
    }

    Task<> PlayAsync() {
        constexpr double SecondsAtRest = 1;
        SendCar();
        if (!_car && !co_await Until([this] { return bool(_car); }, LongestWait)) co_return RestoreTown();

        _signals->Fire(ChangeCameraStateSignal().SetMoveToAndZoomToState(OpeningView, 0));
        _cameraSignalsQueue = {ChangeCameraStateSignal().SetTrackObjectState(_car),
                               ChangeCameraStateSignal().SetForcedNoneState()};
        // What the flight has cut short reports its end in this frame.
        co_await NextFrame();
        _pump = _signals->On<CameraFinishActionSignal>([this] { PumpCameraQueue(); });

        co_await Until([this] { return _hasStopped || !_car; });
        co_await Delay(SecondsAtRest);
        _signals->Fire(CameraFinishActionSignal{CameraState::TrackObject});
        _hasArrived = true;
    }

    void PumpCameraQueue() {
        if (_cameraSignalsQueue.empty()) return _pump.Reset();
        ChangeCameraStateSignal request = _cameraSignalsQueue.front();
        _cameraSignalsQueue.erase(_cameraSignalsQueue.begin());
        _signals->Fire(request);
    }

    void RestoreTown() {
        _endings.Clear();
        _pump.Reset();
        _signals->Fire(RemoveCityActorsForUnitSignal{NoUnit});
        _signals->Fire(SetCityActorsVisibleSignal{true});
        for (const auto& clicks : std::exchange(_clickableUnits, {}))
            if (clicks) clicks->MuteClicks = false;
    }

    Inject<TilemapGridService> _grid;
    Inject<UnitsManager> _units;

    std::vector<Ref<OnClickUnitComponent>> _clickableUnits;
    /// Each is sent when the camera has finished the one before.
    std::vector<ChangeCameraStateSignal> _cameraSignalsQueue;
    Ref<SceneObject> _car;
    bool _hasStopped = false;
    /// The car has stood for a moment, and the camera is free again.
    bool _hasArrived = false;
    Subscription _pump;
    Subscriptions _endings;
    TaskScope _scene;
};
REGISTER_TYPE(ICommand, StartCarCutsceneTutorialCommand, "StartCarCutscene")

class WaitForEndOfCutsceneTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        _blocker->ToggleBlocker(true);
        if (HasCarArrived()) co_return SuccessExit();

        // Between its flight and its pursuit the camera is free for less than a frame, which does not count.
        _subscriptions += _signals->On<ChangeCameraStateSignal>(
            [this](const auto& request) { isCompleted = request.State == CameraState::None; });
        co_await CompletionAsync(LongestWait, "Stuck while waiting for end of cutscene");
        co_return SuccessExit();
    }

    void CleanUp() override { _blocker->ToggleBlocker(false); }

    bool HasCarArrived() const {
        constexpr float Radius = 1;
        return std::ranges::any_of(_traffic->GetActiveActors(), [](const auto& entry) {
            const auto& [actor, unit] = entry;
            return actor->Id() == CarTemplate && (actor->Position() - Destination).Length() < Radius;
        });
    }

    Inject<CarCitizenController> _traffic;
    Inject<ICentralClickBlokerService> _blocker;
};
REGISTER_TYPE(ICommand, WaitForEndOfCutsceneTutorialCommand, "WaitForEndOfCutscene")

}  // namespace
}  // namespace Ombrel::Tuppet
