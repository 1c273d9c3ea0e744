/*
 * Writes a time as two numbers and picks the unit names to match.
 */
#include "ui/components/engine/items/two_line_timer_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(TwoLineTimerComponent, SetTime)

void TwoLineTimerComponent::SetTime(int seconds) {
    const bool hasHours = seconds >= 3600;
    // Rounds up to whole minutes: 3600 seconds give 60 and show 01:00, 3601 give 61 and show
    // 01:01. Negative times show as 00:00.
    const int smallUnits = hasHours ? (seconds - 1) / 60 + 1 : std::max(seconds, 0);
    _timeText->SetText(Format("{0:00}:{1:00}", smallUnits / 60, smallUnits % 60));
    _text1->Localize(hasHours ? "hours_reduct" : "minutes_reduct");
    _text2->Localize(hasHours ? "minutes_reduct" : "seconds_reduct");
}

}  // namespace Ombrel::Engine
