/*
 * Binds a bubble over a construction to the countdown of its unit. Each progress report goes
 * through one callback to the time text and then to `ShowProgress`, where the concrete class draws
 * its bar. A tap builds the window's parameters, lets the concrete class complete them and name
 * the window, and fires the signal that opens it. Release drops the subscription and the unit
 * together, so a pooled bubble starts without either.
 */
#include "units/engine/clouds/build_cloud_components.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/i_active_boosters.h"

namespace Ombrel::Engine {

COMPONENT(BuildCloudComponent)
COMPONENT(BuildTimerSpriteRendererCloudComponent)

void BaseBuildCloudComponent::SetSpeedUpUnit(InterfaceRef<ISpeedUpUnit> unit) {
    // The old subscription has to go first, or two countdowns would write to the same text by
    // turns.
    _following.Clear();
    _unit = unit;
    Countdown& timer = unit->Timer();
    const auto show = [cloud = Ref(this), &timer](float progress) {
        if (!cloud) return;
        cloud->_timerText->SetText(cloud->_timeTexts->SecondsToStringLocalized(timer.TimeLeft(), true));
        cloud->ShowProgress(progress, timer.TimeLeft());
    };
    // One that has stopped reports nothing, and the cloud would still show its last unit's time.
    show(timer.Progress());
    _following += timer.SubscribeToProgress(show);
}

void BaseBuildCloudComponent::OnTapped() {
    // Without a unit, as after a release, there is nothing to speed up.
    if (!_unit) return;
    const auto params = std::make_shared<SpeedUpWindowParams>();
    params->Unit = _unit;
    params->titleKey = _unit->UnitPublicData().Title;
    params->unitId = _unit->UnitId();
    // Braced arguments are evaluated from left to right, and `PrepareWindow` completes the same
    // object that the signal then shares.
    _signals->Fire(OpenWindowSignal{PrepareWindow(*params), params});
}

void BaseBuildCloudComponent::OnReleased() {
    _following.Clear();
    _unit = {};
}

// ---- With a gliding bar

// It sets out anew each second, so that it is also right after the game has been in the background.
void BuildCloudComponent::ShowProgress(float progress, int secondsLeft) {
    // An earlier tween would go on writing its own share over the new one.
    _filling.Kill();
    _progressBar->SetShare(progress);
    // From a progress of 0.4 with 60 seconds left, the bar stands at 0.7 after 30 seconds, and is
    // full when the time is up.
    const auto fill = [this, progress](float share) { _progressBar->SetShare(Lerp(progress, 1.f, share)); };
    _filling = Tween::Over(*this, static_cast<float>(secondsLeft), fill).Eased(Ease::Linear).Play();
}

std::string BuildCloudComponent::PrepareWindow(SpeedUpWindowParams& params) const {
    const IActiveBoosters* boosters = _boosters.TryGet();
    // The booster is looked up for the moment when the countdown started, not for now. Without the
    // booster service the window counts as not boosted.
    params.isBoostedState =
        boosters && boosters->TryGetBoosterById("buildingTimeBooster", params.Unit->Timer().StartTime());
    if (_game->IsTutorialState()) params.WindowBehaviourType = TypeOf<NormalWindowBehaviour>();
    return SpeedUpWindowParams::WindowName;
}

// ---- With a sprite for a bar

void BuildTimerSpriteRendererCloudComponent::ShowProgress(float progress, int /*secondsLeft*/) {
    // An empty bar has x -2.28 and width 0.56, a half full one -1.14 and 1.38, a full one 0 and
    // 2.2. The move matches half the growth times the bar's scale: 1.64 * 2.78 / 2 is about 2.28.
    constexpr float Travel = 2.28f, EmptyWidth = 0.56f, Growth = 1.64f;
    const float share = std::clamp(progress, 0.f, 1.f);
    SceneObject& bar = _progressBar->Object();
    bar.SetLocalPosition({share * Travel - Travel, bar.LocalPosition().Y});
    _progressBar->SetSize(Vec2{share * Growth + EmptyWidth, _progressBar->LocalBounds().Size().Y});
}

std::string BuildTimerSpriteRendererCloudComponent::PrepareWindow(SpeedUpWindowParams& params) const {
    params.OverrideableForceClose = std::make_shared<OverrideableFlag>(OverrideableFlag{true});
    return SpeedUpWindowParams::BuildingSpeedUpWindow;
}

}  // namespace Ombrel::Engine
