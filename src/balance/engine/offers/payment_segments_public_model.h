#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/offers/payment_segment_public_scheme.h"

namespace Ombrel::Engine {

/// Sorts players by their largest single payment. Both look-ups give null for an amount that falls between two
/// segments, and throw `std::logic_error` when there are no segments at all.
class PaymentSegmentsPublicModel : public BasePublicModel<PaymentSegmentsPublicScheme> {
public:
    PaymentSegmentsPublicModel() : BasePublicModel(PaymentSegmentsSection) {}

    /// What lies above all segments falls into the top one.
    const PaymentSegmentPublicScheme* GetPaymentSegmentByValue(float value) const;

    /// The segment just below that of the amount; the lowest segment is its own lower one.
    const PaymentSegmentPublicScheme* GetLowerSegment(float value) const;

private:
    /// Of equally high ones, the last. Null when none ends below the limit.
    const PaymentSegmentPublicScheme* HighestBelow(float limit) const;
};

}  // namespace Ombrel::Engine
