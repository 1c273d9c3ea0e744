#pragma once

#include <concepts>

#include "core/engine/time/seconds_left.h"

namespace Ombrel::Tuppet {

/// A record that was made at a time and is held for so many seconds.
template <class T>
concept TimerCreateHold = requires(const T& record) {
    { record.CreateAt } -> std::convertible_to<int>;
    { record.Hold } -> std::convertible_to<int>;
};

bool IsInHoldingState(const TimerCreateHold auto& record, int currentTime) {
    return SecondsLeft(currentTime, record.CreateAt, record.Hold) > 0;
}

}  // namespace Ombrel::Tuppet
