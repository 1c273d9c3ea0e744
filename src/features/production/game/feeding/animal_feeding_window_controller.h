/*
 * Declares a feeding window for animals in stalls, the view of one stall and the panel with the
 * product's time. The window fills in what its base class leaves open: which feed is used, how a
 * slot is made and what happens when feed is dropped. The stall knows nothing of the farm; it
 * reports through its callbacks, and the window answers by setting its state again.
 */
#pragma once

#include "buildings/game/feeding/feed_animals_unit_behaviour.h"
#include "features/production/game/crafts/recipe_panels.h"
#include "features/production/game/feeding/base_feeding_window_controller.h"
#include "kit/canvas/pointer/gesture.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/cells/event_info_points_view.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Kit {
class CanvasPointers;
}

namespace Ombrel::Tuppet {

/// A stall with its animal. It only shows, and hands the player's deeds to the window.
class AnimalFeedingWindowSlot : public IFeedingWindowSlot, public IPressable, public IHoverable {
public:
    // Filled once by Init, with the slot's index already bound in, so the view need not keep the
    // index itself. Collect is also told the point that the goods come from.
    struct Callbacks {
        Deed BuySlot;
        std::function<void()> SpeedUp;
        std::function<void(Vec2 screenPoint)> Collect;
        std::function<void()> Finish;
    };

    /// `eventIcons` are the event points that one product earns.
    void Init(int index, Callbacks callbacks, const ItemPairs& eventIcons);

    FeedingSlotStates SlotState() const override { return _state; }
    // The one place that changes _state, so the state and the visible parts stay in step.
    void SetState(FeedingSlotStates state) override;
    // May be called repeatedly; each call replaces the subscriptions of the one before.
    void SetSlotScheme(Countdown& timer, int startTime) override;
    void SetBuySlotPrice(const std::string& itemId, int count) override;
    EntityBeingFedAnimationsController& Animal() const override;

private:
    /// The countdowns belong to the farm, and go on ticking.
    void OnDestroy() override { _timerNews = {}; }
    void OnPress(const Gesture& gesture) override;
    void OnEnter(const Gesture& gesture) override;
    void OnTimerTick(int secondsLeft);

    Ref<SceneObject> _mainContainer, _slotButton, _buySlot, _unlockedSlot, _lockedSlot, _lockIcon, _productInProcess,
        _productReady;
    Ref<EntityBeingFedAnimationsController> _animal;
    Ref<BaseViewContentButton> _buyButton, _speedUpButton;
    Ref<TimerView> _timerView;
    std::vector<Ref<EventInfoPointsView>> _eventInfoViews;
    // The booster that SetSlotScheme looks up, together with the start time, for the timer's view.
    std::string _boosterKey = "farmer";

    Callbacks _callbacks;
    // Starts as Closed, so presses and sweeps do nothing until SetState makes the slot Crafted.
    FeedingSlotStates _state = FeedingSlotStates::Closed;
    // Its handlers capture this view, so they must be dropped before the view goes; OnDestroy does
    // that.
    Subscriptions _timerNews;
    CraftDesk _desk{{}};
    Inject<IBoosterManager> _boosters;
    Inject<CanvasPointers> _pointers;

    RECORD_FRIEND(AnimalFeedingWindowSlot);
};
RECORD(AnimalFeedingWindowSlot, _mainContainer, _slotButton, _buySlot, _unlockedSlot, _lockedSlot, _lockIcon,
       _productInProcess, _productReady, _animal, _buyButton, _speedUpButton, _timerView, _eventInfoViews, _boosterKey)

/// A panel for the feed's tip that shows the product itself, in place of what it is made of.
class AnimalFeedingInfoController : public BaseProductPanel {
public:
    // Stops early when ShowProduct returns false, leaving the time and the product row untouched.
    void SetupView(const std::string& itemId) override;

private:
    Ref<Label> _timerText;
    AnimalFeedingBoosterLayer _boosterLayer;

    RECORD_FRIEND(AnimalFeedingInfoController);
};
RECORD_DERIVED(AnimalFeedingInfoController, BaseProductPanel, _timerText)

class AnimalFeedingWindowController : public BaseFeedingWindowController, public ICraftUnitWindow {
public:
    /// The middle of the slot of that name, such as "FeedingSlot_0"; zero for none.
    Vec2 GetCraftColliderPosition(std::string_view childName) const override;
    // The name is ignored because one feed item serves all the slots.
    HoverComponent* GetCraftHoverComponent(std::string_view) const override { return _feedItem.Get(); }

private:
    void ShowFarm() override;
    void AfterOpenHook() override;

    IInfoController& FeedInfo() override { return *_craftInfo; }
    std::string FeedId() override;
    bool IsFeedAvailable() override;
    // The view is made inside _slotsContainer, which destroys it in RemoveSlots; the reference is
    // good until then.
    IFeedingWindowSlot& CreateSlot(int slot) override;
    // True lets the caller feed the slot at once. The till also gets AddFeed as an action, with a
    // condition that ties it to this opening.
    bool HasItemOnStock(int slot) override;
    void AddFeed(int slot) override;
    void OnFeedItemBeginDrag() override;

    void OnCollect(int slot, Vec2 screenPoint);
    void OnBuySlot(int slot);
    void OnSpeedUp(int slot);
    // Matters in tutorial mode alone: two slots done fire nothing, three or more fire ActionDone,
    // again at each later call.
    void PassCheckpoint(std::size_t slotsDone);
    // Made anew at each call, so it uses the window id of the current opening.
    CraftDesk Desk() { return CraftDesk(WindowId()); }

    // An empty _openingSound means that the window opens without one.
    std::string _slotTemplate, _openingSound;
    Ref<BindLocale> _title;
    Ref<ProductionInfoController> _craftInfo;

    AnimalFeedingBoosterLayer _boosterLayer;
    Inject<ITill> _till;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(AnimalFeedingWindowController);
};
RECORD_DERIVED(AnimalFeedingWindowController, BaseFeedingWindowController, _slotTemplate, _openingSound, _title,
               _craftInfo)

}  // namespace Ombrel::Tuppet
