#pragma once

#include "balance/engine/offers/icon_representable.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

/// One running offer, as its icon on the HUD and in the other offers' windows shows it.
struct OfferIcon {
    std::string Id;
    /// The template of the icon, with an `ActionIconController` on its root.
    std::string IconPath;
    /// Of the present run.
    DateTime EndDate;
    ISortable Order;
    /// The HUD shows offers of equal rank in the order of their kinds, unless this is set.
    bool IsRankedOnHud = false;
    /// Opens the offer's own window.
    std::function<void()> Open;
};

/// A manager of timed offers whose icons share the HUD's slot. Bind it as this interface too.
class IOfferIcons {
public:
    virtual ~IOfferIcons() = default;

    /// Nothing before the manager knows its offers.
    virtual std::vector<OfferIcon> GetOfferIcons() const = 0;

    /// Whenever the list above may have changed.
    Event<> OfferIconsChanged;
};

}  // namespace Ombrel::Engine
