// The notice board's window. The board asks for it by name, so it needs no header.
#include "balance/game/events/news_events_public_model.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/event_manager.h"
#include "features/event_windows/game/news/event_news_views.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

struct EventNewsWindowParams : BaseWindowParams {
    /// In the order of their start. The window fills them in itself.
    std::vector<BaseEventNewsItem::Param> Contents;
};

/// A card for each event that runs or will come, as far as the balance has news of it, and one that more will follow.
class EventNewsWindowController : public TypedWindowController<EventNewsWindowParams> {
    Task<> BeforeOpenHookAsync() override {
        UpdateFillContent();
        co_await CreateContent();
    }

    void AfterCloseHook() override {
        for (const auto& card : _contentList) {
            card->Dispose();
            card->Object().Destroy();
        }
        _contentList.clear();
        _focused = nullptr;
        _scroll->JumpTo({0, 0});
    }

    void UpdateFillContent() {
        const EventManager::Entries calendar = _events->GetCalendarEvents(true, true);
        std::vector<std::pair<int, const EventPublicScheme*>> entries(calendar.begin(), calendar.end());
        std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.second->StartDate; });

        std::vector<std::pair<std::string, int>> known;
        CustomParams().Contents.clear();
        for (const auto& [id, entry] : entries) {
            const std::pair<std::string, int> event{entry->EventEntity()->Collection, entry->EventEntity()->Item};
            if (std::ranges::count(known, event)) continue;
            known.push_back(event);

            const auto& news = _newsEventsPublicModel->GetEventNewsItemsParams();
            const auto found = std::ranges::find_if(
                news, [&](const auto& item) { return item.EventType == event.first && item.EventId == event.second; });
            if (found != news.end()) FillParamsByEvents(*found, id, *entry);
        }
    }

    void FillParamsByEvents(const EventNewsItemParam& news, int id, const EventPublicScheme& entry) {
        BaseEventNewsItem::Param& param = CustomParams().Contents.emplace_back();
        static_cast<EventNewsItemParam&>(param) = news;
        param.StatusState = entry.CheckStatus(_time->CurrentDateTime());
        param.PairEventCalendarPublicScheme = {id, entry};
        param.OnClickGoButton = [this] { FireClose(); };
    }

    Task<> CreateContent() {
        for (const BaseEventNewsItem::Param& param : CustomParams().Contents) {
            EventNewsItem& card = AddCard();
            co_await card.Initialize(static_cast<int>(_contentList.size()) - 1, param);
            card.Keep(card.OnStartRollUp.On([this](int index) { OnStartFocusThisItem(index); }));
        }
        BaseEventNewsItem::Param comingSoon;
        comingSoon.IsComingSoon = true;
        comingSoon.TitleTxt = "coming_soon";
        co_await AddCard().Initialize(static_cast<int>(_contentList.size()) - 1, comingSoon);
    }

    EventNewsItem& AddCard() {
        EventNewsItem& card = *CopyOf(_eventItemForInstance->Object(), *_content, true).Get<EventNewsItem>();
        card.Object().SetName(Format("Card{0}", _contentList.size() + 1));
        _contentList.push_back(card);
        return card;
    }

    void OnStartFocusThisItem(int index) {
        _focused = _contentList.at(index);
        _speedFocus = 0;
        _focusFrames = LongestFocus;
    }

    /// In the units in which the list scrolls.
    float DistanceToFocus() const {
        const SceneObject& list = _scroll->Object();
        return list.WorldToLocal(_focused->Object().WorldPosition()).X -
               list.WorldToLocal(_focusPoint->WorldPosition()).X + _magicExtraValueIncrementOffset;
    }

    /// Draws the unrolling card to the focus, as far as the ends of the list allow.
    void OnUpdate() override {
        if (!_focused) return;
        const float distance = DistanceToFocus();
        // The card's middle moves on while it unrolls.
        _speedFocus = std::max(_speedFocus, SpeedFactor * std::abs(distance));
        const Vec2 offset = _scroll->Offset();
        const Vec2 next = _scroll->Clamped({offset.X + std::clamp(distance, -_speedFocus, _speedFocus), 0});
        if (std::abs(distance) < ArrivalDistance || _scroll->IsDragged() || --_focusFrames < 0)
            _focused = nullptr;
        else
            _scroll->JumpTo(next);
    }

    static constexpr float SpeedFactor = 0.04f;
    static constexpr float ArrivalDistance = 1;
    /// In frames: at the ends of the list a card does not get to the focus.
    static constexpr int LongestFocus = 60;

    /// Switched off; each card is a copy of it.
    Ref<EventNewsItem> _eventItemForInstance;
    Ref<SceneObject> _content, _focusPoint;
    Ref<ScrollView> _scroll;
    float _magicExtraValueIncrementOffset = 0;

    std::vector<Ref<EventNewsItem>> _contentList;
    Ref<EventNewsItem> _focused;
    float _speedFocus = 0;
    int _focusFrames = 0;
    Inject<NewsEventsPublicModel> _newsEventsPublicModel;
    Inject<EventManager> _events;
    Inject<TimeManager> _time;

    RECORD_FRIEND(EventNewsWindowController);
};
RECORD_DERIVED(EventNewsWindowController, BaseWindowController, _eventItemForInstance, _content, _focusPoint, _scroll,
               (_magicExtraValueIncrementOffset, "magicExtraValueIncrementOffset"))
COMPONENT(EventNewsWindowController)

}  // namespace Ombrel::Tuppet
