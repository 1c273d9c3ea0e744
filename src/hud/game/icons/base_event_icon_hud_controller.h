#pragma once

#include "core/engine/time/countdown.h"
#include "events/engine/i_event_observer.h"
#include "hud/game/icons/mechanic_icons.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {
class EventManager;
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The icon of one kind of timed event. It shows while such an event runs and the player has its level, counts down to
/// its end, and opens its window. The kinds are in event_icons.cpp.
class BaseEventIconHudController : public BaseIconHudController {
public:
    /// The kind, as its observer names it.
    virtual std::string_view Type() const = 0;

    void Initialize() final;
    void UpdateIconStatus() final;

protected:
    /// Where a kind adds to `_subscriptions`; only called when it has an observer.
    virtual void Subscribe() {}
    /// The kind's own part of a drawing, for an icon that shows. It may hide it.
    virtual void DrawProgress() {}
    /// The end of a drawing, also for an icon that does not show.
    virtual void OnDrawn() {}
    virtual void OpenEventWindow() { _eventObserver->OpenWindow(_eventIds); }

    bool IsEventRunning() const { return _eventObserver && _eventObserver->HasRunningEvent(); }
    /// Draws the progress anew, if the icon shows.
    void Refresh();

    /// Throws `std::bad_cast` for an observer that lacks the role.
    template <class Role>
    Role& ObserverAs() const {
        return dynamic_cast<Role&>(*_eventObserver);
    }

    Ref<Image> _icon;
    RunningEvent _eventIds;
    Inject<SpriteAtlasManager> _atlases;

private:
    void Draw();
    void DrawTimeLeft();
    void OpenMechanicalWindow() final;
    void DrawRunningEvent();

    Ref<Label> _timerText;  // optional

    IEventObserver* _eventObserver = nullptr;
    Countdown _timer;
    Inject<EventManager> _eventManager;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(BaseEventIconHudController);
};
RECORD_DERIVED(BaseEventIconHudController, BaseIconHudController, (_icon, "icon"), (_timerText, "timerText"))

}  // namespace Ombrel::Tuppet
