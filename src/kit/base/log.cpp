/*
 * Sends each line to the error stream, if its level is high enough, and to the listeners in the
 * order they registered. One lock guards the list and the threshold and stays held while callbacks
 * run, so a slow listener holds up other threads that log. `Guarded` turns exceptions into such
 * lines.
 */
#include "kit/base/log.h"

#include <cstdio>

namespace Ombrel::Kit {
namespace {

struct Outlets {
    // Recursive, because a callback may itself write a line or create a listener on the same
    // thread.
    std::recursive_mutex Lock;
    std::vector<const LogListener::Callback*> Listeners;
    LogLevel PrintedFrom = LogLevel::Warning;
};

Outlets& TheOutlets() {
    static Outlets outlets;
    return outlets;
}

void Print(LogLevel level, std::string_view text) {
    static constexpr std::array Names{"message", "warning", "error", "exception"};
    std::fprintf(stderr, "%s: %.*s\n", Names[std::to_underlying(level)], static_cast<int>(text.size()), text.data());
}

}  // namespace

LogListener::LogListener(Callback callback) : _callback(std::move(callback)) {
    const std::scoped_lock lock(TheOutlets().Lock);
    TheOutlets().Listeners.push_back(&_callback);
}

LogListener::~LogListener() {
    // Waits for a line being written on another thread, so the callback is not destroyed while it
    // runs there.
    const std::scoped_lock lock(TheOutlets().Lock);
    std::erase(TheOutlets().Listeners, &_callback);
}

void Log::Write(LogLevel level, std::string_view text) {
    Outlets& outlets = TheOutlets();
    const std::scoped_lock lock(outlets.Lock);
    if (level >= outlets.PrintedFrom) Print(level, text);
    // By index, since a callback that adds a listener can move the vector's storage.
    for (std::size_t index = 0; index < outlets.Listeners.size(); ++index) (*outlets.Listeners[index])(level, text);
}

void Log::PrintFrom(LogLevel level) {
    const std::scoped_lock lock(TheOutlets().Lock);
    TheOutlets().PrintedFrom = level;
}

void Log::Exception(std::string_view context, const std::exception_ptr& error) {
    Write(LogLevel::Exception, "{0}: {1}", context, MessageOf(error));
}

// `error` must not be null. Its type can only be examined by throwing it again.
std::string MessageOf(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "unknown error";
    }
}

bool Guarded(std::string_view context, FunctionRef<void()> work) {
    try {
        work();
        return true;
    } catch (...) {
        Log::Exception(context, std::current_exception());
        return false;
    }
}

}  // namespace Ombrel::Kit
