/*
 * Takes over a bank product and its id and chooses the pop-up behaviour, which the default
 * constructor does not set.
 */
#include "offers/game/specials/bank_bundle_window_params.h"

#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

BankBundleWindowParams::BankBundleWindowParams(BankPurchasePublicScheme productView, std::string productId)
    : ProductView(std::move(productView)), ProductId(std::move(productId)) {
    WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
}

}  // namespace Ombrel::Tuppet
