#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// For the window that the balance names for a chain of gifts.
struct UnlimitedOfferInfoWindowParams : BaseWindowParams {
    /// When it is empty or does not run, the running one that ends first is shown.
    std::string OfferID;
};
RECORD_DERIVED(UnlimitedOfferInfoWindowParams, BaseWindowParams, OfferID)

/// For the window that shows all running chains, a page each.
struct UnlimitedOffersWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "UnlimitedOffers/UnlimitedOffersWindow";

    /// May be empty.
    std::string OfferToShowOnStart;
};
RECORD_DERIVED(UnlimitedOffersWindowParams, BaseWindowParams, OfferToShowOnStart)

}  // namespace Ombrel::Engine
