#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/layout/alignment.h"
#include "kit/canvas/layout/content_fit.h"
#include "kit/canvas/tinted_widget.h"
#include "kit/scene/motion/curve.h"

namespace Ombrel::Kit {

class GlyphAtlas;
class TextStyles;
class Translations;
struct ShapedText;
struct TextBox;
struct TypesetText;

/// A text within the object's rectangle, sharp at any scale and never mirrored. It is either the text of a key, which
/// follows the player's language, or a literal one; both may hold the tags of rich_text.h. A text that does not fit
/// shrinks. Setting what it already shows costs next to nothing, so it may be set every frame.
///
/// A translated text that runs leftwards is aligned from the other side, as its readers expect. A literal one, such as
/// a player's name, keeps to the side of those around it.
///
///     { "text": "foundry:melt", "size": [200, 40], "Label": { "_fontSize": 24, "_material": "GreenEdge" } }
///     { "literal": "12" }
class Label : public TintedWidget, public IMeasurable {
public:
    Label();
    ~Label() override;

    /// What is shown, with its tags.
    const std::string& Text() const;
    void SetText(std::string_view literal);

    /// Empty while the text is a literal one. Pass arguments from outside through `EscapeRichText`.
    const std::string& TextKey() const { return _key; }
    void SetTextKey(std::string_view key, const std::vector<std::string>& arguments = {});

    /// While off, tags are shown as they stand: for players' names.
    void SetRich(bool isRich);

    /// Names of the style sheet, see `TextStyles`.
    void SetFont(const std::string& name);
    const std::string& Material() const { return _material; }
    void SetMaterial(const std::string& name);

    float FontSize() const { return _fontSize; }
    Alignment GetAlignment() const { return _align; }
    void SetWraps(bool wraps);

    /// How far the baseline rises, from the text's left end at 0 to its right end at 1. It holds for every new text.
    void SetBend(Curve bend);

    /// A bend whose middle rises this far above its ends. In a template: `"arch": 20`.
    void SetArch(float rise);

    /// Lays the letters along any path, in place of the bend: see `LetterPath`. Points count from the lower left corner
    /// of the rectangle.
    void SetLetterPath(std::function<Affine(Vec2 middle)> path);

    /// At the full font size.
    Vec2 Measure(float width) const override;

    /// Where the letters stand, from the lower left corner of the rectangle.
    const TypesetText& Placed() const;
    const ShapedText& Shaped() const;

    /// The id of the link tag under a point, or empty.
    std::string LinkAt(Vec2 worldPoint) const;

    void Draw(Painter& painter, const Branch& branch) override;

protected:
    void OnCreate() override;
    void OnResized() override { ForgetPlaces(); }

private:
    struct Workings;

    bool IsTranslated() const;
    TextBox Box() const;
    std::function<Affine(Vec2)> PathOfLetters() const;
    Affine BoxToTarget(const Branch& branch) const;
    void ForgetText();
    void ForgetPlaces();

    std::string _key;
    std::vector<std::string> _arguments;
    std::string _literal;  // shown while there is no key
    bool _isRich = true;
    std::string _font;
    std::string _material;
    float _fontSize = 20;
    Alignment _align = Alignment::Centre;
    bool _wraps = false;
    float _lineHeight = 1.2f;
    float _smallestScale = 0.5f;
    Curve _bend;

    std::unique_ptr<Workings> _workings;
    Inject<Translations> _translations;
    Inject<TextStyles> _styles;
    Inject<GlyphAtlas> _glyphs;

    RECORD_FRIEND(Label);
};
RECORD_DERIVED(Label, TintedWidget, _key, _arguments, _literal, _isRich, _font, _material, _fontSize, _align, _wraps,
               _lineHeight, _smallestScale, _bend)

}  // namespace Ombrel::Kit
