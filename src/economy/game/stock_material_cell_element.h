#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class ItemsPublicModel;

/// One item in the warehouse window. A tap offers to sell it, if it can be sold.
class StockMaterialCellElement : public Component {
public:
    void ProvideData(const ItemPair& entry);
    void OnClick();

private:
    Ref<Image> _image;
    Ref<Label> _countTxt;
    std::string _materialId;
    Inject<SignalBus> _signals;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ItemsPublicModel> _items;

    RECORD_FRIEND(StockMaterialCellElement);
};
RECORD(StockMaterialCellElement, _image, _countTxt)

}  // namespace Ombrel::Tuppet
