#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

#include "kit/base/function_ref.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {

enum class LogLevel { Message, Warning, Error, Exception };

/// Hears every log line for as long as it lives, on whichever thread wrote the line, one line at a time.
class LogListener {
public:
    using Callback = std::function<void(LogLevel, std::string_view)>;

    explicit LogListener(Callback callback);
    LogListener(const LogListener&) = delete;
    ~LogListener();

private:
    Callback _callback;
};

/// May be used from any thread. With arguments, the text is a pattern for `Format`; without, it is written as it is.
namespace Log {

void Write(LogLevel level, std::string_view text);

/// Lines from this level up go to the error stream; at first that is `Warning`. Listeners hear all.
void PrintFrom(LogLevel level);

template <class... Args>
void Write(LogLevel level, std::string_view pattern, const Args&... args) {
    Write(level, Format(pattern, args...));
}

template <class... Args>
void Message(std::string_view text, const Args&... args) {
    Write(LogLevel::Message, text, args...);
}

template <class... Args>
void Warning(std::string_view text, const Args&... args) {
    Write(LogLevel::Warning, text, args...);
}

template <class... Args>
void Error(std::string_view text, const Args&... args) {
    Write(LogLevel::Error, text, args...);
}

/// Writes "context: the error's message".
void Exception(std::string_view context, const std::exception_ptr& error);

}  // namespace Log

std::string MessageOf(const std::exception_ptr& error);

/// Runs `work`, and logs what it throws instead of passing it on. Tells whether all went well.
bool Guarded(std::string_view context, FunctionRef<void()> work);

}  // namespace Ombrel::Kit
