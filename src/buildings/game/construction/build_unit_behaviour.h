// Both behaviours book the finished unit in the frame of the tap, and only then open its box. So nothing that was paid
// is lost, whatever becomes of the show.
#pragma once

#include "buildings/game/construction/construction_views.h"
#include "economy/game/boosters/boosters.h"
#include "units/engine/construction/base_build_unit_behaviour.h"

namespace Ombrel::Engine {
class ISoundAdapter;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct UnitBalanceConfig;

/// A building site with a countdown, then a gift box. A tap on the box, and the materials if its row of the balance
/// asks for any, raise the unit's level, move it on to its next state and pay the reward.
class BuildUnitBehaviour : public BaseBuildUnitBehaviour {
public:
    /// With the unit's index.
    Event<int> PackedInBox;

    int GetBuildDuration() const override;
    ItemPairs GetBuildRequirement() const override;
    bool IsBoxComponentExists() const override { return static_cast<bool>(_unitBoxComponent); }
    Vec2 BoxComponentCloudPosition() const override;
    bool IsInteractableOnClosedZone() const override;
    void OnClick() override;

private:
    static constexpr float DelayFadeFinalReadyAnimation = 0.25f;

    void Init() override;
    void OnReleased() override;
    void EndWait(const ItemPair& price) override;
    void VisualizeConstruction(bool started) override { Tasks().Start(ShowSiteAsync(started)); }
    void OnTimerDown(bool isFromLoad) override;
    void CompleteBuilding() override;

    const UnitBalanceConfig& BalanceRow(int level = 0) const;
    Task<> ShowWhileLiftedAsync();
    Task<> AttachSiteAsync();
    Task<> AttachBoxAsync();
    Task<> ShowSiteAsync(bool started);
    Task<> PackAsync();
    void CompleteBuildingProcess();
    void OnUnitFlipped();
    void OnUnitVisibleHandler(bool isVisible);

    Ref<UnitConstructionSiteComponent> _constructionSiteComponent;
    Ref<UnitBoxComponent> _unitBoxComponent;
    Ref<BaseCloudUnitComponent> _cloud;
    bool isInUnboxingAnimation = false;
    BaseBoosterLayer _boosterLayer{"processTimeBooster", Key};
    Inject<UnitComponentsPool> _pool;
    Inject<ISoundAdapter> _sound;
    Inject<IStockModel> _stock;
};

/// A unit that comes finished, in a gift box.
class OpenBoxUnitBehaviour : public TypedUnitBehaviour<BaseSettingsScheme> {
public:
    bool IsInteractableOnClosedZone() const override;
    void OnClick() override;

private:
    Task<> InitAsync() override;
    void Release() override;

    Ref<UnitBoxComponent> _box;
    bool _isOpened = false;
    Inject<UnitComponentsPool> _pool;
    Inject<ISoundAdapter> _sound;
};

}  // namespace Ombrel::Tuppet
