// What no story may ever show: a text that is missing, or one that runs out of its box.
#include "kit/canvas/label.h"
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

std::string FaultyLabels(GameDriver& game) {
    std::vector<std::string> faults;
    for (Label* label : game.Get<Stage>().Root().FindAllInChildren<Label>()) {
        if (!label->IsRunning() || !(HasMissingText(*label) || RunsOut(*label))) continue;
        if (!PlaceOf(game, label->Object())) continue;

        const Vec2 needed = label->Placed().Size, box = label->OwnRect().Size();
        const std::string path = PathOf(label->Object());
        faults.push_back(HasMissingText(*label)
                             ? Format("{0} lacks its text: {1}", path, label->Text())
                             : Format("{0} runs out of its box: \"{1}\" needs {2:0} x {3:0}, and has {4:0} x {5:0}",
                                      path, label->Text(), needed.X, needed.Y, box.X, box.Y));
    }
    return Join(faults, "\n");
}
STORY_CHECK("labels", FaultyLabels)

}  // namespace
}  // namespace Ombrel::Tuppet
