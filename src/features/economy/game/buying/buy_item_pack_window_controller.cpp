#include "features/economy/game/buying/buy_item_pack_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/i_base_item_provider.h"
#include "balance/game/offers/item_pack_public_model.h"
#include "core/engine/signals/reward_signal.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(BuyItemPackWindowElement)
COMPONENT(BuyItemPackWindowController)

void BuyItemPackWindowElement::Initialize(std::string id, int count, int price) {
    _id = std::move(id);
    _count = count;
    _icon->SetSprite(_atlases->GetSprite(_id, "items"));
    _countText->SetText(Format("X{0}", count));
    _buyButton->ShowPrice(Bought::Shown(_id), {CurrencyName::Hard, price}, [this, price] { Buy(price); });
}

void BuyItemPackWindowElement::SetSizeStep(int step) {
    for (int index = 0; const Ref<Image>& icon : _furtherIcons) {
        icon->SetSprite(_icon->GetSprite());
        icon->Object().SetActive(index++ < 2 * step);
    }
}

void BuyItemPackWindowElement::Buy(int price) {
    if (!_till->Take({{CurrencyName::Hard, price}}, BuyItemPackWindowParams::WindowName)) return;
    _signals->Fire(
        RewardSignal(_id, _count, BuyItemPackWindowParams::WindowName).AddPosition(_icon->Object().WorldPosition()));
}

Task<> BuyItemPackWindowController::BeforeOpenHookAsync() {
    const ItemPackPublicScheme* offer = _packs->Content().Find(CustomParams().ItemId);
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
    for (int step = 0; const auto& [count, price] : offer.Items) {
        auto& pack = *_templates->Instantiate(element, *content)->Get<BuyItemPackWindowElement>();
        pack.Initialize(id, count, price);
        pack.SetSizeStep(step++);
    }
}

}  // namespace Ombrel::Tuppet
