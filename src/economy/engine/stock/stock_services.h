// What the engine asks of the warehouse. The game knows the currencies and the capacity.
#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Engine {

class IStockService {
public:
    virtual ~IStockService() = default;

    virtual std::string GetHardId() const = 0;
    virtual std::string GetSoftId() const = 0;
};

class IBaseStockCapacityService {
public:
    virtual ~IBaseStockCapacityService() = default;

    /// How many of one item may be held.
    virtual int GetStockMaterialCapacity(std::string_view id) const = 0;
    /// How many goods fit in, and how many are in. Pending goods are not in yet.
    virtual int GetStockVolume() const = 0;
    virtual int GetStockFill() const = 0;
};

/// The role of the behaviour that shows the warehouse on the map.
class IStockUnitBehaviour {
public:
    /// The level has risen: the building celebrates, and takes its new shape.
    virtual void Upgrade() = 0;

protected:
    ~IStockUnitBehaviour() = default;
};

}  // namespace Ombrel::Engine
