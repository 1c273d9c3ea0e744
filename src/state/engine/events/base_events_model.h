#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/events/i_event_model.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Engine {

template <class T>
struct BasePrivateEventsScheme {
    void AfterReading() {
        Events.RemoveIf([](const auto& entry) { return !entry.second; });
    }

    OrderedMap<int, std::shared_ptr<T>> Events;
};

/// Keeps a record of type `T` for each run of an event in which the player takes part.
///
/// A run that has ended is closed. All operations then answer as if it had no record, but if a wrong clock has ended
/// it, it comes back, and goes on where it stood. `BaseEventObserver` forgets it when that is out of the question.
///
/// `id` is always the calendar id of the run. An operation that takes the whole run does nothing, or answers 0, unless
/// its record was made for that event: a calendar id that is used again for another event leaves the old record alone.
///
/// Changes are marked without a signal, and leave with the next push that any model asks for.
template <class T>
class BaseEventsModel : public BaseRuntimeModel<BasePrivateEventsScheme<T>>, public IEventModel {
public:
    std::string_view DataName() const override = 0;

    bool Contains(int id) const { return Open(id) != nullptr; }
    bool HasEvent(RunningEvent run) const { return Find(run) != nullptr; }

    /// Null when the run has no record, or one of another event.
    const T* Find(RunningEvent run) const {
        const std::shared_ptr<T>* record = Open(run.CalendarId);
        return record && (*record)->EventId == run.EventId ? record->get() : nullptr;
    }

    /// Throws `std::logic_error` when the run has no record.
    const T& Get(int id) const { return *Required(id); }

    /// The same for a change in place, which it marks. The mark only covers what is changed right away.
    T& GetScheme(int id) {
        T& record = *Required(id);
        SaveChanges();
        return record;
    }

    std::shared_ptr<BaseEventScheme> GetEventByCalendarId(int id) const override {
        return Contains(id) ? *Open(id) : nullptr;
    }

    OrderedMap<int, std::shared_ptr<BaseEventScheme>> Events() const override { return Select(false); }
    OrderedMap<int, std::shared_ptr<BaseEventScheme>> ClosedEvents() const override { return Select(true); }

    /// Says no, and changes nothing, when the run has a record already. One that comes back gets its own.
    bool Activate(int id, T record) {
        if (Contains(id)) return false;
        const std::shared_ptr<T> closed = Records().GetOr(id);
        if (closed && closed->EventId == record.EventId)
            closed->IsOver = false;
        else
            this->Data().Events.Set(id, std::make_shared<T>(std::move(record)));
        SaveChanges();
        return true;
    }

    void Close(int id) {
        if (!Contains(id)) return;
        T& record = GetScheme(id);
        record.IsOver = true;
        record.Activated = false;
    }

    /// Forgets the run.
    void Deactivate(int id) {
        if (this->Data().Events.Remove(id)) SaveChanges();
    }

    /// For a caller that changed a record in place.
    void SaveChanges() { this->SetKeyDirty(&BasePrivateEventsScheme<T>::Events, Notify::No); }

protected:
    /// As `Find`, and marks the record that it gives.
    T* FindToChange(RunningEvent run) { return HasEvent(run) ? &GetScheme(run.CalendarId) : nullptr; }

private:
    const OrderedMap<int, std::shared_ptr<T>>& Records() const { return this->Data().Events; }

    const std::shared_ptr<T>* Open(int id) const {
        const std::shared_ptr<T>* record = Records().Find(id);
        return record && !(*record)->IsOver ? record : nullptr;
    }

    const std::shared_ptr<T>& Required(int id) const {
        if (const std::shared_ptr<T>* record = Open(id)) return *record;
        throw std::logic_error(Format("Run {0} of {1} has no record", id, DataName()));
    }

    OrderedMap<int, std::shared_ptr<BaseEventScheme>> Select(bool isOver) const {
        OrderedMap<int, std::shared_ptr<BaseEventScheme>> events;
        for (const auto& [id, record] : Records())
            if (record->IsOver == isOver) events.Set(id, record);
        return events;
    }
};

}  // namespace Ombrel::Engine
