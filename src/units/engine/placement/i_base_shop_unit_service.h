#pragma once

#include <string_view>

namespace Ombrel::Engine {

/// What the map asks of the shop's rules. Where none is bound, a purchase is never followed by another.
class IBaseShopUnitService {
public:
    virtual ~IBaseShopUnitService() = default;

    /// Unless it is silent, a refusal tells the player why.
    virtual bool CanBuyUnit(std::string_view unitId, int instance, bool isSilent) = 0;
};

}  // namespace Ombrel::Engine
