/*
 * Runs an event in which the player fills orders from the stock and collects points towards the
 * next stage. The observer opens the windows, the data provider works out points from formulas,
 * and the progress handler keeps the order slots. All three read the record of the running event;
 * completing, skipping and speeding up an order each save it through the model. Saved slots have
 * to be linked to their orders before they are shown, so OpenWindow refreshes them first.
 */
#include "events/game/stages/big_building_event_observer.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/formulas/i_formulas_provider.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_manager.h"
#include "core/game/currency_name.h"
#include "core/game/timer_create_hold.h"
#include "economy/engine/orders/order_manager.h"
#include "events/game/providers/competition_event_public_data_provider.h"
#include "events/game/stages/big_building_window_params.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/dialog_manager_private_model.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {
namespace {

// Counted in frames, not in seconds, so the wait is shorter at a higher frame rate.
constexpr int FramesForTheDialog = 10;

}  // namespace

// None for a run other than the present one, and none once all stages are done.
std::optional<int> BigBuildingEventObserver::GetNextStagePoints(RunningEvent run) const {
    if (GetRunningEvent() != run || _data.Completed()) return std::nullopt;
    return _data.NextPoints();
}

// ---- From the start to the end

std::unique_ptr<BaseEventProgressHandler> BigBuildingEventObserver::InstantiateEventHandler() {
    auto handler = std::make_unique<ProgressHandler>(*this);
    // The caller owns the handler; this bare pointer is for OpenWindow, which uses it unchecked.
    // The handler therefore has to be made before a window is opened.
    _handler = handler.get();
    return handler;
}

// The window names come from the event that is passed in, so this does not depend on a run that
// still lasts.
void BigBuildingEventObserver::CloseWindows(const BigBuildingEventPublicScheme& event) {
    _signals->Fire(CloseWindowSignal{BigBuildingEventWindowParams::ShopWindowName(event.Prefab)});
    _signals->Fire(CloseWindowSignal{BigBuildingEventWindowParams::WindowName(event.Prefab)});
}

std::string BigBuildingEventObserver::GetPreviewWindowPrefabName(Preview preview, int /*eventId*/) const {
    return Format("BigBuilding/{0}BuildingEventWindow", EnumText(preview));
}

void BigBuildingEventObserver::OpenWindow(RunningEvent run) {
    const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
    // Does nothing for a run that has left the calendar or is not the present one. The delayed
    // call from OpenFirstTimeAsync relies on this too, as the run may change while it waits.
    if (!entry || GetRunningEvent() != run) return;
    DropAlerts(InfoAlert());
    if (_data.Completed()) return _handler->OnCompletedAllStages();

    _handler->RefreshOrders();
    // The first time, the window takes a detour through OpenFirstTimeAsync, which comes back here
    // with the flag set.
    if (!PrivateScheme().WindowOpened) return _opening.Start(OpenFirstTimeAsync(run));

    auto params = std::make_shared<BigBuildingEventWindowParams>();
    params->PublicScheme = PublicScheme();
    params->EndDate = entry->EndDate;
    params->Data = PrivateScheme();
    params->Weight = std::numeric_limits<int>::max();
    _signals->Fire(OpenWindowSignal{WindowName(), std::move(params)});
}

Task<> BigBuildingEventObserver::OpenFirstTimeAsync(RunningEvent run) {
    // Set before OpenWindow is called again. Otherwise that call would end up here once more, and
    // the start would be reported each time.
    _model->GetScheme(run.CalendarId).WindowOpened = true;
    _signals->Fire(GameEventSignal(BaseGameEvents::BigBuildingEventStarted).Add(EventParams::ID, run.EventId));
    // The very first event has a dialog, which leads the player on by itself. It may still wait for its turn.
    co_await Frames(FramesForTheDialog);
    // With a dialog present the window is left to it, and nothing is opened from here.
    if (!_dialogs->HasDialog()) OpenWindow(run);
}

// ---- DataProvider

int BigBuildingEventObserver::DataProvider::Points() const { return _owner._stock->Count(Currency()); }

int BigBuildingEventObserver::DataProvider::CalculateStagePoints(const BigBuildingEventPublicScheme& event,
                                                                 int startedLevel, int baseFactor) const {
    const LevelBalanceScheme& level = _levels->GetBalanceByLevel(startedLevel);
    const int points = CompetitionEventPublicDataProvider::Evaluate(
        event.Config.StagesFormula,
        {{"COUNT_FIELD", level.FieldCount}, {"AV_ORDER", level.AverageOrder}, {"BASE_N", baseFactor}});
    // Rounds up to a multiple of five: 41 becomes 45 / 5 * 5 = 45, while 40 becomes 44 / 5 * 5 =
    // 40, since the division drops the remainder.
    return (points + 4) / 5 * 5;
}

// None for an item that the balance does not know. The level is the one kept in the run's record,
// so the result does not shift when the player rises during the run.
std::optional<int> BigBuildingEventObserver::DataProvider::CalculateRewardPoints(std::string_view itemId,
                                                                                 int count) const {
    const ItemPublicScheme* item = _items->GetItem(itemId);
    if (!item) return std::nullopt;
    return CompetitionEventPublicDataProvider::Evaluate(GetOrderCreatorSettings().PointsFormula,
                                                        {{"ITEM_XP", item->Config.Experience},
                                                         {"ITEM_SP", item->Config.SellPrice.second},
                                                         {"LEVEL", _owner.PrivateScheme().StartedLevel},
                                                         {"COUNT", count}});
}

// ---- ProgressHandler

std::string BigBuildingEventObserver::ProgressHandler::Tag() const {
    return Format("{0}_{1}", _owner.ObserverType(), _owner.GetRunningEvent().EventId);
}

// Brings the slots into a usable state in three steps whose order matters: link the saved ones to
// their orders, drop those that still have none, then fill up with new ones. Dropping before
// linking would throw away saved orders that can still be found.
void BigBuildingEventObserver::ProgressHandler::RefreshOrders() {
    auto& slots = _owner._model->GetScheme(_owner.GetRunningEvent().CalendarId).OpenedOrders;
    for (const Slot& slot : slots)
        if (slot && slot->Id != 0 && !slot->BaseOrder) slot->LinkBaseOrder(_orders->GetOrder(slot->Id));
    std::erase_if(slots, [](const Slot& slot) { return !slot || slot->Id == 0 || !slot->BaseOrder; });

    // Only adds what is lacking: with one slot left of three, two new ones would be made. Slots
    // that are already linked stay as they are.
    while (slots.size() < OrderSlots) {
        auto slot = std::make_shared<CitizenOrderPrivateItem>();
        slot->CreateAt = _owner._time->CurrentTime();
        slot->LinkBaseOrder(GetNewBaseOrder());
        slots.push_back(std::move(slot));
    }
    // Spares ExistOrderReadyToComplete a refresh of its own.
    _areOrdersReady = true;
}

std::shared_ptr<BaseOrder> BigBuildingEventObserver::ProgressHandler::GetNewBaseOrder() {
    const int run = _owner.GetRunningEvent().CalendarId;
    const std::vector<int>& presets = _owner.PublicScheme().Config.StartOrderIds;
    // Counted in the run's record at each call, so a skipped order uses up a preset just as a
    // completed one does. Once the presets are used up, orders are generated.
    const int taken = ++_owner._model->GetScheme(run).StartOrdersTakenCount;
    if (taken < static_cast<int>(presets.size()))
        return _orders->NewOrderFromPreset(OrderTypes::BigBuilding, presets[taken], run);
    return _orders->NewOrder(OrderTypes::BigBuilding, run, true);
}

BigBuildingEventObserver::Slot BigBuildingEventObserver::ProgressHandler::CompleteOrder(int slot, Vec2 position) {
    const Slot open = _owner.PrivateScheme().OpenedOrders.at(slot);
    // A copy of the pointer, which keeps the old order alive after the slot is linked to the new
    // one below.
    const std::shared_ptr<BaseOrder> order = open->BaseOrder;
    // Without enough items nothing changes, and the caller gets the slot back with the same order.
    if (!order || !_owner._stock->HasItems(order->Required)) return open;

    _owner._stock->TakeItems(order->Required, Tag());
    _sounds->PlaySound(SFX::UI().DecorEvent.PointsStartFly);
    // Runs when the reward signal reports completion, after this method may have returned. It
    // holds a bare pointer to the handler, which has to live until then.
    const auto land = [this] { _sounds->PlaySound(SFX::UI().DecorEvent.PointsEndFly); };
    _owner._signals->Fire(RewardSignal(order->Reward, Tag(), {.Position = position, .OnComplete = land}));
    _orders->RemoveOrder(order);
    open->LinkBaseOrder(GetNewBaseOrder());
    _owner._model->SaveChanges();
    return open;
}

BigBuildingEventObserver::Slot BigBuildingEventObserver::ProgressHandler::SkipOrder(int slot) {
    const Slot open = _owner.PrivateScheme().OpenedOrders.at(slot);
    _orders->RemoveOrder(open->BaseOrder);
    open->SetOnHold(_owner._time->CurrentTime(), _owner.PublicScheme().Config.OrderHoldTime);
    // The new order is linked at once, though the slot is on hold; ExistOrderReadyToComplete
    // passes over it until the hold is over.
    open->LinkBaseOrder(GetNewBaseOrder());
    _owner._model->SaveChanges();
    // The stock is as before. But its signal has all who mark orders that can be filled look at the new order.
    _owner._signals->Fire(StockChangedSignal(CurrencyName::Experience, 0));
    return open;
}

bool BigBuildingEventObserver::ProgressHandler::SpeedUp(int slot) {
    const Slot open = _owner.PrivateScheme().OpenedOrders.at(slot);
    const int left = open->CreateAt.SecondsLeft(_owner._time->CurrentTime(), open->Hold);
    // The price follows from the seconds that are left. If the till refuses, the hold stays and
    // nothing is saved.
    if (!_till->Take({{CurrencyName::Hard, _formulas->GetSpeedUpCost(left)}}, _owner.WindowName())) return false;
    open->Hold = 0;
    _owner._model->SaveChanges();
    return true;
}

bool BigBuildingEventObserver::ProgressHandler::ExistOrderReadyToComplete() {
    if (!_owner.HasRunningEvent()) return false;
    // This can be asked before any window was opened, when saved slots may not be linked to their
    // orders yet.
    if (!_areOrdersReady) RefreshOrders();
    return std::ranges::any_of(_owner.PrivateScheme().OpenedOrders, [this](const Slot& slot) {
        return !IsInHoldingState(*slot, _owner._time->CurrentTime()) && slot->BaseOrder &&
               _owner._stock->HasItems(slot->BaseOrder->Required);
    });
}

// OpenWindow comes here too, so a run whose stages are all done shows this window in place of the
// one with the orders.
void BigBuildingEventObserver::ProgressHandler::OnCompletedAllStages() {
    _tasks.Start(OpenAfterAllClosed(*_owner._signals, "BigBuilding/BigBuildingEventCompletedWindow"));
}

}  // namespace Ombrel::Tuppet
