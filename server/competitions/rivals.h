#pragma once

#include <cstdint>
#include <vector>

namespace Ombrel::Server {

struct TimeSpanOf;

/// One place in a competition.
struct Standing {
    int UserId = 0;
    int Points = 0;
};

/// The most points first. Equal ones keep their order.
void SortByPoints(std::vector<Standing>& standings);

/// The game's own characters as competitors, so that a player alone has somebody to beat. Nothing of them is stored:
/// their points follow from the time, grow by leaps as if they served a customer now and then, and never fall.
/// `seed` is the same for one competition; it decides who is strong. The weakest ends near `least`, the strongest near
/// `most`.
std::vector<Standing> RivalsAt(std::int64_t seed, const TimeSpanOf& time, std::int64_t now, int least, int most);

}  // namespace Ombrel::Server
