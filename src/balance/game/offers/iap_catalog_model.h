#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// What one product is called in each store. Where the balance gives no name of its own, it is the token.
struct IAPCatalogItem {
    void AfterReading() {
        for (std::string* storeId : {&AppleAppStore, &GooglePlay, &AmazonApps, &MacAppAtore, &UDP})
            if (storeId->empty()) *storeId = Token;
    }

    std::string Token;
    int Type = 0;
    std::string AppleAppStore;
    std::string GooglePlay;
    std::string AmazonApps;
    std::string MacAppAtore;
    std::string UDP;
};
RECORD(IAPCatalogItem, (Token, "token"), (Type, "type"), (AppleAppStore, "appleappstore"), (GooglePlay, "googleplay"),
       (AmazonApps, "amazonapps"), (MacAppAtore, "macappstore"), (UDP, "udp"))

using IAPCatalogScheme = OrderedMap<std::string, IAPCatalogItem>;
extern const Section<IAPCatalogScheme> IAPCatalogSection;

class IAPCatalogModel : public BasePublicModel<IAPCatalogScheme> {
public:
    IAPCatalogModel() : BasePublicModel(IAPCatalogSection) {}

    std::vector<IAPCatalogItem> GetItems() const { return Content().Values(); }
};

}  // namespace Ombrel::Tuppet
