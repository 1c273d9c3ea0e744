#pragma once

#include "core/engine/signals/values/purchase_error_code.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// Tells the player why the payment that he asked for has not come about. One that he cancelled himself needs no words.
void ShowPurchaseFailure(SignalBus& signals, PurchaseErrorCode code);

}  // namespace Ombrel::Engine
