#pragma once

#include <memory>
#include <string_view>

namespace Ombrel::Kit {
struct Sprite;
}

namespace Ombrel::Engine {

/// Finds the picture for an avatar query: the name of a picture of the game, or a social account's id.
class IPictureDeliveryService {
public:
    virtual ~IPictureDeliveryService() = default;

    /// Null while the picture is not at hand; the call then starts fetching it.
    virtual std::shared_ptr<const Sprite> GetSpriteFromQuery(std::string_view queryPicture) = 0;
};

}  // namespace Ombrel::Engine
