#pragma once

#include "balance/game/offers/item_pack_public_model.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/buttons/base_view_content_button.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class IBaseItemProvider;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class StockManager;

/// One pack, with its price in the hard currency.
class BuyItemPackWindowElement : public Component {
public:
    void Initialize(const std::string& itemId, const ItemPackPublicScheme::Pack& pack);

    /// Heaps two more pictures for each step, so that a larger pack looks larger.
    void SetSizeStep(int step);

private:
    Ref<Image> _icon;
    std::vector<Ref<Image>> _furtherIcons;
    Ref<Label> _countText;
    Ref<BaseViewContentButton> _buyButton;

    Inject<SpriteAtlasManager> _atlases;
    Inject<StockManager> _shop;

    RECORD_FRIEND(BuyItemPackWindowElement);
};
RECORD(BuyItemPackWindowElement, _icon, _furtherIcons, _countText, _buyButton)

/// Sells one item in the packs that the balance has for it, and stays open after a purchase. It does not open for an
/// item without packs.
class BuyItemPackWindowController : public BaseBuyItemPackWindowController {
private:
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;

    std::string element;

    Inject<ItemPackPublicModel> _packs;
    Inject<IBaseItemProvider> _items;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BuyItemPackWindowController);
};
RECORD_DERIVED(BuyItemPackWindowController, BaseBuyItemPackWindowController, element)

}  // namespace Ombrel::Tuppet
