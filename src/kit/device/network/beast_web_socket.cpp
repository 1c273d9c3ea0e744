/*
 * Runs a web socket client on its own worker thread and reports to the main thread through a
 * mailbox. `Open`, `Send` and `Close` post their work to the worker's `io_context`, which carries
 * it out in the order of the calls. A connection resolves the host, connects, sets up TLS if the
 * address asks for it and upgrades to a web socket; from then on it reads and writes side by side.
 * Its news travels with a reference to the main thread's `Recipient`, which `Close` releases, so a
 * closed connection is no longer heard.
 */
#include "kit/device/network/beast_web_socket.h"

#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <thread>

#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/mailbox.h"
#include "kit/base/wiring/ref.h"
#include "kit/device/network/url.h"

namespace Ombrel::Kit {
namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using Tcp = asio::ip::tcp;
using ErrorCode = beast::error_code;
using PlainStream = beast::tcp_stream;
using SecureStream = asio::ssl::stream<beast::tcp_stream>;

// 16 * 1,048,576 = 16,777,216 bytes. A longer message makes the read fail, which ends the
// connection.
constexpr std::size_t MostMessageBytes = 16 << 20;

/// The main thread's end of a connection. What was posted for a connection that has been closed since finds it gone.
struct Recipient : Referable {
    IWebSocket* Socket = nullptr;
};

/// Carries the news of one connection to the main thread.
struct Messenger {
    void Tell(Event<const std::string&> IWebSocket::* event, std::string text) const {
        // The reference is tested when the mailbox runs this, not when it is posted, so news
        // already under way at a `Close` is dropped too.
        Inbox->Post([to = To, event, text = std::move(text)] {
            if (to) (to->Socket->*event).Fire(text);
        });
    }

    std::shared_ptr<Mailbox> Inbox;
    Ref<Recipient> To;
};

// Copied whole for the worker, so that it does not read the main thread's objects.
struct Handshake {
    Url Address;
    HttpHeaders Headers;
    NetworkOptions Options;
};

/// Used on the worker's thread only.
class Connection {
public:
    virtual ~Connection() = default;

    virtual void Start() = 0;
    virtual void Send(std::string text) = 0;
    virtual void Close() = 0;
};

/// Kept alive by its operations: each step below starts the next.
template <class Stream>
class StreamConnection : public Connection, public std::enable_shared_from_this<StreamConnection<Stream>> {
public:
    template <class... Security>
    StreamConnection(Handshake handshake, Messenger messenger, asio::io_context& context, Security&... security)
        : _handshake(std::move(handshake)),
          _messenger(std::move(messenger)),
          _resolver(context),
          _socket(context, security...) {}

    // Cannot be part of the constructor: `Then` calls `shared_from_this`, which needs a
    // `shared_ptr` that already owns the object.
    void Start() override {
        _resolver.async_resolve(_handshake.Address.Host, std::to_string(_handshake.Address.Port),
                                Then(&StreamConnection::Connect));
    }

    void Send(std::string text) override {
        // Before the connection is open, messages only gather here; `Begin` sets them going.
        _outgoing.push_back(std::move(text));
        WriteNext();
    }

    // An open connection first writes what is queued and then says goodbye. One that is still
    // being set up is broken off, and its queued messages are lost.
    void Close() override {
        _isClosing = true;
        if (_isOpen) return WriteNext();
        Fail("Closed");
    }

private:
    /// A completion handler that goes on with `Step`, unless the operation or the connection has failed. The network
    /// library writes its type into the program, and that of a lambda would name the folder of this file.
    template <class... Results>
    struct Continuation {
        void operator()(ErrorCode error, auto... results) const {
            if (error) return Self->Fail(error.message());
            // An operation may have succeeded before `Fail` ran while its handler was still
            // waiting; it must not carry on.
            if (Self->_hasFailed) return;
            if constexpr (sizeof...(Results) == 0)
                (*Self.*Step)();
            else
                (*Self.*Step)(results...);
        }

        // Keeps the connection alive while the operation runs. When no handler holds it and the
        // worker has let go, it is destroyed.
        std::shared_ptr<StreamConnection> Self;
        void (StreamConnection::*Step)(Results...);
    };

    template <class... Results>
    auto Then(void (StreamConnection::*step)(Results...)) {
        return Continuation<Results...>{this->shared_from_this(), step};
    }

    beast::tcp_stream& Wire() { return beast::get_lowest_layer(_socket); }

    void Connect(Tcp::resolver::results_type endpoints) {
        // The limit is not renewed in `Secure`, so connecting and the TLS handshake share it.
        // Looking up the host comes before it.
        Wire().expires_after(_handshake.Options.Patience);
        Wire().async_connect(endpoints, Then(&StreamConnection::Secure));
    }

    void Secure() {
        ErrorCode ignored;
        // Sends small messages at once instead of gathering them. The connection also works
        // without this, so an error is ignored.
        Wire().socket().set_option(Tcp::no_delay(true), ignored);
        if constexpr (std::same_as<Stream, SecureStream>) {
            SecureStream& stream = _socket.next_layer();
            // Tells the server which host is meant, so that one with several can choose the right
            // certificate. This and the checks below must be set before the handshake starts.
            SSL_set_tlsext_host_name(stream.native_handle(), _handshake.Address.Host.c_str());
            stream.set_verify_mode(asio::ssl::verify_peer);
            // Checking the chain alone would accept a valid certificate of another host, so the
            // name is compared too.
            stream.set_verify_callback(asio::ssl::host_name_verification(_handshake.Address.Host));
            stream.async_handshake(asio::ssl::stream_base::client, Then(&StreamConnection::Upgrade));
        } else {
            Upgrade();
        }
    }

    void Upgrade() {
        using beast::websocket::stream_base;
        // The web socket stream keeps its own time limits, and the one left from `Connect` would
        // otherwise cut the open connection. Only the opening and closing handshakes are limited
        // now; an idle connection may stay silent.
        Wire().expires_never();
        _socket.set_option(stream_base::timeout{_handshake.Options.Patience, stream_base::none(), false});
        _socket.set_option(stream_base::decorator([this](beast::websocket::request_type& request) {
            for (const auto& [name, value] : _handshake.Headers) request.set(name, value);
        }));
        _socket.read_message_max(MostMessageBytes);
        _socket.async_handshake(_handshake.Address.Authority(), _handshake.Address.Target,
                                Then(&StreamConnection::Begin));
    }

    void Begin() {
        // Must come before `WriteNext`, which does nothing while the connection is not open.
        _isOpen = true;
        ReadNext();
        WriteNext();
    }

    void ReadNext() { _socket.async_read(_incoming, Then(&StreamConnection::Deliver)); }

    void Deliver() {
        // Binary messages are read but not reported.
        if (_socket.got_text()) _messenger.Tell(&IWebSocket::Received, beast::buffers_to_string(_incoming.data()));
        // The next read appends to the buffer, so without this a message would begin with the one
        // before it.
        _incoming.clear();
        ReadNext();
    }

    // The one gate for writing, as the stream allows a single write at a time. After `Send` a,
    // `Send` b and `Close`, it writes a, then b, then the close frame. `_isWriting` stays set once
    // closing has begun, so nothing can follow that frame.
    void WriteNext() {
        if (!_isOpen || _isWriting || (_outgoing.empty() && !_isClosing)) return;
        _isWriting = true;
        if (_outgoing.empty())
            _socket.async_close(beast::websocket::close_code::normal, Then(&StreamConnection::Disconnect));
        else
            _socket.async_write(asio::buffer(_outgoing.front()), Then(&StreamConnection::AfterWriting));
    }

    void AfterWriting() {
        // The write used this string's own memory, so it can go only now. Appending to a deque
        // does not move the strings already in it.
        _outgoing.pop_front();
        _isWriting = false;
        WriteNext();
    }

    // Cancelling makes the pending operations complete with an error, and their handlers then let
    // go of the connection.
    void Disconnect() {
        _isOpen = false;
        _resolver.cancel();
        Wire().close();
    }

    void Fail(std::string reason) {
        // Closing the wire makes the other pending operations fail as well; only the first failure
        // is told.
        if (std::exchange(_hasFailed, true)) return;
        Disconnect();
        _messenger.Tell(&IWebSocket::Lost, std::move(reason));
    }

    Handshake _handshake;
    Messenger _messenger;
    Tcp::resolver _resolver;
    beast::websocket::stream<Stream> _socket;
    beast::flat_buffer _incoming;
    std::deque<std::string> _outgoing;
    bool _isOpen = false;
    bool _isWriting = false;
    bool _isClosing = false;
    bool _hasFailed = false;
};

asio::ssl::context MakeSecurity(const NetworkOptions& options) {
    asio::ssl::context security(asio::ssl::context::tls_client);
    SSL_CTX_set_min_proto_version(security.native_handle(), TLS1_2_VERSION);
    // A given file takes the place of the system's certificates. If it cannot be loaded, this
    // throws, and `Worker::Connect` reports the connection as lost.
    if (options.TrustedCertificates.empty())
        security.set_default_verify_paths();
    else
        security.load_verify_file(options.TrustedCertificates);
    return security;
}

}  // namespace

struct BeastWebSocket::Worker {
    // Stopping makes `run` return without the work still queued, so a close frame may go unsent.
    // The join must come before the members that the thread uses are destroyed.
    ~Worker() {
        Context.stop();
        Thread.join();
    }

    void Connect(Handshake handshake, const Messenger& messenger) try {
        if (handshake.Address.IsSecure) {
            // Made for the first secure connection and kept for later ones.
            if (!Security) Security = MakeSecurity(handshake.Options);
            Current = std::make_shared<StreamConnection<SecureStream>>(handshake, messenger, Context, *Security);
        } else {
            Current = std::make_shared<StreamConnection<PlainStream>>(handshake, messenger, Context);
        }
        Current->Start();
    } catch (const std::exception& error) {
        messenger.Tell(&IWebSocket::Lost, error.what());
    }

    void Run() {
        // Without the guard `run` would return as soon as there was nothing to do. The loop enters
        // it again if an exception has ended it.
        const auto keepRunning = asio::make_work_guard(Context);
        while (!Context.stopped()) Guarded("The web socket failed", [this] { Context.run(); });
    }

    /// The main thread's; all below belongs to the worker's.
    Recipient Listener;

    std::optional<asio::ssl::context> Security;
    asio::io_context Context;
    std::shared_ptr<Connection> Current;
    // Declared last, so that the thread starts when all the members it uses exist.
    std::thread Thread{[this] { Run(); }};
};

BeastWebSocket::BeastWebSocket(NetworkOptions options, std::shared_ptr<Mailbox> inbox)
    : _options(std::move(options)), _inbox(std::move(inbox)), _worker(std::make_unique<Worker>()) {
    _worker->Listener.Socket = this;
}

BeastWebSocket::~BeastWebSocket() = default;

void BeastWebSocket::Open(const std::string& address, const HttpHeaders& headers) {
    // Must come before the new messenger is made, since it releases every reference to the
    // listener, including that one.
    Close();
    const Messenger messenger{_inbox ? _inbox : FrameLoop::Current().Inbox(), _worker->Listener};
    const std::optional<Url> url = Url::Parse(address);
    if (!url) return messenger.Tell(&IWebSocket::Lost, "Not a web socket's address");
    if (!AreSafeToSend(headers)) return messenger.Tell(&IWebSocket::Lost, "A header holds a control character");

    asio::post(_worker->Context, [&worker = *_worker, handshake = Handshake{*url, headers, _options}, messenger] {
        worker.Connect(handshake, messenger);
    });
}

void BeastWebSocket::Send(std::string text) {
    asio::post(_worker->Context, [&worker = *_worker, text = std::move(text)]() mutable {
        // Without a connection the text is dropped.
        if (worker.Current) worker.Current->Send(std::move(text));
    });
}

void BeastWebSocket::Close() {
    // Takes effect at once on the main thread, while the closing itself happens later on the
    // worker. So no `Lost` is fired for a connection that the caller closes.
    _worker->Listener.ReleaseReferences();
    asio::post(_worker->Context, [&worker = *_worker] {
        if (const auto connection = std::exchange(worker.Current, nullptr)) connection->Close();
    });
}

}  // namespace Ombrel::Kit
