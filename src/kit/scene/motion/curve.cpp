/*
 * Reads a value off cubic pieces between keys that the constructor has sorted by time. A curve
 * read from data goes through that same constructor, so its keys may be unordered too.
 */
#include "kit/scene/motion/curve.h"

namespace Ombrel::Kit {

Curve::Curve(std::vector<CurveKey> keys) : _keys(std::move(keys)) {
    std::ranges::stable_sort(_keys, {}, &CurveKey::Time);
}

float Curve::Evaluate(float time) const {
    if (_keys.empty()) return 0;
    // Finds the first key later than `time`, so `span` is above 0 even where keys share a time.
    const auto next = std::ranges::upper_bound(_keys, time, {}, &CurveKey::Time);
    if (next == _keys.begin()) return next->Value;
    const CurveKey& last = next[-1];
    if (next == _keys.end()) return last.Value;

    const float span = next->Time - last.Time;
    const float gone = (time - last.Time) / span;
    const float left = 1 - gone;
    // With flat tangents, halfway from 0 to 2 gives 2 * 0.25 * 2 = 1.
    const float level = last.Value + (next->Value - last.Value) * gone * gone * (3 - 2 * gone);
    return level + span * gone * left * (left * last.OutTangent - gone * next->InTangent);
}

void Curve::ReadFrom(Reader& from) {
    Codec<decltype(_keys)>::Read(from, _keys);
    *this = Curve(std::move(_keys));
}

Value Curve::ToValue() const { return Kit::ToValue(_keys); }

}  // namespace Ombrel::Kit
