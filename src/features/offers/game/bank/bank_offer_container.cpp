/*
 * Fills one area of a bank window with product cards for a page. Each rebuild destroys the area's
 * own cards, picks the products, and then makes a card for each from the template its scheme
 * names. Whatever else is parented to the area takes up places within the limit.
 */
#include "features/offers/game/bank/bank_offer_container.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "features/offers/game/bank/bank_offer_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "offers/game/bank/bank_offers_manager.h"

namespace Ombrel::Tuppet {

COMPONENT(BankOfferContainer)

void BankOfferContainer::InitAndCreateContent(PageContentType page) {
    Dispose();
    for (const IPurchaseProduct* product : PreparationContent(page)) {
        const BankPurchasePublicScheme& entry = *_bankOffers->GetBankPurchasesById(product->ProductID());
        SceneObject* object = _templates->Instantiate("UiElements/BankWindow/" + entry.RawType, Object());
        auto* card = object ? object->Get<BaseBankOfferView>() : nullptr;
        // An offer without a usable template is dropped after the cut to the limit, so the area
        // then shows one card fewer.
        if (!card) {
            Log::Error("Offer panel don't has BaseBankOfferPanelView class. Fix me!");
            if (object) object->Destroy();
            continue;
        }
        object->SetName(product->ProductID());
        card->InitializeOffer(*product, entry, page);
        _offerList.emplace_back(*card);
    }
}

void BankOfferContainer::Dispose() {
    for (const Ref<BaseBankOfferView>& card : std::exchange(_offerList, {}))
        if (card) card->Object().Destroy();
}

std::vector<const IPurchaseProduct*> BankOfferContainer::PreparationContent(PageContentType page) const {
    std::vector<const IPurchaseProduct*> products = _bankOffers->GetAvailableOffers(EnumText(page));
    std::erase_if(products, [&](const IPurchaseProduct* product) {
        return std::ranges::count(_typeContent, _bankOffers->GetBankPurchasesById(product->ProductID())->RawType) == 0;
    });
    std::ranges::stable_sort(products, {}, &IPurchaseProduct::Order);

    // Subtracted as `int` so that the result can fall below zero and be clamped: a limit of 4 with
    // 5 children leaves room for 0 cards.
    const int room = std::max(_maxContentCount - static_cast<int>(Object().Children().size()), 0);
    if (std::ssize(products) > room) products.resize(room);
    return products;
}

}  // namespace Ombrel::Tuppet
