#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// What the balance says of an event of any kind.
struct BaseEventPublicScheme {
    /// The player level that is needed to take part.
    int Level = 0;
    std::string Title;
    std::string Description;
    /// The item in which its points are counted.
    std::string Currency;
    std::string EventZoneUnit;
    /// Stands in the names of its windows and pictures.
    std::string Prefab;
    /// The tutorial that starts when its window first opens.
    std::string TutorialKey;
};
RECORD(BaseEventPublicScheme, (Level, "level"), (Title, "title"), (Description, "description"), (Currency, "currency"),
       (EventZoneUnit, "event_zone_unit"), (Prefab, "prefab"), (TutorialKey, "tutorialKey"))

}  // namespace Ombrel::Engine
