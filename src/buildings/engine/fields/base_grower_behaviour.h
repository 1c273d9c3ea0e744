#pragma once

#include "core/engine/time/countdown.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/scene/motion/tween.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/i_speed_up_unit.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/schemes/production_schemes.h"

namespace Ombrel::Engine {

class BasePlantComponent;
class EventsPointAggregator;
class IGameManager;
class ISoundAdapter;
class TilemapGridService;
class UnitsManager;

/// Counts the refusals of all growers: the first few in two minutes are a flying text, and the later ones a window.
class GrowerWarnings {
public:
    /// Counts one.
    bool CanShowTextWarning();

private:
    static constexpr int TextWarningCount = 5;
    static constexpr int TextWarningResetTime = 120;

    int _textWarningShowCount = 0;
    std::optional<int> _textWarningStartTime;
    Inject<TimeManager> _time;
};

/// The round of a crop: free, sown, growing, ripe, reaped. A tap opens the window that fits the state; the seeds' and
/// the sickle's windows then call `Plant` and `Harvest` on whatever the finger passes. A subclass knows the balance.
/// In a friend's town it only shows the crop.
class BaseGrowerBehaviour : public BaseUnitBehaviour, public IGrower, public ISpeedUpUnit {
public:
    /// Set when the player sows or reaps; the tutorial clears it.
    bool TutorialActionDone = false;

    State GetState() const final;
    const std::string& GetMaterialId() const final { return _crop.PlantId; }
    void Plant(const std::string& plantId, bool isTutorial) final;
    void Harvest(Ref<DefaultRewardActionComponent> rewardAction) final;
    bool TrySpeedUpNext() override;

    std::string UnitId() const final { return BaseUnitBehaviour::UnitId(); }
    const BaseUnitPublicScheme& UnitPublicData() const final { return BaseUnitBehaviour::UnitPublicData(); }
    Countdown& Timer() final { return _timer; }
    Vec2 GetUnitUpPosition() const final;

    void OnClick() override;
    /// As a tap, but the window comes without its animation.
    void CycleLoopNext() { OpenWindow(false); }

    /// Shows a crop at that phase, from 0 to 1, and counts it as ripe. Without a crop it clears the soil, unsaved.
    void CultivateForTutorial(const std::string& plantId, float phase);
    void TutorialDone() { TutorialActionDone = false; }

protected:
    virtual int GetGrowTime(const std::string& plantId) const = 0;
    virtual PlantOffers PlantsToPlant() const = 0;
    virtual ItemPairs GetReward(const std::string& plantId) const = 0;
    virtual bool CanHarvest(const ItemPairs& reward) const = 0;
    virtual bool TryTakeGrowPrice(const std::string& plantId) = 0;
    virtual void ShowAmbarWarning() = 0;
    virtual void ShowGrowPriceWarning(const std::string& plantId);
    virtual void OnClickWhenGrowing(bool playAnimation) = 0;
    virtual void OnHarvested() {}
    virtual void PlayClickOnUnitSound();
    virtual void FinishGrowing();
    virtual void FinishTutorialGrowing();

    /// After the crop shows its progress, from 0 to 1.
    virtual void OnGrowProgress(float /*progress*/) {}
    virtual void OnInit() {}
    virtual void OnReleased() {}

    void ParseSave(const Value& saved) override;

    /// 0 once the crop is ripe.
    int StartTime() const { return _crop.StartTime.Seconds(); }
    bool IsAtHome() const;
    /// In the world.
    Vec2 UnitCenter() const;
    /// Flashes red.
    void PaintUnit();
    void ClearOwnHighlight();

    Inject<GrowerWarnings> _warnings;
    Inject<IGameManager> _gameManager;
    Inject<ISoundAdapter> _sound;
    Inject<UnitsManager> _unitsManager;

private:
    void Init() final;
    void Release() final;
    void EndWait(const ItemPair& price) final;
    void ShowProgress(float progress);
    void OpenWindow(bool isAnimated);
    Task<> HighlightAsync(std::string windowName, std::shared_ptr<BaseWindowParams> params);
    void OnHighlightFinished(const std::string& windowName);
    void StartTimer(bool isTutorial);
    void SaveCrop();
    void Punch();
    void ShowSpentSeed();

    GrowerUnitScheme _crop;
    Countdown _timer;
    /// Its unit has the outline, and its window is up.
    bool _unitHighlighted = false;
    Ref<BasePlantComponent> _plant;
    Tween _painting;
    Subscription _windowClosed;
    Inject<TimeManager> _time;
    Inject<TilemapGridService> _grid;
    Inject<EventsPointAggregator> _eventPoints;
};

class AmbientRandom;
class FieldWorkerController;

/// A grower on which one of its view's workers stands while the crop grows.
class BaseFieldUnitBehaviour : public BaseGrowerBehaviour {
public:
    static constexpr auto Key = "Field";

private:
    void OnGrowProgress(float progress) override;
    void OnInit() override;
    void OnReleased() override { SendWorkerHome(); }
    void SendWorkerHome();

    std::vector<Ref<FieldWorkerController>> _workers;
    Ref<FieldWorkerController> _activeWorker;
    Inject<AmbientRandom> _random;
};

}  // namespace Ombrel::Engine
