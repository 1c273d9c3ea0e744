// The pieces of the windows of a big building.
#pragma once

#include "balance/engine/units/base_shop_item.h"
#include "core/engine/time/countdown.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "state/engine/orders/citizen_order_private_item.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/scrolling/item.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Engine {
class IFormulasProvider;
class IStockModel;
class ITill;
class SpriteAtlasManager;
class TimeConvertUtil;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IFindUnitService;
class ShopUnitService;

/// One special order. After a skip it waits, with a price to go on at once.
class BigBuildingEventWindowCard : public Component {
public:
    using Slot = std::shared_ptr<CitizenOrderPrivateItem>;

    struct Params {
        Slot Order;
        std::function<void(const Slot&, Vec2 rewardPosition)> OnGiveClick;
        std::function<void(const Slot&)> OnSkipClick;
        std::function<void(const Slot&)> OnSpeedUpClick;
        /// Once the event is over, nothing is sold for it.
        std::function<bool()> IsRunning;
        /// The player leaves to make what is missing.
        std::function<void()> OnSearch;
    };

    void Setup(Params params);
    /// Of the order that it shows; 0 when there is none.
    int Id() const { return _params.Order ? _params.Order->Id : 0; }
    void Release() { _timer.Stop(); }

private:
    void OnCreate() override;
    void RefreshView();
    void ShowWhetherItIsReady();
    void OnTimerTick(int secondsLeft);
    void OnGiveClick();
    void OnSearchButtonClick(const std::string& itemId);

    Ref<SceneObject> _normalView, _holdVew;
    /// As many show as the order has goods.
    std::vector<Ref<MaterialItemBehaviour>> _required;
    Ref<Image> _rewardIcon;
    Ref<Label> _rewardCount;
    Ref<Button> _giveButton, _skipButton;
    Ref<BaseViewContentButton> _speedUpButton;
    Ref<Label> _countdown;

    Params _params;
    Countdown _timer;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<IFormulasProvider> _formulas;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IFindUnitService> _findUnit;

    RECORD_FRIEND(BigBuildingEventWindowCard);
};
RECORD(BigBuildingEventWindowCard, _normalView, _holdVew, _required, _rewardIcon, _rewardCount, _giveButton,
       _skipButton, _speedUpButton, _countdown)

/// The chest of one stage: red until it is earned.
class ChestProgressItem : public Component {
public:
    static constexpr int AnyType = -1;

    /// `type` chooses one of the view's looks.
    void Setup(int index, bool isGreen, std::function<void(int)> onPress, int type = AnyType);
    void SetIsGreen(bool isGreen);

private:
    void OnCreate() override {
        _button->SetOnlyListener([this] {
            if (_onPress) _onPress(_index);
        });
    }

    Ref<SceneObject> _greenObj, _redObj;
    Ref<Button> _button;
    /// By type; all but the chosen one are switched off.
    std::vector<Ref<SceneObject>> _gameObjectChangeActive;
    int _index = 0;
    std::function<void(int)> _onPress;

    RECORD_FRIEND(ChestProgressItem);
};
RECORD(ChestProgressItem, _greenObj, _redObj, _button, _gameObjectChangeActive)

/// One offer of an event's shop.
class EventShopCard : public Item {
public:
    struct Params {
        BaseShopItem Offer;
        std::function<void(const BaseShopItem&, Vec2 picturePosition)> OnClick;
        bool IsPurchased = false;
        bool IsLocked = false;
    };

    void UpdateComponents() override;

private:
    void OnCreate() override;
    void SetLook(bool isNormal, bool isPurchased);
    void OnTap();

    Ref<OpacityGroup> _hiddableContent;
    Ref<Button> _hitArea;
    Ref<BindLocale> _titleLocale;
    Ref<Image> _productIcon, _currencyIcon;
    Ref<Label> _currencyField;
    Ref<SceneObject> _currencyDisplay, _checkIcon, _lockIcon;
    Ref<PriceWatch> _priceWatch;

    Inject<SpriteAtlasManager> _atlases;
    Inject<ShopUnitService> _shop;

    RECORD_FRIEND(EventShopCard);
};
RECORD(EventShopCard, _hiddableContent, _hitArea, _titleLocale, _productIcon, _currencyIcon, _currencyField,
       _currencyDisplay, _checkIcon, _lockIcon, _priceWatch)

}  // namespace Ombrel::Tuppet
