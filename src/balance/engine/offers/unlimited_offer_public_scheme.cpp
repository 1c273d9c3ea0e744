/*
 * Completes an unlimited offer with its id and its raw level data, and prints it. The text of the
 * offer nests the text of its payment segment and leaves out title, status, type and steps.
 */
#include "balance/engine/offers/unlimited_offer_public_scheme.h"

namespace Ombrel::Engine {

std::string UnlimitedOfferPublicScheme::SegmentScheme::ToText() const {
    return Format("[segmentType: {0}, MinValue: {1}, MaxValue: {2}]", SegmentType, MinValue, MaxValue);
}

void UnlimitedOfferPublicScheme::Setup(const std::string& id) {
    Id = id;
    ParseRawLevelData("UnlimitedOffersPublicScheme");
}

std::string UnlimitedOfferPublicScheme::ToText() const {
    return Format("[Id: {0}, Level: {1}, Segment: {2}, Trigger: {3}, Start: {4}, Duration: {5}, Periodicity: {6}]", Id,
                  Level, PaymentSegment.ToText(), TriggerKey(), StartDate.ToText(), Duration, Periodicity);
}

}  // namespace Ombrel::Engine
