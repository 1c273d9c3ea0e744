/*
 * Keeps a button's text and grey state in step with the store's readiness: a loading text until it
 * can sell, then the product's price.
 */
#include "platform/engine/store/purchase_button_component.h"

#include "kit/scene/templates/component_types.h"
#include "platform/engine/store/i_purchase_manager.h"

namespace Ombrel::Engine {

COMPONENT(PurchaseButtonComponent)

void PurchaseButtonComponent::Init(std::string productId) {
    // Set before observing, since `Show` reads it to look up the price.
    _productId = std::move(productId);
    _purchaseInitChecker = _purchaseManager->Initialized().Observe([this](bool isReady) { Show(isReady); });
}

void PurchaseButtonComponent::Show(bool isStoreReady) {
    _disabledButtonComponent->SetEnabled(!isStoreReady);
    if (!isStoreReady) return _buttonText->Localize("loading");
    _buttonText->TextMesh().SetText(_purchaseManager->GetLocalizedPrice(_productId));
}

}  // namespace Ombrel::Engine
