/*
 * Defines the section keys under which the models of bank, bonuses, store catalog, item packs,
 * money box and purchases find their tables in the balance document. `constinit` rejects any key
 * that would need run-time initialisation, so static objects elsewhere can refer to these keys
 * whatever the start-up order.
 */
#include "balance/game/offers/bank_purchases_public_model.h"
#include "balance/game/offers/bonus_purchases_public_model.h"
#include "balance/game/offers/iap_catalog_model.h"
#include "balance/game/offers/item_pack_public_model.h"
#include "balance/game/offers/money_box_model.h"
#include "balance/game/offers/purchases_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<BankPurchasesPublicScheme> BankPurchasesSection{"bankpurchases"};
constinit const Section<BonusPurchasesPublicScheme> BonusPurchasesSection{"bonuspurchase", SectionPlace::Config};
constinit const Section<IAPCatalogScheme> IAPCatalogSection{"iapCatalog"};
constinit const Section<ItemPacksPublicScheme> ItemPacksSection{"itempack", SectionPlace::Config};
constinit const Section<MoneyBoxPublicScheme> MoneyBoxSection{"moneybox", SectionPlace::Config};
constinit const Section<PurchasesPublicScheme> PurchasesSection{"bank", SectionPlace::Config};

}  // namespace Ombrel::Tuppet
