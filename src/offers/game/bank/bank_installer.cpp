/*
 * Registers the bank's classes with the container, some under the interfaces through which other
 * code reaches them.
 */
#include "offers/game/bank/bank_installer.h"

#include "kit/base/wiring/container.h"
#include "offers/game/bank/bank_ads.h"
#include "offers/game/bank/bank_offers_manager.h"
#include "offers/game/bank/bank_purchasing_worker.h"
#include "offers/game/bank/money_box_manager.h"
#include "offers/game/bank/payments_manager.h"
#include "offers/game/bank/purchase_alert_manager.h"

namespace Ombrel::Tuppet {

void InstallBank(Container& container) {
    container.Bind<PaymentsManager>().As<IPaymentsManager, IPurchaseBooking>();
    container.Bind<BankOffersManager>();
    container.Bind<BankAds>();
    container.Bind<PurchaseAlertManager>();
    container.Bind<BankPurchasingWorker>();
    // PaymentsManager is bound as IPurchaseBooking too, so that interface does not stand for a
    // single object.
    container.Bind<MoneyBoxManager>().As<IPurchaseBooking>();
}

}  // namespace Ombrel::Tuppet
