#pragma once

#include "support/canvas_test.h"

namespace Ombrel::Kit {

/// Takes the cues `{"call": "Note", "with": "word"}` of the clips on and below its object.
class CueLog : public Component {
public:
    void Note(const std::string& word);

    /// Each followed by a space.
    std::string Words;
    std::function<void()> OnNote;
};

/// For what plays clips or particles. Nothing may be logged.
class MotionTest : public CanvasTest {
protected:
    /// Makes an object with these keys of a template, a `CueLog`, and the child "Arm" at (10, 0).
    template <class T>
    T& MakeWith(const std::string& keys) {
        view = Make(R"({"CueLog": {}, "children": [{"name": "Arm", "at": [10, 0]}], )" + keys + "}");
        arm = view->FindChild("Arm");
        cues = view->Get<CueLog>();
        return *view->Get<T>();
    }

    /// One frame of this length.
    void Jump(double seconds) { Step(1, seconds); }

    /// Whether some frames pass without one being drawn.
    bool IsStill();

    Ref<SceneObject> view;
    Ref<SceneObject> arm;
    Ref<CueLog> cues;
};

}  // namespace Ombrel::Kit
