// A box of a truck's order, and the hint that opens over it.
#pragma once

#include "core/engine/signals/values/order_state.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/pointer/pointer_area.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/cells/event_info_points_view.h"
#include "ui/components/engine/hints/base_hint_view.h"
#include "ui/components/engine/motion/box_animation_controller.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Kit {
class CanvasPointers;
}

namespace Ombrel::Engine {
class IPictureDeliveryService;
class ISoundAdapter;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct BoxViewSprites {
    SpriteRef Back, Front, Closed;
};
RECORD(BoxViewSprites, Back, Front, Closed)

struct BoxCountLook {
    std::string material;
    Color color;
};
RECORD(BoxCountLook, material, color)

/// Draws one box in the state that it is told, and reports that it was tapped. A finger that slides over a reward taps
/// it too.
class DepotBoxController : public Component, public IUITutorialTarget {
public:
    std::function<void()> OnTapped;

    /// The one that was drawn last.
    OrderState State() const { return _state; }
    void SetState(OrderState state, bool canLoad = false, bool isBoosted = false);
    void SetView(bool canLoad, bool isBoosted);
    /// For a closed box that is not known to be full, until the next state.
    void HideTick() { _checkmarkImage->SetActive(false); }
    void SetOrder(const ItemPair& required);
    void SetReward(const ItemPair& reward);
    /// The key of a picture; empty for the default.
    void SetAvatar(std::string_view avatar);
    /// Only a box that waits for its goods shows them.
    void EnableEventIcon(const ItemPairs& points);
    /// The goods fall in and the lid closes.
    void ShowLoadingAnimation(int count, std::function<void()> onLidClose);

    // On the screen.
    Vec2 RewardPosition() const { return rewardTarget->WorldPosition(); }
    Vec2 PopupPosition() const { return popupTarget->WorldPosition(); }

    Action OnClick() override;
    Action OnSelect() override { return OnClick(); }

private:
    void OnCreate() override;
    void Tap() const;
    const BoxViewSprites& SpritesFor(bool canLoad, bool isBoosted) const;
    Task<> PlayFallingSoundsAsync(int count);

    Ref<BoxAnimationController> animationController;
    Ref<SceneObject> rewardTarget, popupTarget;
    /// Switched off in place of being made unusable, which would grey the box.
    Ref<Button> _button;
    /// Beside the button, which is off while the box holds a reward.
    Ref<PointerArea> _area;
    Ref<Image> _backImage, _frontImage, _closedImage, _requiredImage, _rewardImage, _friendFrame, _friendAvatar;
    std::vector<Ref<Image>> _loadingImages;
    Ref<Label> _requiredCount, _rewardCount;
    BoxCountLook _enoughCount, _notEnoughCount;
    Ref<SceneObject> _checkmarkImage, _rewardVFX, _friendGroup, _friendAlert, _friendOfferedHelp;
    /// In the order of `OrderState`. A box whose goods are lacking looks like an empty one.
    std::vector<BoxViewSprites> _boxSprites;
    BoxViewSprites _boosterSprites;
    SpriteRef _frameGreenFrameSprite, _frameBlueFrameSprite;
    std::vector<Ref<EventInfoPointsView>> _eventInfoViews;

    OrderState _state = OrderState::Empty;
    Inject<CanvasPointers> _pointers;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IPictureDeliveryService> _pictures;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(DepotBoxController);
};
RECORD(DepotBoxController, animationController, rewardTarget, popupTarget, _button, _area, _backImage, _frontImage,
       _closedImage, _requiredImage, _rewardImage, _friendFrame, _friendAvatar, _loadingImages, _requiredCount,
       _rewardCount, _enoughCount, _notEnoughCount, _checkmarkImage, _rewardVFX, _friendGroup, _friendAlert,
       _friendOfferedHelp, _boxSprites, _boosterSprites, _frameGreenFrameSprite, _frameBlueFrameSprite, _eventInfoViews)

struct PortShipOrrderHintParams : IHintParam {
    Vec2 SpawnPosition;
    std::string TitleKey;
    ItemPair Require;
    ItemPairs Reward;
    /// Whether friends can be asked at all. The button is grey while `OnAskHelpClick` is empty.
    bool ShowsAskForHelp = false;
    /// The key of the line that then stands below it.
    std::string WhyNotAskKey;
    std::function<void()> OnLoadClick, OnTicketLoadClick, OnAskHelpClick;
};

/// What a box needs and what filling it gives, with the ways to fill it.
class DeliveryOrderHintComponent : public TypedHintView<PortShipOrrderHintParams> {
public:
    static constexpr auto HintCloudId = "DeliveryOrderHint";

private:
    void Fill(const PortShipOrrderHintParams& param) override;
    void Offer(Button& button, bool isShown, std::function<void()> action);

    Ref<Label> _title, _ticketButtonText;
    Ref<MaterialItemBehaviour> _materialItem;
    std::vector<Ref<MaterialItemBehaviour>> _rewardItem;
    Ref<Button> _loadButton, _askForHelpButton, _useTicketButton;
    Ref<PriceWatch> _goodsWatch;
    Ref<DisabledButtonComponent> _askForHelpDisabledButton;
    Ref<Label> _whyNotAsk;
    bool _isAnswered = false;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(DeliveryOrderHintComponent);
};
RECORD_DERIVED(DeliveryOrderHintComponent, BaseHintView, _title, _ticketButtonText, _materialItem, _rewardItem,
               _loadButton, _askForHelpButton, _useTicketButton, _goodsWatch, _askForHelpDisabledButton, _whyNotAsk)

}  // namespace Ombrel::Tuppet
