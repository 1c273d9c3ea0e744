/*
 * Carries the outcome of a payment, with the product's title and price, to a window that opens as
 * a pop-up. `Success` starts as false, so a sender has to set it for a payment that went through.
 */
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

struct PaymentNotificationWindowParams : BaseWindowParams {
    PaymentNotificationWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    bool Success = false;
    std::string ErrorCode;
    /// Of the product, as the store names them.
    std::string LocalizedTitle;
    double LocalizedPrice = 0;
};
RECORD_DERIVED(PaymentNotificationWindowParams, BaseWindowParams, Success, ErrorCode, LocalizedTitle, LocalizedPrice)

}  // namespace Ombrel::Tuppet
