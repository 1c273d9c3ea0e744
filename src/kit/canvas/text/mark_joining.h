#pragma once

#include <string>

namespace Ombrel::Kit {

/// Stands where a letter has gone into the one before it, and leaves no ink.
inline constexpr char32_t JoinedLetter = 0xFEFF;

/// Joins letters with the marks that follow them, as "e" with an accent, and the parts of Korean syllables: some
/// devices write them apart. A mark for which there is no such letter is left out, unless its script has no vowels but
/// marks. These come into the order in which they are written. The count of letters stays.
void JoinMarks(std::u32string& letters);

}  // namespace Ombrel::Kit
