/*
 * Runs the warehouse building: its window, its shape, the show at an upgrade and the cloud. The
 * shape is worked out from the stock's current level whenever it is set, so a new building and a
 * loaded one take the same path through ShowLevel. Upgrade only shows a rise that has already
 * happened, so the level must have been raised before it is called. CheckCloud decides whether the
 * cloud is wanted, and ShowCloudAsync reads that decision again once the cloud has been fetched.
 */
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "economy/engine/stock/stock_services.h"
#include "economy/game/stock/stock_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animate_unit_component.h"

namespace Ombrel::Tuppet {

/// The warehouse on the map: a tap opens its window, its shape follows its level, and a cloud tells when the materials
/// for the next level are there. The level belongs to the stock, so the building saves nothing.
class StockUnitBehaviour : public BaseUnitBehaviour, public IStockUnitBehaviour {
public:
    void OnClick() override;
    void Upgrade() override;

private:
    void Init() override;
    void Setup() override { ShowLevel(false); }
    void ParseSave(const Value&) override { ShowLevel(false); }
    void Release() override;

    int GetStateByLevel() const { return _upgrades->GetStockBuildingState(_stock->Model().Level()); }
    void ShowLevel(bool withTransition);
    Task<> UpgradeAsync();
    void Bump();

    bool CanUpgrade() const { return _stock->Model().HasItems(_stock->GetMaterialsToUpgrade()); }
    void CheckCloud();
    Task<> ShowCloudAsync();

    // After this long, UpgradeAsync goes on without the camera's report.
    static constexpr double LongestFlight = 10;

    // X is 0, so the bump changes the height alone and leaves the width as it is.
    Vec2 _upgradeBumpUnitScale{0, -0.1f};
    float _scaleDuration = 0.6f;
    int vibrato = 6;
    float elasticity = 6;

    Tween _bump;
    Ref<BaseCloudUnitComponent> _cloud;
    // What CheckCloud decided last, which is not the same as a visible cloud: that may still be on
    // its way.
    bool _isCloudWanted = false;

    Inject<StockManager> _stock;
    Inject<StockUpgradePublicModel> _upgrades;
    Inject<ScreenOwner> _screen;
    Inject<ISoundAdapter> _sound;
};
UNIT_BEHAVIOUR(StockUnitBehaviour, "Stock", Home)

void StockUnitBehaviour::Init() {
    On<StockChangedSignal>([this] { CheckCloud(); });
    // The signal tells only of later changes, and the materials may be there from the start.
    CheckCloud();
}

void StockUnitBehaviour::Release() {
    // A bump that is still running must not outlast the behaviour that started it.
    _bump.Complete();
    if (_cloud) _cloud->Disable();
}

void StockUnitBehaviour::OnClick() {
    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{"StockWindow", params});
}

// ---- Growing

void StockUnitBehaviour::ShowLevel(bool withTransition) {
    for (auto* part : Object().FindAllInChildren<IAnimateByStateUnitComponent>(Search::InactiveToo)) {
        part->SetState(GetStateByLevel());
        if (withTransition) part->PlayIdle(true);
        part->PlayWork(withTransition);
    }
}

void StockUnitBehaviour::Upgrade() {
    // The materials were taken before the level rose, so the cloud has judged by the old price.
    CheckCloud();
    Tasks().Start(UpgradeAsync());
}

Task<> StockUnitBehaviour::UpgradeAsync() {
    // The pass lives until the end of the coroutine, so this turn on the screen covers the flight,
    // the new shape and the fireworks.
    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::TownGrowth);
    bool hasArrived = false;
    // Listens before the flight is asked for, so that even a report given at once is not missed.
    // It is declared after the flag its handler writes to, and so is gone before the flag is.
    const Subscription flight = _signals->On<CameraFinishActionSignal>([&] { hasArrived = true; });
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(Unit().GetUnitBaseCenterPosition(), false, true));
    Bump();
    // A camera that something else has taken over never reports this flight.
    co_await Until([&] { return hasArrived; }, LongestFlight);

    _sound->PlaySound(SFX::World().Units.RestoreBuilding);
    ShowLevel(true);
    co_await StateMachine().AddBehaviour("Fireworks", BehaviourSet::Independent);
    _sound->PlaySound(SFX::World().Units.BuildingComplete);
}

void StockUnitBehaviour::Bump() {
    // One bump at a time, so that two of them never pull at the same scale.
    if (_bump.IsPlaying()) return;
    _bump = PunchScale(Unit().Object(), _upgradeBumpUnitScale, _scaleDuration, vibrato, elasticity)
                .Eased(Ease::OutSine)
                .Play();
}

// ---- The cloud

void StockUnitBehaviour::CheckCloud() {
    const bool isWanted = CanUpgrade();
    // The stock changes often, but only a turn of the answer matters: from no to yes fetches the
    // cloud, from yes to no disables it, and a repeated answer ends here.
    if (std::exchange(_isCloudWanted, isWanted) == isWanted) return;
    if (isWanted) return Tasks().Start(ShowCloudAsync());
    if (_cloud) _cloud->Disable();
}

Task<> StockUnitBehaviour::ShowCloudAsync() {
    _cloud = co_await GetCloudAsync("UnitAmbarCloud", [this] { OnClick(); });
    // Without a cloud the wish is taken back, so that the next change of the stock counts as a
    // turn and tries again. If the materials were spent during the wait, the cloud stays disabled.
    if (!_cloud)
        _isCloudWanted = false;
    else if (_isCloudWanted)
        _cloud->Enable();
}

}  // namespace Ombrel::Tuppet
