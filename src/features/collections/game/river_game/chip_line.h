#pragma once

#include <span>
#include <vector>

namespace Ombrel::Tuppet {

/// One chip that a swipe moves along its line.
struct ChipSlide {
    int From = 0;
    int To = 0;
    /// It joins the chip that slid to the same place just before it, and the two become one of the next level.
    bool Joins = false;
};

/// What a swipe does to one line of chips. The line is listed by levels, with 0 for an empty place, from the side to
/// which the swipe goes. Every chip has its entry, also one that stays. A chip joins once in a swipe at most, and one
/// of the highest level never does.
std::vector<ChipSlide> SlideLine(std::span<const int> levels, int highestLevel);

}  // namespace Ombrel::Tuppet
