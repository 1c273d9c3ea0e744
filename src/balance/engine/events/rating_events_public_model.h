#pragma once

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/engine/events/numbered_public_model.h"

namespace Ombrel::Engine {

/// The prize for a band of places, both ends included.
struct EventRewardGroupScheme {
    int Id = 0;
    std::string Title;
    int StartPlace = 0;
    int EndPlace = 0;
    /// A reward template, or a list of items.
    std::string Reward;
};
RECORD(EventRewardGroupScheme, (Id, "id"), (Title, "title"), (StartPlace, "startplace"), (EndPlace, "endplace"),
       (Reward, "reward"))

struct EventTipScheme {
    std::string Text;
};
RECORD(EventTipScheme, (Text, "text"))

/// An event in which the player is ranked by points in a room of other players.
struct RatingEventPublicScheme : BaseCompetitionEventPublicScheme {
    std::string Icon;
    int RoomSize = 0;
    /// The points that qualify for a room.
    int QualityPoints = 0;
    /// The server counts no more than these.
    int PointsPerHour = 0;
    std::string QualificationRewardTemplate;
    std::vector<EventRewardGroupScheme> Groups;
    std::vector<EventTipScheme> Tips;
    std::string Onboarding;
};
RECORD_DERIVED(RatingEventPublicScheme, BaseCompetitionEventPublicScheme, (Icon, "icon"), (RoomSize, "roomsize"),
               (QualityPoints, "qualitypoints"), (PointsPerHour, "pointsperhour"),
               (QualificationRewardTemplate, "qualification_reward_template"), Groups, (Tips, "tips"),
               (Onboarding, "onboarding"))

using RatingEventsPublicScheme = OrderedMap<int, RatingEventPublicScheme>;
extern const Section<RatingEventsPublicScheme> RatingEventsSection;

class RatingEventsPublicModel : public NumberedPublicModel<RatingEventPublicScheme> {
public:
    RatingEventsPublicModel() : NumberedPublicModel(RatingEventsSection) {}
};

}  // namespace Ombrel::Engine
