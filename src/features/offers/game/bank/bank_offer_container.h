#pragma once

#include "economy/engine/buying/bank_window_params.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class IPurchaseProduct;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BankOffersManager;
class BaseBankOfferView;

/// An area of the bank's windows that is filled with cards of certain looks. All its children count for the limit.
class BankOfferContainer : public Component {
public:
    void InitAndCreateContent(PageContentType page);
    void Dispose();

    const std::vector<Ref<BaseBankOfferView>>& OfferList() const { return _offerList; }

private:
    std::vector<const IPurchaseProduct*> PreparationContent(PageContentType page) const;

    std::vector<std::string> _typeContent;
    int _maxContentCount = 0;

    std::vector<Ref<BaseBankOfferView>> _offerList;
    Inject<BankOffersManager> _bankOffers;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BankOfferContainer);
};
RECORD(BankOfferContainer, _typeContent, _maxContentCount)

}  // namespace Ombrel::Tuppet
