// The window that lies over the route map, with its row of carts.
#pragma once

#include "buildings/game/trading_post/trading_post_windows.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/item_descriptions.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/locations/location_units_ui_labels_controller.h"

namespace Ombrel::Tuppet {

struct TradingPostOrder;

/// The button of one cart, or the one that buys the next.
class CartItemBehaviour : public Component, public IUITutorialTarget {
public:
    struct PlatformSet {
        SpriteRef ActivePlatform;
        SpriteRef InactivePlatform;
    };

    void SetButtonView(const TradingPostOrder& order, std::function<void()> onClick);
    void SetButtonToBuy(std::function<void()> onClick);
    void SetSelected(bool isSelected);

    Action OnClick() override { return ClickOn(button); }

private:
    void SetPlatform(const PlatformSet& platform);
    void SetForSale(bool isForSale);

    Ref<Button> button;
    Ref<Image> _cartCentralImage, activePlatform, deActivePlatform, _rewardImage;
    Ref<SceneObject> _plusImage, _timerImage;
    /// For a cart at home, and for one on the road.
    PlatformSet _greenPlatform, _bluePlatform;
    Color _transparentColor{1, 1, 1, 0.35f};

    ItemDescriptions _descriptions;

    RECORD_FRIEND(CartItemBehaviour);
};
RECORD(CartItemBehaviour::PlatformSet, ActivePlatform, InactivePlatform)
RECORD(CartItemBehaviour, button, _cartCentralImage, activePlatform, deActivePlatform, _rewardImage, _plusImage,
       _timerImage, _greenPlatform, _bluePlatform, _transparentColor)

/// Slides the row of carts off the screen and back.
class CartViewController : public Component {
public:
    void EnableButton(bool isEnabled) { _cartsButton->SetInteractable(isEnabled); }

private:
    void OnCreate() override;
    void OnDisable() override { _panelOpening.Complete(); }
    void SetAway(bool isAway);
    void ShowArrow();

    Ref<Button> _cartsButton;
    Ref<CanvasRect> _cartsPanel;
    /// The arrows while the row is away, and while it is there.
    Ref<SceneObject> _imageOriginal, _imageFlipped;
    float _animationSpeed = 0.4f;

    float _initialX = 0;
    bool _isAway = false;
    Tween _panelOpening;

    RECORD_FRIEND(CartViewController);
};
RECORD(CartViewController, _cartsButton, _cartsPanel, _imageOriginal, _imageFlipped, _animationSpeed)

/// A button for each bought cart, and after them one to buy the next.
class CartButtonController : public Component {
public:
    /// It follows the behaviour until `BeforeClose`.
    void SetupCarts(TradingPostUnitBehaviour& behaviour);
    void BeforeClose() { _subscriptions.Clear(); }
    void CallSelectView(int index);

private:
    void ShowCarts();

    Ref<SceneObject> _customerItemsParent;
    /// Switched off; each button is a copy of it.
    Ref<CartItemBehaviour> _customerItemPrefab;
    Ref<CartViewController> _cartViewController;

    Ref<TradingPostUnitBehaviour> _unitBehaviour;
    std::vector<Ref<CartItemBehaviour>> _customerItems;
    Subscriptions _subscriptions;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(CartButtonController);
};
RECORD(CartButtonController, _customerItemsParent, _customerItemPrefab, _cartViewController)

/// It is open for as long as the route map is shown: however it closes, the player is taken back to the town.
class TradingPostWindowController : public TypedWindowController<TradingPostWindowParams> {
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;
    void UpdateLabelsLayout();

    Ref<CartButtonController> _cartButtonController;
    Ref<LocationUnitsUILabelsController> _locationUnitsUILabelsController;
    std::string _sfxMusicKey = "forest_ambient";

    Ref<Voice> _audioSource;

    RECORD_FRIEND(TradingPostWindowController);
};
RECORD_DERIVED(TradingPostWindowController, BaseWindowController, _cartButtonController,
               _locationUnitsUILabelsController, _sfxMusicKey)

}  // namespace Ombrel::Tuppet
