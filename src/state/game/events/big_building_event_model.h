#pragma once

#include "state/engine/events/base_events_model.h"
#include "state/engine/orders/citizen_order_private_item.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Tuppet {

struct BigBuildingEventScheme : BaseCompetitionEventScheme {
    using BaseCompetitionEventScheme::BaseCompetitionEventScheme;
    BigBuildingEventScheme() { StartedLevel = 10; }

    /// How many of the event's preset orders were handed out.
    int StartOrdersTakenCount = 0;
    /// The special orders that are on the board.
    SharedList<CitizenOrderPrivateItem> OpenedOrders;
    /// The last stage whose reward was taken; -1 for none.
    int EarnedRewardIndex = -1;
};
RECORD_DERIVED(BigBuildingEventScheme, BaseCompetitionEventScheme, StartOrdersTakenCount, OpenedOrders,
               EarnedRewardIndex)
RECORD(BasePrivateEventsScheme<BigBuildingEventScheme>, Events)

/// Its records are changed in place, through `GetScheme`.
class BigBuildingEventModel : public BaseEventsModel<BigBuildingEventScheme> {
public:
    std::string_view DataName() const override { return "bigbuildingevents"; }
};

}  // namespace Ombrel::Tuppet
