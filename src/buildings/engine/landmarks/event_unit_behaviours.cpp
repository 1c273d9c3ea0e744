/*
 * Gives the map site of a timed event its look and its tap, and lets the notice board open its
 * window. At setup, and again whenever an event changes its status, CheckView compares the view
 * key the site should have with the one it shows and switches on a difference. The tap asks the
 * same RunningWorker, so look and window follow one source.
 */
#include "buildings/engine/landmarks/event_unit_behaviours.h"

#include "core/engine/signals/window_signals.h"
#include "events/engine/event_manager.h"
#include "events/engine/i_event_observer.h"
#include "kit/base/tasks/waits.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Engine {
namespace {

constexpr auto ComingSoon = "smpl_msg:coming_soon";

}  // namespace

UNIT_BEHAVIOUR(EventUnitBehaviour, "Event", Both)
UNIT_BEHAVIOUR(EventNewsUnitBehaviour, "EventNews", Home)

void EventUnitBehaviour::Setup() {
    Tasks().Start(CheckView());
    Keep(_events->OnEventStatusChanged.On([this] { Tasks().Start(CheckView()); }));
}

IEventObserver* EventUnitBehaviour::RunningWorker() const {
    return StateMachine().Mode() == LocationMode::Home ? _events->GetWorkerWithUnit() : nullptr;
}

Task<> EventUnitBehaviour::CheckView() {
    const Ref view = Unit().GetBehaviourByInterface<ViewUnitBehaviour>();
    // The view can vanish during the wait, so a lost reference ends it too. The worker is looked
    // up afterwards, so a change in the meantime counts.
    co_await Until([&] { return !view || view->Inited(); });
    if (!view) co_return;

    const IEventObserver* worker = RunningWorker();
    const std::string wanted = worker ? worker->UnitId() : view->GetDefautViewKey();
    if (wanted != view->GetCurrentViewKey()) co_await view->EnableView(wanted);
}

void EventUnitBehaviour::OnClick() {
    if (StateMachine().Mode() != LocationMode::Home) return;

    IEventObserver* worker = RunningWorker();
    if (!worker) return ShowFlyText(ComingSoon, Unit().CalculateUnitVisualCenter());
    worker->OpenWindow(worker->GetRunningEvent());
}

void EventNewsUnitBehaviour::OnClick() { _signals->Fire(OpenWindowSignal{"EventNewsWindow"}); }

}  // namespace Ombrel::Engine
