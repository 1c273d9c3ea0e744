#pragma once

#include "kit/canvas/label.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// The handle by which code gives a label a translated text. The `Label` does the work: it keeps key and parameters,
/// follows the language with its font, and shapes and aligns right-to-left texts.
///
/// A template need not add one: a field `Ref<BindLocale>` names any object with a label on or below it.
class BindLocale : public Component {
public:
    /// The binding of that label, which is added if it has none.
    static BindLocale& Of(Label& label) { return label.Object().GetOrAdd<BindLocale>(); }

    /// An empty key empties the label. Pass parameters from outside through `EscapeRichText`.
    void Localize(std::string_view key, const std::vector<std::string>& parameters = {});
    void SetParams(const std::vector<std::string>& parameters);

    /// By its name in the style sheet.
    void ChangeFontMaterial(const std::string& preset) { TextMesh().SetMaterial(preset); }

    /// Empty while the label shows a literal text.
    const std::string& Key() const { return TextMesh().TextKey(); }
    Label& TextMesh() const;

private:
    mutable Ref<Label> _label;
};

}  // namespace Ombrel::Engine

namespace Ombrel::Kit {

template <>
struct Codec<Ref<Engine::BindLocale>> {
    static void Read(Reader& from, Ref<Engine::BindLocale>& target);
    static Value Write(const Ref<Engine::BindLocale>& source) { return source ? source->Object().Id() : Value(); }
};

}  // namespace Ombrel::Kit
