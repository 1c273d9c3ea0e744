// The rules of the river game.
#pragma once

#include <span>
#include <vector>

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Tuppet {

enum class MoveDirection { Left, Right, Down, Up };

/// One chip that a swipe moves, from one place to another.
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

/// The levels of all chips, with 0 for an empty place, in rows from the bottom and each from the left.
class ChipBoard {
public:
    ChipBoard() = default;
    ChipBoard(int cols, int rows, int highestLevel) : _cols(cols), _highestLevel(highestLevel), _levels(cols * rows) {}

    const std::vector<int>& Levels() const { return _levels; }
    void Clear();
    /// No chip gets higher than the highest.
    void Put(int place, int level) { _levels.at(place) = std::min(level, _highestLevel); }
    /// A new chip on any free place, which it returns. One of so many is of the second level.
    std::optional<int> PutNew(Random& random, int secondLevelPeriod);
    /// The next chip of the second level is a whole period away.
    void RestartPeriod() { _newChips = 0; }

    /// Every chip has its entry, also one that stays. When all stay, it was no move.
    std::vector<ChipSlide> Swipe(MoveDirection direction);
    bool IsMoveAvailable() const;

private:
    std::vector<std::vector<int>> LinesOf(MoveDirection direction) const;

    int _cols = 0;
    int _highestLevel = 0;
    int _newChips = 0;  // since the last of the second level
    std::vector<int> _levels;
};

}  // namespace Ombrel::Tuppet
