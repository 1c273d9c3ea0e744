#pragma once

#include "events/engine/base_event_progress_handler.h"
#include "events/engine/event_preview_params.h"
#include "events/engine/i_event_observer.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class EventsPublicModel;
class IEventModel;
class IEventTutorials;
class ILevelAvailable;
class IStockModel;
class TimeManager;
class TutorialsModel;
struct BaseEventPublicScheme;
struct BaseEventScheme;

/// What the observers of all kinds share: the previews, the start and the end of a run, and the way of game events to
/// the kind's progress handler. A kind derives from `TypedEventObserver`, which adds the model of its records.
///
/// A run gets its record at its first preview or at its start, and the kind's `TryFinishEvent` closes it, now or later.
/// A run that a wrong clock has ended comes back as it was, with its points; so whatever its end pays has to count as
/// paid in the record. One that was announced, but has ended without ever starting for this player, loses its record.
class BaseEventObserver : public IEventObserver {
public:
    void Initialize() final;

    const std::vector<RunningEvent>& GetRunnedEvents() const final { return _runnedEvents; }
    bool IsRunned(int id) const;
    void Activate(int id, const EventPublicScheme& eventConfig) override;
    void Deactivate(RunningEvent run) override;

    /// The runs that have begun for this player, and whose dates include the present.
    std::vector<RunningEvent> GetRunningEventsCollection() const;
    bool HasRunningEvent() const override { return !GetRunningEventsCollection().empty(); }
    RunningEvent GetRunningEvent() const override;

    const EventPublicScheme* GetPublicEventScheme(int id) const final;
    /// The seconds until the run ends; 0 when the calendar does not know it.
    int GetEventDuration(int id) const;
    bool IsInTimeIntervalEvent(int id) const;

    void OpenAnnounceWindow(RunningEvent run) override;
    void OpenActivateWindow(RunningEvent run) override;
    bool IsSawAnnounce(RunningEvent run) const override;
    bool IsSawActivate(RunningEvent run) const override;
    /// An event that has a tutorial lets that lead the player in, the first time.
    void OpenWindowOrTutorial(RunningEvent run);

    /// An event that the balance does not know has a level that nobody reaches. One that the player has begun asks for
    /// none, so he goes on where a newer balance opens it later.
    int GetEventLevel(int eventId) const override;
    bool IsEventAvailable(int eventId) const override;
    std::vector<std::string> LessonsOf(int eventId) const override;
    bool Teaches(const std::string& lesson) const final;

    BaseEventScheme& GetOrCreatePrivateDataScheme(int id, const EventPublicScheme& eventConfig);

protected:
    using Preview = EventPreview;

    // What each kind says

    /// Null when the balance does not know the event.
    virtual const BaseEventPublicScheme* GetBaseEventPublicScheme(int eventId) const = 0;
    /// Stands in the names of its preview windows.
    virtual std::string PrefabWindowKey() const = 0;
    /// Null for a kind that counts no game events.
    virtual std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() = 0;
    virtual void TryFinishEvent(RunningEvent run) = 0;

    // What a kind may change

    /// The start of the game: the runs that have a record are known.
    virtual void OnInitialized() {}

    /// Who stands in its previews.
    virtual std::string CharacterName() const { return {}; }
    /// The tutorial that introduces the event; empty for none.
    virtual std::string GetTutorKey(int eventId) const;

    /// Makes the run's record and registers the kind's alert.
    virtual void BeforeActivateHook(int id, const EventPublicScheme& eventConfig);
    virtual void AfterActivateHook(int /*id*/, const EventPublicScheme& /*eventConfig*/) {}
    virtual void CallEventCompleteWindow() {}
    /// The player has taken its last prize before its time is up.
    virtual bool IsCompleted(RunningEvent /*run*/) const { return false; }
    /// All that it raises. None of them outlives the kind's last run.
    virtual std::vector<std::string> AlertTags() const { return {InfoAlert()}; }

    /// Opens the window, and notes in the run's record that the player has seen it.
    virtual void ShowPreviewWindow(RunningEvent run, Preview preview, std::function<void()> onButtonClick);
    virtual void OpenPreviewWindow(Preview preview, int eventId, const BaseEventPublicScheme& definition,
                                   const EventPublicScheme& eventConfig, std::function<void()> onButtonClick);
    virtual std::string GetPreviewWindowPrefabName(Preview preview, int eventId) const;
    virtual std::string GetBigSpriteKeyFormat(int eventId) const;

    // What a kind may use

    /// Whether the player takes part in a run of that event.
    bool HasBegun(int eventId) const;
    /// The kind's records by calendar id.
    OrderedMap<int, std::shared_ptr<BaseEventScheme>> SelectEventsPrivateSchemes() const;
    void TryRegisterAlertSignal();
    /// The alert that the line above raises. The kind drops it once the player has looked into the event.
    std::string InfoAlert() const { return Format("{0}Info", ObserverType()); }
    /// It stays until it is dropped.
    void RaiseAlert(const std::string& tag);
    void DropAlerts(const std::string& tag);
    /// For a window that opens: again and again, until the lesson about it has been played to its end.
    void Teach(const std::string& lesson);
    /// For a run that begins: leaves the player its own points of the event's currency, which a new one has none of.
    void TakeOverCurrency(RunningEvent run);
    /// For a run that is over: takes its points, but not what a later run has already brought. An end may be noticed
    /// late.
    void BurnLeftovers(int eventId);
    /// For a run that ends without a window, while it still has its record. Who has never seen the event hears nothing,
    /// nor does who has finished it.
    void TellOfEnd(RunningEvent run);
    /// Names what the currency that such an event leaves is taken for.
    virtual std::string BurnTag(int eventId) const { return Format("{0}_{1}_Burn", ObserverType(), eventId); }
    /// Ends the run's record. The kind's older ones are forgotten.
    void CloseRecord(int id);

    // What `TypedEventObserver` supplies

    virtual const IEventModel& Records() const = 0;
    /// Leaves a record that is there already.
    virtual void CreateAndSavePrivateDataScheme(int id, const EventPublicScheme& eventConfig) = 0;
    virtual void ClosePrivateDataScheme(int id) = 0;
    virtual void RemovePrivateDataScheme(int id) = 0;
    virtual void SetDirtyKeyForModel() = 0;

    Inject<SignalBus> _signals;
    Inject<TimeManager> _time;
    Inject<IStockModel> _stock;
    Inject<ILevelAvailable> _player;
    Inject<EventsPublicModel> _calendar;
    Inject<IEventTutorials> _tutorials;
    Inject<TutorialsModel> _lessons;

private:
    void AddRunningEvents();
    void DropAlertsWithoutRun();
    void BurnCurrency(int eventId);

    std::vector<RunningEvent> _runnedEvents;
    std::unique_ptr<BaseEventProgressHandler> _eventHandler;
    Subscription _gameEvent;
};

/// The base of a kind whose records, of the class `Scheme`, are kept by the bound `BaseEventsModel` called `Model`.
template <class Model, class Scheme>
class TypedEventObserver : public BaseEventObserver {
public:
    std::string_view ObserverType() const final { return _model->DataName(); }

protected:
    /// A new record with the event id and the kind of `eventConfig.EventEntity()`.
    virtual Scheme CreateImplementedPrivateData(const EventPublicScheme& eventConfig) const = 0;

    const IEventModel& Records() const final { return *_model; }
    void CreateAndSavePrivateDataScheme(int id, const EventPublicScheme& eventConfig) final {
        _model->Activate(id, CreateImplementedPrivateData(eventConfig));
    }
    void ClosePrivateDataScheme(int id) final { _model->Close(id); }
    void RemovePrivateDataScheme(int id) final { _model->Deactivate(id); }
    void SetDirtyKeyForModel() final { _model->SaveChanges(); }

    Inject<Model> _model;
};

}  // namespace Ombrel::Engine
