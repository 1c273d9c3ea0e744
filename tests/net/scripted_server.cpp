/*
 * Plays the network for tests and prepares a client that uses it. Each call is recorded first and
 * then answered from its path's script, or else from the usual replies. The fixture binds this
 * server and the other fakes into a fresh client and can bring it to a settled state.
 */
#include "net/scripted_server.h"

#include "core/engine/signals/sync_signals.h"

namespace Ombrel::Tuppet {
namespace {

std::string PathOf(const HttpCall& call) {
    return ReplaceAll(Split(call.Address, '?').front(), ScriptedServer::Url, "");
}

}  // namespace

Task<HttpReply> ScriptedServer::SendAsync(HttpCall call) {
    const std::string path = PathOf(call);
    // Recorded before the wait, so a test can see a request whose answer is held back.
    if (path != "generate_204") Calls.push_back(call);
    co_await Until([this] { return !IsHolding; });

    // The client distrusts a server that has forgotten what it confirmed.
    if (path == "syncer/push" && Usual.At("syncer/pull").Body == R"({"Private":{}})")
        Usual.Set("syncer/pull", Ok(R"({"Private":)" + call.Body + "}"));
    co_return NextReply(path);
}

// Ignores holding, because it blocks and no frame could release it.
HttpReply ScriptedServer::SendAndWait(HttpCall call, std::chrono::milliseconds limit) {
    ImmediateCalls.push_back(call);
    return NextReply(PathOf(call));
}

HttpReply ScriptedServer::NextReply(const std::string& path) {
    std::deque<HttpReply>& script = _scripts[path];
    if (script.empty()) return Usual.GetOr(path, Ok("{}"));
    const HttpReply reply = script.front();
    script.pop_front();
    return reply;
}

void ScriptedServer::Script(const std::string& path, const HttpReply& reply, int times) {
    _scripts[path].insert(_scripts[path].end(), times, reply);
}

std::vector<std::string> ScriptedServer::Paths() const {
    std::vector<std::string> paths;
    for (const HttpCall& call : Calls) paths.push_back(PathOf(call));
    return paths;
}

void ScriptedClientTest::Relaunch(FunctionRef<void(Container&)> bindMore) {
    client.reset();
    server.Calls.clear();
    client.emplace(folder.Root(), ScriptedServer::Url, [&](Container& bindings) {
        bindings.BindInstance(server).As<IHttpClient>();
        bindings.BindInstance(socket).As<IWebSocket>();
        bindings.BindInstance(clock).As<Clock>();
        bindings.BindInstance(files).As<Files>();
        bindings.BindInstance(random);
        bindMore(bindings);
    });
}

void ScriptedClientTest::Boot() {
    client->Start();
    StepUntil([this] { return client->HasStarted(); });
}

void ScriptedClientTest::BootAndSettle() {
    Boot();
    socket.Accept();
    Fire<PushDataSignal>();
    // Short frames, so that no minute passes and asks for a push of its own.
    Step(210, 0.001);
    // Forgotten only after the push has had its frames, so tests count from zero.
    server.Calls.clear();
    client->Syncs = 0;
    log.Clear();
}

}  // namespace Ombrel::Tuppet
