/*
 * Rolls the largest payment over into the last period, or clears the payment figures.
 */
#include "state/engine/offers/payments_private_model.h"

namespace Ombrel::Engine {

void PaymentsPrivateModel::UpdatePaymentsPeriodData(DateTime newDate) {
    Data().MaxPaymentInLastPeriod = std::exchange(Data().CurrentMaxPayment, 0);
    Data().PaymentMonitoringPeriodStartdate = newDate;

    SetKeyDirty(&Scheme::MaxPaymentInLastPeriod);
    SetKeyDirty(&Scheme::CurrentMaxPayment);
    SetKeyDirty(&Scheme::PaymentMonitoringPeriodStartdate);
}

void PaymentsPrivateModel::ForgetPayments() {
    // Zeroed first, because the next call would otherwise carry the old maximum over into
    // `MaxPaymentInLastPeriod`.
    UpdateCurrentMaxPayment(0);
    UpdatePaymentsPeriodData(DateTime());
    UpdateLastPaymentDate(DateTime());
}

}  // namespace Ombrel::Engine
