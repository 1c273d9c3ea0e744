#pragma once

#include "balance/game/offers/bank_purchases_public_model.h"
#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Tuppet {

/// Opens, over the present window, the one that shows what a product of the bank holds.
struct BankBundleWindowParams : Engine::BaseWindowParams {
    static constexpr auto WindowName = "BankBundleWindow";

    BankBundleWindowParams() = default;
    BankBundleWindowParams(BankPurchasePublicScheme productView, std::string productId);

    BankPurchasePublicScheme ProductView;
    std::string ProductId;
};
RECORD_DERIVED(BankBundleWindowParams, Engine::BaseWindowParams, ProductView, ProductId)

}  // namespace Ombrel::Tuppet
