#pragma once

#include <string_view>

namespace Ombrel::Engine {

/// Where none is bound, there are no orders.
class IOrdersHelpService {
public:
    virtual ~IOrdersHelpService() = default;

    /// Whether the warehouse holds all that some open order of the type asks for.
    virtual bool ExistOrderReadyToComplete(std::string_view type) const = 0;
};

}  // namespace Ombrel::Engine
