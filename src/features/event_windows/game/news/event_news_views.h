// The cards of the calendar of events.
#pragma once

#include "balance/engine/events/event_news_item_param.h"
#include "core/engine/time/countdown.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/big_sprite_loader.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/elements/small_elements.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Engine {
class EventManager;
class TimeConvertUtil;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// One thing that can be done in an event.
class EventNewsTask : public Component {
public:
    /// Fills the first views and switches the others off.
    static void ShowAll(const std::vector<Ref<EventNewsTask>>& views,
                        const std::vector<EventNewsItemParam::Submission>& tasks);

    /// The icon is one of the interface or of an item. Without a sprite it is a plain line.
    void SetParams(const EventNewsItemParam::Submission& task);
    void StartFade(float alpha, float seconds);
    SceneObject& IconObject() const { return _iconImage->Object(); }

private:
    Ref<OpacityGroup> _group;
    Ref<Image> _iconImage;
    Ref<BindLocale> _descriptionLocale;

    RECORD_FRIEND(EventNewsTask);
};
RECORD(EventNewsTask, _group, (_iconImage, "IconImage"), _descriptionLocale)

/// An event that runs or will come. Its arrow unrolls it, and shows what there is to do.
class EventNewsItem : public BaseEventNewsItem {
public:
    /// With the card's index: it begins to unroll.
    Event<int> OnStartRollUp;
    /// At every step of its new width.
    Event<> OnUpdateRollUp;

    Task<> Initialize(int index, Param param);
    void Dispose();

private:
    void PrepareBeforeInitializeContent();
    Task<> InitializeComingSoonContent();
    Task<> InitializeContent();
    void SetStyles();
    void UpdateStatus();
    void SetupTimer(DateTime end);
    void OnGoButtonClick();
    void OnShowAnnounce();
    void RollUp();
    void ShowTasks(bool areShown);
    void AnimateTaskIcon(SceneObject& icon);

    static constexpr float MaxSize = 863;
    static constexpr float MinSize = 270;
    static constexpr float AnimationTime = 0.3f;

    Ref<Label> _timerText;
    Ref<SceneObject> _timerContainerObj;
    bool _isImplementTimer = true;
    Ref<Button> _arrowBttn, _goToBttn, _announceButton;
    Ref<SceneObject> _arrowContainer;
    Ref<BindLocale> _titleTxt;
    Ref<BigSpriteLoader> _comingSoonBigSprite, _backgroundBigSprite;
    Ref<SceneObject> _rightBorder, _characterParent;
    std::vector<Ref<EventNewsTask>> _eventTaskList;
    /// Shown only while the event runs.
    std::vector<Ref<SceneObject>> _activatedObj;
    /// By the style of the entry, from 1.
    std::vector<SpriteRef> _stylesChanges;
    Ref<Image> _styledImage;
    /// The kinds that have a window to announce them.
    std::vector<std::string> _announcedTypes;

    bool _isRolledRight = false;
    int _itemIndex = 0;
    Param _param;
    Countdown _timer;
    Tween _rolling, _taskShow;
    std::optional<PersonageLoaderController> _character;
    Inject<EventManager> _events;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(EventNewsItem);
};
RECORD(EventNewsItem, (_timerText, "timerText"), _timerContainerObj, (_isImplementTimer, "isImplementTimer"),
       _arrowBttn, _goToBttn, _announceButton, _arrowContainer, _titleTxt, _comingSoonBigSprite, _backgroundBigSprite,
       _rightBorder, _characterParent, _eventTaskList, _activatedObj, _stylesChanges, _styledImage, _announcedTypes)

}  // namespace Ombrel::Tuppet
