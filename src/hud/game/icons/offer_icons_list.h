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
    /// In the order of the offers' windows, without the one whose icon was tapped last.
    std::vector<OfferIcon> OtherOffers() const;
    /// In the order of the HUD.
    std::vector<OfferIcon> HudOffers() const;
    Subscriptions OnChange(const std::function<void()>& listener) const;

    /// Opens the offer, and remembers it as the last one.
    static void Open(const OfferIcon& icon);

private:
    std::vector<OfferIcon> Gather() const;

    static std::string _lastOpened;
    Inject<Container> _container;
};

}  // namespace Ombrel::Tuppet
