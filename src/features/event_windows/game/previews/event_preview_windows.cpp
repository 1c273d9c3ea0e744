// The windows that tell of an event: that it will come, and that it has begun. Templates are their only users, so they
// need no header. Their frame is `Windows/Events/Preview`.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/events/news_events_public_model.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/event_preview_params.h"
#include "features/event_windows/game/news/event_news_views.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

/// A picture, a text, what there is to do, and a countdown, with which it ends. Closing it goes on to whatever its
/// opener has in `OnClose`.
class EventPreviewWindowController : public TypedWindowController<EventPreviewParams> {
public:
    void Initialize() override {
        if (_characterParent) _person.emplace(*_charactersPool, *_characterParent);
    }

protected:
    virtual DateTime CountdownEnd() { return CustomParams().StartDate; }
    virtual std::string_view OpeningSound() { return SFX::UI().Windows.AnnouncementWindow; }

private:
    void OnParams() override {
        if (_bigSpriteLoader && !CustomParams().BigSpriteKey.empty())
            _bigSpriteLoader->SetSpriteKey(CustomParams().BigSpriteKey, false);
    }

    Task<> BeforeOpenHookAsync() override {
        if (_person && !CustomParams().CharacterName.empty())
            co_await _person->LoadPersonage(CustomParams().CharacterName, "", false);
    }

    void BeforeOpenHook() override {
        if (_titleTxt) _titleTxt->Localize(CustomParams().TitleKeyTxt);
        if (_descriptionTxt) _descriptionTxt->Localize(CustomParams().DescriptionKeyTxt);
        const EventNewsItemParam* news = _news->FindByTitle(CustomParams().TitleKeyTxt);
        EventNewsTask::ShowAll(_tasks, news ? news->SubmissionItems : std::vector<EventNewsItemParam::Submission>());
        if (const std::string_view sound = OpeningSound(); !sound.empty()) _soundAdapter->PlaySound(sound);

        // A lesson may show one that belongs to no date.
        const DateTime end = CountdownEnd();
        if (_clock) _clock->SetActive(end != DateTime());
        if (!_timerText || end == DateTime()) return;

        const auto left = static_cast<int>(end.UnixSeconds() - _time->CurrentTime());
        const auto tick = [this](int seconds) {
            _timerText->SetText(_timeConvert->SecondsToStringLocalized(seconds, true));
        };
        _timer.Start(_time->CurrentTime(), std::max(left, 0), tick, nullptr, [this] { FireClose(); });
    }

    void BeforeCloseHook() override { _timer.Stop(); }

    void AfterCloseHook() override {
        if (_person) Tasks().Start(_person->ReleaseCharacter());
    }

    // Each may be missing.
    Ref<BindLocale> _titleTxt;
    Ref<BindLocale> _descriptionTxt;
    Ref<BigSpriteLoader> _bigSpriteLoader;
    Ref<Label> _timerText;
    Ref<SceneObject> _clock;
    Ref<SceneObject> _characterParent;
    std::vector<Ref<EventNewsTask>> _tasks;

    Countdown _timer;
    std::optional<PersonageLoaderController> _person;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<CharactersTemplatePool> _charactersPool;
    Inject<NewsEventsPublicModel> _news;

    RECORD_FRIEND(EventPreviewWindowController);
};
RECORD_DERIVED(EventPreviewWindowController, BaseWindowController, _titleTxt, _descriptionTxt, _bigSpriteLoader,
               (_timerText, "timerText"), _clock, _characterParent, _tasks)

class EventChallengeAnnonsWindowController : public EventPreviewWindowController {};
RECORD_DERIVED(EventChallengeAnnonsWindowController, EventPreviewWindowController)
COMPONENT(EventChallengeAnnonsWindowController)

/// For an event with a theme of its own, also the quest fair.
class EventBigBuildingAnnonsWindowController : public EventPreviewWindowController {
    DateTime CountdownEnd() override { return CustomParams().EndDate; }
    std::string_view OpeningSound() override {
        return SFX::UI().DecorEvent.GetJingleWindowKey(CustomParams().ThemeKey);
    }
};
RECORD_DERIVED(EventBigBuildingAnnonsWindowController, EventPreviewWindowController)
COMPONENT(EventBigBuildingAnnonsWindowController)

class EventRatingAnnonsWindowController : public EventPreviewWindowController {};
RECORD_DERIVED(EventRatingAnnonsWindowController, EventPreviewWindowController)
COMPONENT(EventRatingAnnonsWindowController)

}  // namespace Ombrel::Tuppet
