/*
 * Places the player among payers: the date comes from the stored payments, the band check from the
 * segment held in memory.
 */
#include "platform/engine/store/base_payments_manager.h"

#include "balance/engine/offers/payment_segment_public_scheme.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/offers/payments_private_model.h"
#include "state/engine/runtime_model_provider.h"

namespace Ombrel::Engine {

BootDependencies BasePaymentsManager::Dependencies() const { return DependsOn<SyncManager, RuntimeModelProvider>(); }

DateTime BasePaymentsManager::LastPaymentDate() const { return _payments->LastPaymentDate(); }

bool BasePaymentsManager::MatchCurrentPaymentSegment(const PaymentSegmentPublicScheme& band) const {
    // The initial segment of 0 to 0 fits a band of 0 to 5, but not one of 1 to 5.
    return band.MinValue <= _segment.MinValue && band.MaxValue >= _segment.MaxValue;
}

}  // namespace Ombrel::Engine
