/*
 * Draws a box of an order from one state and two flags, and fills the hint that offers ways to
 * load it. SetState stores the state and SetView then picks sprites and switches the parts;
 * SetView can also run alone when only the flags have changed. Taps leave through OnTapped, and
 * the box itself does not change state on them. The hint takes its texts and actions from its
 * params and accepts one answer for each filling.
 */
#include "features/trade/game/depot/depot_box_controller.h"

#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/text_helper.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

using enum OrderState;

COMPONENT(DepotBoxController)
COMPONENT(DeliveryOrderHintComponent)

void DepotBoxController::OnCreate() {
    // The area lies beside the button and reacts to a reward alone, so in the other states a press
    // there does nothing. The opacity group is asked as well, since the area has to respect a
    // group that blocks use.
    const auto takeReward = [this] {
        if (_state == Reward && OpacityGroup::AllowsUseOf(_area->Object())) Tap();
    };
    Keep(_button->Clicked.On([this] { Tap(); }));
    Keep(_area->Pressed.On(takeReward));
    Keep(_area->Entered.On([this, takeReward](const Gesture& gesture) {
        if (_pointers->IsSweep(gesture)) takeReward();
    }));
}

void DepotBoxController::Tap() const {
    if (OnTapped) OnTapped();
}

IUITutorialTarget::Action DepotBoxController::OnClick() {
    // The action may be kept longer than the box lives, so it holds a Ref and tests it before
    // tapping.
    return [self = Ref(this)] {
        if (self) self->Tap();
    };
}

void DepotBoxController::SetState(OrderState state, bool canLoad, bool isBoosted) {
    _state = state;
    SetView(canLoad, isBoosted);
}

const BoxViewSprites& DepotBoxController::SpritesFor(bool canLoad, bool isBoosted) const {
    if (_state == Reward && isBoosted) return _boosterSprites;
    const bool isPlain = _state == Empty || _state == WaitLoad;
    // Empty and WaitLoad share a pair of looks that canLoad picks from: a WaitLoad box with
    // canLoad false gets the Empty sprites. Other states use their own number as the index, so
    // _boxSprites must follow the order of OrderState.
    return _boxSprites.at(std::to_underlying(!isPlain ? _state : canLoad ? WaitLoad : Empty));
}

void DepotBoxController::SetView(bool canLoad, bool isBoosted) {
    const BoxViewSprites& sprites = SpritesFor(canLoad, isBoosted);
    // These two states still need goods, so they show the icon and count and leave the button on.
    // Helped is the one closed state that can be tapped.
    const bool waitsForGoods = _state == WaitLoad || _state == NeedHelp;
    const bool isFromFriend = _state == Helped || _state == LoadedByFriend;
    const bool isClosed = isFromFriend || _state == Loaded;
    const auto show = [](Image& image, const SpriteRef& sprite, bool isShown) {
        image.SetSprite(sprite);
        image.Object().SetActive(isShown);
    };
    show(*_backImage, sprites.Back, !isClosed);
    show(*_frontImage, sprites.Front, !isClosed);
    show(*_closedImage, sprites.Closed, isClosed);
    _checkmarkImage->SetActive(_state == Loaded);
    _button->SetEnabled(waitsForGoods || _state == Helped);

    const BoxCountLook& look = canLoad ? _enoughCount : _notEnoughCount;
    _requiredCount->SetMaterial(look.material);
    _requiredCount->SetColor(look.color);
    _requiredCount->Object().SetActive(waitsForGoods);
    _requiredImage->Object().SetActive(waitsForGoods);
    for (SceneObject* part : {&_rewardImage->Object(), &_rewardCount->Object(), _rewardVFX.Get()})
        part->SetActive(_state == Reward);

    _friendAlert->SetActive(_state == NeedHelp);
    _friendOfferedHelp->SetActive(_state == Helped);
    _friendGroup->SetActive(isFromFriend);
    _friendFrame->SetSprite(_state == Helped ? _frameGreenFrameSprite : _frameBlueFrameSprite);
    // Event points belong to WaitLoad alone. An empty list hides all their views when the box
    // moves to another state.
    if (_state != WaitLoad) EnableEventIcon({});
}

void DepotBoxController::SetOrder(const ItemPair& required) {
    const SpriteRef icon = _atlases->GetSprite(required.first, "items");
    _requiredImage->SetSprite(icon);
    for (const Ref<Image>& piece : _loadingImages) piece->SetSprite(icon);
    _requiredCount->SetText("x" + ConvertToCashForm(required.second));
}

void DepotBoxController::SetReward(const ItemPair& reward) {
    _rewardImage->SetSprite(_atlases->GetSprite(reward.first, "items"));
    _rewardCount->SetText("x" + ConvertToCashForm(reward.second));
}

void DepotBoxController::SetAvatar(std::string_view avatar) { _pictures->SetSpriteToImage(avatar, *_friendAvatar); }

void DepotBoxController::EnableEventIcon(const ItemPairs& points) {
    for (std::size_t i = 0; i < _eventInfoViews.size(); ++i) {
        // The index is checked before points is read, so views beyond the end of the list are just
        // hidden.
        const bool isShown = _state == WaitLoad && i < points.size();
        _eventInfoViews[i]->Object().SetActive(isShown);
        if (isShown)
            _eventInfoViews[i]->EnableEventIcon(_atlases->GetSprite(points[i].first, "items"), points[i].second, true);
    }
}

void DepotBoxController::ShowLoadingAnimation(int count, std::function<void()> onLidClose) {
    SetState(WaitLoad, true);
    // SetState has just enabled the button, as it does for a box that waits for goods. It goes off
    // after that call, so that a second tap cannot come while the goods fall.
    _button->SetEnabled(false);
    // With five images, a count of 3 shows the first three, and a count of 12 shows all five.
    for (int piece = 0; piece < std::ssize(_loadingImages); ++piece)
        _loadingImages[piece]->Object().SetActive(piece < count);
    // The callback is set before the animation starts, so it is there when the lid closes.
    animationController->OnCloseBox = [this, onLidClose] {
        _sound->PlaySound(SFX::UI().Craft.BoxClose);
        onLidClose();
    };
    animationController->Loading(count);
    if (IsRunning()) Routines().Start(PlayFallingSoundsAsync(count));
}

// One lands after the other. A large order has more goods than fall before the lid closes.
Task<> DepotBoxController::PlayFallingSoundsAsync(int count) {
    co_await Delay(0.3);
    // For a count of 3 the sounds come at about 0.3, 0.5 and 0.7 seconds. Leaving WaitLoad ends
    // them early, so they do not go on over a closed box.
    for (; count > 0 && _state == WaitLoad; --count) {
        _sound->PlaySound(SFX::UI().Craft.PutMaterialsIntoBox);
        co_await Delay(0.2);
    }
}

void DeliveryOrderHintComponent::Fill(const PortShipOrrderHintParams& param) {
    // The hint can be filled again, and each filling has to accept a new answer.
    _isAnswered = false;
    _title->SetTextKey(param.TitleKey);
    _materialItem->SetupMaterial(param.Require.first);
    _materialItem->SetupCount(param.Require.second, _stock->TotalCount(param.Require.first), false);
    _goodsWatch->Watch(param.Require.first, param.Require.second);
    // With two slots and one reward, the first slot is filled and the second is hidden.
    for (std::size_t i = 0; i < _rewardItem.size(); ++i) {
        _rewardItem[i]->Object().SetActive(i < param.Reward.size());
        if (i < param.Reward.size()) ProvideDataAction(*_rewardItem[i], param.Reward[i]);
    }

    constexpr auto Ticket = CurrencyName::TicketsID::DELIVERY_TICKET;
    const int tickets = _stock->TotalCount(Ticket);
    _ticketButtonText->SetTextKey("use_ticket", {TextHelper::InsertImage(Ticket), ConvertToCashForm(tickets)});
    Offer(*_loadButton, true, param.OnLoadClick);
    Offer(*_useTicketButton, tickets > 0, param.OnTicketLoadClick);
    // Asking for help has three cases: hidden when friends cannot be asked, usable when there is
    // an action, and otherwise shown as disabled with the reason below it.
    Offer(*_askForHelpButton, param.ShowsAskForHelp, param.OnAskHelpClick);
    _askForHelpDisabledButton->SetEnabled(!param.OnAskHelpClick);
    _whyNotAsk->Object().SetActive(param.ShowsAskForHelp && !param.OnAskHelpClick);
    _whyNotAsk->SetTextKey(param.WhyNotAskKey);
}

void DeliveryOrderHintComponent::Offer(Button& button, bool isShown, std::function<void()> action) {
    button.Object().SetActive(isShown);
    button.SetOnlyListener([this, action] {
        // The buttons share this flag, so the first click on any of them wins and a quick second
        // click cannot load the box and spend a ticket as well.
        if (std::exchange(_isAnswered, true)) return;
        Hide();
        if (action) action();
    });
}

}  // namespace Ombrel::Tuppet
