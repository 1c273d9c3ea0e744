// Prize roulettes: timed boards of prizes that the player wins one by one. Their definitions are in the balance section
// "prizeRoulette", the player's boards in `PrizeRoulettePrivateModel`.
#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/countdown.h"
#include "kit/base/wiring/lifecycle.h"
#include "offers/engine/specials/i_offer_icons.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class DrawnPrize;
class IRewardTemplateProvider;
class ITill;
struct PrizeItemScheme;
class PrizeRouletteActionsManager;
class PrizeRoulettePrivateModel;
class PrizeRoulettePublicModel;
struct DebugOptions;
struct PrizeRoulettePrivateScheme;
struct PrizeRoulettePublicScheme;

/// Ends the running roulettes at their time, and opens those whose start comes while the game runs.
class PrizeRouletteActionsObserver {
public:
    using Actions = std::vector<std::shared_ptr<PrizeRoulettePrivateScheme>>;
    using PublicSchemes = std::vector<const PrizeRoulettePublicScheme*>;

    explicit PrizeRouletteActionsObserver(PrizeRouletteActionsManager& owner) : _owner(owner) {}

    /// At the start of the game and after each level-up. Timers that run go on.
    void Observe(Actions active, const PublicSchemes& pending);
    void Stop() { _everySecond = {}; }

    const Actions& ActiveActions() const { return _activeActions; }
    bool IsActionExists(std::string_view id) const;
    /// Null for a roulette that is not observed.
    Countdown* GetActionTimer(std::string_view id);

private:
    void OnEverySecondSignal();
    void CreateActionTimer(const PrizeRoulettePublicScheme& roulette);
    void RemoveAction(const std::string& id);

    PrizeRouletteActionsManager& _owner;
    Actions _activeActions;
    /// By id, as a new balance replaces the schemes.
    std::vector<std::string> _pendingActions;
    std::map<std::string, Countdown, std::less<>> _prizeRouletteTimersMap;
    Subscription _everySecond;
    Inject<SignalBus> _signals;
    Inject<TimeManager> _time;
};

/// Gives the player a board of each roulette that is open to him, and takes it away at the roulette's end. Whatever
/// changes there is followed by a `RefreshPrizeRouletteActionsSignal`.
class PrizeRouletteActionsManager : public BaseAsyncBootable, public IDisposable, public IOfferIcons {
public:
    /// At the start of the game and after each level-up.
    Event<> ObservationStarted;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override;

    /// Those that run now and for which the player has the level.
    std::vector<const PrizeRoulettePublicScheme*> GetAvailablePublicActionSchemes() const;
    std::vector<const PrizeRoulettePublicScheme*> GetPendingActions() const;
    /// Also of the roulettes of which everything is won.
    std::vector<OfferIcon> GetOfferIcons() const override;
    /// The boards that have prizes left, the roulette that began first in front.
    PrizeRouletteActionsObserver::Actions GetUncompletedSortedActionPrivateSchemes() const;
    /// Null when the balance has none.
    const PrizeRoulettePublicScheme* GetPrizeRoulettePublicScheme(std::string_view id) const;

    /// A board's prizes are won in the order of the balance. Null when all are won, or the roulette has ended.
    const PrizeItemScheme* NextPrize(std::string_view id) const;
    /// Takes the price of the next prize and gives that, which `shown` shows when the light stands still. Null where
    /// there is none, or the player cannot pay.
    const PrizeItemScheme* Spin(std::string_view id, DrawnPrize& shown);

    /// Null when there is one already.
    std::shared_ptr<PrizeRoulettePrivateScheme> TryCreateActionPrivateScheme(const PrizeRoulettePublicScheme& roulette);
    void DeleteAction(std::string_view id);
    /// Tells everyone that the boards have changed.
    void Refresh();

    PrizeRouletteActionsObserver& ActionsObserver() { return _observer; }

private:
    void OnGameStarted();
    void ObserveAll();
    void TryDeleteExpiredActions();
    void TrySetupPrivateSchemes();

    PrizeRouletteActionsObserver _observer{*this};
    Subscription _gameStarted, _levelUp;
    Inject<BasePlayerModel> _player;
    Inject<PrizeRoulettePrivateModel> _boards;
    Inject<PrizeRoulettePublicModel> _roulettes;
    Inject<TimeManager> _time;
    Inject<DebugOptions> _debugOptions;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<ITill> _till;
};

/// For the window that shows the boards, one to a page.
struct PrizeRouletteWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ActionsPrizeRoulette/ActionsWindow";

    /// The roulette's id; the first page unless told.
    std::string ActionToShowOnStart;
};
RECORD_DERIVED(PrizeRouletteWindowParams, BaseWindowParams, ActionToShowOnStart)

}  // namespace Ombrel::Engine
