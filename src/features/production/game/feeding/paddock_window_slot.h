#pragma once

#include "features/production/game/crafts/craft_desk.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Kit {
class CanvasPointers;
class Input;
class ProgressBar;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class Countdown;
}

namespace Ombrel::Tuppet {

/// One place of a farm's window in which a product grows. It only shows, and hands the player's deeds to the window.
class PaddockWindowSlot : public Component, public IPressable, public IHoverable, public IUITutorialTarget {
public:
    enum class State { Closed, ForSale, Free, WaitCraft, Crafting, Crafted };

    struct Callbacks {
        Deed BuySlot;
        std::function<void()> SpeedUp;
        std::function<void()> Collect;
        std::function<void()> Finish;
    };

    struct Icons {
        SpriteRef Closed, Empty, Progress, Ready;
    };

    void Init(Callbacks callbacks, Icons icons);
    State SlotState() const { return _state; }
    void SetState(State state);
    /// Shows it as crafting, until that countdown ends.
    void Follow(Countdown& timer);
    void SetBuySlotPrice(const std::string& itemId, int count);
    SceneObject& GetRewardTransform() const { return *slotCenter; }
    Vec2 GetRewardPosition() const { return slotCenter->WorldPosition(); }
    /// The plate has the time and the button that speeds up. The next press elsewhere closes it.
    bool TryOpenCraftingPlate();

    Action OnClick() override;

protected:
    virtual void ShowProduct(State state, const Icons& icons);
    virtual void OnProgres(float share);

    Ref<SceneObject> normalSlot;

private:
    void OnEnable() override;
    /// The countdowns belong to the farm, and go on ticking.
    void OnDestroy() override { _timerNews.clear(); }
    void OnPress(const Gesture& gesture) override;
    void OnEnter(const Gesture& gesture) override;
    void OnTimerTick(int secondsLeft);
    void CloseCraftingPlate();

    Ref<SceneObject> closedSlot, forSaleSlot, slotCenter, glow, checkMark, timerGroup;
    Ref<CanvasRect> craftingPlate;
    Ref<Image> forSaleSlotIcon, normalSlotIcon, progress;
    Ref<ProgressBar> progress2;
    Ref<Label> timerText, plateTimerText;
    Ref<BaseViewContentButton> _speedUpButtonView, _buySlotButtonView;

    Callbacks _callbacks;
    Icons _icons;
    State _state = State::Closed;
    bool _isPlateOpen = false;
    std::int64_t _showPlateFrame = 0;
    Tween _plateScale;
    std::vector<Subscription> _timerNews;
    CraftDesk _desk{"PaddockWindow"};
    Inject<Input> _input;
    Inject<CanvasPointers> _pointers;

    RECORD_FRIEND(PaddockWindowSlot);
};
RECORD(PaddockWindowSlot, closedSlot, forSaleSlot, normalSlot, slotCenter, glow, checkMark, timerGroup, craftingPlate,
       forSaleSlotIcon, normalSlotIcon, progress, progress2, timerText, plateTimerText, _speedUpButtonView,
       _buySlotButtonView)

}  // namespace Ombrel::Tuppet
