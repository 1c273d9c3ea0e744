// A farm's window with an animal in each slot, where one stroke with the feed serves every slot that it passes. The
// game's farms use the paddock window instead; this one opens only for a request with `FeedingWindowParams`.
#pragma once

#include "buildings/game/feeding/feed_animals_unit_behaviour.h"
#include "features/production/game/crafts/craft_desk.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/dragging/hover_component.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/dragging/tips_component.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class IHighlightBehaviour;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class EntityBeingFedAnimationsController;

enum class FeedingSlotStates { Closed, BuyNew, Free, WaitCraft, Crafting, Crafted };

struct FeedingWindowParams : GuidedWindowParams {
    Ref<FeedAnimalsUnitBehaviour> AnimalFeedingUnitBehaviour;
    /// Also the key of the animals' sounds.
    std::string WindowTemplateName;
    int MaxSlotCount = 0;
};

/// The view of one slot. Its object's rectangle takes the feed.
class IFeedingWindowSlot : public Component {
public:
    virtual FeedingSlotStates SlotState() const = 0;
    virtual void SetState(FeedingSlotStates state) = 0;
    /// The countdown that it follows while it is crafting.
    virtual void SetSlotScheme(Countdown& timer, int startTime) = 0;
    virtual void SetBuySlotPrice(const std::string& itemId, int count) = 0;
    virtual EntityBeingFedAnimationsController& Animal() const = 0;
};

/// Slots are named by their indexes, and always show what the building has.
class BaseFeedingWindowController : public TypedWindowController<FeedingWindowParams> {
protected:
    /// Throws when the building has left the map, which also closes the window.
    FeedAnimalsUnitBehaviour& Farm() { return *CustomParams().AnimalFeedingUnitBehaviour; }
    const std::string& WindowId() { return CustomParams().WindowTemplateName; }
    /// Does nothing while the window is hidden, which has no slot views.
    void ShowSlot(int slot, bool force);
    void CheckAnimalState(int slot, bool force);
    void Collect(int slot, Vec2 screenPoint);

    Ref<SceneObject> _slotsContainer;
    Ref<HoverComponent> _feedItem;
    std::vector<Ref<IFeedingWindowSlot>> _slots;
    Inject<IStockModel> _stock;

private:
    static constexpr int MaxTextWarnings = 2;

    void BeforeOpenHook() final;
    void BeforeShowHook() final { SpawnSlots(); }
    void AfterHideHook() final { RemoveSlots(); }
    void AfterCloseHook() final;

    /// The slots are there, and the window is about to open.
    virtual void ShowFarm() = 0;
    virtual IInfoController& FeedInfo() = 0;
    virtual std::string FeedId() = 0;
    virtual bool IsFeedAvailable() = 0;
    virtual IFeedingWindowSlot& CreateSlot(int slot) = 0;
    /// Offers the feed where it is missing.
    virtual bool HasItemOnStock(int slot) = 0;
    virtual void AddFeed(int slot) = 0;
    virtual void OnFeedItemBeginDrag() = 0;

    void SpawnSlots();
    void RemoveSlots();
    void InitFeedItem();
    void OnStockChanged();
    void OnFeedItemTouch();
    void OnFeedItemDrag(Vec2 screenPoint);
    void HighlightFeed(bool isOn);
    void WarnOfFullStock(Vec2 screenPoint);
    Task<> CloseWithBuildingAsync();

    Ref<CanvasRect> _feedItemRect, _dropTarget;
    Ref<Image> _feedIcon;
    Ref<Label> _feedCounter;
    Ref<ToggleableComponent> _feedToggle;
    Ref<TipsComponent> _tips;

    /// A stroke has run out of feed: it feeds no more, and offers no more.
    bool _purchaseInProgress = false;
    int _textWarningShowCount = 0;

    RECORD_FRIEND(BaseFeedingWindowController);
};
RECORD_DERIVED(BaseFeedingWindowController, BaseWindowController, _slotsContainer, _feedItem, _feedItemRect,
               _dropTarget, _feedIcon, _feedCounter, _feedToggle, _tips)

}  // namespace Ombrel::Tuppet
