#pragma once

#include "core/engine/time/countdown.h"
#include "core/engine/time/saved_moment.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/i_speed_up_unit.h"

namespace Ombrel::Engine {

class ScreenOwner;

struct OpenZoneScheme {
    /// 0 once the time is over.
    SavedMoment StartTime;
    /// The player has had the reward; only the show is left before the zone opens.
    bool IsClaimed = false;
};
RECORD_KEYS(OpenZoneScheme, (StartTime, "startTime"), (IsClaimed, "claimed", OmittedWhenFalse))

/// The unit that stands on a zone while it is cleared. It counts down and can be sped up. Then a tap claims the land,
/// and after a last show a `CompleteGameZoneOpeningSignal` has the zone opened and the unit removed.
class BaseOpenZoneBehaviour : public BaseUnitBehaviour, public ISpeedUpUnit {
public:
    static constexpr auto Key = "OpenZone";

    bool IsAllowedInputState(InputGameState state) const override { return !IsRearranging(state); }
    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

    std::string UnitId() const final { return BaseUnitBehaviour::UnitId(); }
    const BaseUnitPublicScheme& UnitPublicData() const final { return BaseUnitBehaviour::UnitPublicData(); }
    Countdown& Timer() final { return _timer; }
    Vec2 GetUnitUpPosition() const override;

protected:
    /// In seconds.
    virtual int GetBuildDuration() const = 0;
    virtual void StartVisualProcess(bool isFromLoading) = 0;
    /// Also at each load of a unit whose time is over.
    virtual void FinishVisualProcess() = 0;
    /// Once for each zone, in the frame in which the claim is saved.
    virtual void OnClaimed() = 0;
    virtual Task<> OutVisual() = 0;

    void Setup() override;
    void Begin() override;
    void ParseSave(const Value& saved) override;
    virtual void OnReleased() {}

private:
    void Init() final;
    void Release() final {
        _timer.Stop();
        OnReleased();
    }
    void StartTimer(bool isFromLoading);
    void EndWait(const ItemPair& price) final;
    void FinishCraft();
    Task<> ShowBuildCloudAsync();
    Task<> ShowDoneCloudAsync();
    void ShowCloud(Ref<BaseCloudUnitComponent> cloud);
    Task<> CompleteProcess();

    OpenZoneScheme _scheme;
    Countdown _timer;
    Ref<BaseCloudUnitComponent> _cloud;
    Inject<TimeManager> _time;
    Inject<ScreenOwner> _screen;
};

}  // namespace Ombrel::Engine
