#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/orders/citizen_order_private_item.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Tuppet {

struct CitizenOrderManagerPrivateScheme {
    SharedList<CitizenOrderPrivateItem> OpenedOrders;
    int StartOrdersTakenCount = 0;
    SavedMoment LastOrderCreationTime;
};
RECORD(CitizenOrderManagerPrivateScheme, OpenedOrders, StartOrdersTakenCount, LastOrderCreationTime)

/// The order slots of the houses.
class CitizenOrderManagerPrivateModel : public BaseRuntimeModel<CitizenOrderManagerPrivateScheme> {
public:
    using Slot = std::shared_ptr<CitizenOrderPrivateItem>;

    std::string_view DataName() const override { return "citizenOrder"; }

    const SharedList<CitizenOrderPrivateItem>& OpenedOrders() const { return Data().OpenedOrders; }
    void AddOrder(Slot slot);
    void RemoveOrder(const CitizenOrderPrivateItem& slot);

    /// Puts the slot in place of the one with this order, which must be there. It goes out with the next push.
    void SaveReplasedOrder(int orderId, Slot slot);

    /// Null when the house shows no order.
    Slot GetOrderForUnit(int unitInstance) const;
    bool NoAdsOrders() const;

    /// How many orders of the fixed start sequence have been taken.
    int OrdersTakenCount() const { return Data().StartOrdersTakenCount; }
    void SetOrdersTakenCount(int count) { Set(&Scheme::StartOrdersTakenCount, count); }

    SavedMoment LastOrderCreationTime() const { return Data().LastOrderCreationTime; }
    void SetLastOrderCreationTime(int time) { Set(&Scheme::LastOrderCreationTime, time); }
};

}  // namespace Ombrel::Tuppet
