/*
 * Builds the label text in one string that passes through three steps in a fixed order: values,
 * outer spaces, then the two replacement tables. Since the values go in first, spaces and mark-up
 * inside them are treated like the translator's own.
 */
#include "assets/engine/localisation/text_markup.h"

#include "kit/base/text.h"

namespace Ombrel::Engine {
namespace {

struct Replacement {
    std::string_view From, To;

    std::string In(std::string_view text) const { return ReplaceAll(text, From, To); }
};

struct Markup {
    Replacement Opening, Closing;
};

constexpr Replacement InvalidChars[] = {
    {"\u2026", "..."}, {"\u2019", "'"}, {"`", "'"}, {"\u2013", "-"}, {"\u2500", "-"},
};

constexpr Markup Markups[] = {
    {{"<<", "<color=#2c7d00>"}, {">>", "</color>"}},
    {{"<*", "<color=#4658AB>"}, {"*>", "</color><font=\"VERDANA SDF\">"}},
    {{"[", "<color=#594F82>["}, {"]:", "]:</color>"}},
};

/// Tabs and line breaks are layout, and stay.
void TrimSpaces(std::string& text) {
    // For a text of nothing but spaces the search gives npos, and npos + 1 wraps to 0, so the
    // whole text goes.
    text.erase(text.find_last_not_of(' ') + 1);
    text.erase(0, text.find_first_not_of(' '));
}

void ReplaceVars(std::string& text) {
    for (const Replacement& sign : InvalidChars) {
        if (text.contains(sign.From)) text = sign.In(text);
    }
    for (const auto& [opening, closing] : Markups) {
        // In `[Ann]: Hi` both `[` and `]:` are found, so both change; `[Ann] Hi` has no `]:` and
        // keeps its bracket.
        if (text.contains(opening.From) && text.contains(closing.From)) text = closing.In(opening.In(text));
    }
}

}  // namespace

std::string ToRichText(std::string_view text, const std::vector<std::string>& values) {
    const std::vector<FormatArgument> arguments(values.begin(), values.end());
    std::string rich = values.empty() ? std::string(text) : FormatList(text, arguments);
    TrimSpaces(rich);
    ReplaceVars(rich);
    return rich;
}

}  // namespace Ombrel::Engine
