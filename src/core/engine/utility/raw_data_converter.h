#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// Reads the short texts into which the balance data packs its lists. A bad entry is logged and left out, and the rest
/// is still read. An empty text has no entries. Ids are taken as they stand, blanks included.
namespace RawDataConverter {

/// "5:wood,10:coins"
ItemPairs ToStringIntPairs(std::string_view rawData, char delimiter = ',');
/// "0.5:wood,2:coins"
std::vector<std::pair<std::string, float>> ToStringFloatPairs(std::string_view rawData);
/// "1:2,3:4"
std::vector<std::pair<int, int>> ToIntIntPairs(std::string_view rawData);
/// "1:0.5,2:1.5". Of a repeated key the first value stays.
OrderedMap<int, float> ToIntFloatDictionary(std::string_view rawData);

/// "10,20,70". These two log nothing.
std::vector<int> ToIntList(std::string_view rawData);
std::vector<float> ToFloatList(std::string_view rawData);

/// "3-7", or "4" for the range from 4 to 4.
std::optional<Vec2Int> ToIntIntVector(std::string_view rawData);

/// "a/b" and "a,b". Here the empty text is one empty entry.
std::vector<std::string> ToORListString(std::string_view rawData);
std::vector<std::string> ToANDListString(std::string_view rawData);

/// Each one's share of the sum; all 0 when the sum is.
std::vector<float> Normalize(const std::vector<int>& numbers);
std::vector<float> Normalize(const std::vector<float>& numbers);

}  // namespace RawDataConverter

}  // namespace Ombrel::Engine
