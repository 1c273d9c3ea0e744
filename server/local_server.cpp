// The only file of the server that knows of connections. Everything in it runs on the server's one thread.
#include "server/local_server.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <future>
#include <sstream>
#include <thread>

#include "kit/base/log.h"
#include "kit/base/text.h"
#include "server/api.h"
#include "server/socket_events.h"
#include "server/socket_session.h"
#include "server/static_files.h"
#include "server/visits.h"

namespace Ombrel::Server {
namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
using asio::use_awaitable;
using asio::ip::tcp;
using namespace std::chrono_literals;

using Work = asio::awaitable<void>;
using HttpRequest = http::request<http::string_body>;

/// Speaks plain HTTP on its lower layer until a client asks for a socket.
class Connection : public beast::websocket::stream<beast::tcp_stream> {
public:
    using stream::stream;

    // Both steps are needed: closing the socket ends reads and writes under way, but a coroutine
    // in `Rest` waits on the timer alone and would hold its request until the time is up.
    void HangUp() {
        next_layer().close();
        _rest.cancel();
    }

    /// Ends at once, by an exception, when this is hung up: what has come in over it must not stay in memory.
    Work Rest(std::chrono::steady_clock::duration time) {
        // Cancelling reaches only a wait that has begun. Without this check a connection hung up
        // beforehand would still rest for the whole time.
        if (!next_layer().socket().is_open()) throw beast::system_error(asio::error::operation_aborted);
        // Setting a new time cancels a wait in progress, so only one coroutine may rest on a
        // connection at a time.
        _rest.expires_after(time);
        co_await _rest.async_wait(use_awaitable);
    }

private:
    asio::steady_timer _rest{get_executor()};
};

constexpr std::string_view SocketPath = "/socket.io/";
// 4 MiB. It is the limit for any body, the allowance of an account, and the size assumed for a
// chunked body, whose length is not known ahead.
constexpr std::size_t LargestRequest = 4 << 20;
constexpr auto LongestSilence = 120s;
// Covers the header of the first request only. Once that has been read, `LongestSilence` applies.
constexpr auto LongestWaitForFirstRequest = 10s;
/// What a guest makes others keep or read, a line in the log or a message to a player, counts as so much work.
constexpr auto WorkOfLine = 1ms;

/// What one connection may take. The `Budget` holds for all together.
struct Allowance {
    std::size_t BodyBytes;
    std::size_t FrameBytes;
    std::int64_t UnsentFrameBytes;
};

// A stranger gets 4 KiB for a body, 4 KiB for a frame and 64 KiB of unsent frames; an account gets
// 4 MiB, 64 KiB and 8 MiB.
Allowance AllowanceOf(int account) {
    return account == Visit::Stranger ? Allowance{4 << 10, 4 << 10, 64 << 10}
                                      : Allowance{LargestRequest, 64 << 10, 8 << 20};
}

/// What tells guests apart: the whole of an IPv4 address, or the half of an IPv6 address that a household gets.
std::string GuestOf(asio::ip::address address) {
    if (address.is_v4()) return address.to_string();
    // An IPv4 guest may arrive in IPv6 form. The first half of such an address is all zeros, so
    // without this step the cut below would make all of these guests one.
    if (address.to_v6().is_v4_mapped())
        return asio::ip::make_address_v4(asio::ip::v4_mapped, address.to_v6()).to_string();
    asio::ip::address_v6::bytes_type bytes = address.to_v6().to_bytes();
    std::fill(bytes.begin() + bytes.size() / 2, bytes.end(), 0);
    return asio::ip::address_v6(bytes).to_string();
}

Work Sleep(std::chrono::milliseconds time) {
    asio::steady_timer timer(co_await asio::this_coro::executor, time);
    co_await timer.async_wait(use_awaitable);
}

// The prefix is optional, and without the header the token is an empty string.
std::string TokenOf(const http::request_header<>& header) {
    const std::string authorization(header[http::field::authorization]);
    constexpr std::string_view Bearer = "Bearer ";
    return authorization.starts_with(Bearer) ? authorization.substr(Bearer.size()) : authorization;
}

// Moves the body out of `request` but leaves its header alone, as `Serve` still asks it for
// `keep_alive` afterwards. The path "/a?b=1" becomes "/a", and one without a question mark stays
// whole. A push number that is absent or no number counts as 0.
Request Simplify(HttpRequest& request, const std::string& address) {
    const std::string target(request.target());
    return {std::string(request.method_string()),
            target.substr(0, target.find('?')),
            TokenOf(request),
            std::move(request.body()),
            std::string(request["X-Social-Token"]),
            address,
            ParseInt(std::string_view(request["X-Push-Number"])).value_or(0)};
}

/// Strangers choose what stands here.
void LogCall(const Request& request, int status) {
    constexpr std::size_t Longest = 100;
    Log::Message("server: {0} {1} {2}", request.Method.substr(0, Longest), request.Path.substr(0, Longest), status);
}

using HeaderParser = http::request_parser<http::empty_body>;

// Goes on with the parser that has read the header. The same `buffer` must come along, since the
// start of the body may already lie in it.
asio::awaitable<HttpRequest> ReadBody(beast::tcp_stream& stream, beast::flat_buffer& buffer, HeaderParser& header) {
    http::request_parser<http::string_body> parser(std::move(header));
    co_await http::async_read(stream, buffer, parser, use_awaitable);
    co_return parser.release();
}

// Hanging up instead would keep a player whose token has expired from ever hearing the 401 for a large push.
asio::awaitable<HttpRequest> SkipBody(beast::tcp_stream& stream, beast::flat_buffer& buffer, HeaderParser& header) {
    // Reads the body piece by piece into the same 4096 bytes, so its size costs no memory. A body
    // of 10,000 bytes takes at least three rounds. Reading it to the end leaves the connection at
    // the start of the next request.
    http::request_parser<http::buffer_body> parser(std::move(header));
    for (std::array<char, 4096> waste; !parser.is_done();) {
        parser.get().body() = {waste.data(), waste.size()};
        beast::error_code error;
        co_await http::async_read(stream, buffer, parser, asio::redirect_error(use_awaitable, error));
        // `need_buffer` only says that the piece is full and the next round must offer it again.
        // Any other error ends the connection.
        if (error && error != http::error::need_buffer) throw beast::system_error(error);
    }
    co_return HttpRequest(std::move(parser.get().base()));
}

// Builds the whole answer as one string, so that `Answer` can count its bytes and hold back the
// end of it. The 11 stands for HTTP/1.1.
std::string OnTheWire(Reply reply, std::int64_t now) {
    http::response<http::string_body> response(static_cast<http::status>(reply.Status), 11, std::move(reply.Body));
    response.set(http::field::content_type, reply.ContentType);
    response.set(http::field::cache_control, "no-store");
    response.set("x-time", std::to_string(now));
    response.prepare_payload();
    return (std::ostringstream() << response).str();
}

/// Waits until that guest may keep the server busy again.
Work Turn(Connection& connection, const Visits& visits, const Visit& visit) {
    // Asks again after each rest, because other connections may have added to the work meanwhile.
    for (auto rest = visits.RestOf(visit, Visits::Clock::now()); rest > 0ns;
         rest = visits.RestOf(visit, Visits::Clock::now()))
        co_await connection.Rest(rest);
}

// `work` must not suspend. As it runs in one go on the only thread, all lines counted meanwhile
// are its own doing. Work of 5 ms that wrote two lines is booked as 7 ms.
auto WorkFor(Visits& visits, const Visit& visit, auto work) {
    const auto start = Visits::Clock::now();
    const std::int64_t written = visits.LinesForOthers;
    auto outcome = work();
    visits.AddWork(visit, start, Visits::Clock::now() + (visits.LinesForOthers - written) * WorkOfLine);
    return outcome;
}

/// A client on the socket channel. Its reader and its pinger both send, so frames leave through a queue.
class SocketPeer : public std::enable_shared_from_this<SocketPeer> {
public:
    SocketPeer(std::shared_ptr<Connection> connection, SocketSession session, const ServerOptions& options,
               Visits& visits, std::shared_ptr<Visit> visit)
        : _connection(std::move(connection)),
          _session(std::move(session)),
          _options(options),
          _visits(visits),
          _visit(std::move(visit)) {}

    Work Converse(SocketEvents& events, Faults& trouble) {
        // The subscription lives as long as this coroutine, which the peer outlives, so `this`
        // stays valid in the handler.
        const Subscription pushes = events.Pushed.On([this](int userId, const std::string& name, const Value& data) {
            std::optional<std::string> frame = _session.PushFrame(userId, name, data);
            if (!frame) return;
            // Raised while the deed that caused the push is still inside its own `WorkFor`, so the
            // sender pays for the line and not this listener.
            ++_visits.LinesForOthers;
            Send(std::move(*frame));
        });
        Send(SocketSession::Greeting(_options));
        asio::co_spawn(_connection->get_executor(), KeepPinging(weak_from_this(), _options), asio::detached);
        for (beast::flat_buffer frame; !_session.HasLeft(); frame.clear()) {
            co_await _connection->async_read(frame, use_awaitable);
            // The frame has been read but not yet handled: a guest who has used up his share waits
            // here, and his next frame is not read until then.
            co_await Turn(*_connection, _visits, *_visit);
            std::optional<std::string> answer =
                WorkFor(_visits, *_visit, [&] { return _session.Receive(beast::buffers_to_string(frame.data())); });
            if (!answer) continue;
            // `trouble` refers to the server's own faults, so a change reaches open sockets too.
            // By now the deed is done and only its answer is lost. With the prefix "gift" this
            // catches answers that begin with 42["gift. The fault then turns into `CutOff`, which
            // makes `Accept` drop newcomers until other faults are set.
            if (trouble.Kind == Fault::LostAnswer && answer->starts_with("42[\"" + trouble.PathPrefix)) {
                trouble = {Fault::CutOff};
                co_return _connection->HangUp();
            }
            Send(std::move(*answer));
        }
    }

private:
    // Holds the peer weakly, and never across a sleep, so that pinging does not keep a finished
    // connection alive. With an interval of 25 s and a timeout of 20 s it pings, checks after 20
    // s, and sleeps 5 s more, which makes one ping every 25 s. Capping the timeout at the interval
    // keeps that last sleep from being negative.
    static Work KeepPinging(std::weak_ptr<SocketPeer> known, const ServerOptions& options) {
        const auto timeout = std::min(options.PingTimeout, options.PingInterval);
        for (co_await Sleep(options.PingInterval); !known.expired(); co_await Sleep(options.PingInterval - timeout)) {
            if (const auto peer = known.lock()) peer->Send(peer->_session.Ping());
            co_await Sleep(timeout);
            if (const auto peer = known.lock(); peer && peer->_session.OwesPong()) peer->_connection->HangUp();
        }
    }

    static Work SendQueued(std::shared_ptr<SocketPeer> peer) {
        // A frame leaves the queue only after it has been written. Until then the queue is not
        // empty, so `Send` starts no second writer, and the reference to the front stays good
        // while others are added behind it.
        for (; !peer->_queue.empty(); peer->_queue.pop_front()) {
            const std::string& frame = peer->_queue.front();
            co_await peer->_connection->async_write(asio::buffer(frame), use_awaitable);
            peer->_visit->WaitingBytes -= std::ssize(frame);
        }
    }

    void Send(std::string frame) {
        // A client that asks and never listens would fill the memory with its answers.
        if (_visit->WaitingBytes > AllowanceOf(_visit->Account).UnsentFrameBytes) return _connection->HangUp();
        // The limit is checked before the new frame is added, so one frame may pass it. A stranger
        // with 60 KiB waiting may still queue 10 KiB, and the next `Send` hangs up.
        _visits.AddWaiting(*_visit, std::ssize(frame));
        _queue.push_back(std::move(frame));
        // Exactly one means that the queue was empty and no writer is running. With more, the
        // running one will come to this frame.
        if (_queue.size() == 1)
            asio::co_spawn(_connection->get_executor(), SendQueued(shared_from_this()), asio::detached);
    }

    std::shared_ptr<Connection> _connection;
    SocketSession _session;
    const ServerOptions& _options;
    Visits& _visits;
    std::shared_ptr<Visit> _visit;
    std::deque<std::string> _queue;
};

}  // namespace

struct LocalServer::Parts {
    explicit Parts(ServerOptions options)
        : Options(std::move(options)),
          Calls(Options),
          Door(Io, {asio::ip::make_address(Options.Address), Options.Port}) {
        // With port 0 the system picks a free one, which is known only now. It is stored before
        // the thread starts, so `Port` can read it from other threads without a lock.
        Options.Port = Door.local_endpoint().port();
        // Ahead of all other work, and on the server's thread: a game that starts its own server draws meanwhile.
        asio::post(Io, [this] { Calls.Content(); });
        asio::co_spawn(Io, KeepWorking(), asio::detached);
        asio::co_spawn(Io, Accept(), asio::detached);
        Thread = std::jthread([this] { Io.run(); });
    }

    // `stop` lets the handler in progress finish and leaves the rest undone. `Thread` then joins
    // as the first member to be destroyed.
    ~Parts() { Io.stop(); }

    // Blocks the caller until the work is done, which is why the work may refer to the caller's
    // locals. Called on the server's own thread it would wait for itself forever.
    void RunOnThread(FunctionRef<void()> work) {
        std::packaged_task<void()> task(work);
        const std::future<void> done = task.get_future();
        asio::post(Io, [task = std::move(task)]() mutable { task(); });
        done.wait();
    }

    Work KeepWorking() {
        // Fires once at the start, even with an interval of 0, which then ends the loop.
        for (Calls.TimePassed.FireGuarded(); Options.WorkInterval > 0ms; Calls.TimePassed.FireGuarded())
            co_await Sleep(Options.WorkInterval);
    }

    Work Accept() {
        while (true) {
            beast::error_code error;
            tcp::socket socket = co_await Door.async_accept(asio::redirect_error(use_awaitable, error));
            // A lasting error, such as too many open files, would otherwise make this loop spin
            // and starve all else on the thread.
            if (error) co_await Sleep(100ms);
            // Under `CutOff` the new socket is closed by going out of scope here, so the client
            // does get through but is dropped at once.
            if (error || Trouble.Kind == Fault::CutOff) continue;

            const tcp::endpoint guest = socket.remote_endpoint(error);
            if (error) continue;
            socket.set_option(tcp::no_delay(true), error);
            auto connection = std::make_shared<Connection>(std::move(socket));
            // The visit knows its connection only weakly, since `Serve` owns it. Hanging up a
            // visit whose connection has gone does nothing.
            auto visit = Guests.Open(GuestOf(guest.address()), [line = std::weak_ptr(connection)] {
                if (const auto open = line.lock()) open->HangUp();
            });
            asio::co_spawn(Io, Serve(std::move(connection), std::move(visit)), asio::detached);
        }
    }

    /// A proxy adds the address that it sees at the end. What stands before that comes from the guest.
    std::string AddressOf(const http::request_header<>& header, const Visit& visit) {
        // The header may come on several lines, so the last entry of the last line counts: "a, b"
        // gives "b". Without a comma `rfind` returns `npos`, and adding 1 makes it 0, the whole
        // line.
        const auto lines = header.equal_range(Options.AddressHeader);
        if (Options.AddressHeader.empty() || lines.first == lines.second) return visit.Address;
        const std::string line(std::prev(lines.second)->value());
        beast::error_code error;
        const auto address = asio::ip::make_address(Trim(line.substr(line.rfind(',') + 1)), error);
        return error ? visit.Address : GuestOf(address);
    }

    asio::awaitable<HttpRequest> Read(beast::tcp_stream& stream, beast::flat_buffer& buffer,
                                      std::shared_ptr<Visit> visit) {
        HeaderParser header;
        header.body_limit(LargestRequest);
        co_await http::async_read_header(stream, buffer, header, use_awaitable);

        // The account is settled from the header alone, before any of the body is taken in,
        // because it decides how much body is allowed.
        const int account = Calls.AllAccounts().IssuedTo(TokenOf(header.get())).value_or(Visit::Stranger);
        Guests.Hear(visit, AddressOf(header.get(), *visit), account);
        stream.expires_after(LongestSilence);
        // A chunked body counts as 4 MiB. That is above a stranger's 4 KiB, so his is skipped, but
        // not above an account's allowance, so that one is read.
        const std::uint64_t size = header.chunked() ? LargestRequest : header.content_length().value_or(0);
        if (size > AllowanceOf(account).BodyBytes) co_return co_await SkipBody(stream, buffer, header);
        // Counts the announced size for as long as the body is being read. `Answer` then counts
        // the true size anew.
        const Visits::Waiting body(Guests, *visit, static_cast<std::int64_t>(size));
        co_return co_await ReadBody(stream, buffer, header);
    }

    /// Ends, by an exception, when the client leaves or talks nonsense.
    Work Serve(std::shared_ptr<Connection> connection, std::shared_ptr<Visit> visit) {
        beast::tcp_stream& stream = connection->next_layer();
        beast::flat_buffer buffer;
        stream.expires_after(LongestWaitForFirstRequest);
        // The deadline is renewed after each answer, so it covers both the silence before the next
        // request and the reading of its header.
        for (bool staysOpen = true; staysOpen; stream.expires_after(LongestSilence)) {
            HttpRequest request = co_await Read(stream, buffer, visit);
            // A socket takes over the connection for good, so there is no way back into this loop.
            // Under `Fault::Stranger` the upgrade is answered like any other request.
            if (beast::websocket::is_upgrade(request) && request.target().starts_with(SocketPath) &&
                Trouble.Kind != Fault::Stranger)
                co_return co_await ServeSocket(connection, std::move(request), visit);
            staysOpen = co_await Answer(*connection, Simplify(request, visit->Address), visit) && request.keep_alive();
        }
    }

    // The faults named here answer in place of the `Api`, so the request changes nothing. With all
    // others it is carried out, and `Answer` spoils only the reply.
    Reply CarryOut(const Request& request, Fault fault) {
        Reply reply = fault == Fault::Error         ? Reply{500, ""}
                      : fault == Fault::Maintenance ? Reply{408, ""}
                      : fault == Fault::DiskFull    ? Reply{507, ""}
                      : fault == Fault::Stranger    ? Reply{Trouble.Status, "<html>Welcome!</html>", "text/html"}
                                                    : Calls.Answer(request);
        // Games only ever ask for a socket there.
        if (request.Path == SocketPath && fault != Fault::Stranger)
            Log::Warning(
                "server: {0} has come without an upgrade. A proxy does not pass web sockets on, so its guests have no "
                "friends, gifts and fairs: server/README.md tells how nginx does.",
                SocketPath);
        else
            LogCall(request, reply.Status);
        ++Guests.LinesForOthers;
        return reply;
    }

    /// Tells whether the connection can be used further.
    asio::awaitable<bool> Answer(Connection& connection, Request request, std::shared_ptr<Visit> visit) {
        const Visits::Waiting body(Guests, *visit, std::ssize(request.Body));
        co_await Turn(connection, Guests, *visit);
        // The order of the conditions matters: only requests with the right path are counted. With
        // `EveryNth` at 3 the third and sixth of them are hit. A value of 0 is raised to 1, which
        // hits each one and avoids dividing by zero.
        const bool isHit = request.Path != ConnectivityCheckPath && request.Path.starts_with(Trouble.PathPrefix) &&
                           ++RequestCount % std::max(Trouble.EveryNth, 1) == 0;
        const Fault fault = isHit ? Trouble.Kind : Fault::None;
        Reply reply = WorkFor(Guests, *visit, [&] { return CarryOut(request, fault); });

        // The request has been carried out by now, so under `NoAnswer` the client cannot tell
        // whether its deed was done.
        if (fault == Fault::Slow || fault == Fault::NoAnswer) co_await Sleep(Trouble.Delay);
        if (fault == Fault::NoAnswer) co_return false;

        // Flips one bit and keeps the length, so the answer arrives complete but wrong: "abcd"
        // becomes "abbd".
        if (fault == Fault::Garbled && !reply.Body.empty()) reply.Body[reply.Body.size() / 2] ^= 1;
        // Of a body of 100 bytes the last 51 stay behind, though the header still promises 100.
        // The 1 makes sure that an empty body loses something too, namely the last byte of the
        // header.
        const std::size_t withheld = fault == Fault::HalfAnswer ? reply.Body.size() / 2 + 1 : 0;
        const std::string bytes = WorkFor(Guests, *visit, [&] { return OnTheWire(std::move(reply), Calls.Now()); });
        const Visits::Waiting answer(Guests, *visit, std::ssize(bytes));
        connection.next_layer().expires_after(LongestSilence);
        co_await asio::async_write(connection.next_layer(), asio::buffer(bytes, bytes.size() - withheld),
                                   use_awaitable);
        // After a shortened answer the connection must close, or the client would take the next
        // answer for the missing rest.
        co_return withheld == 0;
    }

    Work ServeSocket(std::shared_ptr<Connection> connection, HttpRequest request, std::shared_ptr<Visit> visit) {
        connection->read_message_max(AllowanceOf(visit->Account).FrameBytes);
        co_await connection->async_accept(request, use_awaitable);
        // The deadline of plain HTTP would cut off a socket that is merely quiet. From here on
        // `KeepPinging` finds out who is gone.
        connection->next_layer().expires_never();
        SocketSession session(Calls.AllAccounts(), Calls.Events(), TokenOf(request),
                              std::string(request["session-id"]));
        const auto peer =
            std::make_shared<SocketPeer>(std::move(connection), std::move(session), Options, Guests, std::move(visit));
        co_await peer->Converse(Calls.Events(), Trouble);
    }

    // The order of the members matters. `Door` needs `Io`, and `Guests` needs `Options`. On the
    // way out the thread is joined first, and the coroutines left in `Io` go while the `Guests`,
    // `Calls` and `Options` that they refer to still exist.
    ServerOptions Options;
    Api Calls;
    // Belongs to the server's thread, as does `RequestCount`. Others change them through
    // `RunOnThread`, which is why there is no lock.
    Faults Trouble;
    std::int64_t RequestCount = 0;

    Visits Guests{Options.Limits};
    asio::io_context Io{1};
    tcp::acceptor Door;
    std::jthread Thread;
};

Result<std::unique_ptr<LocalServer>> LocalServer::Start(ServerOptions options) {
    // Written down before `options` is moved away, as the error message needs it afterwards.
    const std::string place = Format("{0}, port {1}", options.Address, options.Port);
    try {
        return std::unique_ptr<LocalServer>(new LocalServer(std::make_unique<Parts>(std::move(options))));
    } catch (const beast::system_error& error) {
        // The whole text would also name a line in the sources of Boost.
        return Failure(Format("The server cannot listen at {0}: {1}", place, error.code().message()));
    } catch (const std::exception& error) {
        return Failure(Format("The server cannot start: {0}", error.what()));
    }
}

LocalServer::LocalServer(std::unique_ptr<Parts> parts) : _parts(std::move(parts)) {}
LocalServer::~LocalServer() = default;

std::uint16_t LocalServer::Port() const { return _parts->Options.Port; }
std::string LocalServer::Url() const { return Format("http://{0}:{1}/", _parts->Options.Address, Port()); }

void LocalServer::SetFaults(Faults faults) {
    _parts->RunOnThread([&] {
        _parts->Trouble = faults;
        // Starts the count for `EveryNth` afresh, so that which request is hit does not depend on
        // earlier ones.
        _parts->RequestCount = 0;
        if (faults.Kind == Fault::CutOff) _parts->Guests.HangUpAll();
    });
}

void LocalServer::ForgetTokens() {
    _parts->RunOnThread([this] { _parts->Calls.AllAccounts().RevokeAllTokens(); });
}

// Comes on top of the regular interval. It returns when the work is done, so a caller can look at
// the results at once.
void LocalServer::DoDueWork() {
    _parts->RunOnThread([this] { _parts->Calls.TimePassed.FireGuarded(); });
}

// Unlike `CutOff` this leaves `Accept` as it is, so clients may connect again right away.
void LocalServer::DropConnections() {
    _parts->RunOnThread([this] { _parts->Guests.HangUpAll(); });
}

}  // namespace Ombrel::Server
