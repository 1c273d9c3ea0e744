#pragma once

#include "balance/engine/offers/i_purchase_catalog.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// A product as it was on sale when its payment began, with all that the player will get for it. It belongs to the
/// payment: when that arrives, the balance may know nothing of the product any more.
class SoldProduct : public IPurchaseProduct {
public:
    SoldProduct() = default;
    SoldProduct(const IPurchaseProduct& onSale, ItemPairs goods, int soldAt)
        : Goods(std::move(goods)),
          _id(onSale.ProductID()),
          _type(onSale.Type()),
          _token(onSale.Token()),
          _order(onSale.Order()),
          _reward(onSale.Reward()),
          _soldAt(soldAt) {}

    const std::string& ProductID() const override { return _id; }
    const std::string& Type() const override { return _type; }
    const std::string& Token() const override { return _token; }
    int Order() const override { return _order; }
    const std::string& Reward() const override { return _reward; }
    int SoldAt() const override { return _soldAt; }

    ItemPairs Goods;

private:
    RECORD_FRIEND(SoldProduct);

    std::string _id;
    std::string _type;
    std::string _token;
    int _order = 0;
    std::string _reward;
    int _soldAt = 0;
};
RECORD(SoldProduct, Goods, (_id, "Id"), (_type, "Type"), (_token, "Token"), (_order, "Order"), (_reward, "Reward"),
       (_soldAt, "SoldAt"))

}  // namespace Ombrel::Engine
