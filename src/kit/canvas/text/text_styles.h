#pragma once

#include "kit/base/color.h"
#include "kit/base/records/ordered_map.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

class Atlases;
class Font;
struct InlineIcon;

/// What lies around and under the letters. Lengths are fractions of the font size.
struct TextMaterial {
    float Outline = 0;
    Color OutlineColor{0, 0, 0, 1};
    float ShadowDrop = 0;
    Color ShadowColor{0, 0, 0, 0.4f};
};
RECORD(TextMaterial, Outline, OutlineColor, ShadowDrop, ShadowColor)

/// The file text/styles.json of the content.
struct TextStyleSheet {
    OrderedMap<std::string, std::string> Fonts;  ///< name to file; the first stands in for an unknown name
    std::string BoldFont;
    OrderedMap<std::string, TextMaterial> Materials;
    std::vector<std::string> IconAtlases;  ///< where inline icons are looked for by name, in this order
    std::vector<std::string> NumberedIcons;
};
RECORD(TextStyleSheet, Fonts, BoldFont, Materials, IconAtlases, NumberedIcons)

/// The fonts, materials and inline icons that labels and their tags ask for by name.
class TextStyles {
public:
    explicit TextStyles(std::filesystem::path contentFolder);
    ~TextStyles();

    /// Read at first use. Null only when the file is broken.
    const Font* GetFont(const std::string& name);
    const Font* BoldFont() { return GetFont(_sheet.BoldFont); }

    /// `preferred`, or else the first font that has the letter: a name may be written in any script. Null when none
    /// has.
    const Font* FontFor(char32_t letter, const Font* preferred);

    /// The empty name gives plain letters. So does an unknown one, which is logged once.
    const TextMaterial& GetMaterial(const std::string& name);

    /// Never null: an unknown icon shows as the missing sprite.
    SpriteRef GetIcon(const InlineIcon& icon);

private:
    void ReportUnknown(std::string_view kind, const std::string& name);

    std::filesystem::path _folder;
    Inject<Atlases> _atlases;
    TextStyleSheet _sheet;
    std::map<std::string, std::unique_ptr<Font>> _fontsByFile;
    std::set<std::string> _reported;
};

}  // namespace Ombrel::Kit
