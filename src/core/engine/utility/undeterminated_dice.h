#pragma once

#include "core/engine/utility/uneven_dice.h"

namespace Ombrel::Engine {

/// The throws of `UnevenDice` for draws that nobody may foresee or repeat: each is seeded anew from the system's
/// cryptographic generator.
namespace UndeterminatedDice {

Random FreshRandom();

/// For a run that must be repeatable: the seeds follow from this one. With none, they are unforeseeable again.
void FollowSeed(std::optional<std::int64_t> seed);

template <class... Args>
auto Throw(const Args&... args) {
    Random random = FreshRandom();
    return UnevenDice::Throw(random, args...);
}

}  // namespace UndeterminatedDice

}  // namespace Ombrel::Engine
