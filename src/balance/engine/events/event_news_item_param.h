/*
 * Carries the texts, picture keys and dates of one news card as plain data, with records that tie
 * each field to its name in the data.
 */
#pragma once

#include "kit/base/date_time.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// One card of the window that tells of coming events.
struct EventNewsItemParam {
    struct Submission {
        std::string Text;
        std::string IconKey;
    };

    // An event id is not a calendar id, and it is only unique together with the kind below.
    int EventId = 0;
    /// The event's kind.
    std::string EventType;
    std::string TitleTxt;
    bool IsComingSoon = false;
    std::string BackgroundSpriteKey;
    /// The character on the card.
    std::string PersinageName;
    // A length in whole seconds, unlike the two dates below, which are moments.
    int MaxExtraSecondsBeforeStart = 0;
    std::vector<Submission> SubmissionItems;
    int StyleId = 0;
    DateTime StartDate;
    DateTime EndDate;
};
// The nested type has a record of its own, since `SubmissionItems` is a list of them.
RECORD(EventNewsItemParam::Submission, (Text, "text"), (IconKey, "iconkey"))
RECORD(EventNewsItemParam, (EventId, "eventid"), (EventType, "eventtype"), (TitleTxt, "titleTxt"),
       (IsComingSoon, "isComingSoon"), (BackgroundSpriteKey, "backgroundSpriteKey"), (PersinageName, "persinageName"),
       (MaxExtraSecondsBeforeStart, "maxextrasecondsbeforestart"), (SubmissionItems, "submissionitems"),
       (StyleId, "styleid"), (StartDate, "Startdate"), (EndDate, "Endate"))

}  // namespace Ombrel::Engine
