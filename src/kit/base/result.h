#pragma once

#include <expected>
#include <string>

namespace Ombrel::Kit {

/// The outcome of something that the world may refuse (disk, network, bad data): a value, or the reason in words.
template <class T = void>
using Result = std::expected<T, std::string>;

/// `return Failure("disk full");` in a function that gives a `Result`.
inline std::unexpected<std::string> Failure(std::string reason) { return std::unexpected(std::move(reason)); }

}  // namespace Ombrel::Kit
