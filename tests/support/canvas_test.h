#pragma once

#include "support/stage_test.h"

namespace Ombrel::Kit {

inline void PrintTo(Vec2 point, std::ostream* out) { *out << Format("({0}, {1})", point.X, point.Y); }
inline void PrintTo(const Rect& area, std::ostream* out) {
    *out << Format("({0}, {1}) to ({2}, {3})", area.Min.X, area.Min.Y, area.Max.X, area.Max.Y);
}

/// A screen of 320 x 180 pixels with a canvas on which a unit is a pixel. Nothing may be logged.
class CanvasTest : public StageTest {
protected:
    using StageTest::StageTest;

    static constexpr Vec2 Middle{160, 90};

    void TearDown() override { EXPECT_THAT(log.Problems(), testing::IsEmpty()); }

    /// Makes the canvas with these children, given as the text of a template, and runs a frame.
    SceneObject& Show(const std::string& children) {
        SceneObject& canvas = Make(R"({"Canvas": {"_referenceSize": [320, 180]}, "children": [)" + children + "]}");
        Step();
        return canvas;
    }

    SceneObject& Named(std::string_view name) { return *Ref(root.FindBelow(name)); }

    template <class T>
    T& The(std::string_view name) {
        return *Ref(Named(name).Get<T>());
    }
};

}  // namespace Ombrel::Kit
