#pragma once

#include <string>

#include "kit/base/text.h"

namespace Ombrel::Tuppet {

/// The names of icons that follow from an id.
namespace SpriteNameHelper {

inline std::string GetTerrainIconName(int tileId) { return Format("tile_{0}_icon", tileId); }
inline std::string GetDestroyRoadIcon() { return "remove_road"; }
inline std::string GetDestroySidewalkIcon() { return "remove_sidewalk"; }
inline std::string GetUnitPrevievName(const std::string& unitId) { return unitId + "_preview"; }
inline std::string GetIconName(const std::string& id, std::string_view type) {
    return type == "units" ? GetUnitPrevievName(id) : id;
}

}  // namespace SpriteNameHelper

}  // namespace Ombrel::Tuppet
