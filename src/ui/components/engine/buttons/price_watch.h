#pragma once

#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class IStockModel;

/// Keeps the look of a button on for as long as the player can pay the price that the button shows. A price in the dear
/// currency always has the same look, because there the button leads to the bank; what is free never has it. A button
/// for such prices alone has no other look to keep. `BaseViewContentButton::ShowPrice` tells it which price.
class PriceWatch : public Component {
public:
    /// Without an item, the button has no price, and the look is on.
    void Watch(std::string itemId, int amount);

private:
    void OnEnable() override;
    void Show();
    void FollowStock();
    Task<> TurnOffSoon();
    bool IsDear() const;
    bool IsPayable() const;

    Ref<ToggleableComponent> _look;
    std::string _dearItem;
    /// Switched on after `_look`, for a price in `_dearItem`. Without a `_look`, switched off for what is free.
    std::vector<Chosen<ISetState<bool>>> _dearLook;

    std::string _itemId;
    int _amount = 0;
    Inject<IStockModel> _stock;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(PriceWatch);
};
RECORD(PriceWatch, _look, _dearItem, _dearLook)

}  // namespace Ombrel::Engine
