#pragma once

namespace Ombrel::Engine {

/// A balance model whose entries have pictures.
class IIcon {
public:
    virtual ~IIcon() = default;

    /// The name of the entry's sprite.
    virtual std::string GetIconKey(std::string_view id) const = 0;
};

}  // namespace Ombrel::Engine
