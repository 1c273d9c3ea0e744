/*
 * Holds failed requests behind one window and lets them all go together. The first caller of
 * WaitForRetry creates _retry and opens the window; later ones wait on the same completion. The
 * retry button, the closing of the window and the watch in CloseWhenOnline all lead to Release,
 * after which the next failure opens a new window.
 */
#include "net/engine/http/no_connection_prompt.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/device_info.h"
#include "net/engine/http/internet_reachability_service.h"
#include "net/engine/http/server_words.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {
namespace {

constexpr double SecondsBetweenChecks = 3;
constexpr int FirstErrorStatus = 400;
constexpr int BadGateway = 502;
constexpr int InsufficientStorage = 507;
constexpr std::size_t LongestBodyShown = 200;

std::string Describe(const HttpReply& reply) {
    // A gateway answers with a whole web page.
    if (reply.Status == BadGateway) return Format("Status: {0} Server error", reply.Status);

    // The beginning of a good reply that was cut off may hold a password.
    const bool isRefusal = reply.Status >= FirstErrorStatus;
    // From 400 on, up to 200 bytes of the body are shown; below that, only the error text.
    return Format("Status: {0} Error: {1}", reply.Status,
                  isRefusal ? reply.Body.substr(0, LongestBodyShown) : reply.Error);
}

}  // namespace

Task<> NoConnectionPrompt::WaitForRetry(const JudgedReply& failure, bool isAccountUnknown) {
    const bool isOpen = _retry.has_value();
    // A copy, because Release empties _retry before it wakes those who wait. The window keeps
    // showing the first failure, whatever later callers bring.
    const Completion<> retry = isOpen ? *_retry : _retry.emplace();
    if (!isOpen) Open(failure, isAccountUnknown);
    co_await retry;
}

void NoConnectionPrompt::Open(const JudgedReply& failure, bool isAccountUnknown) {
    _windowClosed = _signals->On<WindowClosedSignal>([this](const WindowClosedSignal& signal) {
        if (signal.WindowName == NoConnectionWindowParams::WindowName) Release();
    });
    // OutOfService means that the connectivity check has just succeeded, so a watch would close
    // the window at its first look, after three seconds.
    if (failure.Verdict != NetVerificationResult::OutOfService) _watch.Start(CloseWhenOnline());

    auto params = std::make_shared<NoConnectionWindowParams>();
    params->VerificationResult = failure.Verdict;
    params->ErrorMsg = Describe(failure.Reply);
    if (isAccountUnknown) params->UnknownAccountFolder = _device->DataFolder.string();
    params->IsDiskFull = failure.Reply.Status == InsufficientStorage;
    params->IsFullForToday = FullForToday.IsIn(failure.Reply);
    params->OnRetry = [this] { Release(); };
    _signals->FireGuarded(OpenWindowSignal{NoConnectionWindowParams::WindowName, std::move(params)});
}

Task<> NoConnectionPrompt::CloseWhenOnline() {
    do {
        co_await RealDelay(SecondsBetweenChecks);
    } while (!co_await _reachability->CheckConnectionAsync());
    Release();
}

void NoConnectionPrompt::Release() {
    // Dropped first, or the closing asked for in the next step could call Release again.
    _windowClosed.Reset();
    _signals->FireGuarded(CloseWindowSignal{.WindowName = NoConnectionWindowParams::WindowName, .IsAnswered = true});
    _watch.Clear();
    // Emptied before it is set, so that a request which fails again at once finds no open window
    // and opens its own.
    if (const auto retry = std::exchange(_retry, std::nullopt)) retry->Set();
}

}  // namespace Ombrel::Engine
