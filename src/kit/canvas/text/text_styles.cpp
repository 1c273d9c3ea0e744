#include "kit/canvas/text/text_styles.h"

#include "kit/base/files.h"
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "kit/canvas/text/rich_text.h"
#include "kit/device/pictures/atlases.h"
#include "kit/device/pictures/font.h"

namespace Ombrel::Kit {
namespace {

TextStyleSheet ReadSheet(const Path& file) {
    TextStyleSheet sheet;
    Reading reading{.Source = file.string(), .RefusesUnknownKeys = true};
    const Result<std::string> json = Files().Read(file);
    const Result<> read = json ? ReadJson(*json, sheet, reading) : Failure(json.error());
    if (!read) Log::Error("The text styles can't be read: {0}", read.error());
    reading.LogProblems();
    return sheet;
}

}  // namespace

TextStyles::TextStyles(Path contentFolder)
    : _folder(std::move(contentFolder)), _sheet(ReadSheet(_folder / "text/styles.json")) {}

// Defined here because the header only declares Font, and destroying the owned fonts needs the
// whole type.
TextStyles::~TextStyles() = default;

const Font* TextStyles::GetFont(const std::string& name) {
    if (_sheet.Fonts.empty()) return nullptr;
    const std::string* file = _sheet.Fonts.Find(name);
    if (!file) {
        // An empty name takes the first font as well, but without a warning.
        ReportUnknown("font", name);
        file = &_sheet.Fonts.begin()->second;
    }
    // Keyed by file, so two names for one file share a font. The result is kept even if it is
    // null, so a file is not loaded again at each request.
    const auto [font, isNew] = _fontsByFile.try_emplace(*file);
    if (isNew) font->second = Font::Load(_folder / *file);
    return font->second.get();
}

const Font* TextStyles::FontFor(char32_t letter, const Font* preferred) {
    if (preferred && preferred->Has(letter)) return preferred;
    // Goes through the fonts in the order of the sheet and loads them on the way, so a rare letter
    // may cause several to be read.
    for (const auto& [name, file] : _sheet.Fonts) {
        if (const Font* font = GetFont(name); font && font->Has(letter)) return font;
    }
    return nullptr;
}

const TextMaterial& TextStyles::GetMaterial(const std::string& name) {
    static const TextMaterial plain;
    if (const TextMaterial* material = _sheet.Materials.Find(name)) return *material;
    ReportUnknown("material", name);
    return plain;
}

SpriteRef TextStyles::GetIcon(const InlineIcon& icon) {
    if (icon.Name.empty()) {
        if (icon.Index >= 0 && icon.Index < std::ssize(_sheet.NumberedIcons)) {
            return _atlases->Get(_sheet.NumberedIcons[icon.Index]);
        }
        ReportUnknown("icon", std::to_string(icon.Index));
        return _atlases->Missing();
    }

    // A tag can only choose among the listed atlases, so no text ever names a file.
    std::vector<std::string> atlases = _sheet.IconAtlases;
    // The sheet named by the tag moves to the front and the others keep their order: of a, b, c
    // with c asked for, the search goes c, a, b. An unlisted sheet changes nothing.
    std::ranges::stable_partition(atlases, [&icon](const std::string& atlas) { return atlas == icon.Sheet; });
    for (const std::string& atlas : atlases) {
        if (SpriteRef sprite = _atlases->Find(atlas + "/" + icon.Name)) return sprite;
    }
    ReportUnknown("icon", icon.Name);
    return _atlases->Missing();
}

void TextStyles::ReportUnknown(std::string_view kind, const std::string& name) {
    if (!name.empty() && _reported.insert(name).second)
        Log::Warning("A text asks for the unknown {0} \"{1}\"", kind, name);
}

}  // namespace Ombrel::Kit
