#pragma once

#include "balance/engine/base_public_model.h"
#include "kit/base/date_time.h"

namespace Ombrel::Tuppet {

/// One card of the window that tells of coming events.
struct EventNewsItemParam {
    struct Submission {
        std::string Text;
        std::string IconKey;
    };

    int EventId = 0;
    /// The event's kind.
    std::string EventType;
    std::string TitleTxt;
    bool IsComingSoon = false;
    std::string BackgroundSpriteKey;
    /// The character on the card.
    std::string PersinageName;
    int MaxExtraSecondsBeforeStart = 0;
    std::vector<Submission> SubmissionItems;
    int StyleId = 0;
    DateTime StartDate;
    DateTime EndDate;
};
RECORD(EventNewsItemParam::Submission, (Text, "text"), (IconKey, "iconkey"))
RECORD(EventNewsItemParam, (EventId, "eventid"), (EventType, "eventtype"), (TitleTxt, "titleTxt"),
       (IsComingSoon, "isComingSoon"), (BackgroundSpriteKey, "backgroundSpriteKey"), (PersinageName, "persinageName"),
       (MaxExtraSecondsBeforeStart, "maxextrasecondsbeforestart"), (SubmissionItems, "submissionitems"),
       (StyleId, "styleid"), (StartDate, "Startdate"), (EndDate, "Endate"))

struct NewsEventsPublicScheme {
    float MaxAnnounceShowTime = 0;
    std::vector<EventNewsItemParam> EventNewsItemParams;
};
RECORD(NewsEventsPublicScheme, MaxAnnounceShowTime, EventNewsItemParams)

extern const Section<NewsEventsPublicScheme> NewsEventsSection;

class NewsEventsPublicModel : public BasePublicModel<NewsEventsPublicScheme> {
public:
    NewsEventsPublicModel() : BasePublicModel(NewsEventsSection) {}

    const std::vector<EventNewsItemParam>& GetEventNewsItemsParams() const { return Content().EventNewsItemParams; }
    float GetMaxAnnounceShowTime() const { return Content().MaxAnnounceShowTime; }
};

}  // namespace Ombrel::Tuppet
