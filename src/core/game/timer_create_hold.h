#pragma once

#include <concepts>

#include "core/engine/time/saved_moment.h"

namespace Ombrel::Tuppet {

/// A record that was made at a time and is held for so many seconds.
template <class T>
concept TimerCreateHold = requires(const T& record) {
    { record.CreateAt } -> std::convertible_to<Engine::SavedMoment>;
    { record.Hold } -> std::convertible_to<int>;
};

bool IsInHoldingState(const TimerCreateHold auto& record, int currentTime) {
    return !record.CreateAt.IsOver(currentTime, record.Hold);
}

}  // namespace Ombrel::Tuppet
