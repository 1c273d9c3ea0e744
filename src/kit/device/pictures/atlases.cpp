#include "kit/device/pictures/atlases.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

struct SpriteRow {
    std::size_t Page = 0;
    std::array<std::uint16_t, 4> Area{};
    Vec2 Pivot{0.5f, 0.5f};
    float PixelsPerUnit = 100;
    std::array<float, 4> Border{};
    Vec2 Footprint;
};
RECORD(SpriteRow, Page, (Area, "rect"), Pivot, PixelsPerUnit, Border, Footprint)

struct AtlasTable {
    std::vector<std::string> Pages;
    std::vector<std::string> Halves;  ///< of each page, if they were made ahead
    OrderedMap<std::string, SpriteRow> Sprites;
};
RECORD(AtlasTable, Pages, Halves, Sprites)

bool LiesOn(PixelArea area, const Texture& page) {
    // Touching the edge is allowed: X 100 with width 28 fits a page 128 wide. The numbers come
    // from unsigned 16-bit fields, so none is negative and the sums can't overflow an int.
    return area.Width > 0 && area.Height > 0 && area.X + area.Width <= page.Width() &&
           area.Y + area.Height <= page.Height();
}

Result<Bitmap> LoadPage(const Path& folder, const std::vector<std::string>& files, std::size_t index) {
    if (index >= files.size() || !IsSafeRelativePath(files[index]))
        return Failure(Format("An atlas lacks page {0}", index));
    return Bitmap::Load(folder / files[index]);
}

}  // namespace

struct Atlases::Atlas {
    AtlasTable Table;
    std::map<std::size_t, std::shared_ptr<const Texture>> Pages;  // null for a broken one
};

Atlases::Atlases(Path folder)
    : _folder(std::move(folder)), _missing(Sprite::Of(std::make_shared<Texture>(Bitmap::Placeholder()), "none")) {}

// Stands here because destroying the map of atlases needs the complete Atlas, which the header
// only declares.
Atlases::~Atlases() = default;

void Atlases::Preload(std::string_view atlasName) {
    Atlas& atlas = Open(atlasName);
    // A page that is already open is skipped. Pages in .rgba files are mapped, while other formats
    // are decoded before this returns.
    for (std::size_t index = 0; index < atlas.Table.Pages.size(); ++index) PageOf(atlas, index);
}

SpriteRef Atlases::Find(std::string_view key) {
    if (const auto known = _sprites.find(key); known != _sprites.end()) return known->second;
    // The first slash parts the key: "town/houses/inn" looks for "houses/inn" in the atlas "town".
    const std::size_t slash = key.find('/');
    if (slash == key.npos) return nullptr;
    const std::string_view name = key.substr(slash + 1);
    Atlas& atlas = Open(key.substr(0, slash));
    const SpriteRow* row = atlas.Table.Sprites.Find(name);
    if (!row) return nullptr;

    Sprite sprite{.Name = std::string(name),
                  .Key = std::string(key),
                  .Page = PageOf(atlas, row->Page),
                  .Area = {row->Area[0], row->Area[1], row->Area[2], row->Area[3]},
                  .Pivot = row->Pivot,
                  .PixelsPerUnit = row->PixelsPerUnit,
                  .Border = {row->Border[0], row->Border[1], row->Border[2], row->Border[3]},
                  .Footprint = row->Footprint};
    if (!sprite.Page || !LiesOn(sprite.Area, *sprite.Page) || sprite.PixelsPerUnit <= 0) {
        // A null page has already been logged by PageOf.
        if (sprite.Page) Log::Error("The sprite \"{0}\" does not fit its page", key);
        // The area has to change together with the page, since it counts that page's pixels. Name,
        // key and footprint stay the sprite's own.
        sprite = {.Name = sprite.Name,
                  .Key = sprite.Key,
                  .Page = _missing->Page,
                  .Area = _missing->Area,
                  .Footprint = sprite.Footprint};
    }
    return _sprites[std::string(key)] = std::make_shared<Sprite>(std::move(sprite));
}

SpriteRef Atlases::Get(std::string_view key) {
    if (SpriteRef sprite = Find(key)) return sprite;
    if (_reported.emplace(key).second) Log::Warning("There is no sprite \"{0}\"", key);
    return _missing;
}

std::vector<std::string> Atlases::Keys(std::string_view atlasName) {
    std::vector<std::string> keys = Open(atlasName).Table.Sprites.Keys();
    for (std::string& key : keys) key = Format("{0}/{1}", atlasName, key);
    return keys;
}

Atlases::Atlas& Atlases::Open(std::string_view name) {
    std::unique_ptr<Atlas>& atlas = _atlases[std::string(name)];
    if (atlas) return *atlas;
    atlas = std::make_unique<Atlas>();

    const Path file = _folder / (std::string(name) + ".json");
    const Result<std::string> text = IsSafeRelativePath(name) ? Files().Read(file) : Failure("");
    // Without a readable table the atlas stays empty, and nothing is logged here.
    if (!text) return *atlas;
    Reading reading{file.string()};
    if (const Result<> read = ReadJson(*text, atlas->Table, reading); !read) Log::Error(read.error());
    reading.LogProblems();
    return *atlas;
}

std::shared_ptr<const Texture> Atlases::PageOf(Atlas& atlas, std::size_t index) const {
    // The new entry starts as null, and the early return on failure leaves it so. Later calls
    // return that null without trying or logging again.
    const auto [page, isNew] = atlas.Pages.try_emplace(index);
    if (!isNew) return page->second;

    Result<Bitmap> pixels = LoadPage(_folder, atlas.Table.Pages, index);
    if (!pixels) {
        Log::Error(pixels.error());
        return nullptr;
    }
    // Without its half the texture makes one when it is first needed.
    std::optional<Bitmap> half;
    if (Result<Bitmap> made = LoadPage(_folder, atlas.Table.Halves, index)) half = std::move(*made);
    return page->second = std::make_shared<Texture>(std::move(*pixels), std::move(half));
}

}  // namespace Ombrel::Kit
