#pragma once

#include <functional>

#include "kit/base/tasks/task.h"

namespace Ombrel::Kit {

namespace Detail {
Task<> RunOnPool(std::move_only_function<void()> work);
}

/// Runs `work` on a pool thread; its result or error comes back on the main thread. The work goes on even when the
/// task is ended, so it must own all that it touches: capture by value.
template <std::invocable Work, class T = std::invoke_result_t<Work>>
Task<T> OnPool(Work work) {
    if constexpr (std::is_void_v<T>) {
        co_await Detail::RunOnPool(std::move(work));
    } else {
        auto result = std::make_shared<std::optional<T>>();
        co_await Detail::RunOnPool([result, work = std::move(work)]() mutable { result->emplace(work()); });
        co_return std::move(**result);
    }
}

}  // namespace Ombrel::Kit
