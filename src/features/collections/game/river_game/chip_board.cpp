/*
 * Works out the river game on plain numbers, with no views. `Swipe` cuts the board into lines that
 * start at the side the chips move to, lets `SlideLine` settle each, and writes the result back.
 * It returns the same slides as board places, in an order that a caller can replay one by one.
 */
#include "features/collections/game/river_game/chip_board.h"

#include "core/engine/utility/lists.h"
#include "kit/base/random.h"

namespace Ombrel::Tuppet {

std::vector<ChipSlide> SlideLine(std::span<const int> levels, int highestLevel) {
    std::vector<ChipSlide> slides;
    int free = 0;
    int waiting = 0;  // the level of the chip before, while it can still be joined
    for (int from = 0; from < std::ssize(levels); ++from) {
        const int level = levels[from];
        if (level == 0) continue;
        const bool joins = level == waiting && level < highestLevel;
        // A joining chip takes the last place given out, and any other the next free one. Levels
        // 1, 0, 1, 1 give the slides 0 to 0, 2 to 0 as a join, and 3 to 1.
        slides.push_back({from, joins ? free - 1 : free++, joins});
        // After a join nothing waits, so 1, 1, 2 becomes 2, 2 and not 3.
        waiting = joins ? 0 : level;
    }
    return slides;
}

void ChipBoard::Clear() {
    std::ranges::fill(_levels, 0);
    RestartPeriod();
}

std::optional<int> ChipBoard::PutNew(Random& random, int secondLevelPeriod) {
    std::vector<int> free;
    for (int place = 0; place < std::ssize(_levels); ++place)
        if (_levels[place] == 0) free.push_back(place);
    if (free.empty()) return std::nullopt;
    // With a period of 4 the new chips have levels 1, 1, 1, 2, and the count starts over. A full
    // board has returned above and doesn't count.
    const bool isSecond = ++_newChips == secondLevelPeriod;
    if (isSecond) RestartPeriod();
    const int place = GetRandomElement(random, free);
    Put(place, isSecond ? 2 : 1);
    return place;
}

/// The places of each line, from the side to which the chips move.
std::vector<std::vector<int>> ChipBoard::LinesOf(MoveDirection direction) const {
    const int rows = static_cast<int>(_levels.size()) / _cols;
    const bool isSideways = direction == MoveDirection::Left || direction == MoveDirection::Right;
    const bool isBackwards = direction == MoveDirection::Right || direction == MoveDirection::Up;
    std::vector<std::vector<int>> lines(isSideways ? rows : _cols);
    for (int line = 0; line < std::ssize(lines); ++line) {
        for (int i = 0; i < (isSideways ? _cols : rows); ++i)
            lines[line].push_back(isSideways ? line * _cols + i : i * _cols + line);
        if (isBackwards) std::ranges::reverse(lines[line]);
    }
    return lines;
}

std::vector<ChipSlide> ChipBoard::Swipe(MoveDirection direction) {
    std::vector<ChipSlide> slides;
    for (const std::vector<int>& places : LinesOf(direction)) {
        std::vector<int> line;
        for (const int place : places) line.push_back(_levels[place]);
        for (const ChipSlide& slide : SlideLine(line, _highestLevel)) {
            const int from = places[slide.From], to = places[slide.To];
            slides.push_back({from, to, slide.Joins});
            // A join overwrites the equal chip already at `to` with the next level, so the slides
            // must be written in order.
            if (from != to) _levels[to] = std::exchange(_levels[from], 0) + (slide.Joins ? 1 : 0);
        }
    }
    return slides;
}

bool ChipBoard::IsMoveAvailable() const {
    for (int place = 0; place < std::ssize(_levels); ++place) {
        const int level = _levels[place];
        if (level == 0) return true;
        if (level >= _highestLevel) continue;
        // Left and lower neighbours are enough, since each pair is met from its other end. The
        // column test keeps place 4 from being compared with place 3 across the edge of a
        // four-column row.
        if (place % _cols > 0 && _levels[place - 1] == level) return true;
        if (place >= _cols && _levels[place - _cols] == level) return true;
    }
    return false;
}

}  // namespace Ombrel::Tuppet
