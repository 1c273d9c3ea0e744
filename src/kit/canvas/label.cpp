/*
 * Turns a key or a literal into drawn text through a chain of kept results: translation, shaping,
 * typesetting and mesh. The getters and Draw build a missing step from the one before it. Setters
 * drop what has gone out of date, through ForgetText for the whole chain or ForgetPlaces for its
 * last two steps. Draw also chooses the scale of the mesh, coarse while the scale moves and exact
 * once it rests.
 */
#include "kit/canvas/label.h"

#include "kit/canvas/text/shaped_text.h"
#include "kit/canvas/text/text_mesh.h"
#include "kit/canvas/text/text_styles.h"
#include "kit/canvas/text/translations.h"
#include "kit/canvas/text/typesetting.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

bool IsSameScale(float first, float second) { return std::abs(first - second) <= second * 0.001f; }

// While a label grows or shrinks from frame to frame, it is drawn from a few sizes only.
float NextCoarseScale(float scale) { return std::exp2(std::ceil(std::log2(scale) * 2) / 2); }

}  // namespace

COMPONENT(Label)

/// Each is made from the one before it, when it is first needed.
struct Label::Workings {
    std::optional<std::string> Translated;
    std::optional<ShapedText> Shaped;
    std::optional<TypesetText> Placed;
    std::optional<TextMesh> Mesh;
    // ForgetPlaces leaves this alone, so a new text at an unchanged scale is drawn sharp at once.
    std::optional<float> LastScale;
    LetterPath Path;
};

Label::Label() : TintedWidget(false), _workings(std::make_unique<Workings>()) {}

// Defined here because the unique pointer needs the complete Workings to delete it.
Label::~Label() = default;

const std::string& Label::Text() const {
    if (_key.empty()) return _literal;
    if (_translations->ShowsKeys()) return _key;
    if (!_workings->Translated) _workings->Translated = _translations->Translate(_key, _arguments);
    return *_workings->Translated;
}

void Label::SetText(std::string_view literal) {
    // SetTextKey leaves the old literal in place, so an equal literal counts only while there is
    // no key.
    if (_key.empty() && _literal == literal) return;
    _literal = literal;
    _key.clear();
    _arguments.clear();
    ForgetText();
}

void Label::SetTextKey(std::string_view key, const std::vector<std::string>& arguments) {
    // An empty key means a literal, and the one left from before would show again. SetText clears
    // it.
    if (key.empty()) return SetText("");
    if (_key == key && _arguments == arguments) return;
    _key = key;
    _arguments = arguments;
    ForgetText();
}

void Label::SetRich(bool isRich) {
    if (Change(_isRich, isRich)) ForgetText();
}

void Label::SetFont(const std::string& name) {
    if (Change(_font, name)) ForgetText();
}

void Label::SetMaterial(const std::string& name) {
    if (Change(_material, name)) ForgetText();
}

void Label::SetWraps(bool wraps) {
    if (Change(_wraps, wraps)) ForgetText();
}

void Label::SetBend(Curve bend) {
    _bend = std::move(bend);
    ForgetPlaces();
    MarkChanged();
}

// These slopes make the curve a parabola.
void Label::SetArch(float rise) { SetBend(Curve({{0, 0, 0, 4 * rise}, {1, 0, -4 * rise, 0}})); }

void Label::SetLetterPath(LetterPath path) {
    _workings->Path = std::move(path);
    ForgetPlaces();
    MarkChanged();
}

Vec2 Label::Measure(float width) const {
    // Works on a box of its own, so the kept Placed is not disturbed.
    TextBox box = Box();
    box.Size.X = width;
    box.SmallestScale = 1;
    return Typeset(Shaped(), box).Size;
}

const ShapedText& Label::Shaped() const {
    if (_workings->Shaped) return *_workings->Shaped;
    // The language's font replaces the label's own only while a translation is shown, not for a
    // literal or a bare key.
    const std::string font = IsTranslated() ? _translations->FontOfLanguage().value_or(_font) : _font;
    return _workings->Shaped.emplace(ShapedText::Of(Text(), {font, _fontSize, _material, _isRich}, *_styles));
}

const TypesetText& Label::Placed() const {
    if (!_workings->Placed) _workings->Placed = Typeset(Shaped(), Box());
    return *_workings->Placed;
}

std::string Label::LinkAt(Vec2 worldPoint) const {
    const Vec2 point = Object().WorldToLocal(worldPoint) - OwnRect().Area().Min;
    for (const PlacedLetter& letter : Placed().Letters) {
        if (letter.Cell.Contains(point)) return Shaped().LookOf(letter.Index).Marks.Link;
    }
    return {};
}

void Label::Draw(Painter& painter, const Branch& branch) {
    const Color tint = GetColor() * Color{.A = branch.Alpha};
    const Affine toTarget = BoxToTarget(branch);
    const float scale = std::abs(toTarget.Scale().Y);
    // Written as a negation so that a scale that is not a number is turned away too. The logarithm
    // in NextCoarseScale needs a scale above 0.
    if (tint.A <= 0 || !(scale > 0)) return;

    // The first drawing has no earlier scale, is compared with itself and so counts as settled.
    const bool isSettled = IsSameScale(std::exchange(_workings->LastScale, scale).value_or(scale), scale);
    // A moving scale of 1.2 is rounded up to about 1.41, the next half power of two, so the mesh
    // serves several frames.
    const float wanted = isSettled ? scale : NextCoarseScale(scale);
    std::optional<TextMesh>& mesh = _workings->Mesh;
    if (!mesh || !IsSameScale(mesh->PixelsPerUnit(), wanted))
        mesh.emplace(Shaped(), Placed(), wanted, PathOfLetters(), *_glyphs);
    mesh->Draw(painter, toTarget, {tint, branch.IsGrey});

    // The scale may stay as it is now, and then one more frame is needed to make the text sharp.
    if (!IsSameScale(wanted, scale)) MarkChanged();
}

void Label::OnCreate() {
    Keep(_translations->Changed.On([this] {
        // A literal does not depend on the language and keeps its workings.
        if (!_key.empty()) ForgetText();
    }));
    ForgetText();
}

bool Label::IsTranslated() const { return !_key.empty() && !_translations->ShowsKeys(); }

TextBox Label::Box() const { return {OwnRect().Size(), _align, IsTranslated(), _wraps, _lineHeight, _smallestScale}; }

LetterPath Label::PathOfLetters() const {
    // A path that was set goes before the bend. A text without width gives the curve nothing to
    // run along.
    if (_workings->Path || _bend.Keys().empty() || Placed().Size.X <= 0) return _workings->Path;
    return AlongCurve(_bend, 1, Placed().Left(), Placed().Size.X);
}

Affine Label::BoxToTarget(const Branch& branch) const {
    const Affine toTarget = branch.WorldToTarget * Object().ToWorld();
    const Rect area = OwnRect().Area();
    // Starts at the right corner and runs x backwards, so that the two mirrorings cancel out and
    // the text reads normally.
    if (toTarget.IsMirrored()) return toTarget * Affine::Of(area.PointAt({1, 0}), {-1, 1});
    return toTarget * Affine::Of(area.Min);
}

void Label::ForgetText() {
    _workings->Translated.reset();
    _workings->Shaped.reset();
    ForgetPlaces();
    MarkChanged();
    // Rules on the same object, such as ContentFit, may have measured the old text.
    LayoutRule::MarkStale(Object());
}

void Label::ForgetPlaces() {
    // The mesh is built from the places, so both go together. The shaped text does not depend on
    // the rectangle and stays.
    _workings->Placed.reset();
    _workings->Mesh.reset();
}

}  // namespace Ombrel::Kit
