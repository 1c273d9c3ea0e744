/*
 * Collects the offer icons from the providers bound in the container and puts them in order for
 * two places, the offers' windows and the HUD. Nothing is stored: each call gathers afresh, and
 * `OnChange` tells a caller when to ask again.
 */
#include "hud/game/icons/offer_icons_list.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {
namespace {

// Pairs compare the type's order first and the icon's own second, so (1, 9) stands before (2, 0).
std::pair<int, int> PlaceOf(const OfferIcon& icon) {
    return {icon.Order.SortingType.SortingOrder, icon.Order.SortingOrder};
}

}  // namespace

std::vector<OfferIcon> OfferIconsList::Gather() const {
    std::vector<OfferIcon> all;
    for (const Engine::IOfferIcons& offers : _container->All<Engine::IOfferIcons>())
        std::ranges::move(offers.GetOfferIcons(), std::back_inserter(all));
    return all;
}

std::vector<OfferIcon> OfferIconsList::OtherOffers(std::string_view shown) const {
    std::vector<OfferIcon> icons = Gather();
    std::erase_if(icons, [&](const OfferIcon& icon) { return icon.Id == shown; });
    std::ranges::stable_sort(icons, {}, PlaceOf);
    return icons;
}

std::vector<OfferIcon> OfferIconsList::HudOffers() const {
    std::vector<OfferIcon> icons = Gather();
    // Unranked icons get the key (0, 0) and, as the sort is stable, keep their gathered order.
    // Keys (2, 1), unranked, (1, 5) become unranked, (1, 5), (2, 1).
    std::ranges::stable_sort(
        icons, {}, [](const OfferIcon& icon) { return icon.IsRankedOnHud ? PlaceOf(icon) : std::pair<int, int>(); });
    return icons;
}

// The caller holds the result for as long as it wants to be told.
Subscriptions OfferIconsList::OnChange(const std::function<void()>& listener) const {
    Subscriptions subscriptions;
    for (Engine::IOfferIcons& offers : _container->All<Engine::IOfferIcons>())
        subscriptions += offers.OfferIconsChanged.On(listener);
    return subscriptions;
}

}  // namespace Ombrel::Tuppet
