#pragma once

#include "hud/game/icons/action_icon_controller.h"
#include "offers/engine/specials/actions_manager.h"

namespace Ombrel::Tuppet {

/// The HUD's way to the window of the special offers: the icon of its first page, and the time left for that.
class ActionsIconsHudController : public Component {
private:
    void OnEnable() override;
    void CheckActionsState();
    void OnIconClick();

    Ref<SceneObject> _actionsForRealSlot;

    std::string _shownId;
    DateTime _shownEnd;
    Inject<ActionsManager> _actionsManager;
    Inject<ActionsPublicModel> _balance;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(ActionsIconsHudController);
};
RECORD(ActionsIconsHudController, _actionsForRealSlot)

}  // namespace Ombrel::Tuppet
