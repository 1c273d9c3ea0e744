#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Ombrel::Kit {

/// Which way the letters of a text run. Lines are broken in reading order, and each is then
/// turned into the order in which it is seen.
class WritingDirection {
public:
    WritingDirection() = default;

    /// Also gives `letters` their joined forms and mirrors their brackets; their count stays.
    explicit WritingDirection(std::u32string& letters);

    /// Decided by the first letter that has a direction.
    bool IsRightToLeft() const { return _isRightToLeft; }

    /// The indexes of the letters from `begin` up to `end`, as seen from left to right.
    std::vector<std::size_t> VisualOrder(std::size_t begin, std::size_t end) const;

private:
    /// How deep each letter lies in changes of direction; odd runs leftwards. Empty when all run rightwards.
    std::vector<signed char> _levels;
    bool _isRightToLeft = false;
};

}  // namespace Ombrel::Kit
