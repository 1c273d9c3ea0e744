/*
 * Gives the label on the same object a function that places its letters, along a curve over the
 * label's width or on an arc around its pivot. `RebuildMesh` hands the function over, and
 * `PlaceLetter`, which the radius variant overrides, reads the fields at each call.
 */
#include "ui/components/engine/layout/rich_text_curving_tool.h"

#include <numbers>

#include "kit/canvas/label.h"
#include "kit/canvas/text/typesetting.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(RichTextCurvingTool, RebuildMesh)
COMPONENT(RichTextCurvingToolByRadius)

void RichTextCurvingTool::RebuildMesh() {
    Label* label = Object().Get<Label>();
    if (!label) return;
    // The label may keep the function longer than the tool lives, so the reference is tested at
    // each call; without the tool a letter stays at its plain middle.
    label->SetLetterPath([tool = Ref(this), label](Vec2 middle) {
        return tool ? tool->PlaceLetter(*label, middle) : Affine::Of(middle);
    });
}

Affine RichTextCurvingTool::PlaceLetter(const Label& label, Vec2 middle) const {
    return AlongCurve(VertexCurve, CurveScale, 0, std::max(label.OwnRect().Size().X, 1.0f))(middle);
}

Affine RichTextCurvingToolByRadius::PlaceLetter(const Label& label, Vec2 middle) const {
    const TypesetText& text = label.Placed();
    const int lettersInLine = static_cast<int>(text.Letters.size()) / std::max(text.LineCount, 1);
    // The angle that the unbent width takes up on the circle: a width of 10 at radius 10 gives
    // about 57 degrees.
    const float straight = text.Size.X / m_radius * 180 / std::numbers::pi_v<float>;
    const float span = std::min({m_arcDegrees, static_cast<float>(lettersInLine * m_maxDegreesPerLetter),
                                 _keepsSpacing ? straight : m_arcDegrees});
    // With a span of 90 and an offset of -90, the text runs from -135 degrees at its left end to
    // -45 at its right.
    const float degrees = m_angularOffset + ((middle.X - text.Left()) / std::max(text.Size.X, 1.0f) - 0.5f) * span;
    const float radius = m_radius - (text.Letters.front().Pen.Y - middle.Y);

    const Vec2 pivot = -label.OwnRect().Area().Min;
    // At -90 degrees the turn is 0, so the letter stands upright straight above the pivot.
    return Affine::Of(pivot, {1, 1}, -degrees - 90) * Affine::Of({0, radius});
}

}  // namespace Ombrel::Engine
