/*
 * Hands out generators seeded from the system's random bytes or, after `FollowSeed`, from a
 * repeatable chain.
 */
#include "core/engine/utility/undeterminated_dice.h"

#include <openssl/rand.h>

namespace Ombrel::Engine {
namespace {

// Each thread has its own, so `FollowSeed` affects only the draws of the thread that calls it.
thread_local std::optional<Random> repeatableSeeds;

}  // namespace

void UndeterminatedDice::FollowSeed(std::optional<std::int64_t> seed) {
    repeatableSeeds = seed ? std::optional(Random(~*seed)) : std::nullopt;
}

Random UndeterminatedDice::FreshRandom() {
    if (repeatableSeeds) return Random(repeatableSeeds->Range(0, std::numeric_limits<int>::max()));
    std::int64_t seed = 0;
    if (RAND_bytes(reinterpret_cast<unsigned char*>(&seed), sizeof seed) != 1)
        throw std::runtime_error("The system gives no random bytes");
    return Random(seed);
}

}  // namespace Ombrel::Engine
