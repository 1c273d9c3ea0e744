#pragma once

#include "kit/base/records/json.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/network/http_client.h"
#include "support/fake_web_socket.h"
#include "support/headless_client.h"
#include "support/kit_test.h"

namespace Ombrel::Tuppet {

/// Stands in for the network and for a server with the one account 17. Each answer takes a frame. Calls are known by
/// their path, without host and query.
class ScriptedServer : public IHttpClient {
public:
    static constexpr auto Url = "https://game.test/";

    static HttpReply Ok(std::string body) { return {200, {}, std::move(body)}; }

    Task<HttpReply> SendAsync(HttpCall call) override;
    HttpReply SendAndWait(HttpCall call, std::chrono::milliseconds limit) override;
    bool HasNetworkFor(std::string_view address) const override { return HasNetwork; }

    /// The next calls of this path get these replies; after them, the usual one.
    void Script(const std::string& path, const HttpReply& reply, int times = 1);

    /// The paths of `Calls`.
    std::vector<std::string> Paths() const;

    /// What a path without a script answers. Unknown ones give "{}".
    OrderedMap<std::string, HttpReply> Usual{
        {"generate_204", {204}},
        {"user/register", Ok(R"({"UserId":17,"password":"secret-17","hash":"#H"})")},
        {"auth/login", Ok(R"({"user":{"UserId":17},"accessToken":"token"})")},
        {"syncer/pull", Ok(R"({"Private":{}})")},
        {"syncer/push", Ok(R"({"syncAt":1234})")},
    };

    /// All but the connectivity checks, as they were sent.
    std::vector<HttpCall> Calls;
    std::vector<HttpCall> ImmediateCalls;
    bool HasNetwork = true;
    /// Keeps the answers back.
    bool IsHolding = false;

private:
    HttpReply NextReply(const std::string& path);

    OrderedMap<std::string, std::deque<HttpReply>> _scripts;
};

/// A headless client whose network the test plays.
class ScriptedClientTest : public KitTest {
protected:
    ScriptedClientTest() { Relaunch(); }

    /// A new run over the same folder, not yet started.
    void Relaunch(FunctionRef<void(Container&)> bindMore = [](Container&) {});

    /// Runs the start-up to its end.
    void Boot();

    /// Boots, saves the new player, and forgets the calls and log lines so far.
    void BootAndSettle();

    template <class T>
    T& Get() {
        return client->Get<T>();
    }

    template <class Signal>
    void Fire(Signal signal = {}) {
        client->Signals.Fire(signal);
    }

    /// The fields of the signals of this type from now on.
    template <class Signal, class Field>
    std::vector<Field>& Heard(Field Signal::* field) {
        const auto heard = std::make_shared<std::vector<Field>>();
        client->Signals.On<Signal>([heard, field](Signal& signal) { heard->push_back(signal.*field); }).Detach();
        return *heard;
    }

    ScriptedServer server;
    FakeWebSocket socket;
    std::optional<HeadlessClient> client;
};

}  // namespace Ombrel::Tuppet
