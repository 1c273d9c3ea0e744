#pragma once

#include <cstdint>
#include <iterator>
#include <utility>

namespace Ombrel::Kit {

/// The game's chance. Saved seeds must give the same rewards on every machine and in every version, so neither the
/// generator nor the way in which a draw uses it may ever change. Not for passwords or tokens.
///
/// One is bound in the container for all ordinary draws; a seeded draw makes its own.
class Random {
public:
    /// Different at every start.
    Random();
    explicit Random(std::int64_t seed) { Seed(seed); }

    void Seed(std::int64_t seed) { _state = static_cast<std::uint64_t>(seed); }

    /// From `least` up to but without `end`; `least` when there is nothing between them. One draw.
    int Range(int least, int end);

    /// From `least` to `most`, both included. One draw.
    float Range(float least, float most);

    /// Every order is as likely as any other.
    template <class Items>
    void Shuffle(Items& items) {
        for (int last = static_cast<int>(std::size(items)) - 1; last > 0; --last) {
            using std::swap;
            swap(items[last], items[Range(0, last + 1)]);
        }
    }

private:
    std::uint32_t Next();

    std::uint64_t _state = 0;
};

}  // namespace Ombrel::Kit
