#include "app/lockstep.h"

#include <thread>

#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/mailbox.h"
#include "kit/base/tasks/thread_pool.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/container.h"
#include "kit/device/network/beast_web_socket.h"
#include "kit/device/network/curl_http_client.h"
#include "kit/device/network/socket_io_packet.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;

/// In real time, and so long that only a server that is really silent uses it up.
constexpr auto Patience = 60s;

/// Nobody listens here, so what goes there fails as without a network.
constexpr auto Nowhere = "127.0.0.1:1/";

bool GetsAnswer(const std::string& text) {
    const Result<SocketIoPacket> packet = SocketIoPacket::Parse(text);
    return packet && (packet->Type == SocketIoPacket::Kind::Connect || packet->Type == SocketIoPacket::Kind::Event);
}

/// What the server sends unasked has no envelope, and does not stand for the answer that is owed.
bool IsPush(const std::string& text) { return text.starts_with("42") && !text.contains(R"("ReqId":)"); }

}  // namespace

/// No phone is going to stop this program while it pauses, so the last push may take as long as any other.
class PatientHttpClient : public CurlHttpClient {
public:
    PatientHttpClient() : CurlHttpClient({.Patience = Patience}) {}

    Task<HttpReply> SendAsync(HttpCall call) override {
        if (IsOffline) call.Address = Format("http://{0}", Nowhere);
        HttpReply reply = co_await CurlHttpClient::SendAsync(std::move(call));
        if (Lag > 0) co_await RealDelay(Lag);
        co_return reply;
    }

    HttpReply SendAndWait(HttpCall call, std::chrono::milliseconds /*limit*/) override {
        if (IsOffline) call.Address = Format("http://{0}", Nowhere);
        return CurlHttpClient::SendAndWait(std::move(call), Patience);
    }

    double Lag = 0;
    bool IsOffline = false;
};

/// Counts the messages that the server owes, and keeps its news in a mailbox of its own until `CatchUp`.
class LockstepWebSocket : public BeastWebSocket {
public:
    explicit LockstepWebSocket(std::shared_ptr<Mailbox> news)
        : BeastWebSocket({.Patience = Patience}, news), _news(std::move(news)) {
        _subscriptions += Received.On([this](const std::string& text) { _owed -= _owed > 0 && !IsPush(text); });
        _subscriptions += Lost.On([this](const std::string&) { NoteClosed(); });
    }

    void Open(const std::string& address, const HttpHeaders& headers) override {
        BeastWebSocket::Open(_isOffline ? Format("ws://{0}", Nowhere) : address, headers);
        _isOpen = true;
        AwaitNews();
    }

    void Send(std::string text) override {
        if (GetsAnswer(text)) AwaitNews();
        BeastWebSocket::Send(std::move(text));
    }

    void Close() override {
        BeastWebSocket::Close();
        NoteClosed();
    }

    void AwaitNews() { _owed += _isOpen; }

    void SetOffline(bool isOffline) {
        _isOffline = isOffline;
        if (isOffline && _isOpen) Open({}, {});
    }

    void CatchUp() {
        const auto deadline = std::chrono::steady_clock::now() + Patience;
        for (_news->Deliver(); _owed > 0 && std::chrono::steady_clock::now() < deadline; _news->Deliver())
            std::this_thread::sleep_for(200us);
        _owed = 0;
    }

private:
    void NoteClosed() {
        _isOpen = false;
        _owed = 0;
    }

    std::shared_ptr<Mailbox> _news;
    bool _isOpen = false;
    bool _isOffline = false;
    int _owed = 0;
    Subscriptions _subscriptions;
};

void Lockstep::Install(Container& container) {
    container.Bind<PatientHttpClient>().As<IHttpClient>();
    container.Bind<LockstepWebSocket>(std::make_shared<Mailbox>()).As<IWebSocket>();

    // Last, so that it listens after all who may ask for something during the input.
    container.Bind<Lockstep>().Order(std::numeric_limits<int>::max());
}

void Lockstep::Initialize() {
    _frames += FrameLoop::Current().On(Phase::Input, [this] {
        HearSocket();
        CatchUp();
    });
    _frames += FrameLoop::Current().On(Phase::Cleanup, [this] { HearSocket(); });
}

// While answers are late, the socket's news comes in bursts.
void Lockstep::HearSocket() {
    const double now = FrameLoop::Current().RealTime();
    if (now < _nextNews) return;
    _nextNews = now + _http->Lag;
    _socket->CatchUp();
}

void Lockstep::CatchUp() {
    FrameLoop::Current().Pool().WaitUntilIdle();
    FrameLoop::Current().Inbox()->WaitForAnnounced();
}

void Lockstep::AwaitLossOfSocket() { _socket->AwaitNews(); }

void Lockstep::SetLag(double seconds) {
    _http->Lag = seconds;
    _nextNews = 0;
}

void Lockstep::SetOffline(bool isOffline) {
    _http->IsOffline = isOffline;
    _socket->SetOffline(isOffline);
}

}  // namespace Ombrel::Tuppet
