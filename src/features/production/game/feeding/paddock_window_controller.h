#pragma once

#include "features/production/game/feeding/base_paddock_window_controller.h"
#include "features/production/game/feeding/paddock_views.h"
#include "features/production/game/feeding/paddock_window_slot.h"
#include "ui/components/engine/cells/event_info_points_view.h"

namespace Ombrel::Engine {
class EventManager;
}

namespace Ombrel::Tuppet {

class FeedPublicModel;

/// The picture of a building in its window.
struct PaddockUnitView {
    Ref<SceneObject> root;
    std::vector<Ref<BasePaddockAnimal>> animals;
    /// Where the feed bar goes.
    Ref<SceneObject> through;
    /// The pile of feed; may be missing.
    Ref<CanvasRect> fodder;
    Ref<SceneObject> slotContent;
    SpriteRef closeSlotIcon, emptySlotIcon, progressSlotIcon, readySlotIcon;
    bool isMovingProgressIcon = true;
    float sliderScale = 0.58f;
};
RECORD(PaddockUnitView, root, animals, through, fodder, slotContent, closeSlotIcon, emptySlotIcon, progressSlotIcon,
       readySlotIcon, isMovingProgressIcon, sliderScale)

/// The window of every feeding building. A deed changes the building and the warehouse at once; bars and icons follow.
/// Each opening, and each return from under another window, shows what the building has.
class PaddockWindowController : public BasePaddockWindowController {
public:
    Vec2 GetCraftColliderPosition(std::string_view) const override { return recipeTargetPosition->WorldPosition(); }

private:
    using SlotLook = PaddockWindowSlot::State;
    /// Full bars in a second.
    static constexpr float SliderSpeed = 1;

    void ShowFarm() override;
    void StartAnimals() override;
    void StopAnimals() override;
    void RemoveSlots() override;
    void AfterHideHook() override { RemoveSlots(); }
    void BeforeShowHook() override;

    IInfoController& CraftInfo() override { return *craftInfo; }
    Recipes RecipeEnumerator() override;
    void SetupItemView(const std::string& feedId, SceneObject& view) override;
    void PreviewCraft(const std::string& feedId) override;
    void CancelPreviewCraft() override { MovePreview(FeedFullness()); }
    bool CanAddFeed(const std::string& feedId) override;
    void AddFeed(const std::string& feedId) override;
    void FlyRecipeToTarget(SceneObject& copy) override;

    void SpawnSlots();
    /// As the building has it.
    void ShowSlot(int slot);
    void OnBuySlot(int slot);
    void OnSpeedUp(int slot);
    void OnCollect(int slot);
    void OnSlotFinish();

    float FeedFullness(int added = 0);
    void ShowPortions(int feed);
    void AddSavedFeed();
    void ShowStarted(std::vector<int> slots);
    Task<> FillFeedBarAsync(std::vector<int> started);
    void MovePreview(float share);
    void FlyProduct(int slot);
    /// Shows whether they work, and reports it.
    void CheckAnimalState(bool isForced, int feedCount);
    void ShowAnimals(bool isForced, int feedCount);
    void ShowHunger(bool isHungry);
    void ShowFodder(bool isCrafting, bool isForced, float seconds);
    void CheckEvents();

    std::string slotTemplate;
    Ref<PaddockInfoController> craftInfo;
    Ref<BindLocale> title;
    Ref<ProgressBar> feedSlider, previewFeedSlider;
    Ref<SceneObject> recipeTargetPosition;
    Ref<Image> movingProgressIcon, notMovingProgressIcon;
    std::vector<Ref<EventInfoPointsView>> _eventInfoViews;
    PaddockUnitView unitView;
    /// How much of a portion is there, on the bar. Hidden where each feed is a whole one.
    Ref<Label> _portions;
    /// Shown while all slots are free, with what the animals want of the player; may be missing.
    Ref<SceneObject> _hungerHint;
    Ref<BindLocale> _hungerText;
    /// What they say while the warehouse has feed, and while it has none.
    std::string _feedHint = "paddock:drag_hint", _noFeedHint = "paddock:mix_hint";

    /// Played as the window opens, and when a place has finished while it is open. Both may be missing.
    std::string _openingSound, _readySound;

    std::vector<Ref<PaddockWindowSlot>> _slots;
    bool _loadingFeed = false;
    TaskScope _feedBarRuns;
    Tween _feedMove, _previewMove, _fodderRise;
    CraftDesk _desk{MechanickName};
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<FeedPublicModel> _feeds;
    Inject<EventManager> _events;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(PaddockWindowController);
};
RECORD_DERIVED(PaddockWindowController, BasePaddockWindowController, slotTemplate, craftInfo, title, feedSlider,
               previewFeedSlider, recipeTargetPosition, movingProgressIcon, notMovingProgressIcon, _eventInfoViews,
               unitView, _portions, _hungerHint, _hungerText, _feedHint, _noFeedHint, _openingSound, _readySound)

}  // namespace Ombrel::Tuppet
