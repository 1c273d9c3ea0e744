// The buttons that stand in the room: one on each step that can be bought, and one on each whose look can be changed.
#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Kit {
class SignalBus;
class Voice;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class DraggableScrollView;
class HoverComponent;
class IGameManager;
class ISoundAdapter;
class SpriteAtlasManager;
class UpAndScaleHighlightBehaviour;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A floating button. A press opens a tip with the price and a tool, which the player drags onto the step to buy it.
/// Arrow and tip lie on the side where the room has more space.
class StepActionItem : public Component {
public:
    struct Setup {
        int Step = 0;
        std::string ActionIconKey;
        std::string CurrencyKey;
        std::string TextKey;
        std::function<int(int)> Price;
        /// Each is given the step. The tool was dropped on it; its tip has opened; its tip is closing.
        std::function<void(int)> OnAction;
        std::function<void(int)> OnActivate;
        std::function<void(int)> OnDeactivate;
    };

    Event<> OnTouchDown;
    Event<> OnTouchUp;
    Event<> OnDragFinish;

    void Init(Setup setup);
    void Show();
    void Hide();
    void HideTip() { ShowTip(false); }

    /// On the screen.
    Vec2 TargetPosition() const;
    Vec2 ToolPosition() const;
    HoverComponent* Tool(std::string_view iconKey) const;
    const std::string& IconKey() const { return _setup.ActionIconKey; }

protected:
    void OnCreate() override;

private:
    void ShowTip(bool isOpen);
    void OpenTip();
    void CloseTip();
    void ShowPrice();
    void ShowButton();
    void HideAll();
    Vec2 Mirrored(Vec2 offset) const;

    void OnToolDown();
    void OnToolUp();
    void OnToolDrag(HoverComponent& tool);
    void OnToolDropped(HoverComponent& tool, bool isTaken);
    void HighlightTarget(bool isOver);

    std::vector<Ref<Image>> actionIcons;
    Ref<Image> targetCircle;
    Ref<UpAndScaleHighlightBehaviour> targetCircleScaler;
    Ref<OpacityGroup> targetCircleHighlight;
    Ref<Button> button;
    Ref<SceneObject> arrow;
    Ref<OpacityGroup> tip;
    Ref<Image> currencyIcon;
    Ref<BindLocale> text;
    Ref<Label> priceText;
    Ref<PriceWatch> _priceWatch;
    Ref<DraggableScrollView> dragList;
    Vec2 tipOffset, arrowOffset;  // for a step in the lower left quarter

    Setup _setup;
    bool _state = false;    // the tip is open
    bool _clicked = false;  // the tool is in the player's hand
    bool _isTargetCircleHighlighted = false;
    Ref<Voice> _dragSound;
    Tween _circle;
    Tween _tipMotion;
    Tween _highlight;
    Tween _buttonMotion;
    Inject<SpriteAtlasManager> _atlases;
    Inject<SignalBus> _signals;
    Inject<IGameManager> _game;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(StepActionItem);
};
RECORD(StepActionItem, actionIcons, targetCircle, targetCircleScaler, targetCircleHighlight, button, arrow, tip,
       currencyIcon, text, priceText, _priceWatch, dragList, tipOffset, arrowOffset)

class SkinActionItem : public Component {
public:
    void Init(int step, std::string_view actionIconKey, std::function<void(int)> onAction);
    int StepId() const { return _step; }
    void Show() { button->Object().SetActive(true); }
    void Hide() { button->Object().SetActive(false); }

private:
    Ref<Button> button;
    Ref<Image> icon;
    int _step = 0;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(SkinActionItem);
};
RECORD(SkinActionItem, button, icon)

}  // namespace Ombrel::Tuppet
