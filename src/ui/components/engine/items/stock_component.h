#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class BootInvoker;
class ISoundAdapter;
class IStockModel;
struct StockChangedSignal;

/// How many of one item the player holds; a gain counts up. Until the game has started, and in a preview, it shows
/// what its template says.
class StockComponent : public Component {
private:
    void OnEnable() override;
    void OnDisable() override { _tweener.Kill(); }

    void FollowStock();
    void OnStockChanged(const StockChangedSignal& signal);
    void CountTo(int count);
    void Write(int count);

    std::string _itemId;
    std::string _ending;  // after the number
    Ref<Label> _countText;
    bool _showX = false;  // "X" before the number

    int _count = 0;
    int _goal = 0;
    Tween _tweener;
    Inject<SignalBus> _signals;
    Inject<BootInvoker> _boot;
    Inject<IStockModel> _stock;
    Inject<ISoundAdapter> _soundAdapter;

    RECORD_FRIEND(StockComponent);
};
RECORD(StockComponent, _itemId, _ending, _countText, _showX)

}  // namespace Ombrel::Engine
