#pragma once

#include <string>

namespace Ombrel::Engine {

/// The panel that explains the item under the finger in the list of a production window.
class IInfoController {
public:
    virtual void SetupView(const std::string& itemId) = 0;

protected:
    ~IInfoController() = default;
};

}  // namespace Ombrel::Engine
