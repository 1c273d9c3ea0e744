#pragma once

#include "balance/engine/events/events_public_model.h"
#include "core/engine/signals/window_signals.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "events/engine/base_event_observer.h"
#include "events/game/event_observer_roles.h"
#include "events/game/stages/staged_event_windows.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

/// The base of the events in which points reach one stage of rewards after another: the quest event and the big
/// building. Their windows ask for each stage that is reached; the end of the event gives those that nobody has asked
/// for. No points are left over for the next run.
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

    /// Gives the next stage if the player's points reach it, and says whether they do. The reward is the player's when
    /// this returns; `prize` shows it whenever the window is ready, and `onClose` is called after that.
    bool TakeStage(DrawnPrize& prize, std::function<void()> onClose) {
        if (!this->HasRunningEvent()) return false;
        const RunningEvent run = this->GetRunningEvent();
        const std::string& currency = PublicScheme().Currency;
        const int points = this->_stock->Count(currency);
        int left = points;
        std::optional<ItemPairs> reward = TakeStage(PublicScheme(), run, left);
        if (!reward) return false;
        if (left < points)
            this->_stock->TakeItem(currency, points - left, Format("{0}_{1}", this->ObserverType(), run.EventId));
        prize.Draw(Wrap(std::move(*reward)).SetOnClose(std::move(onClose)));
        return true;
    }

protected:
    using typename BaseEventObserver::Preview;

    virtual int StageCount(const Definition& event) const = 0;
    virtual int PointsOf(const Definition& event, RunningEvent run, int stage) const = 0;
    virtual bool ArePointsSpent() const = 0;
    virtual ItemPairs RewardOf(const Definition& event, RunningEvent run, int stage) = 0;
    /// How the reward of a stage is shown.
    virtual RewardSignal Wrap(ItemPairs reward) const = 0;
    /// Those that the player has earned, but not collected, when the event ends.
    virtual int CollectPoints(const Definition& /*event*/, RunningEvent /*run*/) { return 0; }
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
            int points = this->_stock->TotalCount(event->Currency) + CollectPoints(*event, run);
            while (const std::optional<ItemPairs> stage = TakeStage(*event, run, points))
                reward.insert(reward.end(), stage->begin(), stage->end());
            Record& record = this->_model->GetScheme(run.CalendarId);
            record.HoldsPoints = false;
            record.PointsLeft = points;
        }
        if (reward.empty()) this->TellOfEnd(run);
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
    /// Counts the next stage as taken, and returns what it gives; none if the points do not reach it. `points` are all
    /// that the player has, and then those that are left.
    std::optional<ItemPairs> TakeStage(const Definition& event, RunningEvent run, int& points) {
        const int stage = this->_model->Get(run.CalendarId).EarnedRewardIndex + 1;
        if (stage >= StageCount(event) || points < PointsOf(event, run, stage)) return {};
        if (ArePointsSpent()) points -= PointsOf(event, run, stage);
        ItemPairs reward = RewardOf(event, run, stage);
        this->_model->GetScheme(run.CalendarId).EarnedRewardIndex = stage;
        FireStageAnalytics(*this->_signals, this->ObserverType(), run, stage);
        return reward;
    }

    TaskScope _previews;
};

}  // namespace Ombrel::Tuppet
