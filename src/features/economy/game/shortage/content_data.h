#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// How a window presents one unit: somebody stands before a picture of the place.
struct ContentData {
    /// The unit's id.
    std::string Key;
    std::string TitleLocalKey;
    std::string DescriptionLocalKey;
    std::string Background;
    std::string Personage;

    /// The first preset serves the units that have none.
    static const ContentData& Find(const std::vector<ContentData>& presets, const std::string& unitId) {
        const auto own = std::ranges::find(presets, unitId, &ContentData::Key);
        return own != presets.end() ? *own : presets.at(0);
    }
};
RECORD(ContentData, Key, TitleLocalKey, DescriptionLocalKey, Background, Personage)

}  // namespace Ombrel::Tuppet
