/*
 * Holds the steps that act in the player's place: tapping the map, giving goods and raising an
 * alert. Both kinds of tap end in TapMap, which takes a point of the screen, so points of the
 * world go through OnScreen first. Settings are read in Configure, while RunAsync does the waiting
 * and firing; the gift of goods is the exception, as its work is done in Configure.
 */
#include "tutorial_steps/engine/action_steps.h"

#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/utility/value_reading.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/input/input_handler.h"
#include "state/engine/stock/stock_interfaces.h"
#include "tutorial_steps/engine/base_tutorial_command.h"

namespace Ombrel::Engine {
namespace {

Vec2 OnScreen(Vec2 worldPosition) {
    const Camera* camera = Inject<CamerasManager>()->CurrentCamera();
    // Without a current camera, a point of the world has no place on the screen, so the step fails
    // here.
    if (!camera) throw std::runtime_error("There is no map to tap on");
    return camera->WorldToScreen(worldPosition);
}

/// What holds the player's finger back, such as the hooks of a highlight, does not hold back this tap.
void TapMap(Vec2 screenPosition) {
    const Ref<Component> handler = InputHandlerAt(Inject<Stage>()->GetScenery(), screenPosition);
    TellOfClick(*Inject<SignalBus>(), {screenPosition, InputGameState::MapOverview}, handler);
}

class SimulateClickTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        constexpr double Pause = 0.25;
        co_await Delay(Pause);
        // The position is worked out after the first pause, so a camera that moved in the meantime
        // is taken into account.
        TapMap(CalculatePosition());
        co_await Delay(Pause);
        co_return SuccessExit();
    }

    Vec2 CalculatePosition() const {
        const std::optional<Vec2> position = PositionSetting("position");
        if (!position) throw std::runtime_error("\"position\" has to be a list of two numbers");
        // A screen position is a share of the screen: {0.5, 0.25} on 1920 by 1080 gives {960,
        // 270}. Without "isScreen" the numbers are a point of the world.
        return Optional("isScreen", false) ? *position * _stage->ScreenSize() : OnScreen(*position);
    }

    Inject<Stage> _stage;
};
REGISTER_TYPE(ICommand, SimulateClickTutorialCommand, "SimulateClickTutorialCommand")

/// Gives the goods when it is made, and again each time that its line is run, unless "checkStorage" is set.
class AddMaterialsCommand : public BaseTutorialCommand {
    void Configure() override {
        const auto materials = Required<OrderedMap<std::string, int>>("materials");
        if (materials.empty())
            throw std::runtime_error("required materials were not specified! Ombrel::Engine::AddMaterialsCommand");

        const bool checksStorage = Optional("checkStorage", false);
        // "fillMissing" counts only together with "checkStorage"; alone it changes nothing.
        const bool fillsMissing = checksStorage && Optional("fillMissing", false);
        for (const auto& [id, count] : materials) {
            if (checksStorage && _stock->HasItem(id, count)) continue;
            // With 10 wanted and 4 in stock, filling adds 6. With the check alone, or with no
            // check, the full 10 are added and the stock ends at 14.
            _stock->AddItem(id, fillsMissing ? count - _stock->TotalCount(id) : count, "Tutorial", true);
        }
    }

    Task<int> RunAsync() override { co_return SuccessExit(); }

    Inject<IStockModel> _stock;
};
REGISTER_TYPE(ICommand, AddMaterialsCommand, "AddMaterialsCommand")

class RegisterAlertTutorialCommand : public BaseTutorialCommand {
    void Configure() override {
        using Tags = std::vector<std::string>;
        // A config without "tags" gives an alert without tags, but a step with no config at all
        // throws here.
        _alert.Tags = SmartTryGetValue<Tags>(RequiredConfig(), "tags").value_or(Tags());
        _alert.DeleteAfterRead = Optional("deleteAfterRead", false);
    }

    Task<int> RunAsync() override {
        _signals->Fire(_alert);
        co_return SuccessExit();
    }

    // The alert is built once from the settings, and each run fires that same one.
    RegisterAlertSignal _alert{std::vector<std::string>()};
};
REGISTER_TYPE(ICommand, RegisterAlertTutorialCommand, "RegisterAlert")

}  // namespace

REGISTER_TYPE(ICommand, SimulateClickCommand, "SimulateClickCommand")

void SimulateClickCommand::SetParameters(const Value::Map&) {
    // Throwing keeps a script from tapping the default point {0, 0} by mistake.
    throw std::runtime_error("SimulateClickCommand needs a position, which only code can give");
}

Task<> SimulateClickCommand::LaunchAsync() {
    TapMap(OnScreen(_worldPos));
    co_return;
}

}  // namespace Ombrel::Engine
