/*
 * Reads one language's table when the object is built, and answers lookups from memory after that.
 */
#include "tools/preview_texts.h"

#include "assets/engine/localisation/text_markup.h"
#include "kit/base/files.h"
#include "kit/base/records/json.h"

namespace Ombrel::Tuppet {
namespace {

Result<std::string> ReadTable(std::string_view language) {
    // The language becomes part of a file name, so it must not lead out of the folder.
    if (!IsSafeRelativePath(language)) return Failure("no such language");
    return Files().Read(ContentFolder() / "gamedata/locale" / Format("{0}.json", language));
}

}  // namespace

PreviewTexts::PreviewTexts(std::string_view language) {
    Result<std::string> json = ReadTable(language);
    // Only a failed read leads to English; a table that is found but doesn't parse leaves `_texts`
    // empty.
    if (!json) json = ReadTable("en");
    auto texts = json ? ParseJson<decltype(_texts)>(*json, language) : Failure(json.error());
    if (texts) {
        _texts = std::move(*texts);
    } else {
        Log::Error("The texts can't be read: {0}", texts.error());
    }
}

std::string PreviewTexts::Translate(std::string_view key, const std::vector<std::string>& arguments) const {
    const std::string* text = _texts.Find(key);
    if (!text) return std::string(key);
    return ToRichText(*text, arguments);
}

}  // namespace Ombrel::Tuppet
