/*
 * Gives an action its id and prepares its level data, and writes the action as one line of text.
 */
#include "balance/engine/offers/action_public_scheme.h"

namespace Ombrel::Engine {

std::string ActionPublicScheme::SegmentScheme::ToText() const {
    return Format("[Id: {0}, MinValue: {1}, MaxValue: {2}]", Id, MinValue, MaxValue);
}

// The id is stored before the parsing starts, so it is already in place while `ParseRawLevelData`
// runs.
void ActionPublicScheme::Setup(const std::string& id) {
    Id = id;
    ParseRawLevelData("ActionsPublicScheme");
}

std::string ActionPublicScheme::ToText() const {
    return Format(
        "[Id: {0}, Level: {1}, Segment: {2}, Start: {3}, Duration: {4}, Periodicity: {5}, timeSinceLastPayment: {6}]",
        Id, Level, PaymentSegment.ToText(), StartDate.ToText(), Duration, Periodicity, TimeSinceLastPayment);
}

}  // namespace Ombrel::Engine
