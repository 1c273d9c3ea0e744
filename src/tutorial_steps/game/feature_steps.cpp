// The steps that open the shop and the renovation, let a window present itself, report to the analytics, and set up
// wishes and the depot.
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/houses/citizen_order_manager.h"
#include "buildings/game/houses/house_behaviours.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "events/engine/event_manager.h"
#include "events/engine/i_event_observer.h"
#include "state/engine/stock/stock_interfaces.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/window_watch.h"
#include "tutorial_steps/game/town_checks.h"
#include "ui/windows/engine/i_tutorial_animated_window.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Opens the shop with one unit in focus and ends once the window manager reports the shop open, so
// a step that follows finds the window there.
class FindUnitInShopCommand : public BaseTutorialCommand {
    void Configure() override {
        if (!Setting("unitId")) throw std::runtime_error("FindUnitInShopCommand fail! UnitId not specified");
    }

    Task<int> RunAsync() override {
        const auto params = std::make_shared<ShopWindowParams>();
        // Has to be set before the signal is fired, because the signal carries these parameters to
        // whatever opens the window.
        params->FocusOnUnit = RequiredText("unitId");
        _signals->Fire(OpenWindowSignal{ShopWindowParams::WindowName, params});
        co_await Until([this] { return _windows->IsWindowOpened(ShopWindowParams::WindowName); });
        co_return SuccessExit();
    }

    Inject<IWindowManager> _windows;
};
REGISTER_TYPE(ICommand, FindUnitInShopCommand, "FindUnitInShopCommand")

/// Always goes on with the next line, whatever the flow says.
class OpenRenovationWindowTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        // Applies to each of the two waits, so together they may take about 20 seconds: 10 for the
        // window, then 10 for the clouds. Only the first can fail the step; the result of the
        // second is ignored.
        constexpr double LongestWait = 10;
        const std::string window = "Renovation/RoomRenovationWindow";
        IEventObserver* observer = _events->GetWorkerByType("renovationevents");
        if (!observer) throw std::runtime_error("The game has no renovations");

        // Must exist before OpenWindow is called, or an opening during that call could go
        // unnoticed.
        const WindowWatch watch(window, WindowWatch::Match::WholeName);
        const RunningEvent run = observer->GetRunningEvent();
        observer->OpenWindow(run);
        if (!co_await Until([&] { return watch.HasOpened() || watch.IsOpen(); }, LongestWait))
            throw std::runtime_error("Timeout while waiting for renovation window to open. Expected name: " + window);
        // The next step would point at the clouds.
        co_await Until([this] { return !_windows->IsWindowOpened(CloudsCurtainParams::WindowName); }, LongestWait);
        // A fixed 1 instead of SuccessExit() is what makes the step ignore the exit that the flow
        // names.
        co_return 1;
    }

    Inject<EventManager> _events;
    Inject<IWindowManager> _windows;
};
REGISTER_TYPE(ICommand, OpenRenovationWindowTutorialCommand, "OpenRenovationWindow")

class AnimateWindowTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        // The window is found by its interface, not by name, so the script names none, and any
        // window that implements the interface can be used here.
        auto* window = _windows->GetOpenWindowByInterface<ITutorialAnimatedWindow>();
        if (!window) throw std::runtime_error("No window is open that can present itself");
        // The step lasts as long as the animation does. A script without "state" plays state 0.
        co_await window->AnimateState(Optional("state", 0));
        co_return SuccessExit();
    }

    Inject<IWindowManager> _windows;
};
REGISTER_TYPE(ICommand, AnimateWindowTutorialCommand, "AnimateWindowTutorialCommand")

class BaseSendEventCommand : public BaseTutorialCommand {
protected:
    // A script that leaves out "isMain" reports the main event. The coroutine keeps only the
    // views, not the text behind them, so callers must pass text that outlives the task.
    Task<int> SendAsync(std::string_view ofMain, std::string_view ofSecondary) {
        _signals->Fire(GameEventSignal(Optional("isMain", true) ? ofMain : ofSecondary));
        co_return SuccessExit();
    }
};

class SendStartEventTutorialCommand : public BaseSendEventCommand {
    Task<int> RunAsync() override {
        return SendAsync(BaseGameEvents::AnalyticMainTutorialOpened, BaseGameEvents::AnalyticSecondTutorialOpened);
    }
};
REGISTER_TYPE(ICommand, SendStartEventTutorialCommand, "SendStartEventTutorialCommand")

class SendCompleteEventTutorialCommand : public BaseSendEventCommand {
    Task<int> RunAsync() override {
        return SendAsync(BaseGameEvents::AnalyticMainTutorialCompleted,
                         BaseGameEvents::AnalyticSecondTutorialCompleted);
    }
};
REGISTER_TYPE(ICommand, SendCompleteEventTutorialCommand, "SendCompleteEventTutorialCommand")

/// The fail exit is for a town in which no such house has room for a wish.
class LetCitizenAskCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        const std::string unitId = RequiredText("unitId");
        // Houses that already ask take precedence: if there is one, only such houses are tried,
        // and placed ones are not looked at. With three placed and one asking, the loop below
        // visits just that one.
        const std::vector<UnitController*> asking = UnitsThatAre("asking", unitId);
        for (UnitController* unit : asking.empty() ? UnitsThatAre("placed", unitId) : asking) {
            auto* house = unit->GetBehaviourByInterface<CitizenOrderUnitBehaviour>();
            // Units without the behaviour are skipped. The first house for which LetAsk gives true
            // ends the step, so at most one is made to ask.
            if (house && _wishes->LetAsk(*house)) co_return SuccessExit();
        }
        co_return FailExit();
    }

    Inject<CitizenOrderManager> _wishes;
};
REGISTER_TYPE(ICommand, LetCitizenAskCommand, "LetCitizenAskCommand")

/// Gives what the player lacks for the wish to which a highlight with the same settings points.
class AddWishedMaterialsCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        const std::vector<UnitController*> asking = UnitsThatAre("asking", RequiredText("unitId"));
        // Also guards front() below, which must not be called on an empty vector.
        if (asking.empty()) co_return FailExit();
        // Tops the stock up to the wish and no further: for 5 wanted with 2 in stock, 3 are added.
        // Materials that HasItem finds sufficient are left alone, so running the step again for
        // the same wish adds nothing more.
        for (const auto& [id, count] : _wishes->GetOrderForUnit(asking.front()->Index())->Required())
            if (!_stock->HasItem(id, count)) _stock->AddItem(id, count - _stock->TotalCount(id), "Tutorial");
        co_return SuccessExit();
    }

    Inject<CitizenOrderManagerPrivateModel> _wishes;
    Inject<IStockModel> _stock;
};
REGISTER_TYPE(ICommand, AddWishedMaterialsCommand, "AddWishedMaterialsCommand")

/// Gives the depot's first truck an order that lacks only one box, for which help has been asked.
/// The fail exit is for a truck that is away or has something aboard, which the player would lose.
class SetupPortForHelpTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        const auto depots = _units->GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>();
        if (depots.empty()) throw std::runtime_error("The town has no depot");

        // Must equal the number of entries in Required, as the lists built with it hold one entry
        // per box. Whoever adds a box there has to raise this and extend the lists that are
        // written out.
        constexpr int Boxes = 3;
        const DeliveryOrderData order{.Required = {{"wheat", 3}, {"carrot", 1}, {"corn", 2}},
                                      .Loaded = {false, true, false},
                                      .PrepareReward = std::vector(Boxes, ItemPairs{{"xp", 10}}),
                                      .ShipReward = ItemPairs(Boxes),
                                      .State = {OrderState::NeedHelp, OrderState::Loaded, OrderState::Loaded},
                                      .HelpedFriendId = std::vector(Boxes, 0)};
        // Has to come before SetActorData, which replaces what the truck holds. Both calls use
        // index 0 of the first depot, so the truck that is checked is the one that is changed.
        if (!CanTake(order, depots.front()->DeliveryActorParams().at(0))) co_return FailExit();
        depots.front()->SetActorData(
            0, {.State = DeliveryActorState::WaitForSend, .OrderData = std::make_shared<DeliveryOrderData>(order)});
        co_return SuccessExit();
    }

    static bool CanTake(const DeliveryOrderData& order, const DeliveryActorPrivateScheme& truck) {
        // Refuses any other state before the truck's order is looked at. After that only Required
        // is compared, so a truck with this order passes whatever it has loaded, and is set back
        // to the beginning.
        if (truck.State != DeliveryActorState::WaitForSend) return false;
        // After a restart the truck may have this very order.
        return truck.OrderData->Required == order.Required || truck.IsUnloaded();
    }

    Inject<UnitsManager> _units;
};
REGISTER_TYPE(ICommand, SetupPortForHelpTutorialCommand, "SetupPortForHelpTutorialCommand")

}  // namespace
}  // namespace Ombrel::Tuppet
