// The steps that show the market's wagon and the trail that it travels.
#include "balance/game/events/trail_points_public_model.h"
#include "buildings/game/market/market_unit_behaviour.h"
#include "buildings/game/market/market_views.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "events/game/i_trail_pass_window.h"
#include "features/trade/game/trail/halvyn_trail_location_controller.h"
#include "flow/engine/commands/command_packs.h"
#include "flow/engine/commands/invoke_action_command.h"
#include "flow/engine/commands/location_commands.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Holds what the steps for the market and the trail share: finding the town's market, asking
// whether the trail is shown, and running a command pack to its end.
class BaseTrailCommand : public BaseTutorialCommand {
protected:
    // Takes the first market found and throws when there is none, so callers use the reference
    // without a check.
    MarketUnitBehaviour& Market() const {
        const auto markets = _units->GetBehaviourInstancesByInterface<MarketUnitBehaviour>();
        if (markets.empty()) throw std::runtime_error("The town has no market");
        return *markets.front();
    }

    /// Null while it is not shown.
    HalvynTrailLocationController* ShownTrail() const {
        // The cast also gives null when the current extra location is another one than the trail.
        return dynamic_cast<HalvynTrailLocationController*>(_extraLocations->GetCurrent());
    }

    /// Queues the pack and ends with it. Throws when it fails.
    Task<> RunQueuedAsync(std::shared_ptr<CommandPack> pack) {
        // The pack may outlast this step. One that fails never gets to its last command, but lets go of it.
        const auto isDone = std::make_shared<bool>(false);
        // Added last, so the flag is set only once the pack has come to its end. The lambda holds
        // its own copy of the shared pointer, which makes two owners: this coroutine and the pack.
        pack->Add<InvokeActionCommand>([isDone] { *isDone = true; });
        // Gives away this coroutine's own hold on the pack. If it were kept, the lambda would live
        // on here and the count below could not fall to 1 after a failure.
        _signals->Fire(RegisterCommandSignal{std::exchange(pack, nullptr)});
        // A count of 1 means that the lambda is gone and only this coroutine still holds the flag.
        // If the flag is false then, the pack was dropped before its last command.
        co_await Until([&] { return *isDone || isDone.use_count() == 1; });
        if (!*isDone) throw std::runtime_error("The way between the town and the trail has failed");
    }

private:
    Inject<UnitsManager> _units;
    Inject<ExtraLocationsManager> _extraLocations;
};

// ---- The market

class OpenHalvynTutorialCommand : public BaseTrailCommand {
    Task<int> RunAsync() override {
        const auto isOpen = [this] { return _windows->IsWindowOpened(MarketWindowParams::WindowName, true); };
        // A window that is open already ends the step without a click on the market.
        if (isOpen()) co_return SuccessExit();
        Market().OnClick();
        co_await Until(isOpen);
        co_return SuccessExit();
    }

    Inject<IWindowManager> _windows;
};
REGISTER_TYPE(ICommand, OpenHalvynTutorialCommand, "OpenHalvynWindowTutorialCommand")

/// Closes the market's window. From the trail, which has no button for that, it also goes back to the town.
class CloseHalvynTutorialCommand : public BaseTrailCommand {
    Task<int> RunAsync() override {
        _signals->Fire(CloseWindowSignal{MarketWindowParams::WindowName});
        // With no trail shown, the step ends right after the signal. Otherwise it waits until the
        // way back has been run, and throws if that fails.
        if (ShownTrail()) co_await RunQueuedAsync(Market().BuildCloseLocationCommandPack());
        co_return SuccessExit();
    }
};
REGISTER_TYPE(ICommand, CloseHalvynTutorialCommand, "CloseHalvynWindowTutorialCommand")

class HalvynBehaviourPresetCommand : public BaseTrailCommand {
    // Gives the first open order a path through the trail's points, leaving out the first one:
    // points a, b and c become the path b, c. The former path is replaced, and the market is saved
    // afterwards so that the new one is included.
    Task<int> RunAsync() override {
        MarketUnitBehaviour& market = Market();
        if (market.GetOpenedOrders().empty()) throw std::runtime_error("The market has no order");

        std::vector<std::string> path;
        for (const auto& [id, point] : _points->Content()) path.push_back(id);
        // Erasing from an empty vector is undefined, so without points the path simply stays
        // empty.
        if (!path.empty()) path.erase(path.begin());
        market.GetOpenedOrders().front()->Path = std::move(path);
        market.Save();
        co_return SuccessExit();
    }

    Inject<TrailPointsPublicModel> _points;
};
REGISTER_TYPE(ICommand, HalvynBehaviourPresetCommand, "HalvynBehaviourPresetCommand")

/// The camera stays with the cart after the step.
class CreateAndFollowWagonCommand : public BaseTrailCommand {
    Task<int> RunAsync() override {
        constexpr float SlowSpeed = 0.7f, Zoom = 0.23077f, Seconds = 4.6f;
        MarketUnitBehaviour& market = Market();
        // Kept in a field rather than a local, because CleanUp needs it to undo the slow speed.
        // The search includes inactive objects, so a cart that is not active yet is found too.
        _animation =
            _units->Get(market.GetUnitIndex())->Object().FindInChildren<MarketAnimationController>(Search::InactiveToo);
        if (!_animation) throw std::runtime_error("The market has no cart");

        _animation->SetSpeed(SlowSpeed);
        market.PlayCarAnimation();
        const Ref<SceneObject> car(_animation->Car());
        _signals->Fire(ChangeCameraStateSignal().SetMoveToAndZoomToState(car->WorldPosition(), Zoom));
        // The camera first moves to where the car stands now, and begins to track it when a camera
        // action is reported as finished. The lambda refers to this coroutine's locals, so the
        // subscription is a local too and lasts no longer than they do.
        const Subscription arrival = _signals->On<CameraFinishActionSignal>(
            [&] { _signals->Fire(ChangeCameraStateSignal().SetTrackObjectState(car, true)); });
        _signals->Fire(SetHudStateSignal{{HudGroup::None}});
        co_await Delay(Seconds);
        co_return SuccessExit();
    }

    void CleanUp() override {
        // Empty until RunAsync has found the cart, hence the check. Only the speed is put back
        // here.
        if (_animation) _animation->SetSpeed(1);
    }

    Ref<MarketAnimationController> _animation;
    Inject<UnitsManager> _units;
};
REGISTER_TYPE(ICommand, CreateAndFollowWagonCommand, "CreateAndFollowWagonCommand")

// ---- The trail

/// The trail lasts no longer than the tutorial.
class OpenHalvynInstantlyTutorialCommand : public BaseTrailCommand {
    void Configure() override { _departs = Optional("departs", false); }

    Task<int> RunAsync() override {
        // Held as a Ref because the handler below may run long after this step, when the market
        // may be gone. It checks for that before use.
        const Ref market(&Market());
        _tutorialEnds = _signals->On<GameStateChangedSignal>([this, market](const GameStateChangedSignal& signal) {
            // Changes that stay within the tutorial are passed over, and the subscription goes on
            // waiting for the one that leaves it.
            if (signal.GameState == GameState::Tutorial || !market) return;
            if (ShownTrail()) _signals->Fire(RegisterCommandSignal{market->BuildCloseLocationCommandPack()});
            // Has to come last, since giving up the subscription may destroy this lambda with all
            // that it captured.
            _tutorialEnds.Reset();
        });

        auto pack = std::make_shared<CommandPack>();
        pack->Add<InstantlyOpenExtraLocationCommand>(InstantlyOpenExtraLocationCommand::Params{
            market.Get(), MarketUnitBehaviour::ExtraLocationId, MarketUnitBehaviour::ExtraCameraId});
        // The pack is moved, not copied. A copy left in this frame would keep the pack alive, and
        // RunQueuedAsync would never notice that it had failed.
        co_await RunQueuedAsync(std::move(pack));

        // The trail can be asked for only now that the pack has run. Without a trail or an active
        // order, the step still succeeds and no wagon departs.
        if (HalvynTrailLocationController* trail = ShownTrail(); _departs && trail && trail->ActiveOrder())
            trail->StartMoveWagon(*trail->ActiveOrder());
        co_return SuccessExit();
    }

    bool _departs = false;
    /// The step itself is kept that long.
    Subscription _tutorialEnds;
};
REGISTER_TYPE(ICommand, OpenHalvynInstantlyTutorialCommand, "OpenHalvynInstantlyTutorialCommand")

class ExecutePathAninationTutorialCommand : public BaseTrailCommand {
    // State 0, the default, plays the path in and 1 plays it out, neither being awaited. States 2
    // to 4 play the point animations 1 to 3 and wait for them; other values play nothing.
    Task<int> RunAsync() override {
        constexpr int FirstPointState = 2, LastPointState = 4;
        const int state = Optional("state", 0);
        if (!ShownTrail()) throw std::runtime_error("The trail is not shown");

        const Ref holder(ShownTrail()->Object().Get<HalvynTutorialAnimationHolder>());
        if (state == 0) holder->PlayPathAnimationIn();
        if (state == 1) holder->PlayPathAnimationOut();
        if (state >= FirstPointState && state <= LastPointState) co_await holder->PlayPointAnim(state - 1);
        // Asked anew, because the trail may have been closed while the point animation was
        // awaited.
        if (ShownTrail() && Optional("uncoversAll", false)) ShownTrail()->ClearAllClouds();
        co_return SuccessExit();
    }
};
REGISTER_TYPE(ICommand, ExecutePathAninationTutorialCommand, "ExecutePathAninationTutorialCommand")

// ---- The trail pass

class TrailpassWindowAnimationCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        constexpr double LongestWait = 10;
        if (const int state = Optional("state", 0); state == 0 || state == 1) {
            auto* window = _windows->GetOpenWindowByInterface<ITrailPassWindow>();
            if (!window) throw std::runtime_error("The window of the trail pass is not open");
            // Runs as a task of its own, so the wait below is bound by LongestWait and not by the
            // length of the scroll. State 0 scrolls to the end, 1 to the reward. Any other state
            // starts no scroll, so nothing here sets the flag.
            _tasks.Start(CompleteAfterAsync(state == 0 ? window->ScrollToEnd(false) : window->ScrollToReward(false)));
        }
        co_await Until([this] { return isCompleted; }, LongestWait);
        co_return SuccessExit();
    }

    // Takes the task by value, so that this coroutine owns the scroll until it is over.
    Task<> CompleteAfterAsync(Task<> scroll) {
        co_await scroll;
        isCompleted = true;
    }

    Inject<IWindowManager> _windows;
};
REGISTER_TYPE(ICommand, TrailpassWindowAnimationCommand, "TrailpassWindowAnimationCommand")

}  // namespace
}  // namespace Ombrel::Tuppet
