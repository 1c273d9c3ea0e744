#pragma once

#include "balance/engine/section.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The players whose largest single payment lies between these amounts of money.
struct PaymentSegmentPublicScheme {
    std::string ToText() const { return Format("[Min: {0}, Max: {1}]", MinValue, MaxValue); }

    float MinValue = 0;
    float MaxValue = 0;
};
RECORD(PaymentSegmentPublicScheme, (MinValue, "minValue"), (MaxValue, "maxValue"))

using PaymentSegmentsPublicScheme = OrderedMap<std::string, PaymentSegmentPublicScheme>;
extern const Section<PaymentSegmentsPublicScheme> PaymentSegmentsSection;

}  // namespace Ombrel::Engine
