#pragma once

#include "kit/base/records/record.h"
#include "kit/device/pictures/affine.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/curve.h"

namespace Ombrel::Kit {
class Label;
}

namespace Ombrel::Engine {

/// Bends the `Label` on its object along a curve that spans the label's rectangle. The bend holds for every new text.
class RichTextCurvingTool : public Component {
public:
    /// Needed only after the tool's own fields have changed.
    void RebuildMesh();

protected:
    void OnEnable() override { RebuildMesh(); }

    /// See `LetterPath`.
    virtual Affine PlaceLetter(const Label& label, Vec2 middle) const;

private:
    Curve VertexCurve{{{0, 0, 0, 4}, {0.5f, 1}, {1, 0, -4, 0}}};
    float CurveScale = 1;  // canvas units for each unit of the curve

    RECORD_FRIEND(RichTextCurvingTool);
};
RECORD(RichTextCurvingTool, VertexCurve, CurveScale)

/// Spreads the letters over an arc of a circle around the label's pivot; further lines lie on smaller circles.
class RichTextCurvingToolByRadius : public RichTextCurvingTool {
protected:
    Affine PlaceLetter(const Label& label, Vec2 middle) const override;

private:
    float m_radius = 10;
    float m_arcDegrees = 90;
    float m_angularOffset = -90;  // of the text's middle, clockwise from the right
    int m_maxDegreesPerLetter = 360;
    bool _keepsSpacing = false;  // however long the arc: no letter stands farther from the next than in a straight line

    RECORD_FRIEND(RichTextCurvingToolByRadius);
};
RECORD_DERIVED(RichTextCurvingToolByRadius, RichTextCurvingTool, m_radius, m_arcDegrees, m_angularOffset,
               m_maxDegreesPerLetter, _keepsSpacing)

}  // namespace Ombrel::Engine
