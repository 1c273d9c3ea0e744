#pragma once

namespace Ombrel::Kit {

/// A number kept from 0 to 1. What is no number, as 0 of 0, counts as 0.
constexpr float AsShare(float number) { return number > 0 ? std::min(number, 1.0f) : 0; }

}  // namespace Ombrel::Kit
