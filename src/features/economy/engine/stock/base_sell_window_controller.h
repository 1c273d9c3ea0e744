#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class IBaseItemProvider;
class IStockModel;
class SpriteAtlasManager;

struct SellWindowParams : BaseWindowParams {
    SellWindowParams();

    /// An item of the balance.
    std::string MaterialId;
    /// What the window points at, on the screen.
    Vec2 WindowPosition;
};
RECORD_DERIVED(SellWindowParams, BaseWindowParams, MaterialId, WindowPosition)

/// Lets the player choose how much of one item to sell. The amount starts at half of the stock, and runs on while plus
/// or minus is held. The game's subclass places the window and makes the sale.
class BaseSellWindowController : public TypedWindowController<SellWindowParams> {
public:
    static constexpr auto WindowName = "SellWindow";

    void Initialize() override;

protected:
    void BeforeOpenHook() override;
    void BeforeCloseHook() override { _tweenCounter.Kill(); }

    virtual void RePosition() = 0;
    virtual void UpdateOrderCountTxt(int count) = 0;
    virtual void OnSellBttnClick() = 0;

    int Amount() const { return _currOrderCount; }
    /// Of the whole amount.
    ItemPair Price();

    Ref<Button> _sellBttn;
    Inject<IStockModel> _stock;

private:
    void CountWhileHeld(Button& button, std::function<int()> target);
    void ChangeCount(int target);
    void ChangeOrder(int wished);

    Ref<Label> _titleTxt;
    Ref<Label> _costMaterialCountTxt;
    Ref<Image> _materialIcon;
    Ref<Image> _costMaterialIcon;
    Ref<Button> _plusBttn;
    Ref<Button> _minusBttn;

    int _maxOrderCount = 0;
    int _currOrderCount = 0;
    Tween _tweenCounter;
    Inject<IBaseItemProvider> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(BaseSellWindowController);
};
RECORD_DERIVED(BaseSellWindowController, BaseWindowController, _titleTxt, _costMaterialCountTxt, _materialIcon,
               _costMaterialIcon, _plusBttn, _minusBttn, _sellBttn)

}  // namespace Ombrel::Engine
