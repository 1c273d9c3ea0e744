#pragma once

#include "kit/base/wiring/inject.h"
#include "offers/engine/specials/i_offer_icons.h"

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

using Engine::OfferIcon;

/// The icons of all kinds of timed offers.
class OfferIconsList {
public:
    /// In the order of the offers' windows, without the one that is shown there.
    std::vector<OfferIcon> OtherOffers(std::string_view shown) const;
    /// In the order of the HUD.
    std::vector<OfferIcon> HudOffers() const;
    Subscriptions OnChange(const std::function<void()>& listener) const;

private:
    std::vector<OfferIcon> Gather() const;

    Inject<Container> _container;
};

}  // namespace Ombrel::Tuppet
