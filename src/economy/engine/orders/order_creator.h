// What the order manager asks of those who think orders up.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "state/engine/orders/order_creator_schemes.h"

namespace Ombrel::Engine {

struct OrderContent {
    /// What it was made from: the index of a template, or the id of a preset.
    int SchemeId = 0;
    ItemPairs Required;
    ItemPairs Reward;
};

/// Bind one as this, and the manager asks it.
class IOrderCreator {
public:
    using LiveSchemes = OrderedMap<std::string, std::shared_ptr<IOrderCreatorScheme>>;

    virtual ~IOrderCreator() = default;

    /// The class's name, under which its scheme is saved.
    virtual std::string_view Name() const = 0;
    /// The highest is asked first.
    virtual int Priority() const = 0;
    /// Once, at the start. `data` is what was saved for this creator, or null.
    virtual void Initialize(LiveSchemes& container, const Value* data) = 0;

    /// Whether it will make an order of this type. It may draw, and use up saved state; it does not throw.
    virtual bool NewOrderCondition(std::string_view type) = 0;
    virtual OrderContent CreateOrder(std::string_view type, int seed, bool distinct) = 0;
};

/// A creator that remembers nothing.
class BaseOrderCreator : public IOrderCreator {
public:
    void Initialize(LiveSchemes&, const Value*) override {}
};

/// A creator whose `_data` is saved with the orders.
template <class Scheme>
class BaseSavedOrderCreator : public BaseOrderCreator {
public:
    void Initialize(LiveSchemes& container, const Value* data) override {
        _data = std::make_shared<Scheme>(data ? FromValue<Scheme>(*data, Name()) : Scheme());
        container.Set(Name(), _data);
    }

protected:
    std::shared_ptr<Scheme> _data;
};

/// The orders that the balance spells out.
class IOrderPresetsService {
public:
    virtual ~IOrderPresetsService() = default;

    /// A seed always gives the same goods. Throws when there is no such preset.
    virtual OrderContent CreateOrder(std::string_view type, int schemeId, int seed) const = 0;
};

}  // namespace Ombrel::Engine
