/*
 * Looks a key up in the current content, then in the shipped copy, and turns the text found into
 * rich text. Results without values are remembered, so that the markup is worked through once per
 * source text.
 */
#include "assets/engine/localisation/lockit_public_model.h"

#include "assets/engine/localisation/text_markup.h"

namespace Ombrel::Engine {

LockitPublicModel::LockitPublicModel(std::string languageCode)
    : TypedPublicModel({.DataName = std::move(languageCode), .Folder = "LocalesData/", .ContainsInBuild = true},
                       SchemeCodecOf<LockitPublicScheme>) {}

std::string LockitPublicModel::Translate(std::string_view localeKey, const std::vector<std::string>& values) const {
    if (localeKey.empty() || !HasContent()) return {};
    const std::string* text = Content().Find(localeKey);
    if (!text) text = ShippedContent().Find(localeKey);
    if (!text) return Format("Locale [{0}] not fount!", localeKey);
    if (text->empty()) return Format("Locale [{0}] empty!", localeKey);
    // Texts with values are made anew on each call, since the result depends on the values and the
    // store below is keyed by the source text alone.
    if (!values.empty()) return ToRichText(*text, values);

    const auto [finished, isNew] = _finished.try_emplace(text);
    if (isNew) finished->second = ToRichText(*text);
    return finished->second;
}

std::vector<std::string> LockitPublicModel::FindKeys(std::string_view substring) const {
    std::vector<std::string> keys;
    for (const auto& [key, text] : Content()) {
        if (key.contains(substring)) keys.push_back(key);
    }
    return keys;
}

std::vector<std::string> LockitPublicModel::CutTextFromTo(std::string_view text, std::string_view tagName) {
    const std::string opening = Format("<{0}>", tagName);
    const std::string closing = Format("</{0}>", tagName);
    std::vector<std::string> stretches;
    while (text.contains(opening)) {
        text.remove_prefix(text.find(opening) + opening.size());
        // The search starts at 1, so an empty pair such as "<b></b>" yields no stretch. Without a
        // closing tag the loop ends and keeps what it has found.
        const std::size_t length = text.find(closing, 1);
        if (length == text.npos) break;
        stretches.emplace_back(text.substr(0, length));
        // Leaves the closing tag in front, which the next search for an opening tag passes over:
        // "<b>x</b><b>y</b>" gives "x" and "y".
        text.remove_prefix(length);
    }
    return stretches;
}

}  // namespace Ombrel::Engine
