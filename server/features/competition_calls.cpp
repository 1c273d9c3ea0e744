// What players send and ask during competitions. The rules are in ../competitions.
#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "server/competitions/leaderboards.h"
#include "server/competitions/rating_rooms.h"
#include "server/server_feature.h"
#include "server/static_files.h"

namespace Ombrel::Server {
namespace {

constexpr auto GiftFile = "/gamedata/gifts.json";

int CalendarIdIn(const Value& data) { return Member<int>(data, "CalendarId"); }
std::string RoomIn(const Value& data) { return Member<std::string>(data, "RoomId"); }

// Ties the events of the socket to the rooms and the leaderboards. Both need the Api and so are
// only built in Install, before the first handler is registered, since the handlers use them
// without asking whether they exist.
class CompetitionCalls : public ServerFeature {
    void Install(Api& api) override {
        _rooms.emplace(api);
        _tops.emplace(api);
        _subscriptions += api.AllAccounts().Leaving.On([this](int userId) {
            _rooms->Forget(userId);
            _tops->Forget(userId);
        });
        _subscriptions += api.TimePassed.On([this] { _rooms->AnnounceResults(); });

        // A handler of its own for this one path, because the answer is more than the file: the
        // prizes of the leaderboards are added to it.
        api.OnFiles(GiftFile, [this](Api& api, std::string_view) { return Gifts(api); });

        SocketEvents& events = api.Events();
        // `caller` comes from the connection and the rest from the client's data. What assigns,
        // adds or takes is registered with On, what asks with OnRepeatable.
        events.On("RatingEvent/AssignToRoom", [this](int caller, const Value& data) {
            return _rooms->Assign(caller, CalendarIdIn(data), Member<int>(data, "Level"));
        });
        events.OnRepeatable("RatingEvent/Info",
                            [this](int caller, const Value& data) { return _rooms->Info(caller, RoomIn(data)); });
        events.On("RatingEvent/AddPoints", [this](int caller, const Value& data) {
            return _rooms->AddPoints(caller, RoomIn(data), CalendarIdIn(data), Member<int>(data, "Points"));
        });
        events.OnRepeatable("RatingEvent/CanTakeRewardReworked", [this](int caller, const Value& data) {
            return _rooms->Reward(caller, CalendarIdIn(data));
        });
        events.On("RatingEvent/TakeRewardReworked",
                  [this](int caller, const Value& data) { return _rooms->TakeReward(caller, CalendarIdIn(data)); });

        events.On("Tops/AddPoints", [this](int caller, const Value& data) {
            return _tops->AddPoints(caller, Member<std::string>(data, "TopId"), Member<int>(data, "Cycle"),
                                    Member<int>(data, "Points"));
        });
        events.OnRepeatable("Tops/GetTop", [this](int caller, const Value& data) {
            return _tops->GetTop(caller, Member<std::string>(data, "TopId"), Member<int>(data, "Cycle"));
        });
    }

    /// Those of the balance, and the prizes of the leaderboards.
    Reply Gifts(Api& api) {
        const Reply file = ServeStatic(api.Content(), GiftFile);
        // Any status but 200 ends as an exception, like a file that cannot be parsed. So no list
        // goes out that holds the leaderboards' prizes alone.
        Result<Value> gifts = file.Status == 200 ? ParseJson(file.Body) : Failure("The balance has no gifts");
        if (!gifts) throw std::runtime_error(gifts.error());
        Value::Map all = gifts->AsMap();
        for (const auto& [id, prize] : _tops->Prizes()) all.Set(id, prize);
        return {200, ToJson(Value(std::move(all)))};
    }

    std::optional<RatingRooms> _rooms;
    std::optional<Leaderboards> _tops;
    // Declared last and so destroyed first, while the rooms and leaderboards that its callbacks
    // use still exist.
    Subscriptions _subscriptions;
};
REGISTER_TYPE(ServerFeature, CompetitionCalls, "competitions")

}  // namespace
}  // namespace Ombrel::Server
