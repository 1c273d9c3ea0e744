#pragma once

#include <concepts>
#include <cstdint>

namespace Ombrel::Tuppet {

/// A record that was made at a time and is held for so many seconds.
template <class T>
concept TimerCreateHold = requires(const T& record) {
    { record.CreateAt } -> std::convertible_to<int>;
    { record.Hold } -> std::convertible_to<int>;
};

bool IsInHoldingState(const TimerCreateHold auto& record, int currentTime) {
    return currentTime < std::int64_t{record.CreateAt} + record.Hold;
}

}  // namespace Ombrel::Tuppet
