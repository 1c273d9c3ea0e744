// The small shop of an event.
#pragma once

#include "balance/engine/units/base_shop_item.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class IStockModel;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct EventShopWindowParams : BaseWindowParams {
    std::vector<BaseShopItem> ShopItems;
};
RECORD_DERIVED(EventShopWindowParams, BaseWindowParams, ShopItems)

/// Sells units: a tap on one lifts it over the map, and it is paid when it is placed.
class BaseShopWindowController : public TypedWindowController<EventShopWindowParams> {
private:
    void BeforeOpenHook() override;
    void ShowMoney();
    void OnTapOffer(const BaseShopItem& offer, Vec2 picturePosition);

    Ref<BindLocale> _eventTitle;
    Ref<CustomizableScroll> _offers;
    Ref<Label> _softCount, _hardCount;

    Inject<ITill> _till;
    Inject<IStockModel> _goods;

    RECORD_FRIEND(BaseShopWindowController);
};
RECORD_DERIVED(BaseShopWindowController, BaseWindowController, _eventTitle, _offers, _softCount, _hardCount)

class BigbuildingEventShopWindowController : public BaseShopWindowController {};
RECORD_DERIVED(BigbuildingEventShopWindowController, BaseShopWindowController)

}  // namespace Ombrel::Tuppet
