// The server's time, and the player's state on its way there and back.
#include "kit/base/numbers.h"
#include "kit/base/records/json.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

Reply ServerTime(Api& api, const Call& call) { return JsonReply({{"serverTime", api.Now()}}); }

// Whatever time the client names, it gets everything: it keeps no state of its own.
Reply Pull(Api& api, const Call& call) { return {200, R"({"Private":)" + api.States().AllAsJson(call.Caller) + "}"}; }

Reply Restore(Api& api, const Call& call) {
    return {200, ToJson(api.States().Model(call.Caller, call.Member<std::string>("name")))};
}

class SyncCalls : public ServerFeature {
    void Install(Api& api) override {
        api.On("GET", "/syncer/server-time", ServerTime);
        api.On("POST", "/syncer/pull", Pull);
        api.On("POST", "/syncer/push", [this](Api& server, const Call& call) { return Push(server, call); });
        api.On("POST", "/syncer/restore", Restore);
        _leaving = api.AllAccounts().Leaving.On([this](int userId) { _newest.erase(userId); });
    }

    Reply Push(Api& api, const Call& call) {
        const Value::Map& models = Expect(call.Body, ValueKind::Map).AsMap();
        if (models.size() > PlayerStates::MostModels) return Refusal(400, "Too many models");

        if (!IsLate(call)) {
            api.States().Merge(call.Caller, models);
            _newest[call.Caller] = {Accounts::GameOf(call.Token), call.PushNumber};
        }
        Value::Map taken;
        for (const auto& [dataName, pushed] : models)
            taken.Set(dataName, ToValue(Expect(pushed, ValueKind::Map).AsMap().Keys()));
        api.AllAccounts().MarkPlayed(call.Caller);
        return JsonReply({{"syncAt", ClampToInt(api.Now())}, {"data", std::move(taken)}});
    }

    /// One on which its game has given up may still arrive after a newer one, which has brought all that counts.
    bool IsLate(const Call& push) const {
        const auto newest = _newest.find(push.Caller);
        return push.PushNumber > 0 && newest != _newest.end() && newest->second.Number > push.PushNumber &&
               newest->second.Game == Accounts::GameOf(push.Token);
    }

    struct PushId {
        std::string Game;
        int Number;
    };
    /// Of each account.
    std::unordered_map<int, PushId> _newest;
    Subscription _leaving;
};
REGISTER_TYPE(ServerFeature, SyncCalls, "sync")

}  // namespace
}  // namespace Ombrel::Server
