/*
 * Gives access to the news section: the list of event news, a lookup in it by title, and the
 * longest announcement time. The getters read the current content on each call and keep nothing
 * themselves.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/events/event_news_item_param.h"

namespace Ombrel::Tuppet {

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
    /// What the news tell of the event with this title, or null.
    const EventNewsItemParam* FindByTitle(std::string_view titleKey) const {
        // A linear search for an exact match; of several items with one title, the first in the
        // list wins.
        const auto found = std::ranges::find(GetEventNewsItemsParams(), titleKey, &EventNewsItemParam::TitleTxt);
        // The pointer leads into the model's own list, so it must not outlive that content.
        return found == GetEventNewsItemsParams().end() ? nullptr : &*found;
    }
    float GetMaxAnnounceShowTime() const { return Content().MaxAnnounceShowTime; }
};

}  // namespace Ombrel::Tuppet
