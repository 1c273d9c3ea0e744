#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/orders/base_order.h"
#include "state/engine/orders/order_creator_schemes.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

struct OrderManagerScheme {
    SharedList<BaseOrder> OpenedOrders;
    int LastId = 0;
    OrderCreatorsData CreatorsData;
};
RECORD(OrderManagerScheme, OpenedOrders, LastId, CreatorsData)

/// The open orders of all features, in the order of their creation, and what the order creators remember.
class OrderManagerModel : public BaseRuntimeModel<OrderManagerScheme> {
public:
    std::string_view DataName() const override { return "orders"; }

    /// Null when there is none.
    std::shared_ptr<BaseOrder> GetOrder(int orderId) const;
    SharedList<BaseOrder> GetOpenedOrders(std::string_view type) const;

    void AddOrder(std::shared_ptr<BaseOrder> order);
    /// An unknown order changes nothing.
    void SetRewardCount(int orderId, int entry, int count);
    void RemoveOrder(int orderId) { RemoveOrder(GetOrder(orderId).get()); }
    void RemoveOrder(const BaseOrder* order);
    /// Removes every order with this id, should broken data repeat it.
    void RemoveOpenedOrder(int orderId);

    /// From 1 up, and never the same twice. Making an order changes its creator's scheme, so those are pushed with it.
    int GetNewId();

    /// The creators put their schemes in here; a merge leaves them alone.
    auto& CreatorsData() { return Data().CreatorsData.Live; }

    /// Has the schemes pushed when one of them was never saved.
    void SaveNewCreatorsData();

    /// What was last read for the creator; null when there was nothing.
    const Value* GetCreatorData(std::string_view creatorName) const {
        return Data().CreatorsData.Saved.Find(creatorName);
    }

protected:
    Scheme BlankScheme() const override { return {.CreatorsData = {.Live = Data().CreatorsData.Live}}; }
};

}  // namespace Ombrel::Engine
