#pragma once

#include <vector>

#include "kit/base/records/record.h"

namespace Ombrel::Kit {

struct CurveKey {
    float Time = 0;
    float Value = 0;
    /// The slopes with which the curve arrives and leaves.
    float InTangent = 0;
    float OutTangent = 0;
};
RECORD(CurveKey, Time, Value, InTangent, OutTangent)

/// A value over time: cubic between its keys, and held before the first and after the last. In data, a list of keys.
class Curve {
public:
    Curve() = default;
    /// The keys may come in any order.
    explicit Curve(std::vector<CurveKey> keys);

    const std::vector<CurveKey>& Keys() const { return _keys; }

    /// 0 for a curve without keys.
    float Evaluate(float time) const;

    /// The time of the last key, which need not be 1.
    float EndTime() const { return _keys.empty() ? 0 : _keys.back().Time; }

    void ReadFrom(Reader& from);
    Value ToValue() const;

private:
    std::vector<CurveKey> _keys;
};

}  // namespace Ombrel::Kit
