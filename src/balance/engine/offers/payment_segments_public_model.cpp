/*
 * Maps a paid amount to its segment, and that segment to the one beneath. Both use a search for
 * the highest upper bound below a limit: an infinite limit finds the top segment, a segment's own
 * lower bound finds its neighbour below.
 */
#include "balance/engine/offers/payment_segments_public_model.h"

namespace Ombrel::Engine {

namespace {

bool Covers(const PaymentSegmentPublicScheme& segment, float value) {
    // Only the players who never paid have a segment that starts at 0.
    if (segment.MinValue == 0) return segment.MaxValue == 0 && value == 0;
    // Both ends count, so an amount on a shared boundary goes to whichever segment is tested
    // first.
    return segment.MinValue <= value && value <= segment.MaxValue;
}

}  // namespace

const PaymentSegmentPublicScheme* PaymentSegmentsPublicModel::GetPaymentSegmentByValue(float value) const {
    const PaymentSegmentPublicScheme* top = HighestBelow(std::numeric_limits<float>::infinity());
    if (!top) throw std::logic_error("The balance has no payment segments");
    if (value >= top->MaxValue) return top;

    for (const auto& [id, segment] : Content())
        if (Covers(segment, value)) return &segment;
    return nullptr;
}

const PaymentSegmentPublicScheme* PaymentSegmentsPublicModel::GetLowerSegment(float value) const {
    const PaymentSegmentPublicScheme* own = GetPaymentSegmentByValue(value);
    if (!own) return nullptr;

    const PaymentSegmentPublicScheme* lower = HighestBelow(own->MinValue);
    // With segments 0 to 0, 1 to 5 and 6 to 20, an amount of 10 gives 1 to 5, while 0 has nothing
    // below it and keeps its own.
    return lower ? lower : own;
}

const PaymentSegmentPublicScheme* PaymentSegmentsPublicModel::HighestBelow(float limit) const {
    const PaymentSegmentPublicScheme* highest = nullptr;
    for (const auto& [id, segment] : Content())
        if (segment.MaxValue < limit && (!highest || segment.MaxValue >= highest->MaxValue)) highest = &segment;
    return highest;
}

}  // namespace Ombrel::Engine
