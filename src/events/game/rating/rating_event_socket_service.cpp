/*
 * Turns the socket's callbacks into coroutines. Ask sends a request and returns a completion that
 * the reply fills, and the methods that need the reply await it. Initialize has to run first,
 * because most requests carry the type it stores. A failure arrives as a non-zero Error within the
 * answer, not as an exception; most methods reduce it to false or an empty optional.
 */
#include "events/game/rating/rating_event_socket_service.h"

namespace Ombrel::Tuppet {

void RatingEventSocketService::Initialize(std::string type, std::function<void()> onRewardReady) {
    _type = std::move(type);
    // The message serves only as a nudge: its content is ignored, and the reward itself has to be
    // fetched with GetReward. The subscription is kept in a member so that it lasts as long as the
    // service.
    _onRewardReady = _socket->On<Value>("RatingEvent/OnRewardReady",
                                        [onRewardReady = std::move(onRewardReady)](const Value&) { onRewardReady(); });
}

template <class T>
Completion<RatingEventSocketService::Answer<T>> RatingEventSocketService::Ask(const char* eventName, Value::Map data,
                                                                              bool showErrorWindow) {
    // The callback holds a copy that shares its state with the one returned, so the reply reaches
    // the waiting caller even though this function has long ended.
    Completion<Answer<T>> answer;
    _socket->SendRequest<T>(
        eventName, std::move(data), [answer](const Answer<T>& given) { answer.Set(given); }, showErrorWindow);
    return answer;
}

Task<bool> RatingEventSocketService::AssignToRoomAsync(RunningEvent run, int level, RoomCallback onRoom) {
    const auto answer = co_await Ask<std::string>(
        "RatingEvent/AssignToRoom",
        {{"EventId", run.EventId}, {"Type", _type}, {"CalendarId", run.CalendarId}, {"Level", level}});
    if (answer.Error != 0) {
        Log::Error("AssignToRoom failed! Error: {0}, {1}", answer.Error, answer.ErrorMessage);
        co_return false;
    }
    Log::Message("AssignToRoom success! RoomId: {0}", answer.Result);
    // Called before the result is returned, so the room is already known to the callback's owner
    // when the awaiting code goes on.
    onRoom(run, answer.Result);
    co_return true;
}

Task<std::optional<RatingRoom>> RatingEventSocketService::GetRoomInfo(std::string roomId) {
    auto answer = co_await Ask<RatingRoom>("RatingEvent/Info", {{"RoomId", std::move(roomId)}});
    // An error is not logged here; the caller just gets no room.
    if (answer.Error != 0) co_return std::nullopt;
    co_return std::move(answer.Result);
}

Task<bool> RatingEventSocketService::PushPoints(std::string roomId, RunningEvent run, int points) {
    const auto answer = co_await Ask<bool>("RatingEvent/AddPoints", {{"RoomId", std::move(roomId)},
                                                                     {"EventId", run.EventId},
                                                                     {"CalendarId", run.CalendarId},
                                                                     {"Type", _type},
                                                                     {"Points", points}});
    // There are two ways to fail: an error, or a reply without error whose result is false. In the
    // second case the log below shows error 0.
    const bool isAdded = answer.Error == 0 && answer.Result;
    if (!isAdded) Log::Error("AddPoints failed! Error: {0}, {1}", answer.Error, answer.ErrorMessage);
    co_return isAdded;
}

Task<RatingEventSocketService::Answer<RatingReward>> RatingEventSocketService::GetReward(RunningEvent run) {
    // Hands on the whole answer, so that the caller can tell a failed request from a reply about
    // the reward.
    co_return co_await Ask<RatingReward>("RatingEvent/CanTakeRewardReworked",
                                         {{"EventId", run.EventId}, {"CalendarId", run.CalendarId}, {"Type", _type}});
}

void RatingEventSocketService::TakeReward(RunningEvent run) {
    // Nobody waits for the reply. The request goes out anyway, as Ask sends it before returning,
    // and the last argument keeps a failure from opening an error window.
    Ask<bool>("RatingEvent/TakeRewardReworked",
              {{"EventId", run.EventId}, {"CalendarId", run.CalendarId}, {"Type", _type}}, false);
}

}  // namespace Ombrel::Tuppet
