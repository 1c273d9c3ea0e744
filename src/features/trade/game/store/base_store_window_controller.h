#pragma once

#include "buildings/game/store/commerce_unit_behaviour.h"
#include "features/economy/game/rewards/collecting.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/items/timer_view.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Engine {
class IActiveBoosters;
class IStockModel;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The deals of the store, its clock and its merchant, for the two windows that show its offers.
class BaseStoreWindowController : public TypedWindowController<ShoppingCenterWindowParams> {
protected:
    /// The window's name, under which it books costs and gains.
    explicit BaseStoreWindowController(std::string tag) : _tag(std::move(tag)) {}

    /// The store is known, and the window is about to open.
    virtual void ShowStore() = 0;
    /// After the offer was bought or won, and after all were drawn anew.
    virtual void OnOfferSold(int index) = 0;
    virtual void OnOffersRenewed() = 0;

    /// False once the town has been left.
    bool HasStore() { return static_cast<bool>(CustomParams().Owner); }
    CommerceUnitBehaviour& Store() { return *CustomParams().Owner; }
    int OffersCount() { return static_cast<int>(Store().Offers().size()); }
    const CommerceOfferScheme& OfferAt(int index) { return *Store().Offers().at(index); }
    bool IsOnSale(int index) { return HasStore() && Store().IsOnSale(index); }

    /// The goods fly from `icon`; that there is no room for them is said at `hint`. Both are points of the screen.
    void BuyOffer(int index, const ItemPair& price, Vec2 icon, Vec2 hint);
    void ShowAds(int index, Vec2 icon);
    /// Says whether the player could pay.
    bool BuySlot();

    CollectableHelper _warehouse;
    OfferPrices _prices;
    Inject<IStockModel> _stock;

private:
    Task<> BeforeOpenHookAsync() final;
    void BeforeOpenHook() final;
    void AfterCloseHook() final;
    void OnTimerTickHandler(int secondsLeft);
    void ShowUpdatePrice();
    void BuyNewOffers();
    void Renewed();
    void Sold(int index);
    bool CanPay(const ItemPair& price);
    void React(std::string emotion);
    Task<> CalmDownAsync();

    Ref<TimerView> _timerView;
    Ref<BaseViewContentButton> _updateButton;
    Ref<SceneObject> _characterContainer;
    std::string _characterName = "merchant";
    std::string _boosterKey = "merchantTimeBooster";

    std::string _tag;
    std::optional<PersonageLoaderController> _character;
    TaskScope _mood;
    Inject<ITill> _till;
    Inject<IActiveBoosters> _boosters;
    Inject<TimeConvertUtil> _times;
    Inject<CharactersTemplatePool> _characters;

    RECORD_FRIEND(BaseStoreWindowController);
};
RECORD_DERIVED(BaseStoreWindowController, BaseWindowController, _timerView, _updateButton, _characterContainer,
               _characterName, _boosterKey)

}  // namespace Ombrel::Tuppet
