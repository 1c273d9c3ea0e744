#pragma once

#include "balance/engine/events/events_public_model.h"
#include "core/engine/signals/window_signals.h"
#include "events/engine/base_event_observer.h"
#include "events/game/event_observer_roles.h"
#include "events/game/stages/staged_event_windows.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

/// The base of the events in which points reach one stage of rewards after another: the quest event and the big
/// building. The event's windows pay the stages; its end pays those that were reached, but not taken. No points are
/// left over for the next run.
///
/// `Catalogue` is the bound section of the balance that describes them, and `Definition` one of its events. `Role` is
/// what the kind's icon asks of the observer.
template <class Model, class Record, class Catalogue, class Definition, class Role>
class StagedEventObserver : public TypedEventObserver<Model, Record>, public Role {
public:
    std::string UnitId() const override { return this->HasRunningEvent() ? PublicScheme().EventZoneUnit : ""; }
    void OpenAnnounceWindow(RunningEvent) override {}

    bool IsCompleted(RunningEvent run) const override {
        const Definition* event = _events->Find(run.EventId);
        const Record* record = this->_model->Find(run);
        return event && record && record->EarnedRewardIndex + 1 >= StageCount(*event);
    }

    /// Of the running event. Throws `std::logic_error` while there is none.
    const Definition& PublicScheme() const {
        const int eventId = this->GetRunningEvent().EventId;
        const Definition* event = _events->Find(eventId);
        if (!event) throw std::logic_error(Format("No event {0} of {1} runs", eventId, this->ObserverType()));
        return *event;
    }
    const Record& PrivateScheme() const { return this->_model->Get(this->GetRunningEvent().CalendarId); }

protected:
    using typename BaseEventObserver::Preview;

    virtual int StageCount(const Definition& event) const = 0;
    /// Counts the stages as taken that the player has reached, and returns what they give. `points` are all that the
    /// player has, and then those that are left.
    virtual ItemPairs TakeReachedStages(const Definition& event, RunningEvent run, int& points) = 0;
    virtual void CloseWindows(const Definition& event) = 0;

    const BaseEventPublicScheme* GetBaseEventPublicScheme(int eventId) const final { return _events->Find(eventId); }
    std::string GetTutorKey(int) const override { return {}; }

    Record CreateImplementedPrivateData(const EventPublicScheme& entry) const final {
        return {entry.EventEntity()->Item, entry.EventEntity()->Collection, this->_player->Level()};
    }
    void BeforeActivateHook(int id, const EventPublicScheme& eventConfig) final {
        BaseEventObserver::BeforeActivateHook(id, eventConfig);
        this->TakeOverCurrency({id, eventConfig.EventEntity()->Item});
    }
    void TryFinishEvent(RunningEvent run) final {
        const Definition* event = _events->Find(run.EventId);
        ItemPairs reward;
        if (event && this->_model->HasEvent(run)) {
            int points = this->_stock->TotalCount(event->Currency);
            reward = TakeReachedStages(*event, run, points);
            Record& record = this->_model->GetScheme(run.CalendarId);
            record.HoldsPoints = false;
            record.PointsLeft = points;
        }
        this->CloseRecord(run.CalendarId);
        this->BurnLeftovers(run.EventId);
        GiveAfterTheEnd(*this->_signals, this->ObserverType(), std::move(reward));
        if (event) CloseWindows(*event);
    }

    void OpenPreviewWindow(Preview preview, int eventId, const BaseEventPublicScheme& definition,
                           const EventPublicScheme& eventConfig, std::function<void()> onButtonClick) final {
        auto params =
            MakeDecorPreview(preview, definition, eventConfig, std::move(onButtonClick), this->CharacterName());
        const std::string window = this->GetPreviewWindowPrefabName(preview, eventId);
        _previews.Start(OpenWindowSoon(*this->_signals, window, std::move(params)));
    }

    Inject<Catalogue> _events;

private:
    TaskScope _previews;
};

}  // namespace Ombrel::Tuppet
