#include "kit/base/records/ordered_map.h"

#include <random>

namespace Ombrel::Kit {
namespace {

struct Secret {
    std::uint64_t First = Draw();
    std::uint64_t Second = Draw();

    static std::uint64_t Draw() {
        std::random_device device;
        return std::uint64_t{device()} << 32 | device();
    }

    /// Both halves of the product, so that each bit of the result depends on all bits of both.
    std::uint64_t Mix(std::uint64_t hash, std::uint64_t word) const {
        __extension__ using Wide = unsigned __int128;
        const Wide product = Wide{hash ^ First} * (word ^ Second);
        return static_cast<std::uint64_t>(product) ^ static_cast<std::uint64_t>(product >> 64);
    }
};

/// Maps are filled before `main`, too.
const Secret& TheSecret() {
    static const Secret secret;
    return secret;
}

}  // namespace

std::uint64_t SecretHash(std::string_view text) {
    const Secret& secret = TheSecret();
    std::uint64_t hash = text.size();
    do {
        std::uint64_t word = 0;
        text.remove_prefix(text.copy(reinterpret_cast<char*>(&word), sizeof word));
        hash = secret.Mix(hash, word);
    } while (!text.empty());
    return hash;
}

std::uint64_t SecretHash(std::uint64_t number) { return TheSecret().Mix(0, number); }

}  // namespace Ombrel::Kit
