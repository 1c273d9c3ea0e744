/*
 * Works out the points of the game's own competitors from a seed and the time alone, so that
 * asking again for the same moment gives the same standings.
 */
#include "server/competitions/rivals.h"

#include <algorithm>
#include <cmath>

#include "kit/base/numbers.h"
#include "kit/base/random.h"
#include "server/competitions/calendar.h"
#include "server/friends/stand_in_neighbours.h"

namespace Ombrel::Server {

void SortByPoints(std::vector<Standing>& standings) {
    std::ranges::stable_sort(standings, std::greater(), &Standing::Points);
}

std::vector<Standing> RivalsAt(std::int64_t seed, const TimeSpanOf& time, std::int64_t now, int least, int most) {
    Random random(seed);
    std::vector<Standing> rivals;
    for (const StandIn& character : AllStandIns()) rivals.push_back({character.UserId});
    random.Shuffle(rivals);

    // Each next one ends a fixed share above the one before: a few run far ahead, and most are within reach.
    const double last = static_cast<double>(std::max<std::size_t>(rivals.size() - 1, 1));
    for (int rank = 0; Standing & rival : rivals) {
        // With `least` 100, `most` 1600 and five characters, the totals are 100, 200, 400, 800 and
        // 1600. `least` must be above 0.
        const double total = least * std::pow(static_cast<double>(most) / least, rank++ / last);
        const double first = least * random.Range(1.f, 1.25f);
        const double leaps = random.Range(60, 180);
        const double done = std::floor(time.ShareAt(now) * leaps) / leaps;
        // A start that was drawn above the total stays put: from 120 towards 100, the points
        // remain 120.
        rival.Points = RoundEven(first + std::max(total - first, 0.0) * done);
    }
    return rivals;
}

}  // namespace Ombrel::Server
