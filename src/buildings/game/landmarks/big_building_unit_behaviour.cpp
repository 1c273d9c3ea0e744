#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "buildings/engine/landmarks/event_unit_behaviours.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "events/game/stages/big_building_event_observer.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_state_machine.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Tuppet {

/// The site of the big-building event. It looks as far built as the player has got, and celebrates each new stage.
class BigBuildingUnitBehaviour : public EventUnitBehaviour {
    void Init() override {
        On<WindowClosedSignal>([this](const WindowClosedSignal& signal) {
            if (signal.WindowName.contains("BuildingEventWindow")) Tasks().Start(CheckView(false));
        });
        // The builder ends with the request to tap the site. He may have waited for a lesson, or for the next start.
        On<GameEventSignal>([this](const GameEventSignal& event) {
            if (event.Eventname == BaseGameEvents::DialogClosed &&
                event.GetParam<int>(EventParams::ID) == BuildersDialog)
                Tasks().Start(FlyToBuilding({}));
        });
    }

    Task<> CheckView() override { return CheckView(true); }

    Task<> CheckView(bool isInstant) {
        const Ref view = Unit().GetBehaviourByInterface<ViewUnitBehaviour>();
        co_await Until([&] { return !view || view->Inited(); });
        if (!view || !IsOutdated(*view)) co_return;
        // Its finest moment is not to be covered by an announcement.
        std::optional<ScreenPass> pass = _screen->Hold();
        if (!isInstant) {
            co_await FlyToBuilding({-0.5f, 3});
            // Meanwhile another check may have changed the view.
            if (!view || !IsOutdated(*view)) co_return;
        }

        const std::string wanted = WantedView(*view);
        BumpBuilding();
        Unit().Tasks().Start(StateMachine().AddBehaviour("Fireworks", BehaviourSet::Independent));
        _sounds->PlaySound(SFX::World().Units.BuildingComplete);
        co_await view->EnableView(wanted);
        pass.reset();
        // The event also begins and ends while the player is busy elsewhere.
        if (_screen->IsFreeFor(ScreenGuest::TownGrowth)) _signals->Fire(SetHudStateSignal{{HudGroup::All}});
        pass = _screen->Hold();
        if (!isInstant) co_await Delay(SecondsOfFireworks);
    }

    bool IsOutdated(const ViewUnitBehaviour& view) { return WantedView(view) != view.GetCurrentViewKey(); }

    std::string WantedView(const ViewUnitBehaviour& view) {
        if (auto* observer = dynamic_cast<BigBuildingEventObserver*>(RunningWorker())) {
            const std::vector<std::string>& stages = observer->Data().GetOrderCreatorSettings().BuildStages;
            const auto stage = static_cast<std::size_t>(observer->Data().CurrentStage());
            _eventView = stage < stages.size() ? stages[stage] : observer->UnitId();
        }
        // What was built stays in sight after the event, until the town is loaded anew.
        return StateMachine().Mode() == LocationMode::Home && !_eventView.empty() ? _eventView
                                                                                  : view.GetDefautViewKey();
    }

    Task<> FlyToBuilding(Vec2 offset) {
        bool hasArrived = false;
        const Subscription flight = _signals->On<CameraFinishActionSignal>([&] { hasArrived = true; });
        const Vec2 place = Unit().CalculateUnitVisualCenter() + offset;
        _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(place, false, true));
        // A camera that something else has taken over never reports this flight.
        for (int frame = 0; frame < LongestFlight && !hasArrived; ++frame) co_await NextFrame();
    }

    void BumpBuilding() {
        if (!_bumpTween.IsPlaying())
            _bumpTween = PunchScale(StateMachine().Object(), {0, -0.1f}, 0.6f, 6).Eased(Ease::OutSine).Play();
    }

    static constexpr int BuildersDialog = 33;
    static constexpr double SecondsOfFireworks = 3;
    static constexpr int LongestFlight = 300;  // in frames

    std::string _eventView;
    Tween _bumpTween;
    Inject<ISoundAdapter> _sounds;
    Inject<ScreenOwner> _screen;
};
UNIT_BEHAVIOUR(BigBuildingUnitBehaviour, "BigBuilding", Home)

}  // namespace Ombrel::Tuppet
