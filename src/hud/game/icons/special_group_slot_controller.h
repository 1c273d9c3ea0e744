#pragma once

#include "hud/game/icons/action_icon_controller.h"
#include "hud/game/icons/offer_icons_list.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Tuppet {

/// One place on the HUD for the icons of all timed offers, which take turns.
class SpecialGroupSlotController : public Component {
private:
    void OnEnable() override;
    void OnDisable() override;

    void Refresh();
    /// Once a second.
    void Follow();
    void ShowNext();
    void Swap(SceneObject& next);
    void Clear();

    Ref<SceneObject> _iconsParent;
    float _timeForIcon = 5;

    OfferIconsList _offers;
    std::vector<OfferIcon> _icons;
    std::string _activeId;
    DateTime _activeEnd;
    int _activeSince = 0;
    Ref<SceneObject> _currentView;
    Tween _swap;
    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
    Subscriptions _changes;

    RECORD_FRIEND(SpecialGroupSlotController);
};
RECORD(SpecialGroupSlotController, _iconsParent, _timeForIcon)

}  // namespace Ombrel::Tuppet
