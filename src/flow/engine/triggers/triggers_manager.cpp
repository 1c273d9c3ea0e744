/*
 * Leads triggers through their stages as game events meet the conditions of each, and announces
 * the stages reached. An event is first matched against an index of event names, then every saved
 * trigger found there is visited, its conditions are recorded in the model, and a completed stage
 * moves the trigger on before the signal goes out. Listeners may fire further events from within
 * that signal, so the code can be entered again halfway and looks saved triggers up by id at each
 * stage. The index is rebuilt when the balance changes its revision.
 */
#include "flow/engine/triggers/triggers_manager.h"

#include "balance/engine/progress/triggers_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_events/window_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/records/json.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/runtime_model_provider.h"

namespace Ombrel::Engine {
namespace {

using Stage = std::pair<TriggerState, std::vector<TriggerCondition> TriggerPublicScheme::*>;
// The order matters: Visit tries the stages from first to last, which lets one event carry a
// trigger through several.
constexpr Stage Stages[] = {{TriggerState::ACTIVATE, &TriggerPublicScheme::Activate},
                            {TriggerState::OPEN, &TriggerPublicScheme::Open},
                            {TriggerState::CLOSE, &TriggerPublicScheme::Close}};

void LogEvent(const GameEventSignal& event) {
    std::string line = "<color=#ffffff>Event: " + event.Eventname + "</color>\r\n <color=#a0a0a0> Params: ";
    for (const auto& [key, value] : event.GetAll()) {
        // Tokens and receipts must not reach the log, so only dots are shown for them.
        const bool isSecret = key == EventParams::Token || key == EventParams::Receipt;
        const Value shown = isSecret ? "..." : std::visit([](const auto& held) { return ToValue(held); }, value);
        line += Format("\r\n {0}: {1}", EnumText(key), shown.IsText() ? shown.AsText() : ToJson(shown));
    }
    Log::Message(line + "</color>");
}

std::optional<int> AsInteger(const EventValue& value) {
    if (const int* number = std::get_if<int>(&value)) return *number;
    if (const float* number = std::get_if<float>(&value)) return RoundEven(*number);
    const std::string* text = std::get_if<std::string>(&value);
    return text ? ParseInt(*text) : std::nullopt;
}

}  // namespace

BootDependencies TriggersManager::Dependencies() const { return DependsOn<RuntimeModelProvider, SyncManager>(); }

Task<> TriggersManager::InitializeAsync() {
    _subscriptions += _signals->On<LevelUpSignal>([this](auto& signal) { ActivateLevel(signal.Level); });
    // Level 1 gets its triggers here, once. The saved flag keeps later starts from activating them
    // again.
    if (!_model->Initialized()) {
        ActivateLevel(1);
        _model->SetInitialized(true);
    }
    // Must precede the subscription to game events, so that these meet triggers already matched
    // with the balance.
    ReconcileWithBalance();
    _subscriptions += _signals->On<GameEventSignal>([this](auto& event) { OnGameEvent(event); });
    // Turns an opened window into a game event, so that a condition can name the window by its ID.
    _subscriptions += _signals->On<WindowOpenedSignal>([this](auto& window) {
        _signals->FireGuarded(GameEventSignal(WindowGameEvents::WindowOpened).Add(EventParams::ID, window.WindowName));
    });
    co_return;
}

void TriggersManager::ActivateLevel(int level) {
    for (const auto& [id, trigger] : _balance->Content())
        if (trigger.Level == level) _model->Activate(id, trigger);
}

void TriggersManager::ReconcileWithBalance() {
    // Triggers unknown to the balance go first, because the next line uses the balance entry
    // without a test.
    _model->Triggers().RemoveIf([this](const auto& saved) { return !(*_balance)[saved.first]; });
    for (auto& [id, saved] : _model->Triggers()) saved.ActualizeConditions(*(*_balance)[id]);
}

void TriggersManager::OnGameEvent(const GameEventSignal& event) {
    if (const DebugOptions* options = _debugOptions.TryGet()) {
        if (options->ExtendedLogEvents) LogEvent(event);
        // Stands after the logging, so events can still be read while triggers are frozen. It also
        // holds back the revival below.
        if (options->FreezesTriggers) return;
    }
    for (const int id : TriggersNaming(event.Eventname)) Visit(id, event);
    // Comes after the visits, so a trigger revived here is not advanced by the very event that
    // revived it.
    if (event.Eventname == BaseGameEvents::TutorialCompleted)
        ReviveUnlessTaught(event.GetParam<std::string>(EventParams::ID));
}

// When a lesson has ended but does not count as completed, the trigger that starts it is activated
// again. Triggers with further entities are left alone, as those would be announced a second time
// too.
void TriggersManager::ReviveUnlessTaught(const std::string& lesson) {
    const IEventTutorials* lessons = _lessons.TryGet();
    if (!lessons || lessons->TutorialCompleted(lesson)) return;
    for (const auto& [id, trigger] : _balance->Content()) {
        if (trigger.Entities.size() != 1) continue;
        const TriggerEntity& entity = trigger.Entities.front();
        if (entity.Collection == "tutorials" && entity.Item == lesson) _model->Activate(id, trigger);
    }
}

void TriggersManager::IndexBalance() {
    _indexedRevision = _balance->Revision();
    _idsByEvent.clear();
    for (const auto& [id, trigger] : _balance->Content()) {
        for (const auto& [stage, conditions] : Stages) {
            for (const TriggerCondition& condition : trigger.*conditions) {
                std::vector<int>& ids = _idsByEvent[condition.EventName];
                // All conditions of a trigger are read in one go, so a repeated id can only be the
                // last in the list. If trigger 7 names an event in both Open and Close, the second
                // finds 7 at the back and adds nothing.
                if (ids.empty() || ids.back() != id) ids.push_back(id);
            }
        }
    }
}

std::vector<int> TriggersManager::TriggersNaming(const std::string& eventName) {
    if (_indexedRevision != _balance->Revision()) IndexBalance();
    const auto named = _idsByEvent.find(eventName);
    if (named == _idsByEvent.end()) return {};

    // Serves twice: as the filter it drops ids without a saved trigger, for which it gives null,
    // and as the sort key it puts the rest in saved order.
    const auto savedOf = [this](int id) { return _model->Triggers().Find(id); };
    std::vector<int> living;
    std::ranges::copy_if(named->second, std::back_inserter(living), savedOf);
    // The saved triggers lie in one array, so their addresses tell their order.
    std::ranges::sort(living, {}, savedOf);
    return living;
}

// One event may complete several stages in a row, and whoever hears of one may fire further events.
void TriggersManager::Visit(int id, const GameEventSignal& event) {
    const TriggerPublicScheme* trigger = (*_balance)[id];
    if (!trigger) return;
    for (const auto& [stage, conditions] : Stages) {
        // Looked up at each stage, since completing the one before has changed the state, and
        // listeners may have changed the triggers as well. If a trigger moves from ACTIVATE to
        // OPEN and its Open conditions name the same event, they are tried at once.
        const TriggerScheme* saved = _model->Triggers().Find(id);
        if (saved && saved->State == stage && IterateConditions(id, trigger->*conditions, event))
            CompleteStage(id, *trigger, stage);
    }
}

bool TriggersManager::IterateConditions(int id, const std::vector<TriggerCondition>& conditions,
                                        const GameEventSignal& event) {
    bool isComplete = false;
    // Goes through all conditions without stopping early, because IsMet also does the counting.
    // The answer is that of the last Invoke, and false if this event met none.
    for (const TriggerCondition& condition : conditions)
        if (IsMet(id, condition, event)) isComplete = _model->Invoke(id, condition.Id);
    return isComplete;
}

bool TriggersManager::IsMet(int id, const TriggerCondition& condition, const GameEventSignal& event) {
    if (condition.EventName != event.Eventname || !FilterExtension::Satisfy(condition.Filter, event.GetAll()))
        return false;
    const EventParams param = ParseEnum<EventParams>(condition.Param).value_or(EventParams::none);
    // Without a parameter to test, the event and its filter are enough.
    if (param == EventParams::none) return true;
    // Amount alone may be missing: it then counts as 1 below.
    if (param != EventParams::Amount && !event.GetAll().Contains(param)) return false;

    const EventValue tested = event.GetAll().GetOr(param, 1);
    switch (condition.Func) {
        case LogicFunction::EQUAL: return FilterExtension::IsParamEqual(tested, condition.Value);
        case LogicFunction::MOREOREQUAL: return FilterExtension::IsParamMoreOrEqual(tested, condition.Value);
        case LogicFunction::CUMULATIVE: {
            const std::optional<int> amount = AsInteger(tested), wanted = ParseInt(condition.Value);
            // Nothing is added unless both numbers can be read. With 8 saved, an amount of 2 and
            // 10 wanted, the sum of 10 is enough.
            return amount && wanted && _model->Inc(id, condition.Id, *amount) >= *wanted;
        }
    }
    return false;
}

void TriggersManager::CompleteStage(int id, const TriggerPublicScheme& trigger, TriggerState stage) {
    // The model moves on before the signal is fired, so an event sent by a listener already meets
    // the new stage.
    if (_model->NextState(id, trigger) == TriggerState::UNDEFINED)
        throw std::runtime_error(Format("Unknown trigger #{0} state received.", id));
    // The end of a trigger is not announced, so a quest hears ACTIVATE and OPEN from here but no
    // CLOSE.
    if (stage != TriggerState::CLOSE) _signals->FireGuarded(InvokeTriggerSignal{trigger.Entities, stage});
}

}  // namespace Ombrel::Engine
