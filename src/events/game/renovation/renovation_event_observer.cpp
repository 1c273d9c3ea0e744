/*
 * Runs the renovation events: it decides which may be offered, sells steps for points, hands out
 * the stage rewards and pays for points that have lost their use. The records in `_model` hold a
 * run's progress, while `_finished` keeps the places beyond it. CompleteStep takes the points and
 * lets `_plan` complete the step; TakeStages then draws the rewards, and TryFinish hands over the
 * building once the last stage is reached. TryFinishEvent settles what is owed before it closes
 * the record. Opening a window reads the same state, and looks at it again after waiting.
 */
#include "events/game/renovation/renovation_event_observer.h"

#include "balance/engine/events/events_public_model.h"
#include "balance/engine/progress/constants_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "events/engine/base_event_progress_handler.h"
#include "events/engine/event_manager.h"
#include "events/game/renovation/renovation_window_params.h"
#include "events/game/stages/stage_rewards.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/pictures/atlases.h"
#include "platform/engine/downloads/content_loading_manager.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/message_window_params.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "ui/windows/engine/transitions/curtain.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double DownloadPatienceSeconds = 90;

using ChestSkin = ChestRewardParam::SkinNameType;

// TakeStages asks after CompleteStage, so `stage` is the one that comes next, not the one just
// rewarded.
ChestSkin ChestOfStage(int stage) {
    if (stage == 2) return ChestSkin::case3;
    return stage == 3 ? ChestSkin::case5 : ChestSkin::case2;
}

}  // namespace

/// Tells the rest of the game when the player can afford a step again. It begins as if that had been told.
class RenovationEventObserver::ProgressHandler : public CompetitionEventProgressHandler {
public:
    explicit ProgressHandler(RenovationEventObserver& owner) : CompetitionEventProgressHandler(owner), _owner(owner) {}

private:
    void AfterOnEventHook(const GameEventSignal& signal) override {
        // The message sent below is itself a game event. Without this line it would bring the
        // handler back here.
        if (signal.Eventname == HalvynGameEvents::RenovationItemAvailableBuy) return;
        const std::optional<RunningEvent> run = _owner.FirstRunning();
        const RenovationEventScheme* record = run ? _owner._model->Find(*run) : nullptr;
        const int points = record ? _owner._stock->Count(_owner.Definition(run->EventId).Currency) : 0;
        const auto canAfford = [&](int step) {
            // A step may be gone from the balance while a record still names it. PriceOf reads it
            // with At, so Find has to come first.
            return _owner._steps->Find(step) && _owner.PriceOf(step, *run, *record) <= points;
        };
        // This runs at every game event. To put the open steps into the balance's order takes longer than to try them
        // all, and only the message needs the first of them.
        const bool canAffordOne = record && std::ranges::any_of(record->CurrentSteps, canAfford);
        // The new state is stored whatever happens next, and the message goes out just at the
        // change from no to yes. With a price of 50, 40 points store no, 60 send the message and
        // 70 stay silent.
        if (std::exchange(_couldAfford, canAffordOne) || !canAffordOne) return;
        const std::vector<int> steps = _owner.GetCurrentSteps(*run);
        // There is one to dereference: any_of found it among the record's steps that the balance
        // knows, which are those that GetCurrentSteps returns.
        const int first = *std::ranges::find_if(steps, canAfford);
        _owner._signals->Fire(GameEventSignal(HalvynGameEvents::RenovationItemAvailableBuy)
                                  .Add(EventParams::IconKey, _owner._steps->Content().At(first).Icon));
    }

    RenovationEventObserver& _owner;
    bool _couldAfford = true;
};

RenovationEventObserver::RenovationEventObserver() = default;
RenovationEventObserver::~RenovationEventObserver() = default;

void RenovationEventObserver::OnInitialized() {
    _badges.Initialize();
    _calendarChanges = _manager->OnEventStatusChanged.On([this] { PayForLeftPoints(); });
    for (const RunningEvent run : GetRunnedEvents()) _plan.OpenFirstStep(run);
    _badges.Update();
}

std::unique_ptr<BaseEventProgressHandler> RenovationEventObserver::InstantiateEventHandler() {
    return std::make_unique<ProgressHandler>(*this);
}

RenovationEventScheme RenovationEventObserver::CreateImplementedPrivateData(
    const EventPublicScheme& eventConfig) const {
    const auto& entity = *eventConfig.EventEntity();
    RenovationEventScheme record{entity.Item, entity.Collection, _player->Level()};
    // A place renovated in an earlier run starts as completed. With IsCompleted set, TryFinish
    // returns early and does not hand over a second building.
    if (const std::optional<RenovationInfoDataScheme> furnishing = _finished.Find(entity.Item)) {
        record.CompletedSteps = furnishing->CompletedSteps;
        record.StagesCompleted = static_cast<int>(Definition(entity.Item).Stages.size());
        record.IsCompleted = record.WindowOpened = true;
    }
    return record;
}

// ---- What the balance says

const BaseEventPublicScheme* RenovationEventObserver::GetBaseEventPublicScheme(int eventId) const {
    return _events->Find(eventId);
}

const CompetitionEventConfigScheme* RenovationEventObserver::GetConfigScheme(int eventId) const {
    const RenovationEventPublicScheme* event = _events->Find(eventId);
    return event ? &event->Config : nullptr;
}

const RenovationEventPublicScheme& RenovationEventObserver::Definition(int eventId) const {
    return _events->Content().At(eventId);
}

// Refusals that need no calendar come first. A run that has begun is then let through before the
// calendar is asked, so later changes there do not take it from the player.
bool RenovationEventObserver::IsEventAvailable(int eventId) const {
    const RenovationEventPublicScheme* event = _events->Find(eventId);
    if (!event) {
        Log::Error("No such event scheme. Observer type: {0}, eventId: {1}", ObserverType(), eventId);
        return false;
    }
    if (event->IsComingSoon || _player->Level() < GetEventLevel(eventId)) return false;

    const int required = event->RequiredEvent;
    // A required event blocks while it has a record that is not completed. Zero or less means that
    // none is required.
    const auto isInTheWay = [&](const auto& entry) {
        return required > 0 && entry.second->EventId == required && !_model->IsCompleted({entry.first, required});
    };
    const auto runs = _model->Events();
    if (std::ranges::any_of(runs, isInTheWay)) return false;

    const auto isBegun = [&](const auto& entry) { return entry.second->EventId == eventId && entry.second->Activated; };
    if (std::ranges::any_of(runs, isBegun)) return true;

    // While the required one can still be finished first, it comes alone.
    const EventPublicScheme* next = PresentOrNextRun(eventId);
    const EventPublicScheme* first = required > 0 ? PresentOrNextRun(required) : nullptr;
    // If this event runs from day 5 to 12 and the required one starts on day 8, 8 is before 12 and
    // this one waits until the other is finished. With a start on day 14 it may run. Without a run
    // of its own in the calendar it waits too.
    if (first && (!next || first->StartDate < next->EndDate) && !IsFinished(required)) return false;

    // A renovated place is not offered again, except the last in the balance once all are
    // finished, which leaves one event to run.
    const bool isLast = eventId == std::prev(_events->Content().end())->first;
    return !_finished.Contains(eventId) || (isLast && AreAllFinished());
}

bool RenovationEventObserver::IsLevelReached() const {
    return std::ranges::any_of(_events->Content(),
                               [this](const auto& entry) { return _player->Level() >= entry.second.Level; });
}

bool RenovationEventObserver::HasRunningEvent() const {
    return IsLevelReached() && TypedEventObserver::HasRunningEvent();
}

// Until all places are finished, points count from the level on, also between two runs. After that
// they are of use just while an event runs.
bool RenovationEventObserver::BringsPoints() const { return AreAllFinished() ? HasRunningEvent() : IsLevelReached(); }

const EventPublicScheme* RenovationEventObserver::PresentOrNextRun(int eventId) const {
    const DateTime now = _time->CurrentDateTime();
    const EventPublicScheme* next = nullptr;
    for (const auto& [id, run] : _calendar->Content()) {
        const LinkedIndexScheme* event = run.EventEntity();
        // A run that ends at this very moment counts as over. Of the others the earliest start
        // wins, so a present run goes before a future one.
        if (!event || event->Collection != ObserverType() || event->Item != eventId || run.EndDate <= now) continue;
        if (!next || run.StartDate < next->StartDate) next = &run;
    }
    return next;
}

// A completed record serves while the run lasts, the building afterwards, when the record has been
// closed.
bool RenovationEventObserver::IsFinished(int eventId) const {
    const auto isDone = [&](const auto& entry) { return _model->IsCompleted({entry.first, eventId}); };
    return std::ranges::any_of(_model->Events(), isDone) || _finished.Contains(eventId);
}

bool RenovationEventObserver::AreAllFinished() const {
    return std::ranges::all_of(
        _events->Content(), [this](const auto& entry) { return entry.second.IsComingSoon || IsFinished(entry.first); });
}

// An unfinished run goes before a finished one, even if it stands later in the list. The first
// finished one is returned when there is no other.
std::optional<RunningEvent> RenovationEventObserver::FirstRunning() const {
    std::optional<RunningEvent> first;
    for (const RunningEvent run : GetRunnedEvents()) {
        if (!IsInTimeIntervalEvent(run.CalendarId) || !_events->Find(run.EventId)) continue;
        if (!_model->IsCompleted(run)) return run;
        if (!first) first = run;
    }
    return first;
}

// ---- Start and end

void RenovationEventObserver::Activate(int id, const EventPublicScheme& eventConfig) {
    if (IsRunned(id)) return;
    TypedEventObserver::Activate(id, eventConfig);
    _badges.Update();
}

void RenovationEventObserver::BeforeActivateHook(int id, const EventPublicScheme& eventConfig) {
    TypedEventObserver::BeforeActivateHook(id, eventConfig);
    _plan.OpenFirstStep({id, eventConfig.EventEntity()->Item});
}

void RenovationEventObserver::TryFinishEvent(RunningEvent run) {
    // The order matters: the owed stages may still complete the run and so rule out the
    // consolation, and the bought skins have to be kept before the record that holds them is
    // closed.
    GiveOwed(run);
    if (!Completed(run)) GiveConsolation(run);
    _model->KeepBoughtSkins(run);
    CloseRecord(run.CalendarId);
    _badges.Update();
}

void RenovationEventObserver::GiveConsolation(RunningEvent run) {
    const RenovationEventPublicScheme* event = _events->Find(run.EventId);
    if (!event || !_model->HasEvent(run)) return;
    // Marked before the reward is sent, so a second call for the same record gives nothing.
    if (std::exchange(_model->GetScheme(run.CalendarId).IsConsoled, true)) return;
    if (const std::optional<ItemPairs> items = _rewards->GenerateReward(event->ConsolationReward))
        _signals->Fire(RewardSignal(*items, std::string(ObserverType())).SetChest({.TitleKey = "event:over"}));
    _signals->Fire(AnalyticsCustomEventSignal("Renovation_Event_Finish")
                       .Add("Event_name", event->Prefab)
                       .Add("Stage", _model->GetCurrentStage(run)));
}

/// The game may have been closed at the end of a run.
void RenovationEventObserver::PayForLeftPoints() {
    if (_payment.IsEmpty() && HasPointsForNothing()) _payment.Start(PayForLeftPointsAsync());
}

bool RenovationEventObserver::HasPointsForNothing() const {
    return _stock->Count(CurrencyName::RenovationPoints) > 0 && AreAllFinished() && !BringsPoints();
}

Task<> RenovationEventObserver::PayForLeftPointsAsync() {
    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::EventResult);
    // The turn may come late. By then an event may have begun that uses the points.
    if (!HasPointsForNothing()) co_return;
    const int points = _stock->Count(CurrencyName::RenovationPoints);
    const int order = _levels->GetBalanceByLevel(_player->Level()).AverageOrder;
    const float price = _constants->Content().At("RenovationPointPrice").GetFloat() * static_cast<float>(order);
    const std::string tag(ObserverType());
    // Taken before the reward goes out, so HasPointsForNothing says no from here on.
    _stock->TakeItem(CurrencyName::RenovationPoints, points, tag);
    // Rounded up once, on the total: at a constant of 0.25 and an order of 50 a point is worth
    // 12.5, and 3 points bring 38, not 3 times 13.
    _signals->Fire(RewardSignal(CurrencyName::Soft, CeilToInt(price * static_cast<float>(points)), tag)
                       .SetMaterialTitle({"renovation:leftovers"}));
}

// ---- Steps

int RenovationEventObserver::GetPointsForStep(int stepId) const {
    // A window that is about to close after the end may still ask.
    const std::optional<RunningEvent> run = FirstRunning();
    return run ? PriceOf(stepId, *run, _model->Get(run->CalendarId)) : _steps->Content().At(stepId).Points;
}

int RenovationEventObserver::PriceOf(int stepId, RunningEvent run, const RenovationEventScheme& record) const {
    const int level = record.StartedLevel;
    const std::size_t revision = _steps->Revision() + _events->Revision();
    // The prices belong to one run, level and state of the balance. When one of these changes the
    // whole table is thrown away, and the steps are worked out again as they are asked for.
    if (_prices.Run != run || _prices.Level != level || _prices.Revision != revision)
        _prices = {run, level, revision, {}};

    // To read a formula takes longer than all else that happens at a game event.
    const auto known = _prices.ByStep.find(stepId);
    if (known != _prices.ByStep.end()) return known->second;
    return _prices.ByStep[stepId] = _points.CalculateStepPoints(_steps->Content().At(stepId).Points);
}

// In the order of the balance, not of the record, and without steps that the balance no longer
// has. StartLesson takes the front one as the first.
std::vector<int> RenovationEventObserver::GetCurrentSteps(RunningEvent run) const {
    const RenovationEventScheme* record = _model->Find(run);
    std::vector<int> open;
    if (!record) return open;
    for (const auto& [step, definition] : _steps->Content())
        if (std::ranges::find(record->CurrentSteps, step) != record->CurrentSteps.end()) open.push_back(step);
    return open;
}

// A no leaves all as it was: the step and the points are checked before something is taken.
// TakeStages has to follow the plan, since Completed counts the completed steps, and the listeners
// are told last, when stock, record and badges agree.
bool RenovationEventObserver::CompleteStep(RunningEvent run, int stepId, int variant, DrawnPrize& prize) {
    const std::vector<int> open = GetCurrentSteps(run);
    if (std::ranges::find(open, stepId) == open.end()) return false;

    const std::string& currency = Definition(run.EventId).Currency;
    const int price = GetPointsForStep(stepId);
    if (price > 0 && !_stock->HasItem(currency, price)) {
        Log::Error("No enough points");
        return false;
    }
    _stock->TakeItem(currency, price, std::string(ObserverType()));
    _plan.Complete(run, stepId, variant);
    TakeStages(run, prize);
    _badges.Update();
    OnStageStatusUpdated.Fire();
    return true;
}

// Empty means free: the skin is owned in this record or was bought in an earlier run. `owned` may
// be shorter than the list of skins, and a variant beyond its end counts as not owned.
std::optional<ItemPair> RenovationEventObserver::PriceOfSkin(RunningEvent run, int stepId, int variant) const {
    const RenovationEventScheme* record = _model->Find(run);
    const std::vector<bool> owned = record ? record->CompletedSteps.GetOr(stepId).PurchasedSkins : std::vector<bool>();
    if (variant < std::ssize(owned) && owned[variant]) return {};
    if (Contains(_model->BoughtSkins().GetOr(stepId), variant)) return {};
    return _steps->Content().At(stepId).Config.Skins.at(variant).Price;
}

bool RenovationEventObserver::ChangeSkin(RunningEvent run, int stepId, int variant) {
    if (!_model->HasEvent(run)) return false;
    const std::optional<ItemPair> price = PriceOfSkin(run, stepId, variant);
    if (price && !_till->Take({*price}, "RenovationWindow")) return false;
    _model->ChangeSkin(run, stepId, variant, _plan.OwnedSkins(stepId, std::nullopt));
    const RenovationEventScheme& record = _model->Get(run.CalendarId);
    // The building of a finished place carries its own copy of the furnishing, which would
    // otherwise keep the old look.
    if (record.IsCompleted) _finished.Change(record.Info());
    return true;
}

// ---- Rewards

ItemPairs RenovationEventObserver::RewardOfStage(RunningEvent run, int stage) {
    // Qualified, because the plain name would find this method and not the function of the
    // namespace.
    return Tuppet::RewardOfStage(*_model, *_rewards, run, stage, Definition(run.EventId).Stages.at(stage).Reward);
}

void RenovationEventObserver::TakeStages(RunningEvent run, DrawnPrize& prize) {
    while (_plan.IsNextStageReached(run)) {
        // The usual background is a picture of the town, and the player stands in the tea house.
        const std::string room = RenovationWindowParams::WindowName(Definition(run.EventId).Prefab);
        using enum ChestRewardParam::BackgroundWindow;
        // Has to come before CompleteStage, which moves the current stage on. If several stages
        // are reached at once, the loop draws their rewards into the same prize.
        ItemPairs items = RewardOfStage(run, _model->GetCurrentStage(run));
        _model->CompleteStage(run);
        prize.Draw(RewardSignal(std::move(items), std::string(ObserverType()))
                       .SetChest({.SkinName = ChestOfStage(_model->GetCurrentStage(run)),
                                  .BackgroundWindowType = _windows->IsWindowOpened(room) ? Fader : DefaultBlur}));
    }
    if (Completed(run)) TryFinish(run);
}

/// What a town of an earlier version has earned, but not got before its game ended. Says whether a chest shows it.
bool RenovationEventObserver::GiveOwed(RunningEvent run) {
    DrawnPrize prize;
    TakeStages(run, prize);
    return prize.Show();
}

bool RenovationEventObserver::Completed(RunningEvent run) const {
    const RenovationEventPublicScheme* event = _events->Find(run.EventId);
    if (!event || event->Stages.empty() || !_model->HasEvent(run)) return false;
    // The stage that needs the most steps decides: with 3, 7 and 12 the run is completed at 12. An
    // empty list was turned away above, as std::ranges::max must not get one.
    return _model->CompletedSteps(run) >=
           std::ranges::max(event->Stages, {}, &RenovationEventPublicScheme::Stage::Steps).Steps;
}

void RenovationEventObserver::TryFinish(RunningEvent run) {
    const RenovationEventScheme* record = _model->Find(run);
    if (!record || record->IsCompleted) return;

    // Marked first, so a further call returns above and the building is handed over once.
    _model->CompleteEvent(run);
    _finished.Add(record->Info());
    _signals->Fire(LastingAlert({"NewUnit", "Storage"}));
    _signals->Fire(GameStateChangedSignal{GameState::Default});
}

// ---- Windows

void RenovationEventObserver::OpenListWindow() {
    DropAlerts(InfoAlert());
    _signals->Fire(OpenWindowSignal{"Renovation/RenovationsListWindow"});
}

void RenovationEventObserver::OpenPreviewWindow(Preview preview, int eventId, const BaseEventPublicScheme& definition,
                                                const EventPublicScheme& eventConfig,
                                                std::function<void()> onButtonClick) {
    BaseEventPublicScheme shown = definition;
    if (IsFinished(eventId)) {
        shown.Title = "event:title:all_renovated";
        shown.Description = "event:description:all_renovated";
    }
    TypedEventObserver::OpenPreviewWindow(preview, eventId, shown, eventConfig, std::move(onButtonClick));
}

bool RenovationEventObserver::StartLesson(RunningEvent run) {
    const IEventTutorials* tutorials = _tutorials.TryGet();
    const RenovationEventScheme* record = _model->Find(run);
    // No record means an empty lesson, so past the next check `record` is not null.
    const std::string lesson = record ? Definition(run.EventId).TutorialKey : std::string();
    if (lesson.empty() || !tutorials || tutorials->TutorialCompleted(lesson) || tutorials->IsActiveTutorial(lesson))
        return false;

    const std::vector<int> steps = GetCurrentSteps(run);
    const bool canBegin = record->CompletedSteps.empty() && !steps.empty() &&
                          _stock->HasItem(Definition(run.EventId).Currency, GetPointsForStep(steps.front()));
    if (!canBegin) return false;
    _signals->Fire(StartTutorialSignal{lesson});
    // The signal alone does not prove a start. If the lesson is not active now, OpenWindow goes on
    // to open the window.
    return tutorials->IsActiveTutorial(lesson);
}

void RenovationEventObserver::OpenWindow(RunningEvent run) {
    // A lesson, or a chest with owed rewards, takes the place of the window for this call.
    if (StartLesson(run)) return;
    if (GiveOwed(run)) return;
    if (_model->HasEvent(run)) {
        if (_opening.IsEmpty()) _opening.Start(OpenWindowAsync(run));
    } else if (const std::optional<RenovationInfoDataScheme> furnishing = _finished.Find(run.EventId)) {
        // The record is gone but the building remembers the furnishing, so the finished place can
        // still be looked at.
        auto album = std::make_shared<RenovationInfoWindowParams>();
        album->RenovationInfo = *furnishing;
        _signals->Fire(OpenWindowSignal{RenovationInfoWindowParams::WindowName(run.EventId), std::move(album)});
    }
}

Task<> RenovationEventObserver::OpenWindowAsync(RunningEvent run) {
    if (!co_await OpenBehindCloudsAsync(run)) TellOfFailure(*_signals, "renovation:failed", "ui_icons/chair");
}

Task<bool> RenovationEventObserver::OpenBehindCloudsAsync(RunningEvent run) {
    auto params = std::make_shared<RenovationWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    params->Id = run.CalendarId;
    params->EventId = run.EventId;

    // A copy, as it is used after waits in which the balance may change.
    const RenovationEventPublicScheme event = Definition(run.EventId);
    Curtain clouds;
    co_await clouds.DrawAsync();
    const bool isLoaded = event.AddressableLabel.empty() || co_await LoadContentAsync(event.AddressableLabel);
    // The event may have ended meanwhile.
    if (!isLoaded || !_model->HasEvent(run)) co_return false;
    params->Duration = GetEventDuration(run.CalendarId);
    params->FirstTimeOpened = !_model->Get(run.CalendarId).WindowOpened;
    DropAlerts(InfoAlert());
    const std::string room = RenovationWindowParams::WindowName(event.Prefab);
    co_await _windows->OpenAsync({room, params}, Curtain::PatienceSeconds);
    // Whether it is open says nothing: the player may have turned back already.
    co_return _windows->Model().HasInstance(room) && _model->HasEvent(run);
}

Task<bool> RenovationEventObserver::LoadContentAsync(std::string label) {
    Task<> download = _content->DownloadLabelsAsync({std::move(label)});
    // After 90 seconds the player is told of a failure, even if the download still runs.
    if (!co_await Until([&] { return download.IsDone(); }, DownloadPatienceSeconds)) co_return false;
    try {
        // Throws what the download threw, which is why it stands inside the try.
        download.TakeResult();
    } catch (const std::runtime_error& error) {
        Log::Warning("The renovation's content did not load: {0}", error.what());
        co_return false;
    }
    co_return true;
}

std::vector<std::string> RenovationEventObserver::AlertTags() const {
    return {InfoAlert(), HalvynGameEvents::RenovationItemAvailableBuy};
}

}  // namespace Ombrel::Tuppet
