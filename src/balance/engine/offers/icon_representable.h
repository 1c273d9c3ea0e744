#pragma once

#include "kit/base/date_time.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

enum class ActionsSortingGroup { Preset, Special };
ENUM_NAMES(ActionsSortingGroup, Preset, Special)

/// The place of an offer's icon among the others of the HUD.
struct SortingType {
    ActionsSortingGroup SortingGroup = ActionsSortingGroup::Preset;
    int SortingOrder = 0;
};
RECORD(SortingType, SortingGroup, SortingOrder)

struct ISortable {
    int SortingOrder = 0;
    Engine::SortingType SortingType;
};
RECORD(ISortable, (SortingOrder, "sortingOrder"), (SortingType, "sortingType"))

/// What the HUD needs of any timed offer to show its icon and countdown, and to open its window. Each kind of offer
/// reads these under keys of its own.
struct IIconRepresentable : ISortable {
    /// The offer's key in its section.
    std::string Id;
    std::string IconPath;
    std::string WindowPath;
    /// "Never" leaves the start to the offer's manager.
    DateTime StartDate;
    /// Seconds.
    int Duration = 0;
};

}  // namespace Ombrel::Engine
