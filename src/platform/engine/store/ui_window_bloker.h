#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class IPurchaseManager;

/// Covers a window for just as long as the store has a payment open, whoever has asked for it. Put
/// `Services/PurchaseBlocker` last into a window that sells for money.
class UIWindowBloker : public Component {
private:
    void OnEnable() override;
    void OnDisable() override { _subscriptions.Clear(); }
    void Refresh();

    Ref<SceneObject> _cover;

    Inject<IPurchaseManager> _purchases;
    Inject<SignalBus> _signals;
    Subscriptions _subscriptions;

    RECORD_FRIEND(UIWindowBloker);
};
RECORD(UIWindowBloker, _cover)

}  // namespace Ombrel::Engine
