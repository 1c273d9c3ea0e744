/*
 * Records the words that clips send as cues, and tells stillness by comparing the stage's count of
 * drawn frames over five steps.
 */
#include "support/motion_test.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(CueLog, Note)

void CueLog::Note(const std::string& word) {
    Words += word + ' ';
    if (OnNote) OnNote();
}

bool MotionTest::IsStill() {
    // This frame takes up changes made before the call, so that only the five after it are judged.
    Step();
    const std::int64_t drawn = stage.FramesDrawn();
    Step(5);
    return stage.FramesDrawn() == drawn;
}

}  // namespace Ombrel::Kit
