#pragma once

#include "kit/canvas/label.h"
#include "ui/components/engine/player_state_view.h"

namespace Ombrel::Engine {

class IStockModel;

/// How many of one item the player holds.
class StockComponent : public PlayerStateView {
private:
    void Draw() override;

    std::string _itemId;
    Ref<Label> _countText;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(StockComponent);
};
RECORD(StockComponent, _itemId, _countText)

}  // namespace Ombrel::Engine
