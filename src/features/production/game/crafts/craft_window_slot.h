/*
 * Declares one box of the belt, which holds its state and pictures and reports to its owner
 * through three callbacks. Init has to come before SetBuySlotPrice and UpdateTimer, because these
 * hand the callbacks to the buttons. The owner drives the box with SetState, and as a sweep target
 * the box reports back when its product is taken.
 */
#pragma once

#include "economy/engine/rewards/resource_target_component.h"
#include "features/production/game/crafts/craft_desk.h"
#include "features/production/game/crafts/workshop_views.h"
#include "kit/canvas/label.h"

namespace Ombrel::Tuppet {

/// A box on the belt of the conveyor workshop, in which its recipe is made and then waits.
class CraftWindowSlot : public SweepTarget {
public:
    // Closed is for sale. After that a box goes from Free, by way of WaitCraft if another recipe
    // is being made, to Crafting and Crafted, and on collection back to Free.
    enum class State { Closed, Free, WaitCraft, Crafting, Crafted };

    struct Callbacks {
        Deed BuySlot;
        std::function<void()> SpeedUp;
        // Gets the box itself, as the owner has to find its index in the row.
        std::function<void(CraftWindowSlot&)> Collect;
    };

    void Init(Callbacks callbacks) { _callbacks = std::move(callbacks); }
    State SlotState() const { return _state; }
    /// It is moving or appearing.
    bool Animating() const { return _move.IsPlaying() || _fall.IsPlaying(); }
    Vec2 GetRewardPosition() const { return readyIcon->Object().WorldPosition(); }

    void SetState(State state, bool isAnimated);
    void SetIcon(const std::string& itemId);
    void PreviewCraft(const std::string& itemId);
    void CancelPreviewCraft() { previewIcon->Object().SetActive(false); }
    void SetBuySlotPrice(const ItemPair& price);
    void UpdateTimer(int secondsLeft, const ItemPair& speedUpPrice);
    void UpdateProgres(float share) { progress->SetFill(share); }

    /// Drops the ingredients in, one by one. They have left the warehouse already.
    void PlayLoading(ItemPairs ingredients) { Tasks().Start(LoadAsync(std::move(ingredients))); }
    void SetPosition(Vec2 position, bool isAnimated);
    void AnimateFall();
    void AnimateDestroy();

private:
    // Only a finished product can be swept up, so Collect is meant for the Crafted state.
    bool HasGoods() const override { return _state == State::Crafted; }
    void Collect() override { _callbacks.Collect(*this); }
    Task<> LoadAsync(ItemPairs ingredients);
    void ShowProduct(bool isAnimated);

    Ref<SceneObject> closedSlot, normalSlot, readyGlow, checkMark, craftingPlate;
    Ref<BaseViewContentButton> buySlotButton, speedUpButton;
    Ref<Image> previewIcon, craftingIcon, readyIcon, progress;
    Ref<Label> timerText;
    Ref<ResourceTargetComponent> resourceTarget;
    Ref<Skeleton> box;

    Callbacks _callbacks;
    State _state = State::Free;
    // True from AnimateDestroy to AnimateFall; in between, SetPosition jumps.
    bool _destroyed = false;
    // _rise is left out of Animating, so a product coming up doesn't hold up a refill.
    Tween _move, _fall, _rise;
    // Used here for icons and time texts only.
    CraftDesk _desk{"CraftWindow"};
    Inject<SignalBus> _signals;

    RECORD_FRIEND(CraftWindowSlot);
};
RECORD(CraftWindowSlot, closedSlot, normalSlot, readyGlow, checkMark, craftingPlate, buySlotButton, speedUpButton,
       previewIcon, craftingIcon, readyIcon, progress, timerText, resourceTarget, box)

}  // namespace Ombrel::Tuppet
