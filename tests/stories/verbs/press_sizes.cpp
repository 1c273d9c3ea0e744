// What can be pressed has to be large enough for a thumb.
#include "flow/engine/tutorial/layer/tutorial_overlays.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/controls/control.h"
#include "kit/scene/stage.h"
#include "stories/runner/sight.h"

namespace Ombrel::Tuppet {
namespace {

/// In canvas units.
constexpr float SmallestSide = 48;
constexpr float Tolerance = 0.5f;

struct Sighting {
    Vec2 Size;
    double Time = 0;
};

/// A control also takes presses through the pictures below it, and may have an area of its own around it.
Rect PressableBounds(const SceneObject& object) {
    Rect bounds = object.Get<CanvasRect>()->WorldBounds();
    for (const SceneObject* child : object.Children()) {
        if (!child->IsActive() || child->Get<Control>() || !child->Get<CanvasRect>()) continue;
        const auto takesPresses = [](const Widget* widget) {
            return widget->IsRunning() && widget->StopsPointer(widget->OwnRect().WorldBounds().Centre());
        };
        if (std::ranges::any_of(child->GetAll<Widget>(), takesPresses)) bounds = bounds.Union(PressableBounds(*child));
    }
    return bounds;
}

std::map<std::string, Sighting> FindSmallControls(GameDriver& game) {
    std::map<std::string, Sighting> small;
    for (Control* control : game.Get<Stage>().Root().FindAllInChildren<Control>()) {
        // The tutorial's hole is as large as what it shows, which has its own turn.
        const Canvas* canvas = control->Object().FindInParents<Canvas>();
        if (!canvas || !control->IsUsable() || control->Object().FindInParents<TutorialFocus>()) continue;
        if (!PlaceOf(game, control->Object())) continue;

        const Vec2 size = PressableBounds(control->Object()).Size() / canvas->ScaleFactor();
        if (std::min(size.X, size.Y) < SmallestSide - Tolerance)
            small.emplace(PathOf(control->Object()), Sighting{size, FrameLoop::Current().Time()});
    }
    return small;
}

/// Only those that were as small after an earlier step: others are still growing into view.
std::string SmallControls(GameDriver& game) {
    static std::map<std::string, Sighting> before;
    if (!game.IsAtRest()) {
        // An advert stops the game, also in the middle of that growth.
        before.clear();
        return "";
    }
    std::map<std::string, Sighting> small = FindSmallControls(game);
    std::vector<std::string> faults;
    for (auto& [path, sighting] : small) {
        const auto known = before.find(path);
        if (known == before.end() || (known->second.Size - sighting.Size).Length() > Tolerance) continue;
        if (known->second.Time < sighting.Time)
            faults.push_back(
                Format("{0} is too small for a thumb: {1:0} x {2:0}", path, sighting.Size.X, sighting.Size.Y));
        sighting.Time = known->second.Time;
    }
    before = std::move(small);
    return Join(faults, "\n");
}
STORY_CHECK("press sizes", SmallControls)

}  // namespace
}  // namespace Ombrel::Tuppet
