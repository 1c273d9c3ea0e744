#pragma once

#include "events/engine/base_event_observer.h"
#include "events/game/event_observer_roles.h"
#include "events/game/providers/renovation_event_public_data_provider.h"
#include "events/game/renovation/finished_places.h"
#include "events/game/renovation/renovation_badges.h"
#include "events/game/renovation/renovation_plan.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Engine {
class ConstantsPublicModel;
class ContentLoadingManager;
class DrawnPrize;
class EventManager;
class ITill;
class IRewardTemplateProvider;
class IWindowManager;
class ScreenOwner;
struct BaseWindowParams;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class LevelsBalancePublicModel;
struct RenovationEventPublicScheme;

/// A place that the player renovates step by step. Each step costs points and takes one of several looks; some numbers
/// of steps bring a reward, and the last one the renovated building, which remembers how it was furnished.
///
/// Every deed is whole when its call returns.
///
/// A finished place stays finished: the later runs bring the others. One that is not finished in time begins anew, with
/// the looks that the player has bought for it. Once all are finished, the last one's runs go on without steps, for the
/// points. What is left of these then becomes coins; until then it is kept for the next run.
class RenovationEventObserver : public TypedEventObserver<RenovationEventsModel, RenovationEventScheme>,
                                public ICompetitionEventObserver,
                                public IRenovationEventObserver {
public:
    RenovationEventObserver();
    ~RenovationEventObserver() override;

    void OnInitialized() override;
    void Activate(int id, const EventPublicScheme& eventConfig) override;

    std::string UnitId() const override { return {}; }
    bool HasRunningEvent() const override;
    bool IsEventAvailable(int eventId) const override;
    BaseEventInfoHelper& DataProvider() override { return _points; }
    const CompetitionEventConfigScheme* GetConfigScheme(int eventId) const override;

    /// The player can earn points: always, but once all places are finished, only while a run lasts.
    bool BringsPoints() const;
    bool IsFinished(int eventId) const;
    bool AreAllFinished() const;

    /// Comes up behind clouds. A renovation that is complete, but has not been handed over, is handed over instead. Of
    /// a finished place that no run brings back, this shows the album. Who has never renovated anything is led in by a
    /// lesson, as soon as the first step can be paid.
    void OpenWindow(RunningEvent run) override;
    void OpenListWindow() override;
    /// Nothing tells of the start: the icon on the HUD does.
    void OpenActivateWindow(RunningEvent) override {}

    // ---- Steps. A run without a record has none.

    /// In event points, by the level at which the player joined.
    int GetPointsForStep(int stepId) const;
    /// Those that can be bought now, in the order of the balance.
    std::vector<int> GetCurrentSteps(RunningEvent run) const;

    /// Takes the points and opens the steps that follow. A stage that this reaches is the player's when it returns, and
    /// so is the building with the last one; `prize` shows the stage whenever the window is ready. Says no, and changes
    /// nothing, when there are too few points or the step is not open.
    bool CompleteStep(RunningEvent run, int stepId, int variant, DrawnPrize& prize);
    /// None for a look that is free, or the player's already.
    std::optional<ItemPair> PriceOfSkin(RunningEvent run, int stepId, int variant) const;
    /// Says no, and changes nothing, when the event has ended or the look is not paid.
    bool ChangeSkin(RunningEvent run, int stepId, int variant);

    // ---- Rewards

    /// What that stage brings in this run, before and when it is taken.
    ItemPairs RewardOfStage(RunningEvent run, int stage);
    /// Enough steps are done for the last stage.
    bool Completed(RunningEvent run) const;

private:
    class ProgressHandler;

    struct Prices {
        RunningEvent Run;
        int Level = 0;
        std::size_t Revision = 0;
        std::unordered_map<int, int> ByStep;
    };

    const BaseEventPublicScheme* GetBaseEventPublicScheme(int eventId) const override;
    std::string PrefabWindowKey() const override { return "RenovationWindow"; }
    std::string CharacterName() const override { return "accountant"; }
    std::vector<std::string> AlertTags() const override;
    std::string GetTutorKey(int) const override { return {}; }
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override;
    RenovationEventScheme CreateImplementedPrivateData(const EventPublicScheme& eventConfig) const override;
    void BeforeActivateHook(int id, const EventPublicScheme& eventConfig) override;
    void TryFinishEvent(RunningEvent run) override;
    void OpenPreviewWindow(Preview preview, int eventId, const BaseEventPublicScheme& definition,
                           const EventPublicScheme& eventConfig, std::function<void()> onButtonClick) override;

    const RenovationEventPublicScheme& Definition(int eventId) const;
    /// That of the earliest renovation.
    bool IsLevelReached() const;
    /// Null when the calendar has none any more.
    const EventPublicScheme* PresentOrNextRun(int eventId) const;
    /// Of the runs that include the present, the first in which something is left to do, or else the first.
    std::optional<RunningEvent> FirstRunning() const;
    int PriceOf(int stepId, RunningEvent run, const RenovationEventScheme& record) const;
    void TakeStages(RunningEvent run, DrawnPrize& prize);
    bool GiveOwed(RunningEvent run);
    void TryFinish(RunningEvent run);
    void GiveConsolation(RunningEvent run);
    void PayForLeftPoints();
    bool HasPointsForNothing() const;
    Task<> PayForLeftPointsAsync();

    bool StartLesson(RunningEvent run);
    Task<> OpenWindowAsync(RunningEvent run);
    Task<bool> OpenBehindCloudsAsync(RunningEvent run);
    Task<bool> LoadContentAsync(std::string label);

    Inject<RenovationPublicModel> _events;
    Inject<RenovationStepPublicModel> _steps;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<LevelsBalancePublicModel> _levels;
    Inject<ConstantsPublicModel> _constants;
    Inject<EventManager> _manager;
    Inject<ContentLoadingManager> _content;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<ITill> _till;

    RenovationEventPublicDataProvider _points{*this};
    RenovationPlan _plan;
    RenovationBadges _badges{*this};
    FinishedPlaces _finished;
    mutable Prices _prices;
    Subscription _calendarChanges;
    TaskScope _opening;
    TaskScope _payment;
};

}  // namespace Ombrel::Tuppet
