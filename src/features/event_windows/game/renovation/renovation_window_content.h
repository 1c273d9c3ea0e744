#pragma once

#include "features/event_windows/game/renovation/renovation_subwindows.h"
#include "features/event_windows/game/renovation/step_item.h"
#include "kit/canvas/canvas_rect.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Tuppet {

/// A place with all its steps. The window plays with it, and the album of the finished building shows it still.
class RenovationWindowContent : public Component {
public:
    /// By step id, in the order of the template.
    const OrderedMap<int, Ref<StepItem>>& Steps() const { return steps; }
    /// Throws for a step that the place does not have.
    StepItem& Step(int id) const { return *steps.At(id); }
    const StepPreviewInfo& PreviewsOf(int id) const { return variantPreviews.At(id); }

    /// Shows each step as it was left. One that is not there is not done, or has the look `otherwise`.
    void ShowSteps(const RenovationSteps& completed, int otherwise = StepItem::NotDone);
    /// One of those who live at a finished step; null when there is nobody.
    StepCharacter* ChooseCharacter(const RenovationSteps& completed) const;
    /// How much of the neglect is gone, from 0 to 1. A figurine comes with the end of it.
    void ShowProgress(float share, bool animated);

    const CanvasRect& Area() const { return Object().GetOrAdd<CanvasRect>(); }

private:
    OrderedMap<int, Ref<StepItem>> steps;
    OrderedMap<int, StepPreviewInfo> variantPreviews;
    Ref<OpacityGroup> _neglect;
    Ref<SceneObject> _figurine;
    Tween _cleaning;
    Inject<Random> _random;

    RECORD_FRIEND(RenovationWindowContent);
};
RECORD(RenovationWindowContent, steps, variantPreviews, _neglect, _figurine)

}  // namespace Ombrel::Tuppet
