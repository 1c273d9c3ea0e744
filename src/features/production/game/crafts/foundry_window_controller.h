#pragma once

#include "buildings/game/crafts/craft_behaviours.h"
#include "features/production/engine/base_craft_window_controller.h"
#include "features/production/game/crafts/craft_desk.h"
#include "features/production/game/crafts/recipe_panels.h"
#include "features/production/game/crafts/workshop_views.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Tuppet {

/// The furnace: a recipe is dropped into it, and its ingot is taken off the anvil. Each opening shows what the
/// behaviour has.
class FoundryWindowController : public BaseGuidedCraftWindowController {
public:
    static constexpr auto WindowName = CraftWindowParams::FoundryWindow;

    void Initialize() override { _infoPanel->SetBooster(_boosterLayer); }
    Vec2 GetCraftColliderPosition(std::string_view) const override { return _dragCollider->WorldPosition(); }

private:
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    Recipes RecipeEnumerator() override;
    int PlayerLevel() const override { return _desk.PlayerLevel(); }
    void SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) override;
    IInfoController& CraftInfo() override { return *_infoPanel; }
    void StartCraft(const std::string& itemId) override;

    FoundryUnitBehaviour& Behaviour() { return Maker<FoundryUnitBehaviour>(); }
    void OnTick(int secondsLeft);
    void FinishCraft();
    void OnCollectCraft(CraftWithStorageWindowStorageItem& product);

    /// Follows a start or a finish; `fadeSeconds` is the time that the metal takes to show or go.
    void ShowState(float fadeSeconds);
    void ShowProduct();
    Task<> ShowTimerSoonAsync();
    Task<> ShowProductSoonAsync();
    Task<> PlayFurnaceAsync(std::string clip);
    void CheckFoundryAnimation();
    Task<> PlayStartingSoundsAsync();
    void EnableCraftSound(bool isOn);

    Ref<ProductionInfoController> _infoPanel;
    Ref<BaseViewContentButton> _speedUpButton;
    Ref<TimerView> _timerView;
    std::string _productTemplate;
    Ref<SceneObject> _productParent, _dragCollider, _speedUpTimer, _craftInProcess, _idleHint;
    Ref<Image> _craftingPreview;
    std::vector<Ref<Image>> _staticMetal;
    Ref<Skeleton> _furnace;
    Ref<CraftWorker> _worker;
    int _animationMilliseconds = 0;
    int _spawnDelayMilliseconds = 0;
    float _metalFadeSeconds = 0;

    Ref<Voice> _workSound;
    /// What follows the last start or finish. The next one ends it.
    TaskScope _transition;
    FoundryBoosterLayer _boosterLayer;
    CraftDesk _desk{WindowName};
    Inject<IBoosterManager> _boosters;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(FoundryWindowController);
};
RECORD_DERIVED(FoundryWindowController, BaseGuidedCraftWindowController, _infoPanel, _speedUpButton, _timerView,
               _productTemplate, _productParent, _dragCollider, _speedUpTimer, _craftInProcess, _idleHint,
               _craftingPreview, _staticMetal, _furnace, _worker, _animationMilliseconds, _spawnDelayMilliseconds,
               _metalFadeSeconds)

}  // namespace Ombrel::Tuppet
