#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/component.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class IPurchaseManager;

/// Covers a window for just as long as the store has a payment open, whoever has asked for it. The store may take its
/// time, so the cover has a button that closes the window. Put `Services/PurchaseBlocker` last into a window that sells
/// for money.
class UIWindowBloker : public Component {
private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _subscriptions.Clear(); }
    void Refresh();

    Ref<SceneObject> _cover;
    Ref<Button> _closeButton;

    Inject<IPurchaseManager> _purchases;
    Inject<SignalBus> _signals;
    Subscriptions _subscriptions;

    RECORD_FRIEND(UIWindowBloker);
};
RECORD(UIWindowBloker, _cover, _closeButton)

}  // namespace Ombrel::Engine
