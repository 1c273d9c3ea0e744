#pragma once

#include "core/engine/utility/animation_curve.h"

namespace Ombrel::Engine {

/// A formula that is given by some of its points. It eases from each to the next, and is level outside them.
template <class Argument>
class DiapasoneFormulaProvider {
public:
    using Points = OrderedMap<Argument, float>;

    DiapasoneFormulaProvider() = default;
    explicit DiapasoneFormulaProvider(Points points) { SetupDiapason(std::move(points)); }

    void SetupDiapason(Points points) {
        _points = std::move(points);
        _curve = GetAnimationCurve(_points);
    }

    /// 0 when there are no points.
    float GetEvaluate(Argument argument) const { return _curve.Evaluate(static_cast<float>(argument)); }

    /// In data it is `{"DiapasonData": {"0": 1, "10": 2.5}}`.
    void ReadFrom(Reader& from) {
        if (!from.ExpectMap()) return;
        from.ForEach([&](Reader& member) {
            if (EqualsIgnoringCase(member.Key(), PointsKey)) Codec<Points>::Read(member, _points);
        });
        SetupDiapason(_points);
    }
    Value ToValue() const { return Value::Map{{PointsKey, Kit::ToValue(_points)}}; }

private:
    static constexpr auto PointsKey = "DiapasonData";

    Points _points;
    Curve _curve;
};

}  // namespace Ombrel::Engine
