/*
 * Shows or hides a window's cover. The three purchase signals only prompt a fresh look at the
 * purchase manager, so the cover does not depend on which one came.
 */
#include "platform/engine/store/ui_window_bloker.h"

#include "core/engine/signals/offer_signals.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {

COMPONENT(UIWindowBloker)

void UIWindowBloker::OnCreate() {
    _closeButton->SetOnlyListener([this] {
        if (auto* window = Object().FindInParents<BaseWindowController>()) window->FireClose();
    });
}

void UIWindowBloker::OnEnable() {
    _subscriptions += _signals->On<PurchaseProcessInited>([this] { Refresh(); });
    _subscriptions += _signals->On<PurchaseProcessSuccess>([this] { Refresh(); });
    _subscriptions += _signals->On<PurchaseProcessFail>([this] { Refresh(); });
    // A payment may have begun or ended while this was disabled and heard no signals.
    Refresh();
}

void UIWindowBloker::Refresh() { _cover->SetActive(_purchases->IsPurchaseInProgress()); }

}  // namespace Ombrel::Engine
