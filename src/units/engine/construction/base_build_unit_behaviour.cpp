#include "units/engine/construction/base_build_unit_behaviour.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/seconds_left.h"
#include "core/engine/time/time_manager.h"
#include "platform/engine/reminders/notifiers.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

void BaseBuildUnitBehaviour::ParseSave(const Value& saved) {
    _scheme = ReadSave<BuildUnitSheme>(saved);
    ContinueBuild();
}

void BaseBuildUnitBehaviour::StartBuild() {
    _scheme.StartTime = _time->CurrentTime();
    const int duration = GetBuildDuration();
    UpdateTimer();
    Save(_scheme);
    VisualizeConstruction(true);
    _notifier->StartBuild(GetUnitIndex(), UnitPublicData().Title, duration);
}

void BaseBuildUnitBehaviour::ContinueBuild() {
    UpdateTimer();
    if (_timer.IsPlaying()) VisualizeConstruction(false);
}

void BaseBuildUnitBehaviour::UpdateTimer() {
    const int duration = GetBuildDuration();
    if (SecondsLeft(_time->CurrentTime(), _scheme.StartTime, duration) == 0) return OnTimerDown(true);
    _timer.Start(_scheme.StartTime, duration, [this] { OnTimerDown(false); });
}

void BaseBuildUnitBehaviour::SpeedUp(const std::string& currency, int price) {
    if (!_timer.IsPlaying()) return;
    _scheme.StartTime = 0;
    Save(_scheme);
    _timer.Stop();
    OnTimerDown(false);
    _notifier->SpeedUpBuild(GetUnitIndex());
    _signals->Fire(GameEventSignal(BaseGameEvents::UnitBuildSpeedUp)
                       .Add(EventParams::ID, UnitId())
                       .Add(EventParams::CurrencyISO, currency)
                       .Add(EventParams::Price, price));
}

Vec2 BaseBuildUnitBehaviour::GetUnitUpPosition() const {
    return StateMachine().CloudUnitHelper().CalculateCloudPosition() - Vec2{0, 0.25f};
}

Vec2 BaseBuildUnitBehaviour::BoxComponentCloudPosition() const { return Unit().Object().WorldPosition(); }

}  // namespace Ombrel::Engine
