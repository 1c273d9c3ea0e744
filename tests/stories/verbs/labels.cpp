// What no story may ever show: a text that is missing, or one that runs out of its box or its row.
#include "kit/canvas/label.h"
#include "kit/canvas/layout/layout_group.h"
#include "kit/canvas/text/typesetting.h"
#include "kit/scene/stage.h"
#include "stories/runner/sight.h"

namespace Ombrel::Tuppet {
namespace {

/// In canvas units: nobody sees less.
constexpr float Tolerance = 1;

/// What the table of texts gives for a key that it lacks, also when code has put it into another text.
bool HasMissingText(const Label& label) { return label.Text().contains("Locale ["); }

// A single line is never too high: boxes are often cut closely around the letters.
bool RunsOut(const Label& label) {
    const TypesetText& text = label.Placed();
    const Vec2 excess = text.Size - label.OwnRect().Size();
    return excess.X > Tolerance || (text.LineCount > 1 && excess.Y > Tolerance);
}

/// How far a label that grows with its text sticks out of the row that has it beside others.
float Overhang(const Label& label) {
    const SceneObject* row = label.Object().Parent();
    const LayoutItem* item = label.Object().Get<LayoutItem>();
    if (!row || !row->Get<LayoutGroup>() || (item && item->IsIgnored())) return 0;
    const float scale = std::abs(row->ToWorld().Scale().X);
    const Rect own = label.OwnRect().WorldBounds(), room = row->Get<CanvasRect>()->WorldBounds();
    return scale > 0 ? std::max(room.Min.X - own.Min.X, own.Max.X - room.Max.X) / scale : 0;
}

std::string FaultOf(const Label& label) {
    if (HasMissingText(label)) return "lacks its text: " + label.Text();
    const Vec2 needed = label.Placed().Size, box = label.OwnRect().Size();
    if (RunsOut(label))
        return Format("runs out of its box: \"{0}\" needs {1:0} x {2:0}, and has {3:0} x {4:0}", label.Text(), needed.X,
                      needed.Y, box.X, box.Y);
    const float overhang = Overhang(label);
    return overhang > Tolerance ? Format("runs {0:0} out of its row: \"{1}\"", overhang, label.Text()) : "";
}

std::string FaultyLabels(GameDriver& game) {
    std::vector<std::string> faults;
    for (Label* label : game.Get<Stage>().Root().FindAllInChildren<Label>()) {
        const std::string fault = label->IsRunning() ? FaultOf(*label) : "";
        if (!fault.empty() && PlaceOf(game, label->Object())) faults.push_back(PathOf(label->Object()) + " " + fault);
    }
    return Join(faults, "\n");
}
STORY_CHECK("labels", FaultyLabels)

}  // namespace
}  // namespace Ombrel::Tuppet
