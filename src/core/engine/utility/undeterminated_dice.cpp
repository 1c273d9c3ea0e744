#include "core/engine/utility/undeterminated_dice.h"

#include <openssl/rand.h>

namespace Ombrel::Engine {

Random UndeterminatedDice::FreshRandom() {
    std::int64_t seed = 0;
    if (RAND_bytes(reinterpret_cast<unsigned char*>(&seed), sizeof seed) != 1)
        throw std::runtime_error("The system gives no random bytes");
    return Random(seed);
}

}  // namespace Ombrel::Engine
