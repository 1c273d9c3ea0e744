// The things in a workshop's window. They only show and move; the window decides.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/animation/skeleton.h"
#include "kit/canvas/image.h"
#include "kit/canvas/pointer/gesture.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/motion/box_animation_controller.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Kit {
class CanvasPointers;
class Voice;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class ISoundAdapter;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Who works in the building, and is glad of what gets done.
class CraftWorker : public Component {
public:
    void DressFor(std::string_view unitId);
    void Cheer() { React("Happy"); }
    void Worry() { React("Sad"); }

private:
    void React(const std::string& emotion);

    Ref<Skeleton> _figure;
    SpriteRef _usualSkin;
    OrderedMap<std::string, SpriteRef> _skinsByUnit;

    RECORD_FRIEND(CraftWorker);
};
RECORD(CraftWorker, _figure, _usualSkin, _skinsByUnit)

/// Goods that are picked up by a press, or by a finger that sweeps over them. Those that come to where it was pressed
/// wait for the next touch.
class SweepTarget : public Component, public IPressable, public IHoverable {
protected:
    virtual bool HasGoods() const { return true; }
    virtual void Collect() = 0;

private:
    void OnPress(const Gesture& gesture) final;
    void OnEnter(const Gesture& gesture) final;

    Inject<CanvasPointers> _pointers;
};

/// A finished product, on a shelf or before the furnace.
class CraftWithStorageWindowCraftingItem : public SweepTarget, public IUITutorialTarget {
public:
    void Init(std::string id, std::function<void(CraftWithStorageWindowCraftingItem&)> collect);
    const std::string& Id() const { return _id; }
    Vec2 GetRewardPosition() const { return icon->Object().WorldPosition(); }

    bool UpdatePosition() const override { return true; }
    Action OnClick() override;
    Action OnSelect() override { return OnClick(); }

private:
    void Collect() override { _collectCallback(*this); }

    Ref<Image> icon;
    Ref<SceneObject> glow;
    std::string _id;
    std::function<void(CraftWithStorageWindowCraftingItem&)> _collectCallback;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(CraftWithStorageWindowCraftingItem);
};
RECORD(CraftWithStorageWindowCraftingItem, icon, glow)
using CraftWithStorageWindowStorageItem = CraftWithStorageWindowCraftingItem;

/// Something in a row, which glides to its place.
class RowElement : public Component {
protected:
    /// `onMoved` is called at each step.
    void Glide(float x, bool isAnimated, Ease ease, std::function<void()> onMoved);

    Tween moveTween;
};

class CraftWithStorageWindowShelf : public RowElement {
public:
    void SetXPosition(float x, bool isAnimated, std::function<void()> onMoved) {
        Glide(x, isAnimated, Ease::OutCubic, std::move(onMoved));
    }
    void ShowArrow(bool isShown) { arrow->SetActive(isShown); }

private:
    Ref<SceneObject> arrow;

    RECORD_FRIEND(CraftWithStorageWindowShelf);
};
RECORD(CraftWithStorageWindowShelf, arrow)

/// A box of the queue, or the place for one that can be bought.
class CraftWithStorageWindowSlot : public RowElement {
public:
    enum class State { Closed, Free, WaitCraft };

    State SlotState() const { return _state; }
    const std::string& CraftId() const { return _craftId; }
    bool IsLoading() const { return _isLoading; }

    void SetState(State state);
    void SetIcon(const std::string& itemId);
    void SellSlot(ItemPair price, Deed buy);
    void PreviewCraft(const std::string& itemId);
    void CancelPreviewCraft();
    void SetXPosition(float x, bool isAnimated, std::function<void()> onMoved);

    /// The box waits from now on; its lid closes when the ingredients are in.
    void PlayLoading(const ItemPairs& ingredients);
    Task<> AnimateFly(Ref<SceneObject> inPrinterPosition);
    void AnimateFall() { animationController->ShowAnimated(0); }

private:
    Task<> LoadAsync(int count);
    void ShowOpen(bool isOpen);

    Ref<SceneObject> normalSlot, buyingSlot, backImage, frontImage, closedImage, glow, arrow;
    Ref<BaseViewContentButton> _buySlotButton;
    Ref<Image> craftingImage;
    std::vector<Ref<Image>> loadingImages;
    Ref<BoxAnimationController> animationController;

    State _state = State::Free;
    std::string _craftId;
    bool _isLoading = false;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(CraftWithStorageWindowSlot);
};
RECORD(CraftWithStorageWindowSlot, normalSlot, buyingSlot, backImage, frontImage, closedImage, glow, arrow,
       _buySlotButton, craftingImage, loadingImages, animationController)

/// The machine in which the first box of the queue is made. Its chart has the flag "Crafting".
class CraftPrinterController : public Component {
public:
    void StartCrafting() { SetCrafting(true); }
    void StopCrafting() { SetCrafting(false); }
    void OpenPrinterDoor();

    /// Stops, and waits until the product's plate has come out.
    Task<> ShowPlateAsync();
    /// For its clips.
    void PlateShown() { _isPlateShown = true; }
    void StartPrinterShaking();

private:
    void OnEnable() override { ShowWork(_isCrafting); }
    void OnDisable() override;
    void SetCrafting(bool isCrafting);
    void ShowWork(bool isShown);
    Task<> ShakeAsync();

    Ref<StateAnimator> animator;
    Ref<SceneObject> rightDoor, doorOpenedPosition, laser, backGlow, glowFX;

    bool _isCrafting = false;
    bool _isPlateShown = false;
    bool _isShaking = false;
    Tween _doorMove;
    Ref<Voice> _conveyerAudioSource;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(CraftPrinterController);
};
RECORD(CraftPrinterController, animator, rightDoor, doorOpenedPosition, laser, backGlow, glowFX)

/// Shows as many of the belt's middle pieces as its width needs.
class ConveyorResizer : public Component {
public:
    void UpdateCenter(float width);

private:
    std::vector<Ref<SceneObject>> centerParts;
    float centerPartWidth = 0;

    RECORD_FRIEND(ConveyorResizer);
};
RECORD(ConveyorResizer, centerParts, centerPartWidth)

}  // namespace Ombrel::Tuppet
