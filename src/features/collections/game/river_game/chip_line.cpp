#include "features/collections/game/river_game/chip_line.h"

namespace Ombrel::Tuppet {

std::vector<ChipSlide> SlideLine(std::span<const int> levels, int highestLevel) {
    std::vector<ChipSlide> slides;
    int free = 0;
    int waiting = 0;  // the level of the chip before, while it can still be joined
    for (int from = 0; from < std::ssize(levels); ++from) {
        const int level = levels[from];
        if (level == 0) continue;
        const bool joins = level == waiting && level < highestLevel;
        slides.push_back({from, joins ? free - 1 : free++, joins});
        waiting = joins ? 0 : level;
    }
    return slides;
}

}  // namespace Ombrel::Tuppet
