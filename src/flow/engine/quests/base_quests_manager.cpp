/*
 * Moves quests through their states as triggers demand, and counts their missions from game
 * events. State changes asked for by triggers pass through Run, while an event goes from the index
 * to Count, which tests each mission, records it in the model and hands a finished quest to the
 * derived class. Listeners of the model may close quests in the middle of this, so records are
 * looked up by id again instead of being held. The saved quests must be matched with the balance
 * before the first event, because later steps use a quest's balance entry untested.
 */
#include "flow/engine/quests/base_quests_manager.h"

#include "balance/engine/i_icon.h"
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/public_model_provider.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/progress/quests_model.h"

namespace Ombrel::Engine {
namespace {

// An event that carries no Amount counts as one, so a mission that adds up Amount grows by 1 with
// each such event. For another missing parameter it throws, which Count catches and logs.
EventValue TestedValue(const MissionPublicScheme& mission, const GameEventSignal& event) {
    const EventParams key = ParseEnum<EventParams>(mission.Param).value_or(EventParams::none);
    if (const EventValue* value = event.GetAll().Find(key)) return *value;
    if (key == EventParams::Amount) return 1;
    throw std::runtime_error(Format("The event {0} has no parameter \"{1}\"", event.Eventname, mission.Param));
}

}  // namespace

BootDependencies BaseQuestsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> BaseQuestsManager::InitializeAsync() {
    // Comes before the subscriptions, so that no event meets a saved quest that the balance has
    // dropped.
    ActualizeQuests();
    _subscriptions += _signals->On<GameEventSignal>([this](auto& event) { OnEvent(event); });
    _subscriptions += _signals->On<InvokeTriggerSignal>([this](auto& signal) { OnInvokeTriggerSignal(signal); });
    return {};
}

void BaseQuestsManager::ActualizeQuests() {
    // Goes over the ids and not the map, since entries are removed on the way.
    for (const int id : _model->Quests().Keys()) {
        if (const QuestPublicScheme* info = (*_publicModel)[id])
            _model->Quests().At(id).ActualizeMissions(info->Missions);
        else
            _model->Quests().Remove(id);
    }
}

// ---- The open quests

std::vector<std::pair<int, const QuestScheme*>> BaseQuestsManager::SortedQuests() const {
    std::vector<std::pair<int, const QuestScheme*>> open;
    // Lets the HUD ask before the data is there, and get an empty list.
    if (!_model->HasData()) return open;
    for (const auto& [id, quest] : _model->Quests())
        if (quest.State == QuestState::OPENED && (*_publicModel)[id]) open.emplace_back(id, &quest);

    // True sorts above false here, and being done weighs more than the type: a finished quest of
    // another type (true, false) precedes an unfinished Mechanics one (false, true). Equal ones
    // keep the order of the model.
    std::ranges::stable_sort(open, std::greater(), [this](const auto& quest) {
        return std::pair(quest.second->AllDone(), IsOfType(quest.first, QuestType::Mechanics));
    });
    return open;
}

int BaseQuestsManager::CompletedQuestCount() const {
    return static_cast<int>(std::ranges::count_if(SortedQuests(), [](auto& quest) { return quest.second->AllDone(); }));
}

// The entry is there whenever an id is, because SortedQuests leaves out quests that the balance
// lacks.
const QuestPublicScheme& BaseQuestsManager::GetFirstQuest() const { return *(*_publicModel)[GetFirstQuestId()]; }

bool BaseQuestsManager::IsOfType(int questId, QuestType type) const {
    const QuestPublicScheme* info = (*_publicModel)[questId];
    return info && info->Type == type;
}

// ---- Opening and closing

void BaseQuestsManager::OnInvokeTriggerSignal(const InvokeTriggerSignal& signal) {
    for (const TriggerEntity& entity : signal.Entities) {
        if (entity.Collection != Collection) continue;
        const std::optional<int> id = ParseInt(entity.Item);
        // The entities before this one have already been run, and those after it are skipped.
        if (!id) throw std::runtime_error(Format("\"{0}\" is no id of a quest", entity.Item));
        Run(*id, signal.State);
    }
}

void BaseQuestsManager::Run(int questId, TriggerState state) {
    // A closed quest can be neither activated nor opened again. Only CLOSE passes.
    if (state != TriggerState::CLOSE && std::ranges::count(_model->ClosedQuests(), questId) > 0) return;
    const QuestPublicScheme* info = (*_publicModel)[questId];
    if (!info) return;

    if (state == TriggerState::ACTIVATE) {
        _model->Activate(questId, *info);
    } else if (state == TriggerState::OPEN) {
        // A quest that finds no room is queued, and TryDequenueQuest gets its chance when one of
        // the same type closes.
        CanOpenQuest(questId, *info) ? _model->Open(questId, *info) : _model->AddToQueue(questId, *info);
    } else if (state == TriggerState::CLOSE) {
        _model->Close(questId, *info);
        TryDequenueQuest(info->Type);
    }
}

void BaseQuestsManager::CloseQuest(int questId) {
    Run(questId, TriggerState::CLOSE);
    if (const QuestPublicScheme* info = (*_publicModel)[questId]) TryDequenueQuest(info->Type);
}

// ---- Counting

void BaseQuestsManager::OnEvent(const GameEventSignal& event) {
    // By then, whoever has something to say at the end of a quest is ready to.
    if (event.Eventname == BaseGameEvents::LoadingScreenClosed) FinishWhatIsReached();
    // The ids are a copy, so quests may be closed while the loop runs.
    for (const int id : _index.Waiting(event.Eventname, *_publicModel, _model->Quests(), &QuestPublicScheme::Missions))
        Count(id, event);
}

// Whoever hears of a mission may close quests, so this one is looked up anew at every step.
void BaseQuestsManager::Count(int questId, const GameEventSignal& event) {
    const auto held = [&] { return _model->Quests().Find(questId); };
    if (!held()) return;
    // Read before any mission is recorded, since FinishQuest has to know whether this event
    // finished the quest or merely repeated it.
    const bool wasDone = held()->AllDone();

    bool isDone = false;
    for (const MissionPublicScheme& mission : (*_publicModel)[questId]->Missions) {
        if (!held()) return;
        // Before a quest is open, only missions marked ProcessWhenInvisible are counted.
        if (!mission.ProcessWhenInvisible && held()->State != QuestState::OPENED) continue;
        if (!mission.IsMatchingMission(event.Eventname) || !mission.IsSatisfyingFilter(event.GetAll())) continue;
        // Caught for each mission, so that one with a bad parameter or value does not keep the
        // others from counting.
        try {
            if (IsMet(questId, mission, event)) isDone = _model->Invoke(questId, mission.Id);
        } catch (const std::exception& error) {
            Log::Error("Quest: {0} Mission {1} {2}{3} {4}StackTrace: {5}", questId, mission.Id, "\n", error.what(),
                       "\n", "");
        }
    }
    // Invoke may have led a listener to close the quest, and then there is nothing left to finish.
    if (isDone && held()) FinishQuest(questId, held()->State, wasDone);
}

// The balance may ask for less than it did when the player counted.
void BaseQuestsManager::FinishWhatIsReached() {
    // Say 7 were counted towards 10 and the balance now wants 5: no event need come, the saved 7
    // is tested again and the mission is invoked. Only cumulative missions are tested so, and
    // those already done are passed over.
    for (const int id : _model->Quests().Keys()) {
        bool isDone = false;
        for (const MissionPublicScheme& mission : (*_publicModel)[id]->Missions) {
            const QuestScheme* quest = _model->Quests().Find(id);
            const MissionScheme* saved = quest ? quest->Missions.Find(mission.Id) : nullptr;
            const bool isReached = saved && !saved->Done && mission.Func == LogicFunction::CUMULATIVE &&
                                   mission.IsParamCumulative(saved->Value);
            if (isReached) isDone = _model->Invoke(id, mission.Id);
        }
        if (isDone && _model->Quests().Contains(id)) FinishQuest(id, _model->Quests().At(id).State, false);
    }
}

// Not a mere question: a cumulative mission adds the amount to its saved count even when the goal
// is still far, so it must be called once for each event. With 4 saved and an amount of 3, the
// goal is tested against 7.
bool BaseQuestsManager::IsMet(int questId, const MissionPublicScheme& mission, const GameEventSignal& event) {
    const EventValue value = TestedValue(mission, event);
    if (mission.Func == LogicFunction::EQUAL) return FilterExtension::IsParamEqual(value, mission.Value);
    if (mission.Func == LogicFunction::MOREOREQUAL) return FilterExtension::IsParamMoreOrEqual(value, mission.Value);
    if (mission.Func != LogicFunction::CUMULATIVE) return false;

    const std::optional<int> amount = AsCount(value);
    // Thrown before Inc, so the saved count stays as it was.
    if (!amount || !ParseInt(mission.Value)) throw std::runtime_error("Only numbers can be added up");
    return mission.IsParamCumulative(_model->Inc(questId, mission.Id, *amount));
}

std::string TargetIconKey(const MissionPublicScheme& mission, PublicModelProvider& balance) {
    if (mission.Target.empty()) return {};
    // A collection that is missing or has no icons gives an empty key.
    const auto* icons = dynamic_cast<const IIcon*>(balance.Get(mission.Target.front().Collection));
    return icons ? icons->GetIconKey(mission.Target.front().Item) : std::string();
}

std::optional<int> AsCount(const EventValue& value) {
    if (const auto* whole = std::get_if<int>(&value)) return *whole;
    if (const auto* number = std::get_if<float>(&value)) return RoundEven(*number);
    if (const auto* text = std::get_if<std::string>(&value)) return ParseInt(*text);
    // A value of another kind is no count, just like a text that is no number; IsMet throws for
    // both.
    return std::nullopt;
}

}  // namespace Ombrel::Engine
