/*
 * Runs a construction from a single saved start time; the time left is worked out from it, the
 * clock and the duration. A new build and a loaded one both go through `UpdateTimer`, which starts
 * a countdown or finishes at once. Paying to skip the wait ends in the same `OnTimerDown`. Its
 * argument is true when the time was over without a countdown, and false when a wait ended in
 * play.
 */
#include "units/engine/construction/base_build_unit_behaviour.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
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
    UpdateTimer();
    Save(_scheme);
    VisualizeConstruction(true);
}

// Also of a site that comes out of the storage, where nobody was to be reminded of it.
void BaseBuildUnitBehaviour::Begin() {
    if (_timer.IsPlaying()) _notifier->StartBuild(GetUnitIndex(), UnitPublicData().Title, _timer.TimeLeft());
}

void BaseBuildUnitBehaviour::ContinueBuild() {
    UpdateTimer();
    // A build that ended while the game was away has no countdown, so no construction is shown for
    // it.
    if (_timer.IsPlaying()) VisualizeConstruction(false);
}

bool BaseBuildUnitBehaviour::IsOverBeforeRecord() {
    // Reads the save without waiting for `ParseSave`. If there is none, the scheme stays as it is.
    if (const Value* saved = PeekAtSave()) _scheme = ReadSave<BuildUnitSheme>(*saved);
    return _scheme.StartTime.IsOver(_time->CurrentTime(), GetBuildDuration());
}

void BaseBuildUnitBehaviour::UpdateTimer() {
    const int duration = GetBuildDuration();
    if (_scheme.StartTime.IsOver(_time->CurrentTime(), duration)) return OnTimerDown(true);
    // The countdown gets the original start, so time away counts. With a start of 1000 and a
    // duration of 600, a clock at 1400 leaves 200, while at 1700 the build is already over.
    _timer.Start(_scheme.StartTime, duration, [this] { OnTimerDown(false); });
}

void BaseBuildUnitBehaviour::EndWait(const ItemPair& price) {
    // Saved before the build is finished, so that a later load does not take up the old countdown
    // again.
    _scheme.StartTime = 0;
    Save(_scheme);
    // Stopped first, so that the countdown does not finish the build a second time.
    _timer.Stop();
    OnTimerDown(false);
    _notifier->SpeedUpBuild(GetUnitIndex());
    _signals->Fire(GameEventSignal(BaseGameEvents::UnitBuildSpeedUp)
                       .Add(EventParams::ID, UnitId())
                       .Add(EventParams::CurrencyISO, price.first)
                       .Add(EventParams::Price, price.second));
}

Vec2 BaseBuildUnitBehaviour::GetUnitUpPosition() const {
    // Built on the cloud's position, so it follows the same rules for boxes, sites and lifted
    // units, a quarter of a unit lower.
    return StateMachine().CloudUnitHelper().CalculateCloudPosition() - Vec2{0, 0.25f};
}

Vec2 BaseBuildUnitBehaviour::BoxComponentCloudPosition() const { return Unit().Object().WorldPosition(); }

}  // namespace Ombrel::Engine
