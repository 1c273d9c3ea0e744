/*
 * Orders the row of event icons and adds announcements of events to come. Once the game has
 * started, enabling the row or a changed event status runs `SortIcons`, which arranges the
 * existing icons and then replaces all announcements with new copies of a template. Each copy is
 * set up from its calendar entry, with the picture of its kind and a countdown to the start, and
 * hides itself when that runs out.
 */
#include "hud/game/icons/event_group_icon_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/events/challenge_public_model.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/event_manager.h"
#include "hud/game/icons/base_event_icon_hud_controller.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(AnnouncmentEventIconHudController)
COMPONENT(EventGroupIconController)

void AnnouncmentEventIconHudController::Setup(const EventPublicScheme& entry) {
    _iconButton->SetOnlyListener([this] { ShowHint(); });
    const auto& event = *entry.EventEntity();
    for (const AnnouncmentIconView& view : _iconViews)
        view.EventImage->Object().SetActive(view.Type == event.Collection);

    // A collection that no view is made for ends the setup here, before a picture is set or the
    // countdown starts.
    const auto view = std::ranges::find(_iconViews, event.Collection, &AnnouncmentIconView::Type);
    if (view == _iconViews.end()) return Log::Error("Not found icon view by name: {0}", event.Collection);
    ShowPicture(*view->EventImage, GameEventHelper::GetTypeByName(event.Collection), event.Item);

    const int now = _time->CurrentTime();
    // With a clock at 1000 and a start at 1600 it counts down from 600 seconds.
    _timer.Start(
        now, static_cast<int>(TimeManager::DateTimeToUnixTimestamp(entry.StartDate) - now),
        [this](int left) { _timerText->SetText(_timeConvert->SecondsToStringLocalized(left, true)); }, nullptr,
        [this] { Object().SetActive(false); });
}

// Only a big building event changes `view` itself; challenge and rating events put their currency
// on a small icon of their own. An id that the model doesn't know leaves the template's picture.
void AnnouncmentEventIconHudController::ShowPicture(Image& view, GameEventHelper::EventType type, int eventId) {
    using enum GameEventHelper::EventType;
    if (const auto* event = type == Bigbuildingevents ? _bigBuildings->Find(eventId) : nullptr)
        view.SetSprite(_atlases->GetSprite(event->Config.HudIcon, "ui_icons"));
    if (const auto* event = type == Challengeevents ? _challenges->Find(eventId) : nullptr)
        _farmChallengeMiniIcon->SetSprite(_atlases->GetSprite(event->Currency, "items"));
    if (const auto* event = type == Ratingevents ? _ratings->Find(eventId) : nullptr)
        _farmRatingMiniIcon->SetSprite(_atlases->GetSprite(event->Currency, "items"));
}

void AnnouncmentEventIconHudController::ShowHint() {
    // The hint takes the timer's text as it reads at the tap; it is a copy that later ticks don't
    // change.
    const TextHintParam hint{
        .SpawnPosition = _hintPoint->WorldPosition(), .Text = "event_starts", .NumberTxt = _timerText->Text()};
    _signals->Fire(HintCloudSignal{"HorizontalTextHintLeft", hint});
}

// ---- The row

void EventGroupIconController::OnEnable() {
    KeepWhileRunning(_gameStart.Then([this] {
        KeepWhileRunning(_eventManager->OnEventStatusChanged.On([this] { SortIcons(); }));
        // The calendar may have moved on while the row was switched off.
        SortIcons();
    }));
}

void EventGroupIconController::SortIcons() {
    SortActiveIcons();
    TryAddAnnouncedEventIcons();
}

void EventGroupIconController::SortActiveIcons() {
    // Inactive icons are sorted too, so they are already in place when their event starts and they
    // appear.
    auto icons = Object().FindAllInChildren<BaseEventIconHudController>(Search::InactiveToo);
    std::ranges::stable_sort(icons, {}, [](const auto* icon) { return GameEventHelper::GetPriority(icon->Type()); });
    int index = 0;
    for (const BaseEventIconHudController* icon : icons) icon->Object().SetSiblingIndex(index++);
    // `index` now equals the number of icons: four of them take 0 to 3, and the money box gets 4.
    if (_moneyBoxIcon) _moneyBoxIcon->SetSiblingIndex(index);
}

void EventGroupIconController::TryAddAnnouncedEventIcons() {
    for (const Ref<SceneObject>& icon : std::exchange(_announcedEventIcons, {}))
        if (icon) icon->Destroy();

    std::vector<const EventPublicScheme*> announced;
    // Entries without an event are dropped here because the sorting below and `Setup` both
    // dereference it.
    for (const auto& [id, entry] : _eventManager->GetAnnouncmentEvents())
        if (entry->EventEntity() && entry->EventEntity()->Collection != "trailpass") announced.push_back(entry);
    // The time of the next change decides, and the priority settles a tie: 9:00 with priority 9
    // comes before 10:00 with priority 2, which comes before 10:00 with priority 5. `now` is taken
    // once, so all entries are measured from the same moment.
    std::ranges::stable_sort(announced, {}, [now = _time->CurrentDateTime()](const EventPublicScheme* entry) {
        return std::pair(entry->GetNextStateTime(now), GameEventHelper::GetPriority(entry->EventEntity()->Collection));
    });

    for (const EventPublicScheme* entry : announced) {
        SceneObject& icon = CopyOf(_announcementTemplate->Object(), Object(), true);
        _announcedEventIcons.emplace_back(icon);
        icon.Get<AnnouncmentEventIconHudController>()->Setup(*entry);
    }
}

}  // namespace Ombrel::Tuppet
