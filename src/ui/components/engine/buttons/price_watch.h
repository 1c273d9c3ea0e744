#pragma once

#include "ui/components/engine/switches/toggleable_component.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class IStockModel;

/// Keeps the look of a button on for as long as the player can pay the price that the button shows.
/// `BaseViewContentButton::ShowPrice` tells it which.
class PriceWatch : public Component {
public:
    void Watch(std::string itemId, int amount);

private:
    void OnCreate() override;
    void Refresh();

    Ref<ToggleableComponent> _look;

    std::string _itemId;
    int _amount = 0;
    Inject<IStockModel> _stock;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(PriceWatch);
};
RECORD(PriceWatch, _look)

}  // namespace Ombrel::Engine
