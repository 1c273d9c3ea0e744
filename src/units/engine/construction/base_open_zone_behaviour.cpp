/*
 * Carries a zone from a saved start time through a countdown to the tap that claims it. New and
 * loaded units share StartTimer, and the natural end and the speed-up meet in FinishCraft. The
 * saved StartTime and IsClaimed decide where a load picks up: at the countdown, at the done cloud
 * or at the last show. The claim is saved before that show starts, so an interrupted one is played
 * again from Begin.
 */
#include "units/engine/construction/base_open_zone_behaviour.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/time/time_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/clouds/build_cloud_components.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/clouds/stock_cloud_components.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

void BaseOpenZoneBehaviour::Init() {
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) {
        if (_cloud) isVisible ? _cloud->Show() : _cloud->Hide();
    }));
}

void BaseOpenZoneBehaviour::Setup() {
    _scheme.StartTime = _time->CurrentTime();
    Save(_scheme);
    StartTimer(false);
}

void BaseOpenZoneBehaviour::ParseSave(const Value& saved) {
    _scheme = ReadSave<OpenZoneScheme>(saved);
    if (!_scheme.IsClaimed) StartTimer(true);
}

// The game may have been ended during the last show.
void BaseOpenZoneBehaviour::Begin() {
    if (_scheme.IsClaimed) Tasks().Start(CompleteProcess());
}

// ---- The time

void BaseOpenZoneBehaviour::StartTimer(bool isFromLoading) {
    _timer.Start(_scheme.StartTime, GetBuildDuration(), [this] { FinishCraft(); });
    // A countdown that is over already has called FinishCraft inside Start, so the build cloud and
    // the start of the visuals are left out.
    if (!_timer.IsPlaying()) return;
    Tasks().Start(ShowBuildCloudAsync());
    StartVisualProcess(isFromLoading);
}

void BaseOpenZoneBehaviour::FinishCraft() {
    _timer.Stop();
    // With 0 saved, a later load finishes at once. After a speed-up 20 seconds into 60, the old
    // start would bring back the remaining wait.
    _scheme.StartTime = 0;
    Save(_scheme);
    Tasks().Start(ShowDoneCloudAsync());
    FinishVisualProcess();
}

void BaseOpenZoneBehaviour::EndWait(const ItemPair& price) {
    FinishCraft();
    _signals->Fire(GameEventSignal(BaseGameEvents::GameZoneOpenSpeedUp)
                       .Add(EventParams::Position, GetPosition())
                       .Add(EventParams::CurrencyISO, price.first)
                       .Add(EventParams::Price, price.second));
}

// ---- The clouds

Vec2 BaseOpenZoneBehaviour::GetUnitUpPosition() const {
    return StateMachine().CloudUnitHelper().CalculateCloudPosition() - Vec2{0, 0.25f};
}

Task<> BaseOpenZoneBehaviour::ShowBuildCloudAsync() {
    const Ref cloud = co_await GetCloudAsync<BaseBuildCloudComponent>("UnitBuildCloud");
    if (!cloud) co_return;
    cloud->SetSpeedUpUnit(*this);
    ShowCloud(cloud);
}

Task<> BaseOpenZoneBehaviour::ShowDoneCloudAsync() {
    const Ref cloud = co_await GetCloudAsync<CloudUnitDoneComponent>("UnitDoneCloud", [this] { OnClick(); });
    // The tap may have claimed the zone while the cloud was loading; showing it then would offer a
    // second claim.
    if (!cloud || _scheme.IsClaimed) co_return;
    cloud->Init({}, true, false);
    ShowCloud(cloud);
}

void BaseOpenZoneBehaviour::ShowCloud(Ref<BaseCloudUnitComponent> cloud) {
    _cloud = cloud;
    cloud->Enable();
}

// ---- The claim

void BaseOpenZoneBehaviour::OnClick() {
    if (_timer.IsPlaying()) {
        if (_cloud) _cloud->OnClick();
        return;
    }
    if (std::exchange(_scheme.IsClaimed, true)) return;

    Save(_scheme);
    // Emptying _cloud also keeps the visibility handler from showing the cloud again.
    if (const Ref cloud = std::exchange(_cloud, nullptr)) cloud->Disable();
    Tasks().Start(CompleteProcess());
    OnClaimed();
}

Task<> BaseOpenZoneBehaviour::CompleteProcess() {
    const ScreenPass pass = _screen->Hold();
    try {
        co_await OutVisual();
    } catch (...) {
        // A failed show is only logged, so the signal below still opens the zone.
        Log::Exception("A zone opens without its show", std::current_exception());
    }
    _signals->Fire(CompleteGameZoneOpeningSignal{{GetPosition(), GetUnitIndex()}});
}

}  // namespace Ombrel::Engine
