// What players send and ask during competitions. The rules are in ../competitions.
#include "kit/base/log.h"
#include "server/competitions/leaderboards.h"
#include "server/competitions/rating_rooms.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

int CalendarIdIn(const Value& data) { return Member<int>(data, "CalendarId"); }
std::string RoomIn(const Value& data) { return Member<std::string>(data, "RoomId"); }

class CompetitionCalls : public ServerFeature {
    void Install(Api& api) override {
        _rooms.emplace(api);
        _tops.emplace(api);
        _subscriptions += api.AllAccounts().Leaving.On([this](int userId) {
            _rooms->Forget(userId);
            _tops->Forget(userId);
        });
        _subscriptions += api.TimePassed.On([this] { _rooms->AnnounceResults(); });

        SocketEvents& events = api.Events();
        events.On("RatingEvent/AssignToRoom", [this](int caller, const Value& data) {
            return _rooms->Assign(caller, CalendarIdIn(data), Member<int>(data, "EventId"), Member<int>(data, "Level"));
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

    std::optional<RatingRooms> _rooms;
    std::optional<Leaderboards> _tops;
    Subscriptions _subscriptions;
};
REGISTER_TYPE(ServerFeature, CompetitionCalls, "competitions")

}  // namespace
}  // namespace Ombrel::Server
