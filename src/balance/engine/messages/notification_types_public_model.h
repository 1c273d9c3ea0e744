#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// A kind of reminder that the player can switch off in the options.
struct NotificationTypePublicScheme {
    std::string Title;
    /// Further types that are switched off with this one.
    std::vector<std::string> With;
};
RECORD_KEYS(NotificationTypePublicScheme, (Title, "title"), (With, "with"))

using NotificationTypesPublicScheme = OrderedMap<std::string, NotificationTypePublicScheme>;
extern const Section<NotificationTypesPublicScheme> NotificationTypesSection;

class NotificationTypesPublicModel : public BasePublicModel<NotificationTypesPublicScheme> {
public:
    NotificationTypesPublicModel() : BasePublicModel(NotificationTypesSection) {}
};

}  // namespace Ombrel::Engine
