#pragma once

#include "core/engine/boot/game_start.h"
#include "core/engine/time/countdown.h"
#include "core/game/game_event_helper.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {
class EventManager;
class RatingEventsPublicModel;
class SpriteAtlasManager;
class TimeConvertUtil;
struct EventPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BigBuildingEventPublicModel;
class ChallengePublicModel;

/// What an announcement shows for one kind of event.
struct AnnouncmentIconView {
    Ref<Image> EventImage;
    /// The kind's collection, such as "questevents".
    std::string Type;
};
RECORD(AnnouncmentIconView, (EventImage, "_eventImage"), Type)

/// Counts down to the start of an event; a tap says so in words.
class AnnouncmentEventIconHudController : public Component {
public:
    void Setup(const EventPublicScheme& entry);

private:
    void OnDestroy() override { _timer.Stop(); }
    void ShowPicture(Image& view, GameEventHelper::EventType type, int eventId);
    void ShowHint();

    Ref<Button> _iconButton;
    Ref<SceneObject> _hintPoint;
    std::vector<AnnouncmentIconView> _iconViews;
    Ref<Label> _timerText;
    Ref<Image> _farmChallengeMiniIcon;
    Ref<Image> _farmRatingMiniIcon;

    Countdown _timer;
    Inject<SignalBus> _signals;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<SpriteAtlasManager> _atlases;
    Inject<BigBuildingEventPublicModel> _bigBuildings;
    Inject<ChallengePublicModel> _challenges;
    Inject<RatingEventsPublicModel> _ratings;

    RECORD_FRIEND(AnnouncmentEventIconHudController);
};
RECORD(AnnouncmentEventIconHudController, _iconButton, _hintPoint, _iconViews, _timerText, _farmChallengeMiniIcon,
       _farmRatingMiniIcon)

/// Keeps the row of events in order: those that run by their kind, then the money box, then one icon for each
/// announced event, the nearest first.
class EventGroupIconController : public Component {
public:
    void SortIcons();

private:
    void OnEnable() override;
    void SortActiveIcons();
    void TryAddAnnouncedEventIcons();

    Ref<AnnouncmentEventIconHudController> _announcementTemplate;  // switched off
    Ref<SceneObject> _moneyBoxIcon;                                // optional

    std::vector<Ref<SceneObject>> _announcedEventIcons;
    GameStart _gameStart;
    Inject<EventManager> _eventManager;
    Inject<TimeManager> _time;

    RECORD_FRIEND(EventGroupIconController);
};
RECORD(EventGroupIconController, _announcementTemplate, _moneyBoxIcon)

}  // namespace Ombrel::Tuppet
