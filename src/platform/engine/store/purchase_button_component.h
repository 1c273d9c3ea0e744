#pragma once

#include "kit/base/wiring/inject.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

class IPurchaseManager;

/// The price of a product for money on its button, see `Common/PurchaseButton`. The button is grey while the store
/// can't sell. What a click does is its owner's matter.
class PurchaseButtonComponent : public Component {
public:
    /// Follows the store from now on, for this product in place of an earlier one.
    void Init(std::string productId);

private:
    void OnDestroy() override { _purchaseInitChecker.Reset(); }
    void Show(bool isStoreReady);

    Ref<DisabledButtonComponent> _disabledButtonComponent;
    Ref<BindLocale> _buttonText;

    std::string _productId;
    Inject<IPurchaseManager> _purchaseManager;
    Subscription _purchaseInitChecker;

    RECORD_FRIEND(PurchaseButtonComponent);
};
RECORD(PurchaseButtonComponent, (_disabledButtonComponent, "disabledButtonComponent"), (_buttonText, "buttonText"))

}  // namespace Ombrel::Engine
