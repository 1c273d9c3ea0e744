/*
 * Fills a card of the events calendar and animates it. Initialize hides the optional parts, then
 * builds either a plain "coming soon" picture or the full card. UpdateStatus picks the buttons and
 * the date to count down to, and the countdown's end calls it again, so a card goes from upcoming
 * to active to hidden while the window is open. RollUp flips the width and, once that tween is
 * over, fades the tasks in or out. Dispose has to run before the object is destroyed.
 */
#include "features/event_windows/game/news/event_news_views.h"

#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/event_manager.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

COMPONENT(EventNewsTask)
COMPONENT(EventNewsItem)

void EventNewsTask::ShowAll(const std::vector<Ref<EventNewsTask>>& views,
                            const std::vector<EventNewsItemParam::Submission>& tasks) {
    // The number of views is the limit: with 3 views and 5 tasks the last two tasks are not shown,
    // with 1 task the last two views go off.
    for (std::size_t index = 0; index < views.size(); ++index) {
        const bool isUsed = index < tasks.size();
        views[index]->Object().SetActive(isUsed);
        if (isUsed) views[index]->SetParams(tasks[index]);
    }
}

void EventNewsTask::SetParams(const EventNewsItemParam::Submission& task) {
    const Inject<Atlases> atlases;
    SpriteRef sprite = task.IconKey.empty() ? nullptr : atlases->Find("ui_icons/" + task.IconKey);
    // The items atlas is asked only when the interface icons have no such sprite.
    if (!sprite && !task.IconKey.empty()) sprite = atlases->Get("items/" + task.IconKey);
    _descriptionLocale->Localize(task.Text);
    // Has to come before SetSprite, since the move there leaves `sprite` empty.
    _iconImage->Object().SetActive(static_cast<bool>(sprite));
    _iconImage->SetSprite(std::move(sprite));
}

void EventNewsTask::StartFade(float alpha, float seconds) { FadeTo(*_group, alpha, seconds).Play(); }

// ---- The card

Task<> EventNewsItem::Initialize(int index, Param param) {
    _goToBttn->SetOnlyListener([this] { OnGoButtonClick(); });
    _announceButton->SetOnlyListener([this] { OnShowAnnounce(); });
    _itemIndex = index;
    _param = std::move(param);
    _titleTxt->Localize(_param.TitleTxt);
    // Each branch below switches on only what it needs, so a "coming soon" card keeps no arrow,
    // timer or buttons.
    PrepareBeforeInitializeContent();
    co_await (_param.IsComingSoon ? InitializeComingSoonContent() : InitializeContent());
}

void EventNewsItem::PrepareBeforeInitializeContent() {
    _arrowContainer->SetActive(false);
    _goToBttn->Object().SetActive(false);
    _announceButton->Object().SetActive(false);
    for (const auto& object : _activatedObj) object->SetActive(false);
    _timerContainerObj->SetActive(false);
    _backgroundBigSprite->Object().SetActive(false);
    _comingSoonBigSprite->Object().SetActive(false);
    _rightBorder->SetActive(false);
}

Task<> EventNewsItem::InitializeComingSoonContent() {
    _comingSoonBigSprite->Object().SetActive(true);
    co_await _comingSoonBigSprite->LoadAsync();
}

Task<> EventNewsItem::InitializeContent() {
    _backgroundBigSprite->Object().SetActive(true);
    _arrowContainer->SetActive(true);
    _rightBorder->SetActive(true);
    _arrowBttn->SetOnlyListener([this] { RollUp(); });
    if (!_param.BackgroundSpriteKey.empty()) {
        _backgroundBigSprite->SetSpriteKey(_param.BackgroundSpriteKey, false);
        // The buttons and the timer stay hidden until the picture is there, because UpdateStatus
        // comes after this wait.
        co_await _backgroundBigSprite->LoadAsync();
    }

    EventNewsTask::ShowAll(_eventTaskList, _param.SubmissionItems);
    // The card starts rolled up, so its tasks start transparent, with no visible fade.
    for (const Ref<EventNewsTask>& task : _eventTaskList) task->StartFade(0, 0);
    _character.emplace(*Inject<CharactersTemplatePool>(), *_characterParent);
    // Started but not awaited: the card is ready without its character, which appears when loaded.
    if (!_param.PersinageName.empty()) Tasks().Start(_character->LoadPersonage(_param.PersinageName, "", false));
    SetStyles();
    UpdateStatus();
}

void EventNewsItem::SetStyles() {
    // Style 1 takes element 0. A style of 0 or one past the list leaves the image as it is.
    if (_param.StyleId > 0 && _param.StyleId <= static_cast<int>(_stylesChanges.size()))
        _styledImage->SetSprite(_stylesChanges[_param.StyleId - 1]);
}

void EventNewsItem::UpdateStatus() {
    const EventPublicScheme& entry = _param.PairEventCalendarPublicScheme.second;
    _param.StatusState = entry.CheckStatus(_time->CurrentDateTime());
    const bool isActive = _param.StatusState == EventActiveStatus::Active;
    // The board has a card for what runs or will come.
    if (_param.StatusState == EventActiveStatus::Ended) return Object().SetActive(false);

    _announceButton->Object().SetActive(!isActive);
    _goToBttn->Object().SetActive(isActive);
    for (const auto& object : _activatedObj) object->SetActive(isActive);
    _timerContainerObj->SetActive(true);
    // Without the timer nothing calls UpdateStatus again, and the card keeps the status it opened
    // with.
    if (_isImplementTimer) SetupTimer(isActive ? entry.EndDate : entry.StartDate);
}

void EventNewsItem::SetupTimer(DateTime end) {
    const int left = static_cast<int>(TimeManager::DateTimeToUnixTimestamp(end)) - _time->CurrentTime();
    // A date that has just passed gives 0 or less, which is raised to 1, so the countdown still
    // gets a second to run before it asks for the status again.
    _timer.Start(
        _time->CurrentTime(), std::max(left, 1),
        [this](int seconds) { _timerText->SetText(_timeConvert->SecondsToStringLocalized(seconds, true)); }, nullptr,
        [this] { UpdateStatus(); });
}

// The countdown and both tweens call back into this card, so they are stopped before the window
// destroys it.
void EventNewsItem::Dispose() {
    _timer.Stop();
    _rolling.Kill();
    _taskShow.Kill();
    _arrowBttn->RemoveAllListeners();
    _backgroundBigSprite->Unload();
    _comingSoonBigSprite->Unload();
}

// The window closes first, and the card with it, so the call is prepared.
void EventNewsItem::OnGoButtonClick() {
    EventManager& events = *_events;
    const int run = _param.PairEventCalendarPublicScheme.first;
    // Called through a local copy, which stays valid even if closing destroys the card and its
    // `_param`.
    if (const auto close = _param.OnClickGoButton) close();
    events.TryOpenWindow(run);
}

void EventNewsItem::OnShowAnnounce() {
    // A kind without an announcement tells about itself here.
    if (!std::ranges::count(_announcedTypes, _param.EventType)) return RollUp();

    EventManager& events = *_events;
    const int run = _param.PairEventCalendarPublicScheme.first;
    if (const auto close = _param.OnClickGoButton) close();
    events.TryShowAnnounceWithoutSave(run);
}

// ---- Unrolling

void EventNewsItem::RollUp() {
    _isRolledRight = !_isRolledRight;
    // Fired for unrolling only, so rolling a card back does not draw the list to it.
    if (_isRolledRight) OnStartRollUp.Fire(_itemIndex);
    auto& rect = *Object().Get<CanvasRect>();
    // Starts from the present width, so a click halfway turns the card round without a jump: at
    // 500 it goes back from 500 to 270.
    const float from = rect.Size().X;
    const float to = _isRolledRight ? MaxSize : MinSize;
    // Two tweens at once would both write the width.
    _rolling.Kill();
    _rolling = Tween::Over(this, AnimationTime,
                           [=, this, &rect](float share) {
                               rect.SetWidth(std::lerp(from, to, share));
                               OnUpdateRollUp.Fire();
                           })
                   .OnComplete([this] {
                       _arrowContainer->SetLocalScale({_isRolledRight ? -1.f : 1.f, 1});
                       ShowTasks(_isRolledRight);
                   })
                   .Play();
}

void EventNewsItem::ShowTasks(bool areShown) {
    // Drops the steps still to come. Fades that have already started are not part of the sequence
    // and are not held here.
    _taskShow.Kill();
    _taskShow = Tween::Sequence();
    for (const Ref<EventNewsTask>& task : _eventTaskList) {
        _taskShow = _taskShow
                        .Then(Tween::Call(task,
                                          [=, this] {
                                              task->StartFade(areShown ? 1 : 0, AnimationTime);
                                              if (areShown) AnimateTaskIcon(task->IconObject());
                                          }))
                        .Then(Tween::Wait(AnimationTime / (areShown ? 3 : 6)));
    }
    _taskShow.Play();
}

void EventNewsItem::AnimateTaskIcon(SceneObject& icon) {
    static constexpr Vec2 RestingScale{0.45f, 0.45f};
    // The end sets a fixed scale, so a punch that began while another was running cannot leave the
    // icon at a wrong size.
    PunchScale(icon, {0.2f, 0.2f}, 1.2f, 3, 0)
        .Eased(Ease::InSine)
        .OnComplete([&icon] { icon.SetLocalScale(RestingScale); })
        .Play();
    // Runs beside the punch, not after it: the wobble is over in 0.5 s, the punch in 1.2 s.
    Tween::Sequence()
        .Then(RotateTo(icon, 3, 0.125f))
        .Then(RotateTo(icon, -3, 0.25f))
        .Then(RotateTo(icon, 0, 0.125f))
        .Play();
}

}  // namespace Ombrel::Tuppet
