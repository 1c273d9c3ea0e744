#pragma once

#include <memory>
#include <string>

namespace Ombrel::Engine {

class ICommand;

/// What stands behind the "find" buttons. Look it up with `TryGet`, and offer no such button without it.
class IFindUnitService {
public:
    virtual ~IFindUnitService() = default;

    /// A command that takes the camera to a unit that makes the item, and opens it.
    virtual std::shared_ptr<ICommand> GetFindUnitForCraft(const std::string& itemId) = 0;
};

}  // namespace Ombrel::Engine
