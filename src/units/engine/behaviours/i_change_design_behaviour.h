#pragma once

#include <string>
#include <vector>

namespace Ombrel::Engine {

/// The role of a behaviour whose unit has several designs, which the player can own and choose from.
class IChangeDesignBehaviour {
public:
    virtual const std::vector<std::string>& GetSkinsNames() const = 0;
    virtual bool IsPurchased(const std::string& designKey) const = 0;
    virtual const std::string& CustomViewId() const = 0;

    /// Opens the window of the designs.
    virtual void ChangeDesign(bool isMainView, const std::string& customViewId) = 0;

protected:
    ~IChangeDesignBehaviour() = default;
};

}  // namespace Ombrel::Engine
