// The customers in the market's window: a strip of portraits, and the chosen one in person.
#pragma once

#include "buildings/game/market/market_schemes.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class IStockModel;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CharactersPublicModel;
class CharactersTemplatePool;
class DialogCharacter;

/// One portrait of the strip. The chosen one is wider, and rises and swells.
class CustomerItemBehaviour : public Component {
public:
    using Slot = std::shared_ptr<OpenedMarketOrder>;

    void Initialize(SpriteRef portrait, Slot order, std::function<void(CustomerItemBehaviour&)> onClick,
                    std::string phrase);
    void SetOrderReady(bool isReady, bool isSkipped);
    void Select(bool isImmediate);
    void Deselect(bool isImmediate);
    void OnButtonClick() { _onClickHandler(*this); }

    const Slot& Order() const { return _order; }
    /// The market has given its slot another order since it was set up.
    bool IsOutdated() const { return _shownOrderId != _order->Id; }
    /// The key of a text.
    const std::string& Phrase() const { return _phrase; }
    bool Ready() const { return _isReady; }

private:
    void Reshape(float width, float height, Tween scaling, bool isImmediate);

    Ref<SceneObject> _viewTransform;
    Ref<Image> _portrait, _backImage;
    /// These tell the state without its colour.
    Ref<SceneObject> _readyMark, _adsMark;
    SpriteRef _readyOrderSprite, _notReadyOrderSprite, _adsOrderSprite, _skippedOrderSprite;
    float _deselectedItemWidth = 97, _selectedItemWidth = 117, _sizeTweenTime = 0.5f;
    float _selectedViewUpOffset = 10, _upTweenTime = 0.5f;
    float _stage1Scale = 1.5f, _scaleStage1TweenTime = 0.5f;
    float _selectedViewScale = 1.5f, _scaleStage2TweenTime = 0.5f;
    Ease _scaleStage1Ease = Ease::OutBack, _scaleStag2Ease = Ease::OutElastic;

    Slot _order;
    int _shownOrderId = 0;
    std::string _phrase;
    bool _isReady = false;
    bool _selected = false;
    std::function<void(CustomerItemBehaviour&)> _onClickHandler;
    Tween _reshaping;

    RECORD_FRIEND(CustomerItemBehaviour);
};
RECORD(CustomerItemBehaviour, _viewTransform, _portrait, _backImage, _readyMark, _adsMark, _readyOrderSprite,
       _notReadyOrderSprite, _adsOrderSprite, _skippedOrderSprite, _deselectedItemWidth, _selectedItemWidth,
       _sizeTweenTime, _selectedViewUpOffset, _upTweenTime, _stage1Scale, _scaleStage1TweenTime, _selectedViewScale,
       _scaleStage2TweenTime, _scaleStage1Ease, _scaleStag2Ease)

class CustomersListController : public Component {
public:
    using Slot = CustomerItemBehaviour::Slot;

    /// `onTap` is called before the tapped customer is chosen.
    void Initialize(std::function<void()> onTap, std::function<void()> onCustomerChange) {
        _onTap = std::move(onTap);
        _onCurrentCustomerChange = std::move(onCustomerChange);
    }

    /// Nobody is chosen afterwards. The one with the advert stands last.
    void SetupCustomers(const SharedList<OpenedMarketOrder>& orders);
    /// The first who lacks nothing, or else the very first; without motion.
    void SelectFirstCustomer();
    void TrySelectNextCustomerWithReadyOrder();
    void OnCustomerClick(CustomerItemBehaviour& item) {
        _onTap();
        Choose(item, false);
    }

    /// The chosen one's slot has changed.
    void ReinitializeCurrentCustomer();
    void RefreshReadyStatus();

    /// Null while nobody is chosen.
    CustomerItemBehaviour* CurrentCustomer() const { return _currentCustomer.Get(); }
    Slot CurrentOrder() const { return _currentCustomer ? _currentCustomer->Order() : nullptr; }

    /// The bubble and the figure shrink away, until the next choice.
    Task<> HideCharacter();
    void OnClose();

private:
    void OnLateUpdate() override;
    void SetupItem(CustomerItemBehaviour& item, const Slot& order);
    std::string DrawPhrase(const std::string& character) const;
    CustomerItemBehaviour* FirstReadyCustomer() const;
    void Choose(CustomerItemBehaviour& item, bool isImmediate);
    void ShowCurrentCustomer();

    Tween MessageBubbleOut();
    Task<> Say(std::string phrase);
    Task<> ShrinkCharacter();
    Task<> RefreshCharacter();
    void ShowMood();
    void ReleaseCharacter();

    Ref<SceneObject> _characterParent, _customerItemsParent;
    /// Switched off; each portrait is a copy of it.
    Ref<CustomerItemBehaviour> _cusomerItemPrefab;
    Ref<SceneObject> _arrowTransform, _messageBubble;
    Ref<BindLocale> _messageText;

    std::function<void()> _onTap, _onCurrentCustomerChange;
    std::vector<Ref<CustomerItemBehaviour>> _customerItems;
    Ref<CustomerItemBehaviour> _currentCustomer;
    Ref<DialogCharacter> _currentCharacter;
    Tween _characterTween, _bubbleTween;
    /// Of the latest choice alone, so that no earlier one can bring its figure or its words.
    TaskScope _appearance;
    Inject<CharactersTemplatePool> _charactersPool;
    Inject<CharactersPublicModel> _characters;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IStockModel> _stock;
    Inject<Random> _random;

    RECORD_FRIEND(CustomersListController);
};
RECORD(CustomersListController, _characterParent, _customerItemsParent, _cusomerItemPrefab, _arrowTransform,
       _messageBubble, _messageText)

}  // namespace Ombrel::Tuppet
