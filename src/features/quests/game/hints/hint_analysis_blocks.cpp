// The moments at which a lesson or a word of advice fits.
#include "buildings/engine/landmarks/base_city_name_behaviour.h"
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/landmarks/city_name_behaviour.h"
#include "buildings/game/landmarks/user_profile_behaviour.h"
#include "buildings/game/market/market_unit_behaviour.h"
#include "buildings/game/store/commerce_unit_behaviour.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/halvyn_game_events.h"
#include "economy/game/items/item_provider.h"
#include "economy/game/orders/order_types.h"
#include "economy/game/orders/orders_help_service.h"
#include "economy/game/stock/stock_full_window_params.h"
#include "economy/game/stock/stock_manager.h"
#include "features/production/game/crafts/craft_with_storage_window_controller.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/game/analysis/complex_analysis_manager.h"
#include "kit/device/input.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/crafts/craft_window_params.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// The time that a window has to come up before its lesson begins, and between two looks at the depot.
constexpr double Moment = 0.5;

// The common ground of the blocks below: each sets up its listeners in `Run`, reports when its
// moment has come, and calls `DeactivateSelf` once the lesson is no longer needed.
class BaseHintBlock : public BaseComplexAnalysisBlock {
protected:
    bool IsPlayerFree() const { return _screen->IsFreeFor(ScreenGuest::Hint); }

    /// A player beyond that level needs the hint no more.
    void EndAboveLevel(int level) {
        // The limit itself still counts: with 3, reaching level 3 changes nothing and reaching
        // level 4 ends the block.
        On<LevelUpSignal>([this, level](const LevelUpSignal& signal) {
            if (signal.Level > level) DeactivateSelf();
        });
    }

    /// Not during a tutorial.
    void OnWindowOpened(std::string_view window, std::function<void()> listener) {
        // The listener keeps the name as a view, so the text behind it must live as long as the
        // block does. The tutorial is asked about when the window opens, not when the listener is
        // set.
        On<WindowOpenedSignal>([=, this](const WindowOpenedSignal& signal) {
            if (signal.WindowName == window && !_game->IsTutorialState()) listener();
        });
    }

    /// A moment after that signal has named the window, whatever happens meanwhile.
    template <class Signal>
    void ReportAfter(std::string_view window) {
        // Unlike `OnWindowOpened`, this doesn't ask about a tutorial: the name alone decides.
        On<Signal>([this, window](const Signal& signal) {
            if (signal.WindowName == window) _tasks.Start(ReportSoonAsync());
        });
    }

    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<IStockModel> _stock;

private:
    Task<> ReportSoonAsync() {
        co_await Delay(Moment);
        Report();
    }
};

// ---- The market

/// For who has sold nothing by himself yet.
class FirstSaleBlock : public BaseHintBlock {
protected:
    void EndWithFirstSale() {
        // A sale made during the tutorial doesn't count, as it was led by the hand.
        On<GameEventSignal>([this](const GameEventSignal& event) {
            if (event.Eventname == HalvynGameEvents::MarketOrderSell && !_game->IsTutorialState()) DeactivateSelf();
        });
    }
    bool CanSell() const { return _orders->ExistOrderReadyToComplete(OrderTypes::Market); }

private:
    Inject<OrdersHelpService> _orders;
};

class CanCompleteOrderAnalysisBlock : public FirstSaleBlock {
    void Run() override {
        On<StockChangedSignal>([this] {
            // A harvest changes the stock many times in a row. While one wait is running, further
            // changes start no second one.
            if (_waiting.IsEmpty() && CanSell()) _waiting.Start(ReportInCalmAsync());
        });
        EndWithFirstSale();
        EndAboveLevel(3);
    }

    // What has just come may be the first ear of a harvest that still goes on.
    Task<> ReportInCalmAsync() {
        constexpr double Calm = 2;
        const FrameLoop& loop = FrameLoop::Current();
        // Counting from now means at least two full seconds pass, even if the player is idle from
        // the start. If the wait starts at 10 and the last press comes at 11.5, it ends just after
        // 13.5.
        double lastBusy = loop.Time();
        // The references are good for as long as the wait lasts, since the locals live in this
        // coroutine, which is suspended until then.
        co_await Until([&] {
            if (!IsPlayerFree() || !_input->Presses().empty()) lastBusy = loop.Time();
            return loop.Time() > lastBusy + Calm;
        });
        // Asked again, because the goods may have been used or the order filled during the wait.
        if (CanSell()) Report();
    }

    Inject<Input> _input;
    TaskScope _waiting;
};
ANALYSIS_BLOCK(CanCompleteOrderAnalysisBlock)

class CanCompleteOrderOnWindowOpenAnalysisBlock : public FirstSaleBlock {
    void Run() override {
        // No calm is needed here: the player has opened the market himself, so the hint fits at
        // once.
        OnWindowOpened(MarketWindowParams::WindowName, [this] {
            if (CanSell()) Report();
        });
        EndWithFirstSale();
        EndAboveLevel(5);
    }
};
ANALYSIS_BLOCK(CanCompleteOrderOnWindowOpenAnalysisBlock)

/// The open workshop could start on something that a customer wants. The report names it.
class RequireCraftForOrderAnalysisBlock : public BaseHintBlock {
    void Run() override {
        OnWindowOpened(CraftWindowParams::CraftWithStorageWindow, [this] { Examine(); });
        EndAboveLevel(5);
    }

    void Examine() {
        // The order matters when several fit, as only the first is reported: in the field kitchen,
        // rye porridge goes before corn porridge.
        constexpr std::pair<std::string_view, const char*> Goods[] = {{"field_kitchen", "rye_porridge"},
                                                                      {"field_kitchen", "corn_porridge"},
                                                                      {"textile", "cloth"},
                                                                      {"eatery", "tortillas"}};
        auto* window = _windows->GetOpenWindow<CraftWithStorageWindowController>();
        if (!window) return;
        const BaseCraftWithStorageUnitBehaviour& workshop = window->Behaviour();
        // An empty id marks a free slot. With every slot taken nothing could be started, so there
        // is nothing to advise.
        if (std::ranges::none_of(workshop.Data().Slots, [](const auto& slot) { return slot.Id.empty(); })) return;

        // The item must be made in this workshop, be wanted by an open market order, and have its
        // whole recipe in stock.
        for (const auto& [unit, item] : Goods)
            if (unit == workshop.UnitId() && IsWanted(item) &&
                _stock->HasItems(_items->GetItemSheme(item).Config.Recipe))
                return Report({{EventParams::ItemsGet, std::string(item)}});
    }

    // One open order that names the item is enough. Neither the amount asked for nor what is
    // already in stock is weighed.
    bool IsWanted(std::string_view item) const {
        return std::ranges::any_of(_orders->GetOpenedOrders(OrderTypes::Market), [item](const auto& order) {
            return std::ranges::count(order->Required, item, &ItemPair::first) > 0;
        });
    }

    Inject<IOrderManager> _orders;
    Inject<ItemProvider> _items;
};
ANALYSIS_BLOCK(RequireCraftForOrderAnalysisBlock)

// ---- The warehouse

class IsStockFullAnalysisBlock : public BaseHintBlock {
    // Depends on the window's name alone; neither the tutorial nor a free screen is asked about.
    void Run() override { ReportAfter<OpenWindowSignal>(StockFullWindowParams::WindowName); }
};
ANALYSIS_BLOCK(IsStockFullAnalysisBlock)

/// For the first upgrade only.
class CanUpgradeStorageAnalysisBlock : public BaseHintBlock {
    void Run() override {
        // The last material may arrive while a window covers the screen. Then the player isn't
        // free, and the closing of that window gives a second chance.
        On<StockChangedSignal>([this] { Examine(); });
        On<WindowClosedSignal>([this] { Examine(); });
    }

    void Examine() {
        // Level 0 means no upgrade yet. The level is read at each signal, so after an upgrade the
        // next change of stock or closed window ends the block.
        if (_stock->Level() > 0) return DeactivateSelf();
        if (IsPlayerFree() && _stock->HasItems(_warehouse->GetMaterialsToUpgrade())) Report();
    }

    Inject<StockManager> _warehouse;
};
ANALYSIS_BLOCK(CanUpgradeStorageAnalysisBlock)

/// The player has something for the museum, which is not built yet.
class CollectablesGetAnalysisBlock : public BaseHintBlock {
    void Run() override {
        On<StockChangedSignal>([this](const StockChangedSignal& signal) {
            if (IsPlayerFree() && IsCollectable(signal.Id)) Report();
        });
        // Catches what was found while the screen was taken. This signal names no item, so all
        // known items are gone through and those in stock count.
        On<WindowClosedSignal>([this] {
            const auto isFound = [this](const auto& item) {
                return IsCollectable(item.first) && _stock->HasItem(item.first);
            };
            if (IsPlayerFree() && std::ranges::any_of(_items->GetItems(), isFound)) Report();
        });
        On<GameEventSignal>([this](const GameEventSignal& signal) {
            if (signal.Eventname != BaseGameEvents::UnitBuilt) return;
            // `get_if` gives null for a null pointer as well as for a value of another type, so an
            // event without an id, or with one that isn't text, is passed over.
            const auto* id = std::get_if<std::string>(signal.GetAll().Find(EventParams::ID));
            if (id && *id == "museum") DeactivateSelf();
        });
    }

    bool IsCollectable(std::string_view id) const { return _items->IsStockable(id) && _items->IsCollectionable(id); }

    Inject<ItemProvider> _items;
};
ANALYSIS_BLOCK(CollectablesGetAnalysisBlock)

// ---- The store and the depot

class IsMallOpenedAnalysisBlock : public BaseHintBlock {
    void Run() override { ReportAfter<OpenWindowSignal>(ShoppingCenterWindowParams::WindowName); }
};
ANALYSIS_BLOCK(IsMallOpenedAnalysisBlock)

/// Reports again and again while the depot's window shows a truck that waits to be unloaded.
class IsDeliveryOpenedAnalysisBlock : public BaseHintBlock {
    void Run() override {
        // Two things end it: collecting the whole delivery outside a tutorial, or any upgrade of
        // the stock, even one during a tutorial.
        On<GameEventSignal>([this](const GameEventSignal& signal) {
            const bool isLearnt =
                signal.Eventname == HalvynGameEvents::DeliveryAllRewardGet && !_game->IsTutorialState();
            if (isLearnt || signal.Eventname == HalvynGameEvents::StockUpgraded) DeactivateSelf();
        });
        _tasks.Start(PollAsync());
    }

    // A poll, because the answer hangs on several things at once: the window, the tutorial, the
    // location and the alert. The first look comes only after one `Moment`.
    Task<> PollAsync() {
        while (IsOn()) {
            co_await Delay(Moment);
            if (IsTruckWaiting()) FireTriggered();
        }
    }

    bool IsTruckWaiting() {
        constexpr auto Window = DeliveryWindowParams::WindowName;
        // A window that is still opening counts too, so the hint needn't wait for its animation.
        if (!_windows->IsWindowOpened(Window, true) && !_windows->IsWindowOpening(Window, true)) return false;
        return !_game->IsTutorialState() && _locations->Mode() == LocationMode::Home &&
               _alerts->HasAlert({"port_need_unload"});
    }

    Inject<AlertsManager> _alerts;
    Inject<LocationManager> _locations;
};
ANALYSIS_BLOCK(IsDeliveryOpenedAnalysisBlock)

// ---- The town's name and the player's face

class RenameCityOnWindowOpenAnalysisBlock : public BaseHintBlock {
    void Run() override {
        OnWindowOpened(CityNameWindowParams::WindowName, [this] { Report(); });
    }
};
ANALYSIS_BLOCK(RenameCityOnWindowOpenAnalysisBlock)

/// Marks a building for as long as it runs.
template <class Behaviour>
class BaseMarkingBlock : public BaseHintBlock {
protected:
    explicit BaseMarkingBlock(std::string unitId) : _unitId(std::move(unitId)) {}

    // Takes the mark off when the block goes, or the building would stay marked after the lesson.
    void Dispose() override { Mark(false); }

    /// Again and again, since a visit or the edit mode puts a new unit in the place of the marked one.
    Task<> KeepMarkedAsync() {
        // Marks first and waits afterwards, so at home the mark shows without delay. Away from
        // home nothing is touched, and the marking resumes within a `Moment` of the return.
        while (IsOn()) {
            if (_locations->Mode() == LocationMode::Home) Mark(true);
            co_await Delay(Moment);
        }
    }

private:
    void Mark(bool isShown) {
        // The unit is looked up anew each time rather than kept, since it may have been replaced.
        // If it or its behaviour is missing nothing happens, and the next round tries again.
        const UnitController* unit = _units->GetFirstUnitById(_unitId);
        if (auto* behaviour = unit ? unit->GetBehaviourByInterface<Behaviour>() : nullptr)
            behaviour->SetTutorial(isShown);
    }

    std::string _unitId;
    Inject<UnitsManager> _units;
    Inject<LocationManager> _locations;
};

class CityNameTutorialAnalysisBlock : public BaseMarkingBlock<CityNameBehaviour> {
public:
    CityNameTutorialAnalysisBlock() : BaseMarkingBlock("s_nameplate") {}

    void Run() override {
        // The marking and the delayed report run side by side in `_tasks`, so the building stays
        // marked until its window has been asked for and the report has gone out.
        _tasks.Start(KeepMarkedAsync());
        ReportAfter<OpenWindowSignal>(CityNameWindowParams::WindowName);
    }
};
ANALYSIS_BLOCK(CityNameTutorialAnalysisBlock)

class AvavtarTutorialAnalysisBlock : public BaseMarkingBlock<UserProfileBehaviour> {
public:
    AvavtarTutorialAnalysisBlock() : BaseMarkingBlock("s_city_hall") {}

    void Run() override {
        _tasks.Start(KeepMarkedAsync());
        // This one waits for the signal that the window has opened, while the block for the town's
        // name goes by `OpenWindowSignal`.
        ReportAfter<WindowOpenedSignal>("ProfileWindow");
    }
};
ANALYSIS_BLOCK(AvavtarTutorialAnalysisBlock)

}  // namespace
}  // namespace Ombrel::Tuppet
