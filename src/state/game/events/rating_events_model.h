#pragma once

#include "state/engine/events/base_events_model.h"

namespace Ombrel::Tuppet {

struct RatingEventScheme : BaseCompetitionEventScheme {
    /// Older saves keep the room under a key of its own.
    struct NestedRoom {
        std::string RoomId;
        std::vector<int> PrevPlayers;
    };

    using BaseCompetitionEventScheme::BaseCompetitionEventScheme;

    void AfterReading();

    /// The points that the server has confirmed.
    int PushedPoints = 0;
    /// Empty until the server has given the player a room.
    std::string RoomId;
    /// The user ids of the room, the best first, as the player saw them last.
    std::vector<int> PrevPlayers;
    /// Whether the reward for qualifying was collected.
    bool GotQualify = false;
    /// The points that the window of the qualification showed last.
    int ViewedPoints = 0;
    /// What a wrong clock has ended too early pays only the rest at its end.
    ItemPairs PaidPrize;

private:
    RECORD_FRIEND(RatingEventScheme);

    std::optional<NestedRoom> _nestedRoom;
};
RECORD(RatingEventScheme::NestedRoom, RoomId, PrevPlayers)
RECORD_DERIVED(RatingEventScheme, BaseCompetitionEventScheme, PushedPoints, RoomId, PrevPlayers, GotQualify,
               ViewedPoints, (PaidPrize, "PaidPrize", OmittedWhenFalse), (_nestedRoom, "Data", ReadOnly))
RECORD(BasePrivateEventsScheme<RatingEventScheme>, Events)

class RatingEventsModel : public BaseEventsModel<RatingEventScheme> {
public:
    std::string_view DataName() const override { return "ratingevents"; }

    void SetRoomId(RunningEvent run, std::string roomId);
    void SetQualified(RunningEvent run);
    void SetViewedInfo(RunningEvent run, std::vector<int> userIds);
    void SetPushedPoints(RunningEvent run, int count);
    void AddPushedPoints(RunningEvent run, int count);
    int GetViewedPoints(RunningEvent run) const;
    void SetViewedPoints(RunningEvent run, int count);
    /// Notes that the run pays this, and gives what it has not paid before. Throws `std::logic_error` without a record.
    ItemPairs TakePrize(int id, ItemPairs prize);
};

}  // namespace Ombrel::Tuppet
