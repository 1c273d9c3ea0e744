/*
 * Defines the short template keys that set up rectangles, labels, images, buttons and layouts.
 * Most handlers come from two factories: one passes the value to a setter of `CanvasRect`, the
 * other writes it to a named field of a component, and both add the component if it is missing. A
 * handler returns false when the object or rectangle it depends on is not there.
 */
#include "kit/canvas/canvas_shorthands.h"

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/layout/layout_group.h"
#include "kit/scene/templates/template_reader.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Kit {
namespace {

using Shorthand = ViewTemplates::Shorthand;

// The type to read is taken from the setter: `const Anchors&` is read as a plain `Anchors`.
template <class Argument>
Shorthand SettingRect(void (CanvasRect::*set)(Argument)) {
    return [set](SceneObject& object, const Value& value, TemplateReader& reader) {
        (object.GetOrAdd<CanvasRect>().*set)(reader.ReadAs<std::remove_cvref_t<Argument>>(value));
        return true;
    };
}

// The handler keeps only a view of the field's name, so the text must outlive it, as a literal
// does.
template <class T>
Shorthand SettingField(std::string_view field) {
    return [field](SceneObject& object, const Value& value, TemplateReader& reader) {
        // Comes first, so that a newly added component finds a rectangle on its object.
        object.GetOrAdd<CanvasRect>();
        reader.SetField(object.GetOrAdd<T>(), field, value);
        return true;
    };
}

// Looks below the object too, so that a text given to a button reaches the label in its child.
// Only when there is none does the object get a label of its own.
Label& LabelOf(SceneObject& object) {
    if (Label* label = object.FindInChildren<Label>(Search::InactiveToo)) return *label;
    object.GetOrAdd<CanvasRect>();
    return object.Add<Label>();
}

bool ApplyText(SceneObject& object, const Value& value, TemplateReader& reader) {
    reader.SetField(LabelOf(object), "_key", value);
    return true;
}

bool ApplyLiteral(SceneObject& object, const Value& value, TemplateReader& reader) {
    LabelOf(object).SetText(reader.ReadAs<std::string>(value));
    return true;
}

bool ApplyArch(SceneObject& object, const Value& value, TemplateReader& reader) {
    LabelOf(object).SetArch(reader.ReadAs<float>(value));
    return true;
}

bool ApplyIcon(SceneObject& object, const Value& value, TemplateReader& reader) {
    SceneObject* icon = object.FindBelow("Icon");
    return icon && SettingField<Image>("_sprite")(*icon, value, reader);
}

// Adds no rectangle, unlike the other keys for rectangles: an object without one stays as it is.
bool ApplyOffset(SceneObject& object, const Value& value, TemplateReader& reader) {
    return object.Get<CanvasRect>() && SettingRect(&CanvasRect::SetOffset)(object, value, reader);
}

bool ApplyMargins(SceneObject& object, const Value& value, TemplateReader& reader) {
    // A single 8 becomes four margins of 8, while [1, 2, 3, 4] means left 1, bottom 2, right 3 and
    // top 4. A list of another length is reported and leaves the rectangle alone.
    const auto margins =
        value.IsList() ? reader.ReadAs<std::vector<float>>(value) : std::vector(4, reader.ReadAs<float>(value));
    if (reader.Expect(margins.size() == 4, value, "one margin, or left, bottom, right and top")) {
        object.GetOrAdd<CanvasRect>().FillParent({margins[0], margins[1]}, {margins[2], margins[3]});
    }
    return true;
}

}  // namespace

void DefineCanvasShorthands(ViewTemplates& templates) {
    // This is the extra size, so it equals the whole size only where the anchors meet. Stretched
    // over a parent 200 wide, -20 makes a width of 180.
    templates.DefineShorthand("size", SettingRect(&CanvasRect::SetExtraSize));
    templates.DefineShorthand("anchor", SettingRect(&CanvasRect::SetAnchors));
    templates.DefineShorthand("pivot", SettingRect(&CanvasRect::SetPivot));
    templates.DefineShorthand("at", ApplyOffset);
    templates.DefineShorthand("margins", ApplyMargins);

    templates.DefineShorthand("text", ApplyText);
    templates.DefineShorthand("literal", ApplyLiteral);
    templates.DefineShorthand("arch", ApplyArch);
    // The quoted names must match fields of the component in the angle brackets; the compiler does
    // not check them.
    templates.DefineShorthand("image", SettingField<Image>("_sprite"));
    templates.DefineShorthand("icon", ApplyIcon);
    templates.DefineShorthand("onClick", SettingField<Button>("_onClick"));

    templates.DefineShorthand("layout", SettingField<LayoutGroup>("_flow"));
    templates.DefineShorthand("gap", SettingField<LayoutGroup>("_gap"));
    templates.DefineShorthand("grow", SettingField<LayoutItem>("_grow"));
    templates.DefineShorthand("fit", SettingField<ContentFit>("_sides"));
}

}  // namespace Ombrel::Kit
