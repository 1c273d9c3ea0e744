/*
 * Holds the reminders of the balance by whole-number id and lets callers pick out those of one
 * type.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/selection.h"

namespace Ombrel::Engine {

/// A reminder that the device shows while the game is closed.
struct NotificationPublicScheme {
    // `GetByType` matches against this text.
    std::string Type;
    std::string Title;
    std::string Description;
    std::string SmallIcon;
    std::string LargeIcon;
    /// Seconds from scheduling to showing.
    int Delay = 0;
};
// The two icon keys are written with an underscore, unlike the fields; renaming a key here stops
// existing data from filling its field.
RECORD_KEYS(NotificationPublicScheme, (Type, "type"), (Title, "title"), (Description, "description"),
            (SmallIcon, "small_icon"), (LargeIcon, "large_icon"), (Delay, "delay"))

using NotificationsPublicScheme = OrderedMap<int, NotificationPublicScheme>;
extern const Section<NotificationsPublicScheme> NotificationsSection;

class NotificationsPublicModel : public BasePublicModel<NotificationsPublicScheme> {
public:
    NotificationsPublicModel() : BasePublicModel(NotificationsSection) {}

    // The comparison is exact, so case counts. Several reminders may share a type, hence a
    // selection and not a single entry.
    Selection<int, NotificationPublicScheme> GetByType(std::string_view type) const {
        return SelectEntries(Content(), [&](const auto& notification) { return notification.Type == type; });
    }
};

}  // namespace Ombrel::Engine
