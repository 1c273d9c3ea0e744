#pragma once

#include <span>
#include <string>

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Kit {
class Label;
class SceneObject;
class ScrollView;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// One look of a text, by the names of the style sheet. A window keeps several and switches between them.
struct TextFontSet {
    std::string FontAsset;
    std::string Material;
};
RECORD_KEYS(TextFontSet, (FontAsset, "fontAsset"), (Material, "material"))

void SetTextMaterial(Label& text, const TextFontSet& fontSet);

/// Whether the content is larger than the scroll view's own rectangle. False for null.
bool NeedHorizontalScrollbar(const ScrollView* view);
bool NeedVerticalScrollbar(const ScrollView* view);

/// `target`, except on the axes where `filterAxises` is 0.
Vec2 GetTargetVectorWithFilters(Vec2 current, Vec2 target, Vec2 filterAxises);

/// These need at least one element.
Vec2 MiddlePoint(std::span<const Vec2> points);
Vec2 MiddlePosition(std::span<SceneObject* const> objects);
Vec2 MiddleLocalPosition(std::span<SceneObject* const> objects);

}  // namespace Ombrel::Engine
