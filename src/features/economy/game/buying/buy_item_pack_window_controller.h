#pragma once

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

class ItemPackPublicModel;

/// One pack, with its price in the hard currency.
class BuyItemPackWindowElement : public Component {
public:
    void Initialize(std::string id, int count, int price);

    /// Heaps two more pictures for each step, so that a larger pack looks larger.
    void SetSizeStep(int step);

private:
    void Buy(int price);

    Ref<Image> _icon;
    std::vector<Ref<Image>> _furtherIcons;
    Ref<Label> _countText;
    Ref<BaseViewContentButton> _buyButton;

    std::string _id;
    int _count = 0;
    Inject<SpriteAtlasManager> _atlases;
    Inject<SignalBus> _signals;
    Inject<ITill> _till;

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
