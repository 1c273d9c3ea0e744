#pragma once

#include "core/engine/time/saved_moment.h"
#include "kit/base/date_time.h"
#include "state/engine/base_runtime_model.h"

namespace Ombrel::Engine {

struct PaymentsPrivateScheme {
    DateTime PaymentMonitoringPeriodStartdate;
    DateTime LastPaymentDate;
    float MaxPaymentInLastPeriod = 0;
    float CurrentMaxPayment = 0;
    int MoneyBoxPoint = 0;
    SavedMoment MoneyBoxStartTime;
    bool MoneyBoxOpened = false;
};
RECORD(PaymentsPrivateScheme, PaymentMonitoringPeriodStartdate, LastPaymentDate, MaxPaymentInLastPeriod,
       CurrentMaxPayment, MoneyBoxPoint, MoneyBoxStartTime, MoneyBoxOpened)

/// The figures by which players are sorted into payment segments, and the money box. It stores what it is given.
class PaymentsPrivateModel : public BaseRuntimeModel<PaymentsPrivateScheme> {
public:
    std::string_view DataName() const override { return "payments"; }

    DateTime PaymentMonitoringPeriodStartdate() const { return Data().PaymentMonitoringPeriodStartdate; }
    /// Ends the monitoring period and starts one without payments.
    void UpdatePaymentsPeriodData(DateTime newDate);

    /// The largest single payment of this period, in money.
    float CurrentMaxPayment() const { return Data().CurrentMaxPayment; }
    void UpdateCurrentMaxPayment(float value) { Set(&Scheme::CurrentMaxPayment, value); }

    /// The same of the period before.
    float MaxPaymentInLastPeriod() const { return Data().MaxPaymentInLastPeriod; }
    /// As if the player had never paid. The money box stays as it is.
    void ForgetPayments();

    /// When the player last paid real money.
    DateTime LastPaymentDate() const { return Data().LastPaymentDate; }
    void UpdateLastPaymentDate(DateTime date) { Set(&Scheme::LastPaymentDate, date); }
    bool HasEverPaid() const { return LastPaymentDate() != DateTime(); }

    int MoneyBoxPoint() const { return Data().MoneyBoxPoint; }
    void SetMoneyBoxPoint(int points) { Set(&Scheme::MoneyBoxPoint, points); }

    /// Unix seconds at which the box's present period began.
    SavedMoment MoneyBoxStartTime() const { return Data().MoneyBoxStartTime; }
    void SetMoneyBoxStartTime(int time) { Set(&Scheme::MoneyBoxStartTime, time); }

    bool MoneyBoxOpened() const { return Data().MoneyBoxOpened; }
    void SetMoneyBoxOpened(bool isOpened) { Set(&Scheme::MoneyBoxOpened, isOpened); }
};

}  // namespace Ombrel::Engine
