/*
 * Builds one view for each pack on offer and sends a tap on its price to the stock manager. The
 * window checks the offer, then fills the content from it; each view copies its pack, so a
 * purchase needs nothing more from the window.
 */
#include "features/economy/game/buying/buy_item_pack_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/i_base_item_provider.h"
#include "core/game/currency_name.h"
#include "economy/game/stock/stock_manager.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(BuyItemPackWindowElement)
COMPONENT(BuyItemPackWindowController)

void BuyItemPackWindowElement::Initialize(const std::string& itemId, const ItemPackPublicScheme::Pack& pack) {
    _icon->SetSprite(_atlases->GetSprite(itemId, "items"));
    _countText->SetText(Format("X{0}", pack.Count));
    // Item and pack are captured by value, so the tap buys exactly what the price showed. The
    // icon's position is read only at the tap.
    _buyButton->ShowPrice(Bought::Shown(itemId), {CurrencyName::Hard, pack.Price},
                          [this, itemId, pack] { _shop->BuyPack(itemId, pack, _icon->Object().WorldPosition()); });
}

void BuyItemPackWindowElement::SetSizeStep(int step) {
    // Step 0 shows no further picture and step 2 the first four, as far as the list reaches.
    // Initialize must come first, since the sprite is copied from the main icon.
    for (int index = 0; const Ref<Image>& icon : _furtherIcons) {
        icon->SetSprite(_icon->GetSprite());
        icon->Object().SetActive(index++ < 2 * step);
    }
}

Task<> BuyItemPackWindowController::BeforeOpenHookAsync() {
    const ItemPackPublicScheme* offer = _packs->Content().Find(CustomParams().ItemId);
    // As this is not a coroutine, the exception reaches the caller directly, not through a task.
    if (!offer || offer->Items.empty())
        throw std::logic_error(Format("The item '{0}' is not sold in packs", CustomParams().ItemId));
    return {};
}

void BuyItemPackWindowController::BeforeOpenHook() {
    const std::string& id = CustomParams().ItemId;
    const ItemPackPublicScheme& offer = _packs->Content().At(id);
    title->Localize(offer.Title);
    description->Localize(_items->GetDescription(id));

    content->DestroyChildren();
    // The step is the pack's place in the list, so the growing heap relies on packs listed from
    // small to large.
    for (int step = 0; const auto& pack : offer.Items) {
        auto& view = *_templates->Instantiate(element, *content)->Get<BuyItemPackWindowElement>();
        view.Initialize(id, pack);
        view.SetSizeStep(step++);
    }
}

}  // namespace Ombrel::Tuppet
