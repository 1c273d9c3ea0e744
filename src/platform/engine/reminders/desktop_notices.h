#pragma once

#include "kit/base/result.h"

struct DBusConnection;

namespace Ombrel::Engine {

/// The desktop's notification service, over D-Bus. It connects when the first notice is shown, unless asked before.
class DesktopNotices {
public:
    struct Notice {
        std::string AppName;
        std::string Title;
        /// Plain text.
        std::string Body;
        std::string Category;
    };

    /// What has become of a notice, ours or not.
    struct Answer {
        std::uint32_t Number;
        /// Else it was closed, by whomever.
        bool IsClick;
    };

    /// That of the user's session; empty when there is none.
    static std::string SessionBusAddress();

    /// With an empty address nothing can be shown.
    explicit DesktopNotices(std::string busAddress) : _busAddress(std::move(busAddress)) {}
    DesktopNotices(const DesktopNotices&) = delete;
    ~DesktopNotices() { Disconnect(); }

    /// Gives the service's number for the notice. It waits for the answer, so call it only while nobody plays.
    Result<std::uint32_t> Show(const Notice& notice);
    void Close(std::uint32_t number);

    /// Those since the last call. It never waits.
    std::vector<Answer> TakeAnswers();

    Result<> Connect();
    /// The session's end cuts the connection.
    bool IsConnected() const;
    /// For who waits for answers; -1 without a connection.
    int Descriptor() const;

private:
    void Disconnect();

    std::string _busAddress;
    DBusConnection* _bus = nullptr;
};

}  // namespace Ombrel::Engine
