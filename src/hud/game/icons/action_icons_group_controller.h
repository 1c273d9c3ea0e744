#pragma once

#include "hud/game/icons/action_icon_controller.h"
#include "hud/game/icons/offer_icons_list.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Tuppet {

/// The strip in an offer's window that leads to the other running offers; see `Actions/OfferStrip`.
class ActionIconsGroupController : public Component {
public:
    /// At each opening, and whenever the window turns to another offer: the name of the window, which a tap closes, and
    /// the offer that it shows, which has no icon here.
    void Init(std::string windowName, std::string shownOffer);
    void HideIcons() { Init("", ""); }

private:
    void OnEnable() override;
    void OnDisable() override { _changes.Clear(); }
    void ShowIcons();
    void Open(const OfferIcon& icon);

    Ref<SceneObject> _iconsParent;

    std::string _windowName;
    std::string _shownOffer;
    OfferIconsList _offers;
    Subscriptions _changes;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(ActionIconsGroupController);
};
RECORD(ActionIconsGroupController, _iconsParent)

}  // namespace Ombrel::Tuppet
