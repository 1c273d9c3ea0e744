#pragma once

#include "core/engine/time/countdown.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/i_speed_up_unit.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/schemes/production_schemes.h"
#include "units/engine/schemes/production_settings.h"

namespace Ombrel::Engine {

class BuildNotificationNotifiers;

class IBuildUnitBehaviour {
public:
    /// In seconds.
    virtual int GetBuildDuration() const = 0;
    /// What the player hands in when the time is over; may be empty.
    virtual ItemPairs GetBuildRequirement() const = 0;

protected:
    ~IBuildUnitBehaviour() = default;
};

/// Keeps a unit under construction for a time. It saves the start, counts down, reminds and can be sped up; what the
/// site looks like and what follows is the subclass's matter.
class BaseBuildUnitBehaviour : public TypedUnitBehaviour<BuildSettingsScheme>,
                               public IBuildUnitBehaviour,
                               public ISpeedUpUnit,
                               public IBoxedConstruction {
public:
    static constexpr auto Key = "Build";

    std::string UnitId() const final { return BaseUnitBehaviour::UnitId(); }
    const BaseUnitPublicScheme& UnitPublicData() const final { return BaseUnitBehaviour::UnitPublicData(); }
    Countdown& Timer() final { return _timer; }
    Vec2 GetUnitUpPosition() const override;

    bool IsBoxComponentExists() const override { return false; }
    Vec2 BoxComponentCloudPosition() const override;

protected:
    /// `started` is false for one that was loaded. One whose time is over at loading is not shown.
    virtual void VisualizeConstruction(bool started) = 0;
    /// `isFromLoad` when the time was over before any countdown ran.
    virtual void OnTimerDown(bool isFromLoad) = 0;
    virtual void CompleteBuilding() = 0;
    virtual void StartBuild();
    virtual void ContinueBuild();

    void EndWait(const ItemPair& price) override;
    void Setup() override { StartBuild(); }
    void Begin() override;
    void ParseSave(const Value& saved) override;
    virtual void OnReleased() {}

    /// For one that is lifted from its card: whether it was finished meanwhile.
    bool IsOverBeforeRecord();
    /// 0 after a speed-up.
    int StartTime() const { return _scheme.StartTime.Seconds(); }

private:
    void Release() final {
        _timer.Stop();
        OnReleased();
    }
    void UpdateTimer();

    BuildUnitSheme _scheme;
    Countdown _timer;
    Inject<TimeManager> _time;
    Inject<BuildNotificationNotifiers> _notifier;
};

}  // namespace Ombrel::Engine
