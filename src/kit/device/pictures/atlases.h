#pragma once

#include "kit/base/files.h"
#include "kit/base/text.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

/// All packed pictures, by the key "atlas/name". An atlas is the table NAME.json in the folder and the pages that it
/// names; a table is read at the first look-up in it, a page when the first of its sprites is asked for.
/// A page that can't be read is logged and shows as a placeholder.
class Atlases {
public:
    explicit Atlases(Path folder);
    ~Atlases();

    /// Opens all pages of an atlas now, so that the disk reads them while the program goes on.
    void Preload(std::string_view atlasName);

    /// Null when there is no such sprite.
    SpriteRef Find(std::string_view key);

    /// Never null: a missing sprite is logged once and gives `Missing()`.
    SpriteRef Get(std::string_view key);

    /// The visible stand-in, named "none".
    const SpriteRef& Missing() const { return _missing; }

    /// The keys of all sprites of an atlas, in the order of its table.
    std::vector<std::string> Keys(std::string_view atlasName);

private:
    struct Atlas;

    Atlas& Open(std::string_view name);
    std::shared_ptr<const Texture> PageOf(Atlas& atlas, std::size_t index) const;

    Path _folder;
    std::map<std::string, std::unique_ptr<Atlas>, std::less<>> _atlases;
    std::unordered_map<std::string, SpriteRef, TextHash, std::equal_to<>> _sprites;
    std::set<std::string, std::less<>> _reported;
    SpriteRef _missing;
};

}  // namespace Ombrel::Kit
