#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class IStockModel;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ItemsPublicModel;
struct ItemPublicScheme;

struct SellWindowParams : BaseWindowParams {
    SellWindowParams();

    /// An item of the balance.
    std::string MaterialId;
    /// What the window points at, on the screen.
    Vec2 WindowPosition;
};
RECORD_DERIVED(SellWindowParams, BaseWindowParams, MaterialId, WindowPosition)

/// Sells some of one item. The amount starts at half of the stock, and runs on while plus or minus is held.
class SellWindowController : public TypedWindowController<SellWindowParams> {
public:
    static constexpr auto WindowName = "SellWindow";

    void Initialize() override;
    void OnSellBttnClick();

protected:
    void BeforeOpenHook() override;
    void BeforeCloseHook() override { _tweenCounter.Kill(); }

private:
    const ItemPublicScheme& Item();
    ItemPair Price();
    void RePosition();
    void CountWhileHeld(Button& button, std::function<int()> target);
    void ChangeCount(int target);
    void ChangeOrder(int wished);

    Ref<SceneObject> _content;
    Ref<SceneObject> _upCorner;  // each of the two stands where its tip is
    Ref<SceneObject> _downCorner;
    Ref<Label> _titleTxt;
    Ref<Label> _materialCountTxt;
    Ref<Label> _costMaterialCountTxt;
    Ref<Image> _costMaterialIcon;
    Ref<Button> _plusBttn;
    Ref<Button> _minusBttn;

    int _maxOrderCount = 0;
    int _currOrderCount = 0;
    Tween _tweenCounter;
    Inject<IStockModel> _stock;
    Inject<ItemsPublicModel> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(SellWindowController);
};
RECORD_DERIVED(SellWindowController, BaseWindowController, _content, _upCorner, _downCorner, _titleTxt,
               _materialCountTxt, _costMaterialCountTxt, _costMaterialIcon, _plusBttn, _minusBttn)

}  // namespace Ombrel::Tuppet
