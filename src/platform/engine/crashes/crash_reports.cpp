/*
 * Keeps the newest keys and log lines in fixed buffers and writes them to a file when something
 * goes wrong. Errors that the game survives go through RecordException under the lock. A fatal
 * signal goes through OnSignal to OnFatalSignal, which finds the object by the global pointer and
 * uses what was prepared beforehand: the paths, the buffers and a spare stack. Both ways begin the
 * file with BeginReport and add their own part.
 */
#include "platform/engine/crashes/crash_reports.h"

#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#include <cstring>

namespace Ombrel::Engine {
namespace {

constexpr std::array FatalSignals{SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT};
using Frames = std::array<void*, 64>;

std::atomic<const CrashReports*> reporter = nullptr;
std::array<struct sigaction, NSIG> earlierActions;

void WriteAll(int file, std::string_view text) {
    while (!text.empty()) {
        // It may take only a part of the text, so the rest is offered again; after an error the
        // rest is given up.
        const ssize_t written = write(file, text.data(), text.size());
        if (written <= 0) return;
        text.remove_prefix(static_cast<std::size_t>(written));
    }
}

// When the stack has overflowed, the handler needs another.
void ProvideSpareStack() {
    static std::array<char, 1 << 16> spare;
    stack_t stack{};
    // A stack that someone else has already set is kept.
    if (sigaltstack(nullptr, &stack) != 0 || !(stack.ss_flags & SS_DISABLE)) return;
    stack = {.ss_sp = spare.data(), .ss_flags = 0, .ss_size = spare.size()};
    sigaltstack(&stack, nullptr);
}

// The report function is a template parameter because a signal passes no data of ours, and
// OnFatalSignal is private and cannot be named here.
template <void (*Report)(int signal)>
void OnSignal(int signal, siginfo_t* cause, void*) {
    // Put back first, so that the repeated signal meets the earlier action and not this handler.
    sigaction(signal, &earlierActions[signal], nullptr);
    Report(signal);

    // The program ends as it would have without us: a faulty instruction is run again, a sent signal is sent again.
    if (cause->si_code <= 0) raise(signal);
}

template <void (*Report)(int signal)>
bool CatchFatalSignals() {
    // The first trace loads a library, which a handler must not do.
    Frames frames;
    backtrace(frames.data(), 1);
    ProvideSpareStack();

    struct sigaction action{};
    action.sa_sigaction = &OnSignal<Report>;
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    for (const int signal : FatalSignals) sigaction(signal, &action, &earlierActions[signal]);
    return true;
}

}  // namespace

template <std::size_t Size>
void CrashReports::Tail<Size>::Append(std::string_view text) {
    while (!text.empty()) {
        // With a Size of 8 and 6 bytes appended, abcd goes in two pieces: ab to places 6 and 7, cd
        // to 0 and 1. Appended is then 10, and the oldest byte stands at 10 % 8 = 2, where WriteTo
        // starts.
        const std::size_t copied = text.copy(&Bytes[Appended % Size], Size - Appended % Size);
        text.remove_prefix(copied);
        Appended += copied;
    }
}

template <std::size_t Size>
void CrashReports::Tail<Size>::WriteTo(int file) const {
    const std::string_view all(Bytes.data(), Size);
    if (Appended >= Size) WriteAll(file, all.substr(Appended % Size));
    WriteAll(file, all.substr(0, Appended % Size));
}

CrashReports::~CrashReports() {
    const CrashReports* self = this;
    // Another object that was enabled in the meantime stays in charge.
    reporter.compare_exchange_strong(self, nullptr);
}

void CrashReports::EnableCollection(const Path& folder) {
    _fatalFile = folder / FatalFileName;
    _errorFile = folder / ErrorFileName;
    reporter = this;
    // Once per process: a second time would save our own handler as the earlier action, and a
    // faulty instruction would come back to it without end.
    [[maybe_unused]] static const bool isCatching = CatchFatalSignals<&OnFatalSignal>();

    // Exceptions that reached the frame loop are the reporter's own business, as crashes are.
    _exceptions.emplace([this](LogLevel level, std::string_view text) {
        if (level == LogLevel::Exception) RecordException(text);
    });
}

void CrashReports::SetCustomKey(std::string_view key, std::string value) {
    const std::scoped_lock lock(_lock);
    _keys.Set(key, std::move(value));
    _keyLines = {};
    for (const auto& [name, text] : _keys) _keyLines.Append(name + ": " + text + '\n');
}

void CrashReports::AddLogLine(std::string_view line) {
    const std::scoped_lock lock(_lock);
    _logLines.Append(line);
    _logLines.Append("\n");
}

void CrashReports::RecordException(std::string_view message) {
    const std::scoped_lock lock(_lock);
    if (const int file = BeginReport(_errorFile); file >= 0) {
        WriteAll(file, message);
        WriteAll(file, "\n");
        close(file);
    }

    // It may be the cause of a later crash.
    _logLines.Append(message.substr(0, message.find('\n')));
    _logLines.Append("\n");
}

std::string CrashReports::StackTrace() {
    Frames frames;
    const int count = backtrace(frames.data(), frames.size());
    // One block holds the array and its texts, so one free is enough; it is null when memory runs
    // out.
    const std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(frames.data(), count), &std::free);

    std::string trace;
    for (const char* name : std::span(names.get(), names ? count : 0)) trace.append("\n").append(name);
    return trace;
}

// From here on nothing allocates or locks: the program may have stopped in the middle of either.
void CrashReports::OnFatalSignal(int signal) {
    // Taken out at once, so that another fatal signal, from this report or from another thread,
    // cannot begin a second one.
    const CrashReports* reports = reporter.exchange(nullptr);
    const int file = reports ? reports->BeginReport(reports->_fatalFile) : -1;
    if (file < 0) return;

    for (const char* piece : {"Fatal signal: ", sigdescr_np(signal), "\n"}) WriteAll(file, piece);
    Frames frames;
    backtrace_symbols_fd(frames.data(), backtrace(frames.data(), frames.size()), file);
    close(file);
}

int CrashReports::BeginReport(const std::string& path) const {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (file < 0) return file;

    _keyLines.WriteTo(file);
    WriteAll(file, "\n");
    _logLines.WriteTo(file);
    WriteAll(file, "\n");
    return file;
}

}  // namespace Ombrel::Engine
