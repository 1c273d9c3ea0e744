#pragma once

#include <memory>
#include <string>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// What an order creator remembers. Write one with `OrderCreatorScheme`.
class IOrderCreatorScheme {
public:
    virtual ~IOrderCreatorScheme() = default;
    virtual Value Serialize() const = 0;
};

/// Makes the record `T` a creator's scheme: `struct T : OrderCreatorScheme<T> { ... };`.
template <class T>
class OrderCreatorScheme : public IOrderCreatorScheme {
public:
    Value Serialize() const override { return ToValue(static_cast<const T&>(*this)); }
};

/// The schemes of all order creators, by the creator's name. They are read before the creators exist, so as plain
/// values; each creator then puts its own scheme in.
struct OrderCreatorsData {
    OrderedMap<std::string, Value> Saved;
    OrderedMap<std::string, std::shared_ptr<IOrderCreatorScheme>> Live;

    void ReadFrom(Reader& from) { Codec<Value::Map>::Read(from, Saved); }

    /// What was saved for a creator that has not started is written back as it came.
    Value ToValue() const {
        Value::Map all = Saved;
        for (const auto& [name, scheme] : Live) all.Set(name, scheme->Serialize());
        return all;
    }
};

struct MainOrderCreatorPrivateScheme : OrderCreatorScheme<MainOrderCreatorPrivateScheme> {
    OrderedMap<std::string, int> PowerChence;
};
RECORD(MainOrderCreatorPrivateScheme, PowerChence)

struct FreeRandomOrderCreatorPrivateScheme : OrderCreatorScheme<FreeRandomOrderCreatorPrivateScheme> {
    OrderedMap<std::string, int> PowerChence;
};
RECORD(FreeRandomOrderCreatorPrivateScheme, PowerChence)

}  // namespace Ombrel::Engine
